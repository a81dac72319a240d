import type { FrameOption } from '../../../products/frameChoices';
import type {
  DesignFormat as ProductFormat,
  PageFormat as ProductPageFormat,
} from '../../../products/paperFormats';
import type { BackendSyncStatus } from './BackendSyncStatus';
import type { EditorScene } from './EditorScene';
import type { LayoutType, ResponsiveLayoutType } from './LayoutType';
import type { SourcePhoto } from './SourcePhoto';

/*
 * Lengths are millimetres and are never rounded. A page starts at the corner of its bleed; a photo
 * is placed relative to its frame and may hang over it. Angles are degrees, font sizes points, line
 * heights per cent. Records are plain data, and nobody changes one in place.
 */

export type DesignFormat = ProductFormat;
export type FormatObject = DesignFormat['formatObject'];
export interface PageFormat extends ProductPageFormat {
  paper_format_id?: number;
}

/**
 * A mug's page is made with its own text defaults, and otherwise treated as an inner page; so is
 * the one page of wall art.
 */
export type PageType = 'cover' | 'inner' | 'mug' | 'canvas';

export interface Size {
  width: number;
  height: number;
}

/** A value that the app had to change, and what it was before. It counts until somebody changes it again. */
export interface Adapted<T> {
  from: T;
  to: T;
}

/** Where a photo lies in its frame, as the frame shows it: after the rotation. */
export interface PhotoPosition extends Size {
  left: number;
  top: number;
  rotationAngle: number;
  /** Where the photo would be if it didn't have to cover its frame. Valid until its width changes. */
  adapted?: { width: number; left: Adapted<number>; top: Adapted<number> };
}

/** What an image frame shows. */
export interface ImagePlacement {
  /** Index into the page's `images`; null when the frame holds nothing. */
  imageIdx: number | null;
  position: PhotoPosition | null;
  zIndex?: number;
}

export type FrameType = 'image' | 'addon' | 'text';

export interface LayoutFrame extends Size {
  /** A frame without a type is an image frame. */
  type?: FrameType;
  name?: string | null;
  left: number;
  top: number;
  zIndex?: number;
  rotationAngle?: number;
  uuid?: string;
  /** Printed with foil. */
  foil?: boolean;
  locked?: boolean;
  /** The customer may not change it. */
  personalizationLocked?: boolean;
  /** Width divided by height. */
  aspect?: number;
}

export interface DefaultTextSettings {
  fontFamily: string;
  fontSize: number;
  color?: string;
  lineHeight: number;
  fixedWidth?: boolean;
  alignment: { vertical: string; horizontal: string };
}

export interface PageLayout {
  /** Unique among the layouts that are offered for a format. */
  name?: string;
  initialName?: string;
  /** "cover", "inner", "main" for the one-photo layouts, or empty. */
  type?: string;
  /** In the order in which they are drawn. */
  frames: LayoutFrame[];
  /** With the bleed. */
  width?: number;
  height?: number;
  bleed?: number;
  useBleed?: boolean;
  /** What is folded around the edge of a wrapped product. */
  foldedArea?: number;
  responsiveLayoutType?: ResponsiveLayoutType | null;
  /** One for all text frames, or one for each. */
  textSettings?: DefaultTextSettings | readonly DefaultTextSettings[] | null;
  /** Generated layouts carry an empty list; pages have their own. */
  frameImageMap?: ImagePlacement[];
}

