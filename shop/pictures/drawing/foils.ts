/** Foil catches the light in bands. By the number of the finish, as designs carry it. */
export const FOILS: Record<number, string[]> = {
  2: ['#b98a3a', '#f3dd9c', '#c79a48', '#f9ecc0', '#a97c30'],
  // On white paper its lights must be darker than the paper.
  3: ['#7b8289', '#b9bfc4', '#8b9299', '#c5cace', '#747b82'],
  4: ['#a95f3c', '#f2c1a0', '#b86e49', '#f8d9c2', '#9a5433'],
};

const TEXTURES: Record<string, number> = { 'gold-foil': 2, 'silver-foil': 3, 'copper-foil': 4 };

export const foilOf = (texture: string): string[] | undefined =>
  Object.hasOwn(TEXTURES, texture) ? FOILS[TEXTURES[texture] as number] : undefined;
