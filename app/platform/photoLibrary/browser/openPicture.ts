interface Size {
  width: number;
  height: number;
}

/** The size is the file's; the picture may have fewer pixels. */
export interface OpenPicture extends Size {
  picture: ImageBitmap;
  type: string;
}

/** Takes half the time of the whole picture, and a quarter of its memory. */
async function openEighths(file: Blob, { width, height }: Size, eighths: number) {
  const decoder = new ImageDecoder({
    data: file.stream(),
    type: file.type,
    desiredWidth: Math.ceil((width * eighths) / 8),
    desiredHeight: Math.ceil((height * eighths) / 8),
  });
  try {
    const { image } = await decoder.decode();
    try {
      // Browsers that don't tell how the camera was held don't turn the picture either.
      return 'rotation' in image ? await createImageBitmap(image) : undefined;
    } finally {
      image.close();
    }
  } finally {
    decoder.close();
  }
}

/** Opens it to be drawn at most so wide. Phones' photos can be read in eighths of their size. */
export async function openPicture(
  file: Blob,
  { width, height }: Partial<Size>,
  drawnWidth: number,
): Promise<OpenPicture> {
  if (file.type === 'image/jpeg' && width && height && 'ImageDecoder' in self) {
    const eighths = Math.ceil((8 * drawnWidth) / width);
    const picture =
      eighths < 8
        ? await openEighths(file, { width, height }, eighths).catch(() => undefined)
        : undefined;
    if (picture && picture.width >= drawnWidth) return { picture, width, height, type: file.type };
    picture?.close();
  }
  const picture = await createImageBitmap(file);
  return { picture, width: picture.width, height: picture.height, type: file.type };
}
