/** Whether an order of today arrives before Christmas. */
export enum LastOrderDateStatus {
  NOT_DELIVER_BEFORE_DATE = 0,
  DELIVER_BEFORE_DATE = 1,
  MAYBE_DELIVER_BEFORE_DATE = 2,
}
