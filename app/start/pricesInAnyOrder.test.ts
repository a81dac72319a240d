/*
 * Plays random visits of one customer to a shop in memory, under fake time, and compares the
 * prices on the page with what the shop charges. A seed makes the dice that choose the basket, the
 * steps and the delay of requests and answers. In each round a few steps run while answers are
 * slow; then `check` makes new requests quick, waits for the old ones and compares page, total,
 * items and quantities with the shop's own sums. `made` and `looksAt` carry the customer's choices
 * from the steps to that check, so a step that loses a choice has to correct them.
 */
import { startSession } from '../../shop/accounts/sessions';
import { type CartItem, listItems } from '../../shop/cart/cartItems';
import { getCart } from '../../shop/cart/getCart';
import { vouchersOf } from '../../shop/cart/vouchersOfCart';
import { framesFor } from '../../shop/catalogue/abstractProducts';
import { findDesign } from '../../shop/catalogue/designs/designs';
import { getPublicDesign } from '../../shop/catalogue/getPublicDesign';
import { findProduct, isCard, type Product, priceRows } from '../../shop/catalogue/products';
import { startingStates } from '../../shop/testing/startingStates';
import { topics } from '../../shop/topics';
import type { ShopRequest } from '../../shop/types';
import { makeDice, seeds } from '../helpers/testing/plays';
import { SECOND } from '../helpers/timeUnits';
import { pass } from '../services/testing/fakeTime';
import { openShopInMemory } from '../services/testing/openShopInMemory';
import { openBrowser, type Stored } from './testing/openBrowser';
import { all, endAnimations, find, press, until, write } from './testing/tapPage';

/**
 * In milliseconds, as `Date.now()` counts; the database is given it in whole seconds.
 */
const START = 1_800_000_000_000;
const CODES = ['HELLO15', 'PLUS50', 'GIFT100', 'WALLS30', 'CARDS25', 'PLUS35', 'FRAMES10'];
/** Types whose editors offer what changes the price. */
const TYPES = [5, 91, 54, 136, 88, 130, 177];
/**
 * The keys are the last part of a tab's test id in the editor, and the patterns find the options
 * that the tab opens. `changes a design` builds its search for tabs from the keys, so a new kind
 * of choice needs only an entry here.
 */
const CHOICES = {
  foil: /^spot_finish\.option/,
  trim: /^trim\.option/,
  frame: /^editor_tray_frame/,
  size: /^format\.tray/,
  mug_format: /^format\.tray/,
  abstract_product_format: /^format\.tray/,
};
/** Open on home while the basket changes. */
const PAGES = [
  ['ViewDesignFamily', { categoryId: 2941, designId: 'art-lake-84-125' }],
  ['ViewDesignFamily', { categoryId: 621, designId: 'wedding-arch-portrait-sage' }],
  ['ViewStudioDesignFamily', { categoryId: 2950, designId: 'art-lake-173-30' }],
] as const;

/** The price in front: what is usual, and what is to pay. */
function readPrice(testId: string) {
  // Read from the end, so that the last match counts. A comma between thousands is dropped first:
  // "$1,234.50" gives 1234.5.
  const [last, before] = all(new RegExp(`^${testId.replaceAll('.', '\\.')}_(full|discounted)$`))
    .toReversed()
    .map(({ dataset, textContent }) => ({
      isReduced: dataset.testid!.endsWith('discounted'),
      amount: Number(textContent!.replace(',', '').match(/\d[\d.]*/)![0]),
    }));
  // With 20 as `_full` and 15 as `_discounted` this is [20, 15]. With `_full` alone the one amount
  // is both, [20, 20], and with no match both are undefined, which no expected sum equals.
  return [last?.isReduced ? before?.amount : last?.amount, last?.amount];
}

interface Part {
  productId: number;
  productUid?: string;
  optionValue?: number | null;
}

/**
 * Puts three designs into the basket, then plays six rounds of one to three steps, each ended by
 * `check`. Steps and network delays share the same dice, so one more roll anywhere changes all
 * that follows for a seed.
 */
