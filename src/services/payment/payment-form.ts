/**
 * Fills the fields that the page in the payment window has, by element id. Each value stands in the script as a
 * quoted text, so that no name can end the text and add code. A missing value leaves its field alone.
 */
export function formFilling(values: Record<string, string | undefined>): string {
  return `for (const [id, value] of Object.entries(${JSON.stringify(values)})) {
    const field = document.getElementById(id);
    if (field) field.value = value;
  }`;
}

/** Says why nothing comes where an iPhone shows a white page; Android has a page of its own for that. */
export function emptyPageNote(text: string): string {
  return `if (location.href === 'about:blank') {
    document.body.textContent = ${JSON.stringify(text)};
    document.body.dir = 'auto';
    document.body.style = 'margin: 2em 1em; font: 48px system-ui';
  }`;
}
