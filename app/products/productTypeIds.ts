/**
 * The shop's numbers for everything that can stand on an order line. They are the server's:
 * designs, catalogue items, paper formats and cart items carry them as `productTypeId`.
 */

// Photo books
export const FLIPBOOK_SOFT_COVER_PRODUCT_TYPE_ID = 79;
export const FLIPBOOK_HARD_COVER_PRODUCT_TYPE_ID = 80;
export const FLIPBOOK_PLUS_SOFT_COVER_PRODUCT_TYPE_ID = 58;
export const FLIPBOOK_PLUS_HARD_COVER_PRODUCT_TYPE_ID = 78;
export const LAYFLAT_PHOTOBOOK_PRODUCT_TYPE_ID = 106;

// Canvas
export const CANVAS_SLIM_PRODUCT_TYPE_ID = 88;
export const CANVAS_PREMIUM_PRODUCT_TYPE_ID = 89;
export const CANVAS_MEDIUM_PRODUCT_TYPE_ID = 90;
export const CANVAS_WALL_ART_TYPE_ID = 130;

// Mugs
export const MUG_SIMPLE_PRODUCT_TYPE_ID = 91;
export const MUG_WRAP_AROUND_PRODUCT_TYPE_ID = 92;
export const MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID = 127;

// Posters, and the frames sold with them
export const POSTER_PRODUCT_TYPE_ID = 54;
export const POSTER_BUSINESS_PRODUCT_TYPE_ID = 61;
export const POSTER_LARGE_PRODUCT_TYPE_ID = 81;
export const POSTER_ARTISTIC_PRODUCT_TYPE_ID = 84;
export const ACTIVITY_POSTER_TYPE_ID = 99;
export const POSTER_PRINT_WALL_ART_TYPE_ID = 136;
export const POSTER_FRAME_TYPE_ID = 100;
export const POSTER_HANGER_TYPE_ID = 101;
export const BIRTH_POSTER_PRODUCT_TYPE_ID = 96;

// Calendars
export const WALL_CALENDAR_PRODUCT_TYPE_ID = 52;
export const WALL_CALENDAR_WITH_HOOK_PRODUCT_TYPE_ID = 77;
export const FAMILY_PLANNER_PRODUCT_TYPE_ID = 85;

// Notebooks and books
export const NOTEBOOK_SOFTBACK_PRODUCT_TYPE_ID = 97;
export const NOTEBOOK_SPIRAL_PRODUCT_TYPE_ID = 98;
export const BOOK_SOFTBACK_PRODUCT_TYPE_ID = 102;
export const BOOK_SPIRAL_PRODUCT_TYPE_ID = 103;

// Acrylic, metallic, foam and wood prints
export const ACRYLIC_PRINT_TYPE_ID = 104;
export const METALLIC_PRINT_TYPE_ID = 105;
export const ACRYLIC_PRINT_WALL_ART_TYPE_ID = 131;
export const METALLIC_PRINT_WALL_ART_TYPE_ID = 132;
export const FOAM_PRINT_WALL_ART_TYPE_ID = 137;
export const WOOD_PRINT_WALL_ART_TYPE_ID = 138;

// Apparel
/** The lowest apparel id; newer products are numbered from here on. */
export const APPAREL_PRODUCT_TYPE_ID = 107;
export const KIDS_PREMIUM_T_SHIRT = 107;
export const UNISEX_SWEATSHIRT = 123;
export const COTTON_TOTE_BAG = 139;

// Studio selection, wallpaper, phone cases
export const STUDIO_SELECTION_POSTERS = 173;
export const STUDIO_SELECTION_CANVAS = 174;
export const CANVAS_STUDIO_SELECTION_TYPE_ID = STUDIO_SELECTION_CANVAS;
export const STUDIO_SELECTION_FRAMES = 175;
export const STUDIO_SELECTION_WALLPAPER = 176;
export const PERSONALIZED_WALLPAPER = 177;
export const PHONE_CASES_PRODUCT_TYPE_ID = 178;

// Cards
export const CORRESPONDENCE_CARDS = 3;
export const INVITATIONS = 4;
export const GREETING_CARDS = 5;
export const POSTCARDS = 7;
export const WEDDING_INVITATION = 10;
export const APPOINTMENT_CARDS = 21;
export const DRIVING_INSTRUCTIONS = 22;
export const CHURCH_PROGRAM = 23;
export const MENU = 25;
export const TYPE_PLACE_CARD = 26;
export const PLACEMENT_CARD_PRODUCT_TYPE_ID = TYPE_PLACE_CARD;
export const THANK_YOU_CARD = 27;
export const RSVP_CARDS = 32;
export const POSTCARDS_BUSINESS = 62;
export const INVITATIONS_BUSINESS = 63;
export const BAPTISM_INVITATIONS = 73;
export const CONFIRMATION_INVITATIONS = 74;
export const BIRTHDAY_ANNOUNCEMENT_CARDS = 75;

// What a card's order line holds besides the card
export const ENVELOPE = 29;
export const PAPER_COATING = 48;
export const PAPER_PREMIUM = 70;
export const PAPER_STANDARD = 83;
export const FOIL_PRODUCT_TYPE_ID = 86;
export const TRIM_PRODUCT_TYPE_ID = 87;

// Other order lines
export const INVOICE_FEE_PRODUCT_TYPE_ID = 34;
export const PRINT_AREA_FRONT = 133;
export const PRINT_AREA_BACK = 134;

// Membership
export const BM_PLUS_PRODUCT_TYPE_ID = 145;
export const BM_PLUS_SUBSCRIPTION_TYPE_ID = 179;

export const SHIPPING_METHOD_TYPE_STANDARD = 'normal';
export const SHIPPING_METHOD_TYPE_EXPRESS = 'express';

export const CARDS_IDS: readonly number[] = [
  CORRESPONDENCE_CARDS,
  INVITATIONS,
  GREETING_CARDS,
  POSTCARDS,
  WEDDING_INVITATION,
  APPOINTMENT_CARDS,
  DRIVING_INSTRUCTIONS,
  CHURCH_PROGRAM,
  MENU,
  TYPE_PLACE_CARD,
  THANK_YOU_CARD,
  RSVP_CARDS,
  POSTCARDS_BUSINESS,
  INVITATIONS_BUSINESS,
  BAPTISM_INVITATIONS,
  CONFIRMATION_INVITATIONS,
  BIRTHDAY_ANNOUNCEMENT_CARDS,
];

/** Product types that are not designed in the app. */
export const NOT_SUPPORTED_PRODUCT_TYPE_IDS: readonly number[] = [
  1, 2, 3, 9, 19, 18, 21, 28, 47, 57, 60, 61, 62, 58, 78, 26, 33, 34, 66, 68, 53, 55, 56, 145,
];

/** Product types that are sold but never opened in an editor. */
export const NOT_EDITABLE_PRODUCT_TYPE_IDS: readonly number[] = [
  POSTER_HANGER_TYPE_ID,
  POSTER_FRAME_TYPE_ID,
  POSTER_ARTISTIC_PRODUCT_TYPE_ID,
  ACTIVITY_POSTER_TYPE_ID,
];

/** Whether the list item header of such a design is drawn without its grey background. */
export const isGreyBackgroundHidden = (productTypeId: unknown) =>
  productTypeId === CANVAS_WALL_ART_TYPE_ID || productTypeId === STUDIO_SELECTION_CANVAS;
