/*
 * Checks the title and two lines that `describeOrderItem` makes for photo books, notebooks, other
 * products and the invoice fee, with English texts.
 */
import { setLocaleLanguage } from '../../localisation/locale';
import { describeOrderItem } from './extractOrderInfo';
import type { OrderItemRecord } from './orderRecords';

beforeAll(() => setLocaleLanguage('en-XX'));

/**
 * The two page counts differ so that a row shows which one was used: photo books give 28 less 4,
 * so 24 pages, while the notebook gives its 40 populated pages. Paper format 7 belongs to no named
 * size, so only the measurements remain.
 */
const order = (productTypeId: number, more: Partial<OrderItemRecord> = {}): OrderItemRecord => ({
  orderItemId: 1,
  productTypeId,
  name: 'By the sea',
  paperSizeFormatted: '20 x 20 cm',
  quantity: 1,
  totalpages: 28,
  populatedPagesCount: 40,
  ...more,
});

test.each([
  [
    'a softcover book',
    order(79, { paperFormatId: 122 }),
    'Photo Book',
    'Small square 20 x 20 cm',
    'Softcover 24 pages',
  ],
  [
    'a hardcover book',
    order(80, { paperFormatId: 149 }),
    'Photo Book',
    'A4 portrait 20 x 20 cm',
    'Hardcover 24 pages',
  ],
  [
    'a layflat book of a new size',
    order(106, { paperFormatId: 7 }),
    'Photo Book',
    '20 x 20 cm',
    'Layflat 24 pages',
  ],
  ['a notebook', order(97), 'By the sea', '20 x 20 cm', '40 pages'],
  ['a card', order(5), 'By the sea', '20 x 20 cm', ''],
  ['the fee of an invoice', order(34), 'By the sea', '', ''],
])('%s', (_, item, productName, productDetailsLine1, productDetailsLine2) => {
  expect(describeOrderItem(item)).toEqual({
    productName,
    productDetailsLine1,
    productDetailsLine2,
  });
});
