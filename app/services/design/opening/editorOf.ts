import { ProductType } from '../../../products/ProductType';

const OWN_EDITORS = {
  [ProductType.PlaceCard]: 'LabelEditor',
  [ProductType.AddressLabelSticker]: 'LabelEditor',
  [ProductType.PhotoPrint]: 'PhotoPrintEditor',
} as const;

/** The screen on which designs of such a product are edited; books have one of their own. */
export const editorOf = (type: ProductType | undefined) =>
  OWN_EDITORS[type as keyof typeof OWN_EDITORS] ?? 'Editor';
