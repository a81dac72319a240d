/** Cuts a long text, if it can at a blank near the cut, so that it has `max` characters with its dots. */
export function truncateText(
  text: string | null | undefined,
  max = 64,
  tolerance = 3,
  ellipsis = '...',
): string {
  if (!text || text.length <= max) return text ?? '';
  const cut = text.slice(0, max - ellipsis.length);
  const blank = cut.lastIndexOf(' ');
  return (blank >= cut.length - tolerance ? cut.slice(0, blank) : cut) + ellipsis;
}
