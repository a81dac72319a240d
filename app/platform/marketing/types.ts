export type MarketingParams = Record<string, string | number | undefined>;

/** With `canBatch` a call may wait for others; without it it is sent at once. */
export interface Marketing {
  setUserInfo(info: { retailer_customer_id?: string }): void;
  identify(params: MarketingParams, canBatch: boolean): void;
  trackEvent(name: string, params: MarketingParams, canBatch: boolean): void;
  trackScreenView(screenName: string, canBatch: boolean): void;
  trackProductView(params: MarketingParams, canBatch: boolean): void;
  trackAddToCart(params: MarketingParams, canBatch: boolean): void;
}