export interface TextFrameSettings {
  content?: string;
  defaultContent?: string;
  fontFamily?: string;
  fontSize?: number;
  color?: string;
  lineHeight?: number;
  horizontalAlignment?: string;
  verticalAlignment?: string;
  fixedWidth?: boolean;
  rotationAngle?: number;
  locked?: boolean;
  foil?: boolean;
  /** What the page changed so that the text can be read: see `adaptText.ts`. */
  adapted?: {
    fontSize?: Adapted<number | undefined>;
    color?: Adapted<string | undefined>;
    /** Top edge of the text's frame. */
    top?: Adapted<number>;
  };
  /** Still as the frame was created; any change by the customer ends that. */
  defaultSettings?: boolean;
  /** Members of `TEXT_FORMATTING`. */
  textFormatting?: number[];
  hasLocationMark?: boolean;
  fontWeight?: string | number;
  underline?: boolean;
  italic?: boolean;
  linethrough?: boolean;
  textDirection?: string;
  path?: unknown;
  flipX?: boolean;
  flipY?: boolean;
  /** Of birth posters, whose texts are put together from the baby's data. */
  birthPosterTextFormat?: unknown;
  birthPosterTextFields?: { key: string; value: unknown }[];
  /** As the shop's spread documents place the text; passed through. */
  sx?: number;
  sy?: number;
  px?: number;
  py?: number;
  pr?: number;
}

export interface BirthPosterData {
  numberOfBabies?: number;
  sketchKey?: string;
  orientation?: number;
  imageFacingRight?: boolean;
  length?: number | string;
  unit?: string;
}

/** A photo, a clip-art or a sample as a page holds it. */
export interface DesignImage {
  uri?: string | null;
  width?: number | null;
  height?: number | null;
  originalUri?: string | null;
  /** A placeholder in a frame that has no photo yet. */
  isSample?: boolean;
  isLocked?: boolean;
  storageType?: string | null;
  /** Its id in the shop's gallery. */
  pid?: string | number | null;
  previewUrl?: string | null;
  /** When it was taken. A design that was stored on the phone comes back with ISO text here. */
  theDate?: Date | string | null;
  addedToSelectionAt?: number | null;
  location?: unknown;
  customLocation?: string | null;
  caption?: string | null;
  /** Of the photo's own page. */
  layoutType?: LayoutType | null;
  crop?: unknown;
  /** Id, address and source of the photo that it was made from. */
  spi?: string | number | null;
  spu?: string | null;
  psi?: number | null;
  sourcePhotoId?: string | number | null;
  pictureId?: string | number | null;
  thumbnailUri?: string | null;
  previewUri?: string | null;
  imageId?: string | number | null;
  mediaId?: string | number | null;
  id?: string | number;
  name?: string | null;
  isUploaded?: boolean | null;
  rotationAngle?: number;
  flipX?: boolean;
  flipY?: boolean;
  /** "addon" for clip-arts. */
  type?: string;
  subType?: unknown;
  addonId?: number | null;
  productId?: number | string | null;
  birthPosterData?: BirthPosterData;
}

export interface SampleImage extends DesignImage {
  isSample: true;
  uri: '';
  width: null;
  height: null;
  isLocked: true;
}

/** How a page looked in a layout that it has left, for switching back. */
export interface SavedLayout {
  name?: string;
  responsiveLayoutType?: ResponsiveLayoutType | null;
  frameImageMap: ImagePlacement[];
  frameTextMap: TextFrameSettings[];
  images: DesignImage[];
  /** Frames of the photos. Missing in drafts of earlier versions. */
  frames?: LayoutFrame[];
}

/** Artwork of the template that lies under or over the customer's photos. */
export interface BackgroundElement {
  name?: string | null;
  image: DesignImage;
  imagePosition: PhotoPosition;
  isBackground: boolean;
  isForeground: boolean;
  frame: LayoutFrame;
  foil?: boolean;
}

export interface PageBox {
  name?: string;
  type?: string;
  group?: string;
  x: number;
  y: number;
  width: number;
  height: number;
  thickness?: number | string;
}

/** The boxes of a page that the shop keeps as a spread. */
export interface PageGroups {
  mediabox?: PageBox[];
  blank?: PageBox[];
  bleed?: PageBox[];
  content?: PageBox[];
  diecut?: unknown;
  /** What is needed to write the page back. */
  extraMobileParam?: { width?: number; height?: number; spread?: string; name?: string };
}

