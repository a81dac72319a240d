/*
 * Records under the device's ID when, with which voucher code and in which locale a welcome
 * discount was used.
 */
import { getLocale } from '../../localisation/locale';
import { device } from '../../platform/device';
import { realtimeDatabase } from '../../platform/realtimeDatabase';

export async function recordWelcomeDiscountUsage(voucherCode: string): Promise<void> {
  const now = new Date();
  const id = await device.getUniqueId();
  const usage = {
    purchase_date_time_formatted: now.toString(),
    purchase_timestamp: now.getTime(),
    purchase_voucher_code: voucherCode,
    purchase_locale: getLocale(),
    purchase_mapped_locale: getLocale(),
  };
  // Each field is written by itself and not awaited, so one failed write neither stops the others
  // nor reaches the caller.
  for (const [field, value] of Object.entries(usage)) {
    realtimeDatabase.write(`/welcome_discount_usage/${id}/${field}`, value).catch(() => {});
  }
}
