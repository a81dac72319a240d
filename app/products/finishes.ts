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

export enum EnvelopeEnum {
  UNDEFINED = 0,
  NONE = 1,
  STANDARD = 2,
  PREMIUM = 3,
}

/** What a card is printed on; `STANDARD` is the plain paper. */
export enum SubstrateEnum {
  UNDEFINED = 0,
  STANDARD = 1,
  PREMIUM = 2,
  COATED = 3,
}
