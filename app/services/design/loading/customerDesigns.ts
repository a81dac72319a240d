import type { StaticPage } from '../../../design/formats/shortKey/convertCalendarDesign';
import type { ShortKeyPages } from '../../../design/formats/shortKey/ShortKeyPage';
import type { SpreadDocument } from '../../../design/formats/spread/SpreadDocument';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { postShopData } from '../../api/shopData';

/** What the shop tells of a customer's design in either form. */
type Described = Pick<
  DesignStructure,
  | 'encPublicDesignId'
  | 'encryptedDesignId'
  | 'productId'
  | 'categoryId'
  | 'orientationId'
  | 'foldingType'
  | 'spotFinishes'
  | 'spotFinishId'
  | 'trims'
  | 'trimId'
  | 'calendarStartDate'
  | 'availableCalendarStartDates'
  | 'extraParams'
  | 'bindings'
  | 'posterBindingProductId'
> & {
  customerDesignId?: number;
  productTypeId: number;
  availableExtraParams?: unknown[];
  /** Of the last save, in seconds of the shop's clock. */
  updatedAt?: number;
};

/** A design that the shop keeps as single pages. */
export interface CustomerDesign extends Described {
  structure: ShortKeyPages;
  staticElements?: StaticPage[] | null;
}

/** A design that the shop keeps as spreads. */
export interface CustomerDesignV3 extends Described {
  designStructure: SpreadDocument;
  productUid: string;
  internalUid?: string;
  totalPages?: number;
}

export const customerDesignGetRequest = (customerDesignId: number | string) =>
  postShopData<CustomerDesign>('customerDesignGet', { customerDesignId });

/** Designs that the shop keeps as single pages are only described. */
export const fetchCustomerDesignV3 = (designId: number) =>
  postShopData<CustomerDesignV3 | Described>('customerDesignGetV3', { designId });

/** A template that the shop fills with the customer's photos. */
export const getPersonalizedDesignRequest = (body: {
  photoIndex?: number | null;
  orderItemId?: number | null;
  filterPhotos?: unknown;
  publicDesignId: number | string;
}) => postShopData<CustomerDesign>('getPersonalizedDesign', body);
