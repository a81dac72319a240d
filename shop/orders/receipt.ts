/*
 * Builds two web pages from order data: a receipt and a short notice about a parcel. The receipt
 * first needs a session, from the link the app opens or from the cookie, and then an order looked
 * up under that session's customer. From the order it takes the address, the payment method and a
 * price table that tableOf puts together row by row. Text that comes from orders or the web
 * address is escaped here, since the pages are assembled as HTML strings.
 */
import { placeLineOf } from '../accounts/checkAddress.ts';
import { sessionOfCookie, sessionOfEndingLink } from '../accounts/sessions.ts';
import { formatMoney } from '../catalogue/formatMoney.ts';
import { countryOf } from '../countries.ts';
import { formatDay } from '../membership/formatDay.ts';
import { escapeHtml, pageOf } from '../pages/pageOf.ts';
import type { ShopRequest } from '../types.ts';
import { describeItems, methodNameOf } from './describeOrder.ts';
import { findOrder, type Order } from './orders.ts';
import { type OrderWord, sayOfOrder } from './words.ts';

/**
 * Both texts are inserted as HTML, which is what lets the total be bold, so callers must escape
 * names and the like first.
 */
const row = (words: string, amount: string, style = '') =>
  `<tr style="${style}"><td style="padding: 6px 12px 6px 0">${words}</td>
<td style="text-align: right; white-space: nowrap">${amount}</td></tr>`;

function tableOf(request: ShopRequest, order: Order): string {
  const { locale } = request;
  const { totals, country } = order;
  const say = (word: OrderWord) => sayOfOrder(word, locale);
  const money = (amount: number) => formatMoney(amount, { country });
  // The rows for products and delivery show initial prices, so both reductions are joined into one
  // negative row: 5 off products and 2 off delivery show as -7. At 0 the row is left out.
  const discount = totals.productDiscount + totals.shippingDiscount;
  const { vat } = countryOf(country);
  return [
    '<table style="width: 100%; border-collapse: collapse">',
    ...describeItems(request, order).map(({ name, quantity, paperSizeFormatted, itemPrice }) =>
      row(
        `${quantity} × ${escapeHtml(name)}<br><small>${escapeHtml(paperSizeFormatted ?? '')}</small>`,
        money(itemPrice.priceInitial),
      ),
    ),
    row(say('products'), money(totals.productInitial), 'border-top: 1px solid #ccc'),
    row(say('delivery'), money(totals.shippingInitial)),
    discount > 0 ? row(say('discount'), money(-discount)) : '',
    row(`<b>${say('total')}</b>`, `<b>${money(totals.total)}</b>`),
    vat > 0 ? row(sayOfOrder('vatIncluded', locale, { vat }), money(totals.totalVat)) : '',
    '</table>',
  ].join('\n');
}

/** Shown to the customer alone: to whom the app sends with a login, and who is logged in here. */
export function showReceipt(request: ShopRequest) {
  const { db, locale, query } = request;
  const reader = query.has('ext_token') ? sessionOfEndingLink(request) : sessionOfCookie(request);
  const order = reader && findOrder(db, reader.customerId, Number(query.get('orderId')));
  // Without a session and without a matching order the answer is the same, so it doesn't tell
  // whether an order number exists.
  if (!order)
    return { ...pageOf(sayOfOrder('receipt', locale), [sayOfOrder('logIn', locale)]), status: 403 };
  // Intl.DisplayNames expects a language code, and Danish is "da", while "dk" is the country.
  const names = new Intl.DisplayNames(locale.slice(0, 2).replace('dk', 'da'), { type: 'region' });
  const billed = order.billingAddress ?? order.shipmentAddress;
  const { firstName, lastName, addressLine1, addressLine2, countryId } = billed ?? {};
  const address = [
    `${firstName} ${lastName}`,
    addressLine1,
    addressLine2,
    billed && placeLineOf(billed),
    countryId && names.of(countryId),
  ];
  const method = methodNameOf(order);
  return pageOf(`${sayOfOrder('receipt', locale)} #${order.orderId}`, [
    formatDay(order.placedAt * 1000, locale),
    address
      .filter(Boolean)
      .map((line) => escapeHtml(String(line)))
      .join('<br>'),
    tableOf(request, order),
    ...(method ? [sayOfOrder('paidBy', locale, { method: escapeHtml(method) })] : []),
  ]);
}

/** As the carrier would tell it. */
export const showParcel = ({ locale, params }: ShopRequest) =>
  pageOf(`${sayOfOrder('parcel', locale)} ${escapeHtml(params.code ?? '')}`, [
    sayOfOrder('onItsWay', locale),
  ]);
