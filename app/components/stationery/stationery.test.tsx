/*
 * Drives the paper and envelope screens through their test ids, with canned answers in place of
 * the shop, and checks what is shown, where the customer ends up and what was sent. openScreen
 * seeds the store with a basket and an open design that by default share customerDesignId 70,
 * which is how a screen not opened from the basket finds its line. The tests then vary the items,
 * the design, the answers or the params.
 */
import { act, screen, waitFor } from '@testing-library/react';
import type { RouteParams } from '../../navigation/RouteParams';
import { EnvelopeEnum, SpotFinishEnum, SubstrateEnum } from '../../products/finishes';
import { ENVELOPE, PAPER_PREMIUM } from '../../products/productTypeIds';
import type { ShopAnswers } from '../../start/testing/openLocalShop';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { type CartItem, cartSetData } from '../../state/cart';
import * as designStructure from '../../state/designStructure';

const options = (...values: number[]) =>
  values.map((optionValue) => ({ optionValue, name: `Option ${optionValue}` }));
const offered = {
  substrate: options(SubstrateEnum.STANDARD, SubstrateEnum.PREMIUM, SubstrateEnum.COATED),
  envelopes: options(EnvelopeEnum.NONE, EnvelopeEnum.STANDARD, EnvelopeEnum.PREMIUM),
};

const child = (productTypeId: number, optionValue: number) =>
  ({ orderItemId: 90 + optionValue, productTypeId, optionValue, quantity: 1 }) as CartItem;
/**
 * A line with premium paper (2) and a standard envelope, both among those offered, so a screen
 * opened on it starts with a choice. Passing childItems: [] gives a line without one.
 */
const item = (more: Partial<CartItem> = {}): CartItem => ({
  orderItemId: 7,
  customerDesignId: 70,
  encPublicDesignId: 'card',
  productTypeId: 1,
  quantity: 10,
  childItems: [child(PAPER_PREMIUM, SubstrateEnum.PREMIUM), child(ENVELOPE, EnvelopeEnum.STANDARD)],
  ...more,
});
const inBasket = (...items: CartItem[]) => ({ carts: [{ orderId: 1, items }] });

const design = (customerDesignId: number, spotFinishId = SpotFinishEnum.UNDEFINED) =>
  designStructure.setSagaData({
    customerDesignId,
    spotFinishId,
    encPublicDesignId: 'card',
  });

interface Start {
  items?: CartItem[];
  open?: ReturnType<typeof design>;
  answers?: ShopAnswers;
}

async function openScreen<Name extends 'ChoosePaperType' | 'ChooseEnvelope'>(
  name: Name,
  params: RouteParams[Name],
  { items = [item()], open = design(70), answers }: Start = {},
) {
  // The basket is given twice, in the store at the start and as the answer to cartGet, so reading
  // it again changes nothing unless a test passes its own answers.
  const app = await renderScreen(name, {
    params,
    answers: {
      designUpsellList: () => offered,
      cartGet: () => inBasket(...items),
      cartItemSubstrateUpdate: () => ({}),
      cartItemEnvelopeUpdate: () => ({}),
      ...answers,
    },
    actions: [cartSetData(inBasket(...items)), open],
  });
  // Leaves out three fields that don't tell what was chosen. Paper writes are listed before
  // envelope writes, whatever order they were sent in.
  const written = () =>
    (['cartItemSubstrateUpdate', 'cartItemEnvelopeUpdate'] as const)
      .flatMap((key) => app.asked(key))
      .map(
        ({ json: { includeAnalytics, features, includeShipmentMethods, ...written } }) => written,
      );
  return { ...app, written };
}

/**
 * Throws a plain object with a code and a message; the message is what the customer gets to read.
 */
const refuse = () => {
  throw { code: 'NO_PAPER', message: 'This paper is sold out' };
};

const isChosen = async (testID: string) =>
  (await screen.findByTestId(testID)).getAttribute('aria-checked');

test('announces the name and the price of the paper that is chosen', async () => {
  // Each price equals the option's value, so option 3 must read £3.00.
  const substrate = offered.substrate.map((option) => ({
    ...option,
    longName: `Paper ${option.optionValue}`,
    currency: 'GBP',
    price: { price: option.optionValue, priceInitial: option.optionValue },
  }));
  const answers = { designUpsellList: () => ({ ...offered, substrate }) };
  await openScreen('ChoosePaperType', { fromBasket: true, item: item() }, { answers });
  await screen.findByTestId('substrate_option.3');
  await press('substrate_option.3');
  const region = screen.getByText('Paper 3').closest('[role="status"]');
  expect(region?.textContent).toContain('£3.00');
});

test('from the basket, what stays the same is not written', async () => {
  const app = await openScreen('ChoosePaperType', { fromBasket: true, item: item() });
  expect(await isChosen('substrate_option.2')).toBe('true');
  await press('choose_paper.next_enabled');
  // Next is enabled again once proceed has ended, so by then a write would be on the list.
  await screen.findByTestId('choose_paper.next_enabled');
  expect(app.written()).toEqual([]);
});

