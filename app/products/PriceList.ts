/** Prices of one quantity, in the basket's currency with decimals. */
export interface PriceRow {
  /** Set on the row that the product is shown with first. */
  d?: boolean | number;
  /** Quantity. */
  q: number;
  /** Before discounts, for the whole quantity. */
  pi: number;
  /** To pay, for the whole quantity. */
  p: number;
  /** Before discounts, for one item. */
  ipi: number;
  /** To pay, for one item. */
  ip: number;
  /** To pay for one more unit of pages in a photo book. */
  app?: number;
  /** The same before discounts. */
  appi?: number;
}

export interface ProductPrices {
  productId: number;
  prices: PriceRow[];
  defaultPrice?: PriceRow;
  /** Photo books: the pages that the price includes. */
  minCountPages?: number;
  [field: string]: unknown;
}

export type PriceList = ProductPrices[];
