/*
 * Knows the papers and envelopes that go with a card, what they cost and how they are shown.
 * stationeryOf decides which kinds a product takes, and listStationery turns the choices of those
 * kinds into options with words, pictures and prices. In a basket the way is the other way round:
 * stationeryOfProduct tells the kind from a product id, findChoice picks the entry by its value,
 * and priceOfChoice prices it. Prices go through the same priceRows as the cards themselves, so
 * country and vouchers count here as well.
 */
import { vouchersOf } from '../cart/vouchersOfCart.ts';
import { countryOf } from '../countries.ts';
import { artAddress } from '../pictures/addresses.ts';
import { ShopError, type ShopRequest } from '../types.ts';
import type { Voucher } from '../vouchers.ts';
import { isCard, type Product, priceRows } from './products.ts';
import { type Word, wordOf } from './words.ts';

/** What a card is printed on, or sent in. */
export type Stationery = 'substrate' | 'envelopes';

/**
 * One paper or envelope. Its key in choices is the value by which it is chosen and which
 * listStationery gives as optionValue, so changing a key changes what a stored value means.
 */
interface Choice {
  /** What the basket's line says that it is. */
  productTypeId: number;
  /**
   * Key of a text, not the text itself; wordOf turns it into the asker's language.
   */
  name: Word;
  /**
   * Key of the description. Without it, or without art, the choice can still be found and priced
   * but isn't listed, as with noEnvelope.
   */
  say?: Word;
  /** Euros for each card. */
  price: number;
  /**
   * Handed to artAddress, which makes both the large picture and the thumbnail from it.
   */
  art?: string;
}

/** The product under which it lies in a basket, what comes by itself, and all that there is. */
export const STATIONERY: Record<
  Stationery,
  { productId: number; usual: number; choices: Record<number, Choice> }
> = {
  substrate: {
    productId: 8301,
    usual: 1,
    choices: {
      1: {
        productTypeId: 83,
        name: 'mattPaper',
        say: 'mattPaperSay',
        price: 0,
        art: 'sheets/dfe4dc,fbfaf6,ffffff',
      },
      2: {
        productTypeId: 70,
        name: 'cottonPaper',
        say: 'cottonPaperSay',
        price: 0.35,
        art: 'sheets/d9cbb8,f6f0e4,f4ecdd',
      },
      3: {
        productTypeId: 48,
        name: 'glossyPaper',
        say: 'glossyPaperSay',
        price: 0.2,
        art: 'sheets/c9d4d8,e9eef0,ffffff',
      },
    },
  },
  envelopes: {
    productId: 2901,
    usual: 2,
    choices: {
      1: { productTypeId: 29, name: 'noEnvelope', price: 0 },
      2: {
        productTypeId: 29,
        name: 'whiteEnvelope',
        say: 'whiteEnvelopeSay',
        price: 0,
        art: 'envelope/dfe4dc,ffffff',
      },
      3: {
        productTypeId: 29,
        name: 'linedEnvelope',
        say: 'linedEnvelopeSay',
        price: 0.4,
        art: 'envelope/e6dccb,f6f0e2,8fa392',
      },
    },
  },
};

/**
 * Product type of the cards that get a choice of paper only.
 */
const POSTCARDS = 7;

/** Postcards travel without an envelope; whatever is no card has neither. */
export const stationeryOf = (product: Product): Stationery[] => {
  // An empty list makes listStationery return two empty lists for products that are no cards.
  if (!isCard(product)) return [];
  return product.productTypeId === POSTCARDS ? ['substrate'] : ['substrate', 'envelopes'];
};

/**
 * The reverse of productId in STATIONERY: 8301 gives substrate, 2901 gives envelopes, and any
 * other id gives undefined, which tells the caller that the line is an ordinary product.
 */
export const stationeryOfProduct = (productId: number): Stationery | undefined =>
  (Object.keys(STATIONERY) as Stationery[]).find(
    (kind) => STATIONERY[kind].productId === productId,
  );

/**
 * Looks a value up within its kind, as the same number means different things: 2 is cotton paper
 * for substrate and a white envelope for envelopes. An unknown value ends in an error with status
 * 400 instead of a fallback to the usual choice.
 */
export function findChoice(kind: Stationery, value: number): Choice {
  const choice = STATIONERY[kind].choices[value];
  if (!choice) throw new ShopError('BAD_REQUEST', `There is no ${kind} ${value}`, 400);
  return choice;
}

/** Each costs the same, however many there are. */
export function priceOfChoice(
  { price, productTypeId }: Choice,
  card: Product,
  country: string,
  vouchers: Voucher[],
  quantity = 1,
) {
  // Prices the choice as if it were the card, with its own type and price put in. The card's sale
  // is set to 0, so a reduction on the card doesn't lower the paper's price too; vouchers still
  // apply. Only the first row is used.
  const [row] = priceRows({ ...card, productTypeId, price, sale: 0 }, country, vouchers);
  // Without a row all three amounts come out as 0.
  const { ip = 0, ipi = 0 } = row ?? {};
  // Multiplies first and rounds to cents once at the end, so rounding doesn't add up over the
  // quantity: 0.35 for 40 cards gives 14.
  const sum = (apiece: number) => Math.round(apiece * quantity * 100) / 100;
  // The discount is worked out from the amounts apiece and rounded by itself, not taken from the
  // two rounded sums.
  return { price: sum(ip), priceInitial: sum(ipi), discount: sum(ipi - ip) };
}

/** The papers and envelopes that a design can be bought with. */
export function listStationery(card: Product, request: ShopRequest) {
  const { country, locale, origin } = request;
  const vouchers = vouchersOf(request);
  // Gives an empty list for a kind the card doesn't take, so both keys are there in every answer
  // and a postcard simply has no envelopes.
  const list = (kind: Stationery) =>
    stationeryOf(card).includes(kind)
      ? Object.entries(STATIONERY[kind].choices).flatMap(([value, choice]) => {
          // flatMap lets a choice drop out by returning an empty array, so one pass both filters
          // and converts.
          const { name, say, art } = choice;
          if (!say || !art) return [];
          // The keys of choices arrive as strings from Object.entries, hence Number. The price is
          // for a single card, since no quantity is passed.
          return {
            optionValue: Number(value),
            name: wordOf(name, locale),
            longName: wordOf(name, locale),
            description: wordOf(say, locale),
            imageUrl: artAddress(origin, art, 100, 100),
            thumbnailUrl: artAddress(origin, art, 20, 20),
            price: priceOfChoice(choice, card, country, vouchers),
            currency: countryOf(country).currency,
          };
        })
      : [];
  return { substrate: list('substrate'), envelopes: list('envelopes') };
}
