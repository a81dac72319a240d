/*
 * Lists what the editor's bottom bar can offer, as data rather than as code that draws. Every
 * entry brings a key, a label, an icon and an isAvailable test on the store's state, and it leads
 * to exactly one of three things: a tray given as view, a modal flagged by hasModal, or a route.
 * The order of the array is the order of the bar, so moving an entry moves its button. The helpers
 * above the list are selectors as well; they serve the entries for which one ready-made selector
 * does not say enough.
 */
import { SpotFinishTray } from '../../../components/finishTrays/SpotFinishTray';
import { TrimTray } from '../../../components/finishTrays/TrimTray';
import { FramesTray } from '../../../components/formatsTray/FramesTray';
import { ProductType, ProductTypeGroup } from '../../../products/ProductType';
import {
  isApparelTypeId,
  isFamilyPlannerTypeId,
  isMugTypeId,
  isWallArtTypeId,
} from '../../../products/productTypePredicates';
import { shouldDisplayBundleGroupSelector } from '../../../state/appLandingSelectors';
import { shouldShowBirthPosterOrientationTrayItemSelector } from '../../../state/birthPoster';
import { isEventsAvailableSelector } from '../../../state/calendarEventsSelectors';
import {
  isFoilSelectionEnabledSelector,
  isTrimSelectionEnabledSelector,
  shouldShowBackgroundsTrayItemSelector,
  shouldShowPageLayoutsTrayItemSelector,
} from '../../../state/designOptionSelectors';
import {
  familyMemberNamesSelector,
  productTypeIdSelector,
} from '../../../state/designStructureSelectors';
import { BottomTrayItemKey as Key } from '../../../state/editor';
import {
  shouldShowChooseDesignTrayItemSelector,
  shouldShowFormatsTraySelector,
  shouldShowSpreadLayoutItemSelector,
} from '../../../state/editorCapabilities';
import { editedProductTypeSelector } from '../../../state/editorSelectors';
import {
  hasVariantsSelector,
  shouldShowFramesTrayItemSelector,
  shouldShowLayoutsTrayItemSelector,
  shouldShowMugFormatTrayItemSelector,
  shouldShowPhotosTrayItemSelector,
  shouldShowSizeTrayItemSelector,
  shouldShowTextStylingTrayItemSelector,
} from '../../../state/editorTraySelectors';
import type { RootState } from '../../../state/types';
import { FormatTray } from '../components/FormatTray';
import type { BottomTrayEntry } from './BottomTrayEntry';
import { BirthPosterColorsTray } from './birthPoster/BirthPosterColorsTray';
import { BirthPosterIllustrationsTray } from './birthPoster/BirthPosterIllustrationsTray';
import { BirthPosterOrientationTray } from './birthPoster/BirthPosterOrientationTray';
import { CalendarBackgroundsTray } from './calendar/CalendarBackgroundsTray';
import { CalendarPageLayoutsTray } from './calendar/CalendarPageLayoutsTray';
import { DesignLayoutsTray } from './DesignLayoutsTray';
import { FrameVariantsTray } from './FrameVariantsTray';
import { PhotosTray } from './PhotosTray';
import { SpreadLayoutsTray } from './SpreadLayoutsTray';
import { TextTray } from './TextTray';

/**
 * Called with a type, it gives back a selector, so it can stand directly as isAvailable. The
 * comparison is with one exact product type; an entry that has to serve two types needs a test of
 * its own.
 */
const isEdited = (type: ProductType) => (state: RootState) =>
  editedProductTypeSelector(state) === type;

/**
 * The selector is built once, when the module loads, and then asked with each state. It is one of
 * three conditions in hasFrameVariants: variants, bundled frames and a wall art type must all
 * hold, or the product keeps the ordinary frames tray.
 */
const areFramesBundled = shouldDisplayBundleGroupSelector(ProductTypeGroup.PosterBinding);
/** Frames that are sold with the product's variants. A draft of such a poster knows the others, too. */
const hasFrameVariants = (state: RootState) =>
  hasVariantsSelector(state) &&
  areFramesBundled(state) &&
  isWallArtTypeId(productTypeIdSelector(state));

/**
 * Apparel is asked first, then mugs, and whatever is neither gets the plain size icon, so a
 * product type that is new to the app still has an icon. A mug, for example, fails the first test
 * and gets 'mugFormat'.
 */
function getFormatsIcon(state: RootState) {
  const productTypeId = productTypeIdSelector(state);
  if (isApparelTypeId(productTypeId)) return 'apparelFormat';
  return isMugTypeId(productTypeId) ? 'mugFormat' : 'size';
}

