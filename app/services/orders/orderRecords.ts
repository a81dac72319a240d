import type { ShipmentAddress } from '../../state/shipmentAddresses';

type Id = number | string;

export interface OrderItemRecord {
  orderItemId: Id;
  /** What is ordered again; frames and the like have none. */
  customerDesignId?: number | null;
  productTypeId: number;
  productTypeName?: string;
  categoryId?: number | null;
  paperFormatId?: number | null;
  /** As the shop writes it. */
  paperSizeFormatted?: string | null;
  name: string;
  quantity: number;
  itemPrice?: { price: number; priceInitial: number } | null;
  /** Counts where there is no `itemPrice`. */
  totalPrice?: number;
  /** Of a photo book, with its cover. */
  totalpages?: number;
  /** Of books and notebooks. */
  populatedPagesCount?: number;
  previewEditorMedium?: string[];
  foldingType?: Id | null;
  orientationId?: Id | null;
  trimId?: Id | null;
  warnings?: string[];
  canReorder?: boolean;
  isEditable?: boolean;
  calendarStartDate?: string | null;
}

export interface OrderSummaryRecord {
  orderId: number;
  /** A key of the texts below "production_status". */
  productionStatus: string;
  shipmentAddress?: ShipmentAddress | null;
  items: OrderItemRecord[];
}

export interface TrackingCode {
  /** Empty until the carrier has the parcel. */
  code: string;
  /** Empty as long as the parcel can't be followed. */
  url: string;
}

export interface OrderDetailsRecord extends OrderSummaryRecord {
  /** In Greenwich: "2026-12-01 14:05:00". */
  orderDate: string;
  /** Its days count from the order's date. */
  shipmentMethod: {
    shipmentMethodId: Id;
    name: string;
    minDeliveryDay: number;
    maxDeliveryDay: number;
  };
  isTracked?: boolean;
  trackingUrls?: TrackingCode[];
  billingAddress?: ShipmentAddress | null;
  paymentMethodName?: string | null;
  currencyId: string;
  itemsPrice: number;
  shipmentPrice?: number;
  itemsDiscountPrice?: number;
  shipmentDiscountPrice?: number;
  totalPrice: number;
  /** Its price counts in place of `totalPrice`. */
  itemPrice?: { price: number } | null;
  totalVatPrice?: number;
  /** On the shop's web site. */
  receiptLink?: string | null;
  canCancel?: boolean;
  canEditAddress?: boolean;
}

export interface CancelReason {
  key: string;
  /** What the customer reads, and the shop is told. */
  value: string;
}
