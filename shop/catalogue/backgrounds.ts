/** Papers behind the pages of a calendar, each with a picture id of its own. */
const PAPERS = ['fbfaf6', 'fdf8f5', 'f8f8f5', 'fcf7f0', 'e8ede6', 'f3e3cf', 'dfe8e6', 'e6e3ee'];
const FIRST_ID = 9801;

const pictureOf = (color: string | undefined, size: string, origin: string) =>
  color && `${origin}/s/art/panel/${color}/${size}.png`;

export const listBackgrounds = (origin: string) =>
  PAPERS.map((color, i) => ({
    pid: FIRST_ID + i,
    ow: 3000,
    oh: 2000,
    previewUrl: pictureOf(color, '150x100', origin),
    thumbnailUrl: pictureOf(color, '30x20', origin),
  }));

export const pictureOfBackground = (id: unknown, origin: string) =>
  pictureOf(PAPERS[Number(id) - FIRST_ID], '150x100', origin);
