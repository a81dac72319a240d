let field: HTMLTextAreaElement | undefined;

/** The browser knows all 2,231 names by itself. What a text field holds is never taken for markup. */
export function decodeHTML(text: string): string {
  if (!text.includes('&')) return text;
  field ??= document.createElement('textarea');
  field.innerHTML = text;
  return field.textContent;
}
