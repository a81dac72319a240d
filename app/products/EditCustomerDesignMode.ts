/** From where a saved design is opened again. */
export enum EditCustomerDesignMode {
  FROM_CART = 1,
  FROM_DRAFTS = 2,
  REORDER = 3,
  PERSONALIZED = 4,
  WALLPAPER = 5,
}
