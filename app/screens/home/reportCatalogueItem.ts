/*
 * Reports a tap on a catalogue tile as the analytics event that belongs to the tile's name. The
 * table is turned into a map once, when the module loads, and each report is a single lookup in
 * it. Case doesn't count, and a name without an event is passed over in silence.
 */
import * as names from '../../products/contentProductNames';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';

/**
 * Several names may share an event: the canvas of the wall art and the plain canvas both count as
 * CREATE_CANVAS. A new product is reported only once it has a line here.
 */
const EVENTS = {
  [names.PRODUCT_TYPE_PHOTOBOOKS]: AnalyticsEvent.CREATE_PHOTO_BOOKS,
  [names.PRODUCT_TYPE_CARDS]: AnalyticsEvent.CREATE_CARDS,
  [names.PRODUCT_TYPE_NEW_POSTERS]: AnalyticsEvent.CREATE_POSTERS,
  [names.PRODUCT_TYPE_POSTERS]: AnalyticsEvent.CREATE_POSTERS,
  [names.PRODUCT_TYPE_POSTERS_DESIGN]: AnalyticsEvent.CREATE_DESIGN_POSTERS,
  [names.PRODUCT_TYPE_DESIGN_POSTERS]: AnalyticsEvent.CREATE_DESIGN_POSTERS,
  [names.PRODUCT_TYPE_CALENDARS]: AnalyticsEvent.CREATE_CALENDARS,
  [names.MENU_ITEM_TYPE_FAVOURITES]: AnalyticsEvent.CREATE_FAVOURITES,
  [names.MENU_ITEM_FAQ]: AnalyticsEvent.CREATE_FAQ,
  [names.PRODUCT_TYPE_CANVAS_PRINT_WALL_ART]: AnalyticsEvent.CREATE_CANVAS,
  [names.PRODUCT_TYPE_CANVAS]: AnalyticsEvent.CREATE_CANVAS,
  [names.PRODUCT_TYPE_MUGS]: AnalyticsEvent.CREATE_MUGS,
  [names.PRODUCT_TYPE_STICKERS]: AnalyticsEvent.CREATE_STICKERS,
  [names.PRODUCT_TYPE_MATTEL]: AnalyticsEvent.CREATE_MATTEL,
  [names.PRODUCT_TYPE_FRAMES]: AnalyticsEvent.CREATE_FRAMES,
  [names.PRODUCT_TYPE_BIRTH_POSTERS]: AnalyticsEvent.CREATE_BIRTH_POSTERS,
  [names.PRODUCT_TYPE_KIDS_ACTIVITES]: AnalyticsEvent.CREATE_KIDS_ACTIVITES,
  [names.PRODUCT_TYPE_NOTEBOOKS]: AnalyticsEvent.CREATE_NOTEBOOKS,
  [names.PRODUCT_TYPE_BOOKS]: AnalyticsEvent.CREATE_BOOKS,
  [names.PRODUCT_TYPE_METALLIC_PRINT_WALL_ART]: AnalyticsEvent.CREATE_METALLIC_PRINT,
  [names.PRODUCT_TYPE_METALLIC_PRINT]: AnalyticsEvent.CREATE_METALLIC_PRINT,
  [names.PRODUCT_TYPE_ACRYLIC_PRINT_WALL_ART]: AnalyticsEvent.CREATE_ACRYLIC_PRINT,
  [names.PRODUCT_TYPE_ACRYLIC_PRINT]: AnalyticsEvent.CREATE_ACRYLIC_PRINT,
  [names.PRODUCT_TYPE_APPAREL]: AnalyticsEvent.CREATE_APPAREL,
  [names.PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT]: AnalyticsEvent.CREATE_APPAREL_DESIGN,
  [names.PRODUCT_TYPE_APPAREL_DESIGN]: AnalyticsEvent.CREATE_APPAREL_DESIGN,
  [names.STUDIO_SELECTION_POSTERS]: AnalyticsEvent.STUDIO_SELECTION_POSTERS,
  [names.STUDIO_SELECTION_WALLPAPERS]: AnalyticsEvent.STUDIO_SELECTION_WALLPAPERS,
  [names.STUDIO_SELECTION_CANVAS]: AnalyticsEvent.STUDIO_SELECTION_CANVAS,
  [names.PRODUCT_TYPE_WALLPAPER]: AnalyticsEvent.WALLPAPERS,
  [names.PRODUCT_TYPE_PHONE_CASES]: AnalyticsEvent.SELECT_PHONE_CASES,
};

/**
 * The keys are put in lower case to match the lookup below. Two names that differ only in case
 * would fall together, and the later line would win.
 */
const eventOfName = new Map(
  Object.entries(EVENTS).map(([name, event]) => [name.toLowerCase(), event]),
);

/**
 * Takes any string. The empty name of a tile that has none finds no event, so nothing is sent.
 */
export function reportCatalogueItem(name: string) {
  const event = eventOfName.get(name.toLowerCase());
  if (event) trackAnalyticsEvent(event);
}
