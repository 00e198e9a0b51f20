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
