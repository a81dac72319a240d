import sharp from 'sharp';

export interface Picture {
  /** Of the sheet: the usual phone, the small one, large letters. */
  row: number;
  locale: string;
  /** Of one page, from its top on. */
  images: Buffer[];
}

const GAP = 12;
const TITLE = 26;

/** Lays the pictures of a screen side by side, the languages in their order. */
export async function makeSheet(file: string, pictures: Picture[], locales: string[]) {
  const laid: { input: Buffer; left: number; top: number }[] = [];
  let width = 0;
  let top = 0;
  for (const row of [0, 1, 2]) {
    const inRow = pictures
      .filter((picture) => picture.row === row)
      .sort((a, b) => locales.indexOf(a.locale) - locales.indexOf(b.locale));
    let left = 0;
    let height = 0;
    for (const { locale, images } of inRow) {
      const title = `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="${TITLE}">
        <text x="4" y="19" font-family="sans-serif" font-size="18">${locale}</text></svg>`;
      laid.push({ input: Buffer.from(title), left, top });
      let below = top + TITLE;
      let widest = 0;
      for (const input of images) {
        const size = await sharp(input).metadata();
        laid.push({ input, left, top: below });
        below += size.height + GAP;
        widest = Math.max(widest, size.width);
      }
      left += widest + GAP;
      height = Math.max(height, below - top);
    }
    width = Math.max(width, left);
    top += height;
  }
  await sharp({ create: { width, height: top, channels: 3, background: '#aaa' } })
    .composite(laid)
    .png({ palette: true, dither: 0, effort: 1 })
    .toFile(file);
}
