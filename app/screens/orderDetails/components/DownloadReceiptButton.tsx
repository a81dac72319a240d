/*
 * Starts the receipt download from a button that shows a loading state while the request runs. A
 * failed call ends in the general alert.
 */
import { useState } from 'react';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { tr } from '../../../localisation/tr';
import { openReceipt } from '../../../services/orders/openReceipt';
import { showFailure } from './showFailure';

/** Opens the receipt in the browser, where the customer is known by the link. */
export function DownloadReceiptButton({ receiptLink }: { receiptLink: string }) {
  const [isLoading, setIsLoading] = useState(false);
  async function open() {
    setIsLoading(true);
    // Because the catch sits on the call, a rejection still reaches the next line, and the button
    // doesn't stay loading.
    await openReceipt(receiptLink).catch(showFailure);
    setIsLoading(false);
  }
  return (
    <ThemeButton
      secondary
      title={tr('order_details.download_receipt')}
      isLoading={isLoading}
      onPress={open}
      testID="order-details.download-receipt-button"
    />
  );
}
