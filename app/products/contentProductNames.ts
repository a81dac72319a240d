/*
 * Holds the content service's labels as constants, gathers some of them into lists, and turns a
 * label into a `ProductType`. The constants feed the lists and the rows of one table, which is
 * turned round once, when the module loads, into a map from lower-case label to family.
 * `productTypeFromContentName` lower-cases its argument in the same way and looks it up there.
 * Labels outside the table give undefined. The lists keep the exact case, so a plain search in
 * them is case-sensitive.
 */
import { ProductType } from './ProductType';

/**
 * The English names by which the content service labels Create-tab rows, home menu items and
 * landings. Screens recognise an item by its name, so each text stands as the service writes it,
 * slips included.
 */

// Photo books and cards
export const PRODUCT_TYPE_PHOTOBOOKS = 'Photobooks';
export const PRODUCT_TYPE_CARDS = 'Cards';
export const PRODUCT_TYPE_DIRECT_CARDS = 'DirectCards';
/**
 * The occasions from here to the Christmas cards aren't in the name table: 'Cards' gives
 * `ProductType.Card`, but 'Wedding' gives undefined.
 */
export const PRODUCT_TYPE_CARDS_BIRTH_AND_BABY = 'Birth & Baby';
export const PRODUCT_TYPE_CARDS_WEDDING = 'Wedding';
export const PRODUCT_TYPE_CARDS_BIRTHDAY_INVITATIONS = 'Birthday invitations';
export const PRODUCT_TYPE_CARDS_KIDS_PARTY_INVITATIONS = 'Kids Party Invitations';
export const PRODUCT_TYPE_CARDS_CHRISTENING = 'Christening';
export const PRODUCT_TYPE_CARDS_COMMUNION = 'Communion';
export const PRODUCT_TYPE_CARDS_CONFIRMATION = 'Confirmation';
export const PRODUCT_TYPE_CARDS_PARTY = 'Party';
export const PRODUCT_TYPE_CARDS_GRADUATION = 'Graduation';
export const PRODUCT_TYPE_CARDS_FUNERAL = 'Funeral';
export const PRODUCT_TYPE_CARDS_SEE_ALL_TYC = 'All Thank You Cards';
export const PRODUCT_TYPE_CARDS_CHRISTMAS = 'Christmas cards';

// Calendars
export const PRODUCT_TYPE_CALENDARS = 'Calendars';
export const PRODUCT_TYPE_CALENDARS_WALL = 'Wall Calendars';
export const PRODUCT_TYPE_CALENDARS_POSTERS = 'Poster Calendars';
/**
 * Has a family of its own, `FamilyPlanner`, while the wall and poster calendars above are in no
 * row of the table.
 */
export const PRODUCT_TYPE_CALENDARS_FAMILY_PLANNERS = 'Calendars / Family Planners';

// Posters
export const PRODUCT_TYPE_POSTERS = 'Posters';
export const PRODUCT_TYPE_NEW_POSTERS = 'New Posters';
/**
 * 'New Posters' gives `Poster` by the table, but this longer name gives undefined; what the two
 * share is `ALL_PRODUCT_TYPES_NEW_POSTERS`.
 */
export const PRODUCT_TYPE_NEW_POSTERS_WEEK = 'New Posters (WALL-ART WEEK)';
export const PRODUCT_TYPE_POSTERS_DESIGN = 'Artistic Posters';
export const PRODUCT_TYPE_POSTERS_CALENDARS = 'Calendar posters';
export const PRODUCT_TYPE_POSTERS_PERSONALIZED = 'Personalised posters';
export const PRODUCT_TYPE_POSTERS_CUSTOM_POSTER = 'Create your poster';
/**
 * The same text as the constant above, so a comparison by name can't tell the two apart; the first
 * entry of `PRODUCT_TYPE_PERSONALIZED` repeats it too.
 */
export const PRODUCT_TYPE_DESIGN_POSTERS = 'Create your poster';
export const PRODUCT_TYPE_POSTERS_WALL_ART = 'Posters Wall Art';
export const PRODUCT_TYPE_POSTERS_PRINT_WALL_ART = 'Posters Prints Wall art';

// Birth posters
export const PRODUCT_TYPE_BIRTH_POSTERS = 'Birth Posters';
export const PRODUCT_TYPE_BIRHT_POSTERS_ALL = 'All Birth Posters';
export const PRODUCT_TYPE_BIRHT_POSTERS_SINGLE = 'Birth Posters / Single';
export const PRODUCT_TYPE_BIRHT_POSTERS_TWIN = 'Birth Posters / Twins';
export const PRODUCT_TYPE_BIRHT_POSTERS_TRIPLET = 'Birth Posters / Triplet';

