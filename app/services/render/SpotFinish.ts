/** Foils that texts and ornaments can be printed in. Designs also carry finishes that are none. */
export enum SpotFinish {
  GOLD_FOIL = 2,
  SILVER_FOIL = 3,
  COPPER_FOIL = 4,
}

/** As designs carry it: a number, or the same as text. */
export type SpotFinishId = number | string | null | undefined;

const TEXTURES: Record<number, string | undefined> = {
  [SpotFinish.GOLD_FOIL]: 'gold-foil',
  [SpotFinish.SILVER_FOIL]: 'silver-foil',
  [SpotFinish.COPPER_FOIL]: 'copper-foil',
};

export const getFoilTextureName = (finish: SpotFinishId) => TEXTURES[Number(finish)];

export const isFoilSpotFinish = (finish: SpotFinishId) => getFoilTextureName(finish) !== undefined;
