/** The picture at most so wide, or nothing where it is no wider. JPEG has no see-through parts. */
export async function drawSmaller(picture: ImageBitmap, width: number, quality: number) {
  if (picture.width <= width) return undefined;
  const height = Math.max(1, Math.round((picture.height * width) / picture.width));
  return { width, height, blob: await drawAt(picture, width, height, quality) };
}

export async function drawAt(
  picture: ImageBitmap,
  width: number,
  height: number,
  quality: number,
): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.imageSmoothingQuality = 'high';
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0, width, height);
  return canvas.convertToBlob({ type: 'image/jpeg', quality });
}
