/** From where a saved design is opened again. */
export enum EditCustomerDesignMode {
  FROM_CART = 1,
  FROM_DRAFTS = 2,
  REORDER = 3,
  PERSONALIZED = 4,
  WALLPAPER = 5,
}

/** After these errors of the shop a design loses its server id and is saved as a new one. */
export const RESET_CUSTOMER_DESIGN_ID_CODES: readonly string[] = [
  'DESIGN_NOT_FOUND',
  'DESIGN_IS_USED_IN_ORDER',
  'INVALID_DESIGN_ID',
];
