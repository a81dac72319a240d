/*
 * Turns the name that the content service gives a landing into a number that the app can branch
 * on. One map, built once from the name constants, holds the pairs, and the lookup function reads
 * it. No name gives null, while a name that the map lacks throws.
 */
import * as names from './contentProductNames';

/** The kinds of product landings. */
export enum AppLandingType {
  /**
   * Zero is a real kind, so callers must compare a result with null: a truthiness test would take
   * photo books for no landing.
   */
  Photobooks = 0,
  Canvases = 1,
  Calendars = 2,
  Cards = 3,
  Posters = 4,
  Favourites = 5,
  Mugs = 6,
  BirthPosters = 7,
  AcrylicPrints = 8,
  MetallicPrints = 9,
  Apparel = 10,
  CanvasesWallArt = 11,
  AcrylicPrintsWallArt = 12,
  MetallicPrintsWallArt = 13,
  FoamPrint = 14,
  WoodPrint = 15,
  Wallpapers = 16,
  PhoneCases = 17,
}

/**
 * Names may share a kind, as the two wallpaper names do, so a kind can't be turned back into one
 * name. A new content name needs an entry here, or the lookup throws.
 */
export const APP_LANDING_TYPES: ReadonlyMap<string, AppLandingType> = new Map([
  [names.MENU_ITEM_TYPE_FAVOURITES, AppLandingType.Favourites],
  [names.PRODUCT_TYPE_CANVAS, AppLandingType.Canvases],
  [names.PRODUCT_TYPE_CANVAS_PRINT_WALL_ART, AppLandingType.CanvasesWallArt],
  [names.PRODUCT_TYPE_PHOTOBOOKS, AppLandingType.Photobooks],
  [names.PRODUCT_TYPE_POSTERS, AppLandingType.Posters],
  [names.PRODUCT_TYPE_POSTERS_WALL_ART, AppLandingType.Posters],
  [names.PRODUCT_TYPE_POSTERS_CUSTOM_POSTER, AppLandingType.Posters],
  [names.PRODUCT_TYPE_NEW_POSTERS, AppLandingType.Posters],
  [names.STUDIO_SELECTION_POSTERS, AppLandingType.Posters],
  [names.STUDIO_SELECTION_CANVAS, AppLandingType.Posters],
  [names.PRODUCT_TYPE_CALENDARS, AppLandingType.Calendars],
  [names.PRODUCT_TYPE_CARDS, AppLandingType.Cards],
  [names.PRODUCT_TYPE_MUGS, AppLandingType.Mugs],
  [names.PRODUCT_TYPE_BIRTH_POSTERS, AppLandingType.BirthPosters],
  [names.PRODUCT_TYPE_ACRYLIC_PRINT_WALL_ART, AppLandingType.AcrylicPrintsWallArt],
  [names.PRODUCT_TYPE_ACRYLIC_PRINT, AppLandingType.AcrylicPrints],
  [names.PRODUCT_TYPE_METALLIC_PRINT_WALL_ART, AppLandingType.MetallicPrintsWallArt],
  [names.PRODUCT_TYPE_METALLIC_PRINT, AppLandingType.MetallicPrints],
  [names.PRODUCT_TYPE_APPAREL, AppLandingType.Apparel],
  [names.PRODUCT_TYPE_WOOD_PRINT, AppLandingType.WoodPrint],
  [names.PRODUCT_TYPE_FOAM_PRINT, AppLandingType.FoamPrint],
  [names.PRODUCT_TYPE_WALLPAPER, AppLandingType.Wallpapers],
  [names.STUDIO_SELECTION_WALLPAPERS, AppLandingType.Wallpapers],
  [names.PRODUCT_TYPE_PHONE_CASES, AppLandingType.PhoneCases],
]);

/** The kind of a landing by its exact content name; null without a name. */
export function appLandingTypeFromContentfulName(name: string | null | undefined) {
  // An empty string counts as no name too, and gives null.
  if (!name) return null;
  const type = APP_LANDING_TYPES.get(name);
  // Compares with undefined because `!type` would also throw for Photobooks, which is 0.
  if (type === undefined) throw new Error(`Contentful app landing name not recognized: ${name}`);
  return type;
}
