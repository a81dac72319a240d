/** Foil and gloss on a card. */
export enum SpotFinishEnum {
  UNDEFINED = 1,
  FOIL_GOLD = 2,
  FOIL_SILVER = 3,
  FOIL_COOPER = 4,
  SPOT_UV_GLOSS = 5,
}

/** How a card's corners are cut. */
export enum TrimIdEnum {
  UNDEFINED = 1,
  ROUNDED_CORNERS = 2,
}