export interface PageRecord {
  type: PageType;
  layout: PageLayout | null;
  images: DesignImage[];
  /** One entry for each image frame. */
  frameImageMap: ImagePlacement[];
  /** One entry for each text frame, in their order. */
  frameTextMap: TextFrameSettings[];
  format: PageFormat;
  backgroundColor: string;
  /** New each time a layout is applied. */
  uuid: string;
  groups?: PageGroups;
  layoutSchemaName?: string;
  savedLayouts?: SavedLayout[];
  /** The caption, while the layout has no frame for it. */
  savedCaption?: string | null;
  backgroundImages?: BackgroundElement[];
  foregroundImages?: BackgroundElement[];
  /** The product around the page, while it is edited. */
  designBackground?: EditorScene | null;
  /** Kept on a photo book's first page. */
  isTitleShownOnSpine?: boolean;
  isDateRangeShownOnSpine?: boolean;
  isTemplate?: boolean;
  canAddAfter?: boolean;
  canRemove?: boolean;
  name?: string;
}

export interface PageCountLimit {
  min: number;
  max: number;
  increment: number;
}

/** The design being made. */
export interface DesignStructure {
  /** In print order. */
  pages: PageRecord[];
  spine: null;
  /** All photos of the design, in page order; those that no page shows stand last. */
  photos: SourcePhoto[];
  format: DesignFormat | null;
  /** For each page, what the template prints on it and nobody can edit. */
  staticElements: (BackgroundElement[] | null | undefined)[] | null;
  /** Of a calendar: for which locale its days are drawn. */
  daysLocale?: string;
  showDate: boolean;
  showLocation: boolean;
  showCaption: boolean;
  /** "draft-<epoch ms>" */
  draftId: string | null;
  backendSyncStatus: BackendSyncStatus;
  /** Times of this phone's clock, in epoch milliseconds. */
  requestedSaveToBackendAtLocal: number | null;
  lastSavedToBackendAtLocal: number | null;
  lastModified?: number;
  /** The app has changed the design by itself, at `at`; the customer did last at `after`. */
  adjusted?: { at: number; after: number };
  /** The layout that the customer gave to all inner pages; new pages take it. */
  defaultLayout?: PageLayout;
  productTypeId?: number;
  availableExtraParams: unknown[];
  /** Size of what is made to the customer's measure. */
  dimensions?: {
    width?: number;
    height?: number;
    min_width?: number;
    max_width?: number;
    min_height?: number;
    max_height?: number;
  };
  quantity?: number;
  title?: string;
  encPublicDesignId?: string;
  publicDesignId?: string | number;
  productId?: number | string;
  productUid?: string;
  internalUid?: string;
  categoryId?: number;
  orientationId?: number;
  foldingType?: string | null;
  isLayflat?: boolean;
  posterBindingProductId?: number | null;
  /** The library of the picture that the design was begun with, and the picture's id there. */
  source?: string;
  imageId?: string;
  /** The frames that it can have. */
  bindings?: FrameOption[];
  /** Ids of the foils and cuts that the design is made with. */
  spotFinishes?: (number | string)[] | null;
  spotFinishId?: number | string | null;
  trims?: (number | string)[] | null;
  trimId?: number | string | null;
  /** The shop's date text; its second part is the month. */
  calendarStartDate?: string;
  availableCalendarStartDates?: { date: string }[];
  extraParams?: { [name: string]: unknown };
  /** Null while the design is a copy that was not saved yet. */
  customerDesignId?: number | null;
  lastSavedToBackendAt?: unknown;
  encryptedDesignId?: string;
  pageCountLimit?: PageCountLimit;
  /** Printed pages. */
  pageCount?: number;
  /** The shop's own document, as it was loaded. */
  spreadDesignStructure?: unknown;
  /** How the customer last styled a text of an inner page; new texts look the same. */
  lastTextFrameSettings?: TextFrameSettings;
  notReviewedCroppedAreas?: boolean;
  /** Of the proposal that the design was begun from. */
  crossSellContext?: unknown;
  crossSellAction?: unknown;
}
