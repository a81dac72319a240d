import type { SpreadDocument } from '../../../design/formats/spread/SpreadDocument';
import type { LayoutSchema } from '../../../design/layouts/LayoutSchema';
import type { ProductPageSelector, SelectorOption } from '../../../products/AbstractProduct';

/*
 * What the designer and the app tell each other, as JSON. The designer is made elsewhere: no name may
 * change here alone.
 */

/** The shop's document of a design. Its elements are numbered through the whole document. */
export interface DesignerDesignDocument extends SpreadDocument {
  plugins: never[];
}

export interface InitialLayoutScheme {
  spreadName?: string;
  layoutScheme: LayoutSchema;
}

export interface PreviewData {
  flatPreviews: string[];
  the3dPreviewUrl?: string;
}

export interface DesignerGalleryPhoto {
  name?: string;
  previewUrl: string;
  url: string;
  sourcePictureId?: number | string | null;
}

/** A photo that the designer has put into its own storage, from where the shop fetches it. */
export interface DesignerUploadedPhoto {
  photoName: string;
  awsTempUrl: string;
  sourcePhotoId?: number | string | null;
}

/** The designer gives it back when the customer taps the option. */
export interface FormatChoice {
  typeName: string;
  value: string;
}

export interface PriceTexts {
  priceFormatted?: string;
  priceInitialFormatted?: string;
}

interface FormatOption extends Partial<SelectorOption>, PriceTexts {
  value: string;
  active?: boolean;
  callback: { type: 'editor.setFormatSelectorValue' | 'poster_binding'; data: FormatChoice };
}

export interface FormatSelector extends Omit<ProductPageSelector, 'options'> {
  options: FormatOption[];
  value?: string;
}

export interface FormatChangeResult {
  designData: DesignerDesignDocument;
  layouts: readonly LayoutSchema[];
  designFormats: FormatSelector[];
}

export interface AddonElement {
  id: string;
  type: AddonType;
  name?: string;
  preview: string;
  price: string;
  tags: string[];
  allowColorChange?: boolean;
}

export enum AddonType {
  ADDON_VECTOR = 'ADDON_VECTOR',
  ADDON_BITMAP = 'ADDON_BITMAP',
  ADDON_DESIGN = 'ADDON_DESIGN',
  ADDON_CATEGORY = 'ADDON_CATEGORY',
}

export interface AddonCategory {
  id: string;
  parentId?: string;
  name?: string;
  subcategories?: AddonCategory[];
  elements: AddonElement[];
  count: number;
}

export interface AddonCatalogue {
  search: { value: string; recent: never[] };
  categoryId: number;
  resultsVersion: number;
  results: { category: AddonCategory };
}

export interface PriceLine {
  title: string;
  initialPriceFormatted: string;
  priceFormatted: string;
}

export interface PriceBanner {
  description: string;
  actionID: 'bmplus_learn_more';
  iconAssetName: 'bmPlusIcon';
}

export interface PriceReport {
  productName: string;
  priceList: PriceLine[];
  totalPrice: PriceLine;
  priceBanner: PriceBanner | null;
}
