/*
 * Takes the cover page's sides if both are there and not zero, else the format's own, and falls
 * back to 1, a square. A cover of 210 by 297 gives about 0.71.
 */
import type { OrderItemRecord } from '../../services/orders/orderRecords';
import { useSelector } from '../../state/hooks';
import { paperFormatSelector } from '../../state/paperFormats';

/** Width by height of what an ordered product shows first. */
export function useItemRatio({
  productTypeId,
  paperFormatId,
}: Pick<OrderItemRecord, 'productTypeId' | 'paperFormatId'>): number {
  const format = useSelector(paperFormatSelector(productTypeId, paperFormatId ?? undefined));
  const { coverPage } = format ?? {};
  const size = coverPage?.visibleWidth && coverPage.visibleHeight ? coverPage : format;
  return size?.visibleWidth && size.visibleHeight ? size.visibleWidth / size.visibleHeight : 1;
}