// Notebooks and books
export const PRODUCT_TYPE_NOTEBOOKS = 'Notebooks';
export const PRODUCT_TYPE_NOTEBOOKS_ALL = 'All Notebooks';
export const PRODUCT_TYPE_NOTEBOOKS_SPIRAL = 'piral Notebooks';
export const PRODUCT_TYPE_NOTEBOOKS_SOFTBACK = 'Softback Notebooks';
export const PRODUCT_TYPE_NOTEBOOKS_KIDS = 'Notebooks for Kids';
export const PRODUCT_TYPE_NOTEBOOKS_WORK_HOME = 'Notebooks for Work & Home';
export const PRODUCT_TYPE_BOOKS = 'Books';
export const PRODUCT_TYPE_BOOKS_COLOURING = 'Colouring & Activity Books';
export const PRODUCT_TYPE_BOOKS_EDUCATIONAL = 'Educational books';

// Wall art and prints
export const PRODUCT_TYPE_CANVAS = 'Canvas';
export const PRODUCT_TYPE_CANVAS_PRINT_WALL_ART = 'Canvas Prints Wall art';
export const PRODUCT_TYPE_ACRYLIC_PRINT = 'Acrylic Prints';
export const PRODUCT_TYPE_ACRYLIC_PRINT_WALL_ART = 'Acrylic Prints Wall Art';
export const PRODUCT_TYPE_METALLIC_PRINT = 'Metallic Prints';
export const PRODUCT_TYPE_METALLIC_PRINT_WALL_ART = 'Metallic Prints Wall Art';
export const PRODUCT_TYPE_FOAM_PRINT = 'Foam Print';
/**
 * Singular and plural are different keys, since the lookup ignores case but not spelling; both
 * have to be in the table to give `Foam`.
 */
export const PRODUCT_TYPE_FOAM_PRINT_CONTENTFUL = 'Foam Prints';
export const PRODUCT_TYPE_WOOD_PRINT = 'Wood Print';
export const PRODUCT_TYPE_WOOD_PRINT_CONTENTFUL = 'Wood Prints';
export const PRODUCT_TYPE_FRAMES = 'Frames';

// Other products
export const PRODUCT_TYPE_MUGS = 'Mugs';
export const PRODUCT_TYPE_APPAREL = 'Apparel';
/**
 * Written in lower case, which matters to a direct comparison but not to the lookup; it gives
 * `Apparel`, as the label above does.
 */
export const PRODUCT_TYPE_CLOTHING = 'clothing';
/**
 * Not in the table, so the lookup gives undefined, whereas the two labels below give
 * `ApparelPredesigned`.
 */
export const PRODUCT_TYPE_APPAREL_DESIGN = 'Apparel Designs';
export const PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT = 'Apparel Designs v2';
export const PRODUCT_TYPE_APPAREL_DESIGN_PREDESIGNED = 'Apparel Designs - New Filter';
export const PRODUCT_TYPE_PHONE_CASES = 'Phone Cases';
export const PRODUCT_TYPE_WALLPAPER = 'Wallpaper';
export const PRODUCT_TYPE_PERSONALIZED_WALLPAPER = 'Personalised Wallpaper';
export const PRODUCT_TYPE_STICKERS = 'Stickers';
export const PRODUCT_TYPE_MATTEL = 'Mattel';
export const PRODUCT_TYPE_KIDS_ACTIVITES = 'Kids activities';

// Studio selection (the product type ids of the same names are numbers, in `productTypeIds`)
export const STUDIO_SELECTION = 'Studio Selection';
export const STUDIO_SELECTION_POSTERS = 'Studio Selection Posters';
export const STUDIO_SELECTION_CANVAS = 'Studio Selection Canvas';
export const STUDIO_SELECTION_WALLPAPERS = 'Studio Selection Wallpaper';

// Home menu items
export const MENU_ITEM_TYPE_FAVOURITES = 'Favourites';
/**
 * Equal to `PRODUCT_TYPE_CANVAS`, so the text alone doesn't say whether a menu item or a product
 * is meant.
 */
export const MENU_ITEM_TYPE_CANVAS = 'Canvas';
export const MENU_ITEM_FAQ = 'FAQ';

/** The Create-tab item with one of these names supplies the poster catalogue. */
export const ALL_PRODUCT_TYPES_NEW_POSTERS: readonly string[] = [
  PRODUCT_TYPE_NEW_POSTERS,
  PRODUCT_TYPE_NEW_POSTERS_WEEK,
];

/**
 * Spread into the name table while the module loads, so it has to be declared above it. A label
 * added here gets the family `StudioSelection` too, but `ABSTRACT_PRODUCTS_TYPES` names its
 * members singly and needs an entry of its own.
 */
export const STUDIO_SELECTION_PRODUCT_TYPES: readonly string[] = [
  STUDIO_SELECTION_POSTERS,
  STUDIO_SELECTION_CANVAS,
  STUDIO_SELECTION_WALLPAPERS,
];

/** Landings whose designs are attribute-based ("abstract") products. */
export const ABSTRACT_PRODUCTS_TYPES: readonly string[] = [
  PRODUCT_TYPE_APPAREL_DESIGN,
  PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
  PRODUCT_TYPE_ACRYLIC_PRINT_WALL_ART,
  PRODUCT_TYPE_METALLIC_PRINT_WALL_ART,
  PRODUCT_TYPE_CANVAS_PRINT_WALL_ART,
  PRODUCT_TYPE_POSTERS_PRINT_WALL_ART,
  PRODUCT_TYPE_POSTERS_WALL_ART,
  STUDIO_SELECTION_POSTERS,
  STUDIO_SELECTION_CANVAS,
  STUDIO_SELECTION_WALLPAPERS,
  PRODUCT_TYPE_PHONE_CASES,
];

