/*
 * Builds a localised HTML page with one country's delivery charges and the lowest price in each
 * product category. Country decides the amounts, locale decides the words, and the whole request
 * goes along wherever money or dates are formatted. Texts come either from the shared word list or
 * from the rows kept here, which hold one variant per language separated by bars. Both tables pass
 * through the same small renderer before the blocks are handed over, in reading order, to be
 * wrapped as a page.
 */
import { deliveryPrices } from '../cart/deliveryPrices.ts';
import { formatMoney } from '../catalogue/formatMoney.ts';
import { CATEGORY, PRODUCTS, priceRows } from '../catalogue/products.ts';
import { rowOf, type Word, wordOf } from '../catalogue/words.ts';
import { deliveryDays } from '../delivery/lastOrderDates.ts';
import { pageOf } from '../pages/pageOf.ts';
import type { ShopAnswer, ShopRequest } from '../types.ts';

/** In the order of the catalogue's languages. */
const ROWS = {
  delivery:
    'Delivery|Levering|Livraison|Lieferung|Envío|Consegna|Entrega|Levering|Leverans|Levering|Dostawa|Doprava',
  freeFrom:
    'Standard delivery is free above {price}.|Standaardlevering is gratis boven {price}.|La livraison standard est gratuite au-delà de {price}.|Die Standardlieferung ist über {price} kostenlos.|El envío estándar es gratis por encima de {price}.|La consegna standard è gratuita oltre {price}.|A entrega padrão é grátis acima de {price}.|Standardlevering er gratis over {price}.|Standardleverans är gratis över {price}.|Standardlevering er gratis over {price}.|Dostawa standardowa jest darmowa powyżej {price}.|Standardní doprava je nad {price} zdarma.',
  over: 'over 40 cm|boven 40 cm|plus de 40 cm|über 40 cm|más de 40 cm|oltre 40 cm|mais de 40 cm|over 40 cm|över 40 cm|over 40 cm|powyżej 40 cm|nad 40 cm',
  products:
    'Products|Producten|Produits|Produkte|Productos|Prodotti|Produtos|Produkter|Produkter|Produkter|Produkty|Výrobky',
  from: 'from {price}|vanaf {price}|dès {price}|ab {price}|desde {price}|da {price}|desde {price}|fra {price}|från {price}|fra {price}|od {price}|od {price}',
};

/**
 * Cells go into the markup as they are, without escaping. The delivery rows depend on this, since
 * their first cell brings its own line break and small print; a plain text passed here must
 * already be fit for HTML.
 */
const tableOf = (rows: [name: string, price: string][]) =>
  `<table style="width: 100%; border-collapse: collapse">${rows
    .map(
      ([name, price]) =>
        `<tr style="border-bottom: 1px solid #e3e8ee"><td style="padding: 10px 8px 10px 0">${name}</td>
<td style="text-align: right; white-space: nowrap">${price}</td></tr>`,
    )
    .join('')}</table>`;

/** The page of the web site that says what the country's shop takes. Its footer is 90 pixels high. */
export function showPriceList(request: ShopRequest): ShopAnswer {
  const { locale, country } = request;
  const money = (amount: number) => formatMoney(amount, request);
  // Only the first placeholder in a row is filled. Rows without one, such as the headings, come
  // back unchanged, so the default amount of 0 never shows for them.
  const say = (row: keyof typeof ROWS, amount = 0) =>
    rowOf(ROWS[row], locale).replace('{price}', money(amount));

  const { small, large, express, freeFrom } = deliveryPrices(country);
  // These names go into the day calculation and come back as displayed names; the standard one is
  // used again for the row of large parcels, which shows no days.
  const names = {
    normal: wordOf('standardDelivery', locale),
    express: wordOf('expressDelivery', locale),
  };
  // The order matters: the first entry is shown beside the small-parcel price and the second
  // beside the express price. The cast is not checked at run time, so the list must keep standard
  // before express.
  const [normalDays, expressDays] = deliveryDays(request, names).map(
    ({ displayedName, minDeliveryDay, maxDeliveryDay }) =>
      `${displayedName}<br><small>${minDeliveryDay} – ${maxDeliveryDay}</small>`,
  ) as [string, string];
  // Each key of the category table doubles as a key of the word list, which the cast below takes
  // for granted. A new category therefore needs a word of the same name, and at least one product,
  // because the minimum of no prices is Infinity.
  const cheapest = Object.entries(CATEGORY).map(([word, categoryId]): [string, string] => {
    // The first price row stands for the whole product. With first rows of 12, 9 and 15, the
    // category is shown as "from 9", formatted for the country.
    const prices = PRODUCTS.filter((product) => product.categoryId === categoryId).map(
      (product) => priceRows(product, country)[0]?.ip ?? 0,
    );
    return [wordOf(word as Word, locale), say('from', Math.min(...prices))];
  });
  return pageOf(
    say('delivery'),
    [
      tableOf([
        [normalDays, money(small)],
        [`${names.normal}, ${say('over')}`, money(large)],
        [expressDays, money(express)],
      ]),
      say('freeFrom', freeFrom),
      `<b>${say('products')}</b>`,
      tableOf(cheapest),
    ],
    {
      header: '',
      footer: '<footer style="height: 90px; margin-bottom: -24px">Brightmoor</footer>',
    },
  );
}