test('of a design that lies in the basket twice, the line that was opened is changed', async () => {
  const second = item({ orderItemId: 8, childItems: [] });
  const app = await openScreen(
    'ChooseEnvelope',
    { fromBasket: true, item: second },
    { items: [item(), second] },
  );
  await screen.findByTestId('envelopes_option.3');
  await press('envelopes_option.3');
  await press('choose_envelope.next_enabled');
  await screen.findByTestId('choose_envelope.next_enabled');
  expect(app.written()).toEqual([{ orderItemId: 8, envelope: EnvelopeEnum.PREMIUM }]);
});

// The item is customer design 70. Foil counts for it when the open design has that same id, so 71
// leaves the paper alone.
test.each([
  ['the card that is open has foil', design(70, SpotFinishEnum.FOIL_GOLD), true],
  ['another card that is open has foil', design(71, SpotFinishEnum.FOIL_GOLD), false],
  ['there is no foil', design(70), false],
])('its paper becomes plain with its envelope: %s', async (_name, open, isReset) => {
  const app = await openScreen('ChooseEnvelope', { fromBasket: true, item: item() }, { open });
  await screen.findByTestId('envelopes_option.1');
  await press('choose_envelope.next_enabled');
  await screen.findByTestId('choose_envelope.next_enabled');
  // No envelope was tapped, so the one write is the paper, which goes from premium to standard.
  const plain = { orderItemId: 7, substrate: SubstrateEnum.STANDARD };
  expect(app.written()).toEqual(isReset ? [plain] : []);
});

test('on its way to the basket, a design waits for its place there; then paper and envelope follow', async () => {
  const added = inBasket(item({ childItems: [] }));
  const app = await openScreen(
    'ChoosePaperType',
    { shouldBeginCheckout: true },
    { items: [], answers: { cartGet: () => added } },
  );
  // Options are disabled while there is no line, so the tap on 3 is lost and the first option, 1,
  // stays chosen.
  await press((await screen.findByTestId('substrate_option.3')).dataset.testid!);
  expect(await isChosen('substrate_option.1')).toBe('true');
  expect(screen.getByTestId('choose_paper.next_disabled')).toBeTruthy();

  await act(async () => void app.store.dispatch(cartSetData(added)));
  // Written also where the basket has it already: nobody has chosen it there.
  await press('choose_paper.next_enabled');
  await waitFor(() => expect(app.shown()?.name).toBe('ChooseEnvelope'));
  expect(app.shown()?.params).toEqual({ shouldBeginCheckout: true });
  expect(app.written()).toEqual([{ orderItemId: 7, substrate: SubstrateEnum.STANDARD }]);
});

test('a design that did not get into the basket can’t get a paper: back to where it is added', async () => {
  const app = await openScreen('ChoosePaperType', {}, { items: [] });
  await screen.findByTestId('choose_paper.next_disabled');
  // Adding has to begin first: the screen opened without a line, and it leads back when the line
  // becomes missing after that, not for being missing at the start.
  const adding = [{ customerDesignId: 70 }];
  await act(async () => void app.store.dispatch(cartSetData({ adding })));
  expect(app.shown()?.name).toBe('ChoosePaperType');
  await act(async () => void app.store.dispatch(cartSetData({ adding: null })));
  expect(app.shown()?.name).not.toBe('ChoosePaperType');
});

test('a design may lie in a basket that the shop could not show: it is asked for again', async () => {
  const answers = { cartGet: () => inBasket(item()) };
  const app = await openScreen('ChoosePaperType', {}, { items: [], answers });
  await screen.findByTestId('choose_paper.next_disabled');
  await act(async () => void app.store.dispatch(cartSetData({ isOutdated: true })));
  await press('Try again');
  expect(await screen.findByTestId('choose_paper.next_enabled')).toBeTruthy();
});

test('a paper that the shop refuses is told of, and the envelope follows', async () => {
  const answers = { cartItemSubstrateUpdate: refuse };
  const app = await openScreen('ChoosePaperType', {}, { answers });
  await screen.findByTestId('substrate_option.3');
  await press('substrate_option.3');
  await press('choose_paper.next_enabled');
  expect(await screen.findByText('This paper is sold out')).toBeTruthy();
  expect(app.shown()?.name).toBe('ChooseEnvelope');
});

test('papers that did not come can be asked for again', async () => {
  // Looked up at each request, so the same handler fails at first and succeeds on the retry.
  let isDown = true;
  await openScreen(
    'ChoosePaperType',
    {},
    { answers: { designUpsellList: () => (isDown ? refuse() : offered) } },
  );
  await screen.findByText('Try again');
  isDown = false;
  await press('Try again');
  expect(await screen.findByTestId('substrate_option.1')).toBeTruthy();
});