/**
 * `as const` keeps each value as a literal type. None of these texts is in the name table, so the
 * lookup gives undefined for 'Collage posters' and the rest.
 */
export const PRODUCT_TYPE_PERSONALIZED = {
  PRODUCT_TYPE_POSTERS_PERSONALIZED_CREATE_POSTER: 'Create your poster',
  PRODUCT_TYPE_POSTERS_PERSONALIZED_COLLAGE_POSTER: 'Collage posters',
  PRODUCT_TYPE_POSTERS_PERSONALIZED_ANIMAL_POSTER: 'Animal posters',
  PRODUCT_TYPE_POSTERS_PERSONALIZED_NATURE_POSTER: 'Nature posters',
  PRODUCT_TYPE_POSTERS_PERSONALIZED_THEMATIC_POSTER: 'Thematic posters',
} as const;

/**
 * Each row is a family followed by its labels, and `flatMap` makes one pair per label: the
 * `Poster` row becomes 'new posters' and 'posters', both leading to `Poster`. A label should stand
 * in one row only, because a later pair with the same key silently replaces the earlier one.
 * `satisfies` has the rows checked as tuples, so that in the destructuring `type` is a
 * `ProductType` and `names` are strings.
 */
const PRODUCT_TYPE_OF_NAME = new Map(
  (
    [
      [ProductType.Calendar, PRODUCT_TYPE_CALENDARS],
      [ProductType.Card, PRODUCT_TYPE_CARDS],
      [ProductType.Flipbook, PRODUCT_TYPE_PHOTOBOOKS],
      [ProductType.Canva, PRODUCT_TYPE_CANVAS],
      [ProductType.FamilyPlanner, PRODUCT_TYPE_CALENDARS_FAMILY_PLANNERS],
      [ProductType.Poster, PRODUCT_TYPE_NEW_POSTERS, PRODUCT_TYPE_POSTERS],
      [ProductType.Mug, PRODUCT_TYPE_MUGS],
      [
        ProductType.BirthPoster,
        PRODUCT_TYPE_BIRHT_POSTERS_ALL,
        PRODUCT_TYPE_BIRHT_POSTERS_TRIPLET,
        PRODUCT_TYPE_BIRHT_POSTERS_SINGLE,
        PRODUCT_TYPE_BIRHT_POSTERS_TWIN,
        PRODUCT_TYPE_BIRTH_POSTERS,
      ],
      [
        ProductType.Notebook,
        PRODUCT_TYPE_NOTEBOOKS,
        PRODUCT_TYPE_NOTEBOOKS_ALL,
        PRODUCT_TYPE_NOTEBOOKS_KIDS,
        PRODUCT_TYPE_NOTEBOOKS_SOFTBACK,
        PRODUCT_TYPE_NOTEBOOKS_SPIRAL,
        PRODUCT_TYPE_NOTEBOOKS_WORK_HOME,
      ],
      [
        ProductType.Book,
        PRODUCT_TYPE_BOOKS,
        PRODUCT_TYPE_BOOKS_COLOURING,
        PRODUCT_TYPE_BOOKS_EDUCATIONAL,
      ],
      [ProductType.Frame, PRODUCT_TYPE_FRAMES],
      [ProductType.MetallicPrints, PRODUCT_TYPE_METALLIC_PRINT],
      [ProductType.AcrylicPrints, PRODUCT_TYPE_ACRYLIC_PRINT],
      [ProductType.Apparel, PRODUCT_TYPE_CLOTHING, PRODUCT_TYPE_APPAREL],
      [
        ProductType.ApparelPredesigned,
        PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
        PRODUCT_TYPE_APPAREL_DESIGN_PREDESIGNED,
      ],
      [ProductType.Wood, PRODUCT_TYPE_WOOD_PRINT_CONTENTFUL, PRODUCT_TYPE_WOOD_PRINT],
      [ProductType.Foam, PRODUCT_TYPE_FOAM_PRINT, PRODUCT_TYPE_FOAM_PRINT_CONTENTFUL],
      [ProductType.WallArt, PRODUCT_TYPE_POSTERS_DESIGN, PRODUCT_TYPE_POSTERS_WALL_ART],
      [ProductType.StudioSelection, ...STUDIO_SELECTION_PRODUCT_TYPES, STUDIO_SELECTION],
      [ProductType.PhoneCases, PRODUCT_TYPE_PHONE_CASES],
      [ProductType.WallPaper, PRODUCT_TYPE_PERSONALIZED_WALLPAPER, PRODUCT_TYPE_WALLPAPER],
    ] satisfies [ProductType, ...string[]][]
  ).flatMap(([type, ...names]) => names.map((name) => [name.toLowerCase(), type] as const)),
);

/** The family of a content product name in any case; names with blanks around don't match. */
export const productTypeFromContentName = (name: string): ProductType | undefined =>
  PRODUCT_TYPE_OF_NAME.get(name.toLowerCase());
