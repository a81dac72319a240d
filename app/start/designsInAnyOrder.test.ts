/*
 * Lets random customers wander through the app in a simulated browser, on a fake clock, and checks
 * that no design is mixed up with another. `play` keeps its own account: `made` has each design's
 * last look by its draft, `ordered` the drafts that went on to the basket, and `left` what each
 * screen showed when it was left. Returning to a screen compares it with `left` and `made`, and at
 * the end the drafts and the basket are compared with the account.
 */
import { rowsOf } from '../../shop/server/rowsOf';
import type { DesignStructure } from '../design/structure/record/DesignStructure';
import { makeDice, seeds } from '../helpers/testing/plays';
import { SECOND } from '../helpers/timeUnits';
import { usesDesign } from '../navigation/routeTable';
import { pass } from '../services/testing/fakeTime';
import { openBrowser } from './testing/openBrowser';
import { allInFront, isInFront, press, until, write } from './testing/tapPage';

const START = 1_800_000_000_000;
const STEPS = 12;
/**
 * Product types for which `goOn` takes all photos at once; the others get a single one.
 */
const BOOKS: unknown[] = [79, 80, 106];
/** Screens without a button for the next step. */
const ENDS = ['Home', 'Drafts', 'Basket', 'ReviewOrder'];

/** Links under which something new is begun. */
const BEGINNINGS = [
  'product-designer?publicDesignId=wedding-arch-portrait-sage&productTypeId=5',
  'product-designer?publicDesignId=calendar-lora-portrait-stone&productTypeId=52',
  'select-format-photo-books',
  'select-format-canvas',
  'select-format-mugs',
  'select-format-phone-cases-personalized',
  'wallpapers-personalized',
  'select-apparel',
];

/** Buttons of questions and sheets, which stay in front wherever the customer goes. */
const ANSWERS = [
  /^(Selection order|Chronological order)$/,
  /^(Add to basket anyway|Ignore)$/,
  /^common\.closeHintMondal$/,
  /^Confirm$/,
  /^formats_tray\.done$/,
];
/** Buttons that lead on to the basket. */
const ONWARDS = [
  ...ANSWERS,
  /^cardTextFields_apply$/,
  /^SelectTitle$/,
  /^((cardPreview|calendarPreview)\.next|mugPreview\.nextButton)$/,
  /^choose_(paper|envelope)\.next_enabled$/,
  /^view_book\.add_to_basket$/,
  /^(photobook_|canvas_slim|mug_simple|mug_wrap|T-shirts subcategory)/,
  /^product_details\.create_single_book$/,
  /^LocalPhotosScreen$/,
  /^next$/,
  /^addPhotosButton$/,
  /^editor\.header\.preview$/,
];

/** What a customer makes of a design. */
const describe = ({ productTypeId, productId, pages, ...design }: DesignStructure) => ({
  productTypeId,
  productId,
  texts: pages.flatMap(({ frameTextMap }) => frameTextMap.map(({ content }) => content)),
  photos: pages.flatMap(({ images }) => images.flatMap((each) => (each.isSample ? [] : each.uri))),
  foil: design.spotFinishId,
  trim: design.trimId,
});
/** What the customer has written, which no other design has. */
const markOf = (text: string) => /(Title|Text) \d+/.exec(text)?.[0];

/** Returns the texts on the page in front, such as the product and its price. */
const readPage = () =>
  [...document.querySelectorAll('[dir="auto"]')]
    .filter((each) => isInFront(each) && !each.closest('[role="tablist"]'))
    .map(({ textContent }) => textContent);

/**
 * A customer begins designs of all kinds in two tabs, leaves each at any moment by a link, a tab or "back", and
 * goes on with it later, up to the basket.
 */
