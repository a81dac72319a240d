import type { OrderDetailsRecord } from './orderRecords';

/** Orders in these production states have no receipt. */
const NO_RECEIPT_PRODICTION_STATUS: readonly string[] = [
  'order_refunded',
  'pending_refund',
  'payment_interrupted',
];

export const hasReceipt = ({ receiptLink, productionStatus }: OrderDetailsRecord) =>
  Boolean(receiptLink) && !NO_RECEIPT_PRODICTION_STATUS.includes(productionStatus);