/** All that the bar can offer, in its order. Of two with the same key a product has one. */
export const trayEntries: readonly BottomTrayEntry[] = [
  {
    key: Key.PHOTOS,
    translationKey: 'editor.photos',
    iconName: 'insert-photo',
    isAvailable: shouldShowPhotosTrayItemSelector,
    view: PhotosTray,
  },
  {
    key: Key.LAYOUTS,
    translationKey: 'editor.canvas_layouts',
    iconName: 'view-compact',
    isAvailable: shouldShowLayoutsTrayItemSelector,
    view: DesignLayoutsTray,
  },
  {
    key: Key.MUG_FORMAT,
    translationKey: 'editor.format',
    iconName: 'mugFormat',
    isAvailable: shouldShowMugFormatTrayItemSelector,
    view: FormatTray,
  },
  {
    key: Key.SIZE,
    translationKey: 'editor.size',
    iconName: 'size',
    isAvailable: shouldShowSizeTrayItemSelector,
    view: FormatTray,
  },
  {
    key: Key.TEXT,
    translationKey: 'approve_layout.caption',
    iconName: 'title',
    isAvailable: shouldShowTextStylingTrayItemSelector,
    view: TextTray,
  },
  {
    key: Key.FOIL,
    translationKey: 'card_editor.foil',
    iconName: 'foil',
    isAvailable: isFoilSelectionEnabledSelector,
    view: SpotFinishTray,
  },
  {
    key: Key.TRIM,
    translationKey: 'card_editor.trim',
    iconName: 'trim',
    isAvailable: isTrimSelectionEnabledSelector,
    view: TrimTray,
  },
  {
    key: Key.PAGE_LAYOUTS,
    translationKey: 'calendar_editor.layouts',
    iconName: 'view-compact',
    isAvailable: shouldShowPageLayoutsTrayItemSelector,
    view: CalendarPageLayoutsTray,
  },
  {
    key: Key.BACKGROUNDS,
    translationKey: 'calendar_editor.backgrounds',
    iconName: 'color-lens',
    isAvailable: shouldShowBackgroundsTrayItemSelector,
    view: CalendarBackgroundsTray,
  },
  {
    key: Key.FAMILY_MEMBERS,
    translationKey: 'calendar_editor.family_members',
    iconName: 'people',
    // The shop may count planners among the calendars.
    isAvailable: (state) =>
      isFamilyPlannerTypeId(productTypeIdSelector(state)) &&
      familyMemberNamesSelector(state).length > 0,
    hasModal: true,
  },
  {
    key: Key.CALENDAR_EVENTS,
    translationKey: 'calendar_editor.events',
    iconName: 'insert-invitation',
    // The events selector is asked only when a calendar is being edited, because && stops at the
    // first false. The test goes by the edited product type, while the family members entry above
    // goes by the product type id, so both can be offered for the same product.
    isAvailable: (state) =>
      isEdited(ProductType.Calendar)(state) && isEventsAvailableSelector(state),
    hasModal: true,
  },
  {
    key: Key.BIRTH_POSTER_ILLUSTATIONS,
    translationKey: 'common_illustration',
    iconName: 'babyIllustration',
    isAvailable: isEdited(ProductType.BirthPoster),
    view: BirthPosterIllustrationsTray,
  },
  {
    key: Key.BIRTH_POSTER_ORIENTATION,
    translationKey: 'filters.orientation',
    iconName: 'orientation',
    isAvailable: shouldShowBirthPosterOrientationTrayItemSelector,
    view: BirthPosterOrientationTray,
  },
  {
    key: Key.BIRTH_POSTER_COLORS,
    translationKey: 'common_colours',
    iconName: 'palette',
    isAvailable: isEdited(ProductType.BirthPoster),
    view: BirthPosterColorsTray,
  },
  {
    key: Key.BIRTH_POSTER_DATA,
    translationKey: 'common_birth_data',
    iconName: 'insert-invitation',
    isAvailable: isEdited(ProductType.BirthPoster),
    hasModal: true,
  },
  {
    key: Key.CHOOSE_DESIGN,
    translationKey: 'designs',
    iconName: 'sticker-outline',
    isMaterialIcon: true,
    isAvailable: shouldShowChooseDesignTrayItemSelector,
    route: 'ChooseDesignModal',
  },
  {
    key: Key.FRAME,
    translationKey: 'editor.frames',
    iconName: 'frames',
    // Two entries share Key.FRAME, and this condition keeps them apart: it excludes exactly the
    // state in which the later one is available. For wall art with variants and bundled frames
    // hasFrameVariants is true, so this entry drops out and FrameVariantsTray is used; in other
    // states only this one can appear. Whoever changes one condition must change the other, or the
    // bar gets two items with one key.
    isAvailable: (state) => shouldShowFramesTrayItemSelector(state) && !hasFrameVariants(state),
    view: FramesTray,
  },
  {
    key: Key.SPREAD_LAYOUT,
    translationKey: 'calendar_editor.layouts',
    iconName: 'view-compact',
    isAvailable: shouldShowSpreadLayoutItemSelector,
    view: SpreadLayoutsTray,
  },
  {
    key: Key.FRAME,
    translationKey: 'editor.frames',
    iconName: 'frames',
    isAvailable: hasFrameVariants,
    view: FrameVariantsTray,
  },
  {
    key: Key.ABSTRACT_PRODUCT_FORMAT,
    // The label may be a function of the state instead of a fixed key, as may the icon below.
    // Apparel reads 'common.product' with the 'apparelFormat' icon; a mug reads 'editor.format'
    // with 'mugFormat'.
    translationKey: (state) =>
      isApparelTypeId(productTypeIdSelector(state)) ? 'common.product' : 'editor.format',
    iconName: getFormatsIcon,
    // Both must hold: the capability alone is not enough for a product without variants, since the
    // modal would then have no variants to choose between.
    isAvailable: (state) => shouldShowFormatsTraySelector(state) && hasVariantsSelector(state),
    route: 'ChooseFormatsModal',
  },
];
