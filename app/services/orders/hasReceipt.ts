import { NO_RECEIPT_PRODICTION_STATUS } from '../../helpers/constants';
import type { OrderDetailsRecord } from './orderRecords';

export const hasReceipt = ({ receiptLink, productionStatus }: OrderDetailsRecord) =>
  Boolean(receiptLink) && !NO_RECEIPT_PRODICTION_STATUS.includes(productionStatus);
