/** A library photo at most `size` pixels wide and high. */
export function getPreviewUrl(baseUrl: string | null | undefined, size: number) {
  const side = Math.round(size);
  return `${baseUrl}=w${side}-h${side}`;
}

export const getOriginalUrl = (baseUrl: string | null | undefined) => `${baseUrl}=d`;

/** The same photo in another size; nothing for an address that is no preview. */
export function resizePreviewUrl(url: string, size: number) {
  const resized = getPreviewUrl(url.replace(/=w\d+-h\d+$/, ''), size);
  return /=w\d+-h\d+$/.test(url) ? resized : undefined;
}
