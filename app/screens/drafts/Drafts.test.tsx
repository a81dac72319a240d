/*
 * Opens the drafts screen with a made-up list of saved designs, with drafts put into the store, or
 * with both, and checks the labels and the actions offered. The table takes one design per row.
 * The tests after it change the answer, the store or the connection while the screen is open, and
 * look at the screen without designs.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { save } from '../../state/draft';
import type { DraftListDesign } from '../../state/draftItems';
import { networkStatusChanged } from '../../state/offline';

// The pictures play no part in these checks, so the rows are drawn without them.
jest.mock('./components/DraftPicture', () => ({ DraftPicture: () => null }));

const BOOK = 79;
const CARD = 27;
const MUG = 91;

/**
 * A lower id gives a later updatedAt: 999 for id 1, 993 for id 7. Whatever is in more wins over
 * these defaults.
 */
const saved = (customerDesignId: number, more: Partial<DraftListDesign> = {}): DraftListDesign => ({
  customerDesignId,
  productTypeId: MUG,
  updatedAt: 1000 - customerDesignId,
  ...more,
});
/**
 * Returns a store action and not a design, so it can be handed over when the screen opens or
 * dispatched later.
 */
const local = (draftId: string, productTypeId: number, design: object = {}) =>
  save({ draft: { ts: 9_000_000, designStructure: { draftId, productTypeId, ...design } } });
const titled = { pages: [{ type: 'cover', frameTextMap: [{ content: 'Our year' }] }] };

function openDrafts(
  items: DraftListDesign[],
  more: Partial<Parameters<typeof renderScreen<'Drafts'>>[1]> = {},
) {
  // The answers are taken out of the other options so that the default list stays in place unless
  // the caller gives a customerDesignList of its own.
  const { answers, ...others } = more;
  return renderScreen('Drafts', {
    ...others,
    answers: {
      customerDesignList: () => ({ items, pagination: { hasNext: false } }),
      ...answers,
    },
  });
}

/**
 * The result follows the order of this list and not that of the screen, so the expected arrays
 * must be written in the same order.
 */
const offered = () =>
  ['Order', 'Edit', 'Delete', 'Track order', 'Cancel'].filter((name) => screen.queryByText(name));

// The list draws only what is in view, and a test has no view: its first rows stand for all.
test.each<[string, DraftListDesign | ReturnType<typeof save>, string, string[]]>([
  [
    'a saved mug',
    saved(1, { productTypeName: 'Photo mug', title: 'For Ben' }),
    'Photo mug, For Ben',
    ['Order', 'Edit', 'Delete', 'Cancel'],
  ],
  [
    'a book that is long enough',
    saved(1, { productTypeId: BOOK, title: 'Our year', populatedPagesCount: 30 }),
    'Our year, 30 pages',
    ['Order', 'Edit', 'Delete', 'Cancel'],
  ],
  [
    'a book that is too short',
    saved(1, { productTypeId: BOOK, productTypeName: 'Photo Book', populatedPagesCount: 24 }),
    'Photo Book, 24 pages',
    ['Edit', 'Delete', 'Cancel'],
  ],
  [
    'something sold as it is',
    saved(1, { extraParams: { isPublicNonPersonalized: true } }),
    'Mug',
    ['Delete', 'Cancel'],
  ],
  ['a card of this phone', local('draft-1', CARD), 'Cards', ['Edit', 'Delete', 'Cancel']],
  [
    'a book of this phone',
    local('draft-1', BOOK, titled),
    'Our year, 0 pages',
    ['Edit', 'Delete', 'Cancel'],
  ],
])('%s', async (_name, design, label, actions) => {
  // Only a store action has a payload. Such a row gets an empty list from the shop, so the one
  // card on the screen is the phone's draft.
  await ('payload' in design
    ? openDrafts([], { actions: [design as never] })
    : openDrafts([design]));
  expect((await screen.findByTestId('draft_item_0')).getAttribute('aria-label')).toBe(label);
  await press('draft_item_0.more');
  expect(offered()).toEqual(actions);
});

test('a list that does not come says so beside what the phone has, and is asked for again', async () => {
  let isBusy = true;
  const app = await openDrafts([], {
    actions: [local('draft-1', CARD)],
    answers: {
      // Reads isBusy at each call, so the same function fails at first and answers after the
      // retry.
      customerDesignList: () => {
        if (isBusy) throw new Error('busy');
        return { items: [saved(7)], pagination: { hasNext: false } };
      },
    },
  });
  await screen.findByText('Try again');
  expect((await screen.findByTestId('draft_item_0')).getAttribute('aria-label')).toBe('Cards');
  isBusy = false;
  await press('Try again');
  const expectCards = (count: number) =>
    waitFor(() => expect(screen.getAllByTestId(/^draft_item_\d$/)).toHaveLength(count));
  // One draft of the phone and one saved design. The pattern ends after the digit, so
  // draft_item_0.more is not counted.
  await expectCards(2);
  await waitFor(() => expect(screen.queryByText('Try again')).toBeNull());

  act(() => {
    app.store.dispatch(local('draft-2', MUG));
  });
  await expectCards(3);
});

test('a question that was lost with the connection is asked again', async () => {
  let isLost = true;
  // A promise that never settles plays the lost question: the screen gets neither an answer nor an
  // error.
  const customerDesignList = () =>
    isLost ? new Promise(() => {}) : { items: [saved(7)], pagination: { hasNext: false } };
  const app = await openDrafts([], { answers: { customerDesignList } });
  await act(async () => void app.store.dispatch(networkStatusChanged(false)));
  // Has to change before the connection returns, since the question is asked anew then and would
  // otherwise hang again.
  isLost = false;
  await act(async () => void app.store.dispatch(networkStatusChanged(true)));
  expect(await screen.findByTestId('draft_item_0')).toBeTruthy();
});

test('only the account’s way here has a way back; without designs there is a way to something new', async () => {
  const app = await openDrafts([], { params: { hasBackButton: true } });
  await screen.findByTestId('drafts.empty.title');
  expect(screen.queryByLabelText('Back')).toBeTruthy();
  await press('drafts.empty.button');
  expect(app.shown()?.name).toBe('Home');
});
