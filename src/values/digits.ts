/** Fields that take a number, an amount, a PIN or a code. */
const NUMBER_FIELDS = 'input:is([type=tel], [inputmode=tel], [inputmode=numeric], [inputmode=decimal], [numberValue])';

/**
 * Lets people type numbers as their keyboard does: what a number field holds is turned into Latin digits before anybody
 * reads it. This covers every field of the app with `type="tel"`, a numeric `inputmode` or a `numberValue`, also those in
 * questions; the pages do nothing for it. An amount from another field goes through `latinDigits`.
 */
export function readLatinDigits() {
  document.addEventListener('input', ({ target }) => turnDigits(target as HTMLInputElement), { capture: true });
}

/** The text of a number as the back end and `Number` understand it, from an Arabic, Persian or Latin keypad. */
export function latinDigits(text: string): string {
  return (
    text
      .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) & 15))
      .replaceAll('\u066b', '.')
      .replaceAll('\u060c', ',')
      // Thousands never begin with 0.
      .replace(/(^|[^\d.,])0\u066c/, '$10.')
      // The sign between thousands, and the invisible marks of direction around a copied number.
      .replace(/[\u066c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g, '')
  );
}

function turnDigits(field: HTMLInputElement) {
  if (!field.matches(NUMBER_FIELDS)) return;
  const text = latinDigits(field.value);
  if (text === field.value) return;
  const caret = latinDigits(field.value.slice(0, field.selectionStart ?? undefined)).length;
  field.value = text;
  field.setSelectionRange(caret, caret);
}