async function play(seed: number) {
  const roll = makeDice(seed);
  const pick = <Item>(list: readonly Item[]) => list[roll(list.length)]!;
  const browser = openBrowser();
  const { db } = browser.shop;
  browser.onRequest(async (_asked, send) => {
    // Two answers in three take 20 to 119 ms, the rest up to 3019, so they can overtake one
    // another. An answer arrives only when the fake clock is moved on.
    await new Promise((resolve) => setTimeout(resolve, 20 + roll(roll(3) ? 100 : 3000)));
    return send();
  });
  const page = browser.open({ entries: new Map(), secrets: new Map() });
  await pass(5 * SECOND);
  page.store.dispatch(page.update({ name: 'seenIntro', value: true }));
  await pass(5 * SECOND);

  const log: string[] = [];
  const getScreen = () => page.NavigationService.getLeafRouteName()!;
  // Tells two visits to one screen apart, which its name does not; `left` is kept by it.
  const getKey = () => page.NavigationService.instance!.getCurrentRoute()!.key;
  const getOpen = () => page.store.getState().designStructure;
  /** Where photos are chosen for a new design, none is to be seen. */
  const isDesignInFront = () =>
    usesDesign(getScreen()) && !getScreen().startsWith('SelectPhoto') && getOpen().pages.length > 0;

  /** What each design was made into, by its draft, and those that were put into the basket. */
  const made = new Map<string, ReturnType<typeof describe>>();
  const ordered = new Set<string>();
  function remember() {
    // Each call overwrites the last, so the account has the design as it was last seen in front.
    if (isDesignInFront()) made.set(getOpen().draftId!, describe(getOpen()));
    // Whoever reaches the basket, or a screen whose name begins with Choose, has ordered the
    // design that is open by then.
    if (/^(Basket|Choose.*)$/.test(getScreen())) ordered.add(getOpen().draftId!);
  }

  async function follow(link: string) {
    log.push(link);
    page.handleDeepLink(`brightmoor://${link}`);
    await pass(3 * SECOND + roll(8000));
  }

  /** What each screen showed when the customer left it. */
  const left = new Map<string, { draftId?: string | null; words?: (string | null)[] }>();
  let written = 0;
  async function goOn(ways = ONWARDS) {
    const isWaiting = () => allInFront(/^loadingScreenSpinnerWrapper$/).length > 0;
    // The ways are tried in their order, so the answer to a question in front comes before a
    // button that leads on. While the spinner shows, no button counts, but an end is still
    // recognised.
    const way = await until(
      () =>
        ENDS.includes(getScreen()) ||
        (!isWaiting() && ways.find((each) => allInFront(each).length > 0)),
      `A way on from ${getScreen()}`,
    );
    if (way === true) return;
    // The customer is about to change this screen, so what it showed before may no longer be asked
    // of it.
    left.delete(getKey());
    const buttons = allInFront(way);
    const options = [...document.querySelectorAll<HTMLElement>('[role=radio]')].filter(isInFront);
    if (options.length > 0 && way.source !== '^editor') await press(pick(options));
    const pickers = allInFront(/^product_details\.selector\./);
    if (pickers.length > 0 && roll(2)) {
      await press(pick(pickers));
      // What the selector opens is left to the next call.
      return;
    }
    const [title] = allInFront(/^bookTitle$/);
    // The number makes the text unique to one design, by which `markOf` finds it in the basket.
    if (title) write(title, `Title ${++written}`);
    const [text] = allInFront(/^card_input_field_0_0$/);
    if (text) write(text, `Text ${++written}`);
    if (way.test('addPhotosButton')) {
      const isBook = BOOKS.includes(getOpen().productTypeId);
      const photos = allInFront(/^local_image_\d+$/);
      const all = allInFront(/^Select all$/);
      for (const photo of isBook ? all : [pick(photos)]) await press(photo);
    }
    const button = pick(buttons);
    log.push(button.dataset.testid || button.textContent!);
    await press(button);
    await pass(roll(6000));
    remember();
  }

  async function leave() {
    remember();
    // A question left open would stay in front of the next page, so it is answered first. `goOn`
    // may change the design in doing so and remembers it again.
    while (ANSWERS.some((way) => allInFront(way).length > 0)) await goOn(ANSWERS);
    log.push(`(${getScreen()})`);
    if (isDesignInFront()) left.set(getKey(), { draftId: getOpen().draftId });
    if (getScreen() !== 'ProductDetails') return;
    // Its price may be on its way.
    await pass(10 * SECOND);
    // Replaces an entry just made: on a product page the words are compared, not the design.
    left.set(getKey(), { words: readPage() });
  }
  async function expectAsLeft() {
    await pass(10 * SECOND);
    // A screen that was never left, or was changed since, has no entry and is not compared.
    const { draftId, words } = left.get(getKey()) ?? {};
    if (words) expect(readPage()).toEqual(words);
    if (!draftId) return;
    expect(getOpen().draftId).toBe(draftId);
    expect(describe(getOpen())).toEqual(made.get(draftId));
  }

  const goBack = async () => {
    log.push('back');
    // Another book will take the place of one that nobody has seen.
    const { draftId } = getOpen();
    if (getScreen() === 'SelectBookTitle' && !ordered.has(draftId!)) made.delete(draftId!);
    // A sheet may be in front of it.
    for (const button of allInFront(/^(common\.Back|view_book\.exit)$/)) await press(button);
    for (const exit of allInFront(/^(Exit|Go back|Yes)$/)) await press(exit);
    await expectAsLeft();
  };
  const steps = {
    async 'looks at a product'() {
      await follow('wallpapers-personalized');
      await goBack();
    },
    async 'opens a design by a link'() {
      const designs = rowsOf<{ id: number }>(
        db,
        'SELECT customerDesignId AS id FROM customerDesigns',
      );
      if (designs.length === 0) return;
      const { id } = pick(designs);
      await follow(`designer?designId=${id}`);
      await pass(10 * SECOND);
      expect(getOpen().customerDesignId).toBe(id);
      const opened = made.get(getOpen().draftId!);
      if (opened) expect(describe(getOpen())).toEqual(opened);
    },
    async 'begins another design by a link'() {
      await follow('product-designer?publicDesignId=canvas-slim-30x40&productTypeId=88');
      remember();
      if (roll(2)) await goBack();
    },
    'goes back': goBack,
  };

  try {
    for (let step = 0; step < STEPS; step++) {
      const tab = pick(['HomeTab', 'DraftsTab']);
      log.push('\n');
      // From the account page the press on a tab is a return to it, not a press on the tab that is
      // open.
      if (getScreen() !== 'MyAccount') await follow('account');
      await press(allInFront(new RegExp(tab))[0]!);
      log.push(tab);
      await pass(roll(6000));
      await expectAsLeft();
      // Something new is begun only from a tab's own first screen; deeper in, the design that
      // waits there is taken further or left by one of `steps`.
      const isFree = ['Home', 'Drafts'].includes(getScreen());
      const drafts = allInFront(/^draft_item_\d+$/);
      if (drafts.length > 0 && roll(2)) {
        await press(pick(drafts));
        await pass(roll(6000));
        log.push('opens a draft');
      } else if (isFree) {
        await follow(pick(BEGINNINGS));
      } else if (roll(2)) {
        const [name, take] = pick(Object.entries(steps));
        log.push(name);
        await leave();
        await take();
      }
      remember();
      // Up to three steps on, fewer if the customer comes to an end.
      for (let count = roll(4); count > 0 && !ENDS.includes(getScreen()); count--) await goOn();
      await leave();
    }

    // Time for the last changes to be saved before the account is compared.
    await pass(60 * SECOND);
    const { draft: drafts } = page.store.getState();
    for (const [draftId, design] of made) {
      expect(describe(drafts[draftId]!.designStructure as DesignStructure)).toEqual(design);
    }
    const sold = rowsOf<{ productTypeId: number; structure: string }>(
      db,
      'SELECT productTypeId, structure FROM cartItems JOIN customerDesigns USING (customerDesignId)',
    );
    // Compared by product type and written mark, such as [80, 'Title 3']; a design without such a
    // text has undefined for its mark. The order of the basket does not matter, so both lists are
    // sorted.
    const inBasket = sold.map(({ productTypeId, structure }) => [productTypeId, markOf(structure)]);
    const wanted = [...ordered].map((draftId) => {
      const { productTypeId, texts } = made.get(draftId)!;
      return [productTypeId, markOf(texts.join())];
    });
    expect(inBasket.sort()).toEqual(wanted.sort());
  } catch (failure) {
    throw new Error(`${seed}: ${log.join(' ')}: ${(failure as Error).message}`, { cause: failure });
  } finally {
    // Runs after a failure too, so one seed's database does not stay open while the next plays.
    db.close();
  }
}

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => jest.useRealTimers());

test('shows each screen’s own design when the customer returns, and orders it as it was made', async () => {
  const found: string[] = [];
  for (const seed of seeds(2, 150)) {
    // A failure is collected and not thrown, so the other seeds still play and all messages are
    // shown together.
    await play(seed).catch((failure) => found.push(failure.message));
  }
  expect(found).toEqual([]);
}, 3_600_000);
