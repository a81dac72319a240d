/** The product families on which editors, previews, trays, analytics and the basket branch. */
export enum ProductType {
  Card = 1,
  Calendar = 2,
  /** Photo books with a soft or hard cover. */
  Flipbook = 3,
  Canva = 4,
  FamilyPlanner = 5,
  Poster = 6,
  Mug = 7,
  DesignSticker = 8,
  PlaceCard = 9,
  AddressLabelSticker = 10,
  PhotoPrint = 11,
  BirthPoster = 12,
  Notebook = 13,
  /** Colouring, activity and educational books. */
  Book = 14,
  /** Frames and poster hangers. */
  Frame = 15,
  AcrylicPrints = 16,
  MetallicPrints = 17,
  Layflat = 18,
  /** Garments and bags. */
  Apparel = 19,
  WallArt = 20,
  Foam = 21,
  Wood = 22,
  Accessories = 23,
  StudioSelection = 24,
  ApparelPredesigned = 25,
  WallPaper = 26,
  PhoneCases = 27,
}

/** The bundles of further products that a variant of an abstract product may carry. */
export enum ProductTypeGroup {
  PosterBinding = 'poster_binding',
}