async function play(seed: number) {
  const roll = makeDice(seed);
  const pick = <Item>(list: readonly Item[]) => list[roll(list.length)]!;
  /** Gives all of them once before any comes again. */
  function deal<Item>(list: readonly Item[]) {
    let rest: Item[] = [];
    return () => {
      // A copy, because `splice` empties `rest` and the list has to be whole for the next deal.
      if (rest.length === 0) rest = [...list];
      return rest.splice(roll(rest.length), 1)[0]!;
    };
  }
  // Shared by the typed codes and those of the other phone, so neither repeats a code before all
  // seven were dealt.
  const nextCode = deal(CODES);
  const shop = openShopInMemory(topics);
  const { db } = shop;
  // SQLite's own `unixepoch` reads the real clock, which fake timers don't move. Without this the
  // database and the app would disagree about the time.
  db.function('unixepoch', () => Math.floor(Date.now() / 1000));
  const anna = (await startingStates['may-join-with-drafts']!(db)) as { customerId: number };
  const customer = { customerId: anna.customerId, roleId: 2 };
  const asker = { db, origin: '', country: 'us', locale: 'en-US', body: {}, customer };
  // With this the shop's functions are called directly, without a request that could be late.
  const request = asker as unknown as ShopRequest;
  const session = startSession(db, anna.customerId);
  // Acts as the other phone: it goes straight to the shop, past the delays in `browser.onRequest`,
  // and the open page isn't told of the change.
  const ask = async (path: string, body: object) => {
    const url = `/us/en/api/customer/cart/v1/${path}`;
    const headers = { authorization: `Bearer ${session.accessToken.token}` };
    return (await shop.ask({ method: 'POST', url, body: JSON.stringify(body), headers })).json;
  };

  const browser = openBrowser(shop);
  // Each page that is opened gets this same object, so what the app has stored outlives a reload.
  const stored: Stored = { entries: new Map(), secrets: new Map() };
  let isCalm = true;
  browser.onRequest(async (_asked, send) => {
    // Read when a request starts. One sent before `check` keeps its delays, which are below 6
    // seconds each way and so end within the 20 seconds that `check` waits.
    if (isCalm) {
      // No network is so quick that the page can't draw meanwhile.
      await new Promise((resolve) => setTimeout(resolve, 20));
      return send();
    }
    // Three times in four the wait is below 400 ms, otherwise it can be almost 6 seconds, long
    // enough for later requests to overtake.
    const late = () =>
      new Promise((resolve) => setTimeout(resolve, roll(4) ? roll(400) : roll(6000)));
    // Waiting on both sides of `send` mixes up two orders: that in which the shop handles
    // requests, and that in which the page hears the answers.
    await late();
    const answer = await send();
    await late();
    return answer;
  });

  let page: ReturnType<typeof browser.open>;
  async function open() {
    page = browser.open(stored);
    await pass(5 * SECOND);
    page.store.dispatch(page.update({ name: 'seenIntro', value: true }));
  }
  await open();
  // The app gets the session that `ask` uses, so both change the same basket.
  page!.createSuccessCallback(() => {}, false)({ ...session, customer } as never);
  await pass(10 * SECOND);

  // Without photos: its editor has something to say before it is left.
  const { encPublicDesignId } = db
    .prepare('SELECT encPublicDesignId FROM customerDesigns WHERE productTypeId = 5')
    .get() as { encPublicDesignId: string };
  db.prepare('UPDATE customerDesigns SET structure = ? WHERE productTypeId = 5').run(
    JSON.stringify(getPublicDesign(encPublicDesignId, request)!.structure),
  );

  const first = roll(TYPES.length);
  // The three offsets are 0, then 1 or 2, then 3 or 4, so they differ and stay below the seven
  // types. With `first` 5 and offsets 0, 2 and 4 the places are 5, 0 and 2, which are the types
  // 130, 5 and 54.
  for (const step of [0, 1 + roll(2), 3 + roll(2)]) {
    const type = TYPES[(first + step) % TYPES.length]!;
    const { customerDesignId } = db
      .prepare('SELECT customerDesignId FROM customerDesigns WHERE productTypeId = ?')
      .get(type) as { customerDesignId: number };
    await ask('design/add', { customerDesignId, quantity: type === 5 ? 10 : 1 + roll(2) });
  }

  /** What each design was made as when its editor was left, by its id in the shop. */
  const made = new Map<unknown, object>();
  // What wasn't chosen gets the same defaults as in `describeItem`, 1 for foil and trim and 0 for
  // the frame; otherwise equal designs would compare as different.
  function rememberDesign() {
    const design = page.store.getState().designStructure;
    made.set(design.customerDesignId, {
      product: Number(design.productId),
      foil: design.spotFinishId ?? 1,
      trim: design.trimId ?? 1,
      frame: design.posterBindingProductId || 0,
    });
  }
  function describeItem({ productId, childItems }: CartItem) {
    const part = (uid: RegExp) =>
      (childItems as Part[]).find(({ productUid }) => uid.test(String(productUid)));
    return {
      product: productId,
      foil: part(/^foil/)?.optionValue ?? 1,
      trim: part(/^trim/)?.optionValue ?? 1,
      frame: part(/^(frame|hanger)/)?.productId ?? 0,
    };
  }

  /** The page that is open on home, and the frame that was chosen there. */
  let looksAt: { product: Product; frameId: number } | undefined;

  // Usual sum first, then the sum to pay, in the order of `readPrice`. The sums are of fractions,
  // hence `closeTo`.
  const sumsOf = (prices: { price: number; priceInitial: number }[]) => [
    expect.closeTo(prices.reduce((sum, { priceInitial }) => sum + priceInitial, 0)),
    expect.closeTo(prices.reduce((sum, { price }) => sum + price, 0)),
  ];
  const expectPrice = (where: string, testId: string, prices: Parameters<typeof sumsOf>[0]) => {
    // `where` stands on both sides only so that a failure names the place.
    expect([where, ...readPrice(testId)]).toEqual([where, ...sumsOf(prices)]);
  };

  /** Everything costs what the shop charges, and usually what it says. */
  async function check() {
    isCalm = true;
    // What another phone changed, this one hears when the basket is opened.
    for (const tab of ['BasketTab', 'HomeTab', 'BasketTab', 'HomeTab']) await press(tab);
    await pass(20 * SECOND);
    if (looksAt) {
      const { product, frameId } = looksAt;
      const codes = vouchersOf(request);
      const quantity = isCard(product) ? 10 : 1;
      const priceOf = (each: Product) => {
        const row = priceRows(each, 'us', codes).find(({ q }) => q === quantity)!;
        return { price: row.p, priceInitial: row.pi };
      };
      // If no product has the id of the frame, the empty list vanishes in `flat()` and the product
      // is priced alone.
      const parts = [product, findProduct(frameId) ?? []].flat();
      expectPrice('page', 'view_design_family.subtotal', parts.map(priceOf));
    }

    await press('BasketTab');
    await pass(10 * SECOND);
    const { totals } = getCart(request);
    const total = { price: totals.productTotal, priceInitial: totals.productInitial };
    expectPrice('total', 'cart.totals.productTotal', [total]);
    const items = listItems(request, vouchersOf(request));
    for (const [at, item] of items.entries()) {
      const prices = [item, ...item.childItems].map(({ price }) => price);
      expectPrice(`${item.name} ${at}`, `basket.item.${at}.price`, prices);
      // Designs that were never left through the editor have no entry, and only their price is
      // checked.
      const design = made.get(item.customerDesignId);
      if (design) expect(describeItem(item)).toEqual(design);
    }
    const at = roll(items.length);
    await press(`basket.item.${at}.quantity`);
    const { quantity, price, childItems } = items[at]!;
    await until(() => all(/^quantity\.\d+$/)[0], 'The sheet of quantities');
    const prices = [price, ...childItems.map((child) => child.price)];
    expectPrice('quantities', `quantity.${quantity}.price`, prices);
    // Chooses the quantity that the item has already, so the check itself changes nothing in the
    // basket.
    await press(`quantity.${quantity}`);
  }

  /** Says what is wrong with the design, or doesn't, and the customer leaves all the same. */
  async function insist() {
    for (const answer of ['Add to basket anyway', 'Ignore']) if (find(answer)) await press(answer);
  }
  const waysOut = {
    async done() {
      await press('editor.header.preview');
      await insist();
    },
    async back() {
      await press('common.Back');
      await insist();
    },
    async 'the browser’s back'() {
      history.replaceState(null, '');
      window.dispatchEvent(new PopStateEvent('popstate'));
      await endAnimations();
      await insist();
    },
    async 'a link'() {
      page.handleDeepLink('brightmoor://basket');
      await pass(2 * SECOND);
    },
    async 'a reload'() {
      // The reload comes up to 3 seconds after the last choice, so it can hit a save or a request
      // at any stage.
      await pass(roll(3000));
      // A frame that is still on its way to the basket is lost with the page.
      const { customerDesignId } = page.store.getState().designStructure;
      // The shop's item decides which frame is expected from now on; foil and trim stay as
      // remembered.
      const item = listItems(request, []).find(
        (each) => each.customerDesignId === customerDesignId,
      );
      if (item)
        made.set(customerDesignId, {
          ...made.get(customerDesignId),
          frame: describeItem(item).frame,
        });
      // The product page is gone after a reload, so `check` must not look for its price.
      looksAt = undefined;
      await open();
    },
  };
  const nextWayOut = deal(Object.entries(waysOut));

  const steps = {
    async 'types a code'() {
      await press('BasketTab');
      await press('basket.have_a_discount_code');
      const field = await until(
        () => document.querySelector<HTMLInputElement>('[aria-modal] input'),
        'The field for codes',
      );
      write(field, nextCode());
      await press('OK');
      await pass(roll(8000));
    },
    async 'takes a code out'() {
      await press('BasketTab');
      const code = all(/^voucher\..*\.more$/).at(-1);
      if (!code) return;
      await press(code);
      await press('Remove');
    },
    async 'has a code added on another phone'() {
      await ask('voucher/add', { code: nextCode() });
    },
    async 'has the codes taken out on another phone'() {
      for (const { id } of vouchersOf(request)) await ask('voucher/remove', { voucherId: id });
    },
    async 'takes the membership, or puts it back'() {
      await press('BasketTab');
      if (find('basket.get_free_delivery')) return press('basket.get_free_delivery');
      if (!find('basket.plus_more')) return;
      await press('basket.plus_more');
      if (!find('Remove from cart')) return;
      await press('Remove from cart');
      // Who would lose discounts is asked.
      if (find('Remove')) await press('Remove');
    },
    async 'chooses a quantity'() {
      await press('BasketTab');
      // Three designs were put in and no step takes one out, so the places 0 to 2 exist.
      await press(`basket.item.${roll(3)}.quantity`);
      await until(() => all(/^quantity\.\d+$/)[0], 'The sheet of quantities');
      await press(pick(all(/^quantity\.\d+$/)));
    },
    async 'looks at a product'() {
      await press('HomeTab');
      // Once more leaves the page before.
      await press('HomeTab');
      const [name, params] = pick(PAGES);
      page.NavigationService.navigate(name, params);
      looksAt = { product: findDesign(params.designId)!.product, frameId: 0 };
      await pass(roll(8000));
      if (!find('Frames') || roll(3) === 0) return;
      await press('Frames');
      const frames = await until(() => {
        const found = [...document.querySelectorAll<HTMLElement>('[aria-modal] [role=radio]')];
        return found.length > 0 && found;
      }, 'The sheet of frames');
      const chosen = pick(frames);
      const label = chosen.getAttribute('aria-label');
      const offered = framesFor(looksAt.product, request);
      // The sheet gives only names, so the id is looked up by label. The choice of no frame
      // matches none of those offered and leaves 0.
      looksAt.frameId = offered.find((frame) => frame.name === label)?.productId ?? 0;
      await press(chosen);
      await press('Confirm');
    },
    async 'changes a design'() {
      await press('BasketTab');
      await press(`basket.item.${roll(3)}.options`);
      await press('Edit');
      await until(() => find('editor.header.preview'), 'The editor');
      if (find('cardTextFields_close')) await press('cardTextFields_close');
      const tab = pick(
        await until(() => {
          const names = Object.keys(CHOICES).join('|');
          const tabs = all(new RegExp(`bottomTray\\.editor\\.(${names})$`));
          return tabs.length > 0 && tabs;
        }, 'A choice'),
      );
      const name = tab.dataset.testid!.split('.').at(-1) as keyof typeof CHOICES;
      await press(tab);
      const options = await until(() => {
        const found = all(CHOICES[name]).filter((each) => each.role === 'radio');
        return found.length > 0 && found;
      }, `What the editor offers as ${name}`);
      await press(pick(options));
      if (name === 'abstract_product_format') await press('formats_tray.done');
      // Half of the time the editor is left within 2 seconds, otherwise after up to 90, so the way
      // out meets work of the editor both under way and long finished.
      await pass(roll(2) ? roll(2000) : roll(90_000));
      const [way, leave] = nextWayOut();
      done.push(`${name}, ${way}`);
      // This has to come before `leave`, since a reload puts another page and store in place of
      // this one.
      rememberDesign();
      await leave();
    },
  };
  const nextStep = deal(Object.entries(steps));

  // `changes a design` adds its choice and way out here as well, so the message of a failure tells
  // the whole path.
  const done: string[] = [];
  try {
    for (let round = 0; round < 6; round++) {
      isCalm = false;
      for (let count = 1 + roll(3); count > 0; count--) {
        const [name, step] = nextStep();
        done.push(name);
        // A code that the shop refuses.
        if (find('OK')) await press('OK');
        await step();
      }
      await check();
    }
  } catch (failure) {
    throw new Error(`${seed}: ${done.join('; ')}: ${(failure as Error).message}`, {
      cause: failure,
    });
  } finally {
    // It holds the function above, and with that all pages of this round.
    db.close();
  }
}

// All seeds are played within one test, so the clock isn't set back between them but runs on.
beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => jest.useRealTimers());

test('however late the answers are, and whatever comes and goes: the price shown is the price charged', async () => {
  // Failures are gathered rather than thrown, so one bad seed doesn't keep the later ones from
  // being played.
  const found: string[] = [];
  for (const seed of seeds(1, 150)) {
    await play(seed).catch((failure) => found.push(failure.message));
  }
  expect(found).toEqual([]);
}, 3_600_000);
