/** The size of a picture within a box; never larger than it is. Without a width, only the height counts. */
export function fitImageSize(width: number, height: number, maxWidth: number, maxHeight: number) {
  const ratio = width / height;
  const fitted = Math.min(maxHeight, height);
  return maxWidth > 0 && fitted * ratio > maxWidth
    ? { width: maxWidth, height: maxWidth / ratio }
    : { width: fitted * ratio, height: fitted };
}
