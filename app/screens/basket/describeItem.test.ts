/*
 * Pins down how a basket item is described, summed up and which actions it offers. One builder
 * makes the items, and each case overrides just the fields it is about, so the defaults matter as
 * much as the overrides.
 */
import type { CartItem } from '../../state/cart';
import { actionsOfItem, formatItemDescription, getItemFinishName, sumOfItem } from './describeItem';

/**
 * With no overrides this is an editable card that offers all three actions. It leaves isEditable
 * unset, which counts as editable; only an explicit false takes editing away.
 */
const item = (fields: Partial<CartItem>): CartItem => ({
  orderItemId: 1,
  productTypeId: 5,
  customerDesignId: 7,
  quantity: 10,
  ...fields,
});
const foil = item({ productTypeId: 86, name: 'Gold', price: { price: 3, priceInitial: 4 } });
const trim = item({ productTypeId: 87, name: 'Rounded', price: { price: 1, priceInitial: 1 } });

// In the first case the finish goes in before the line break that leads to the label, which leaves
// a space ahead of the break.
test.each([
  ['a line break before the first label', 'Card{new_line}Format: A5', 'Card - Gold \nFormat: A5'],
  ['no label', 'Folded card', 'Folded card - Gold'],
  ['no description', undefined, 'Gold'],
])('the finish stands with what it belongs to: %s', (_, description, text) => {
  expect(formatItemDescription(description, 'Gold')).toBe(text);
});

// The sum takes in the card and both parts: 10 + 3 + 1 = 14, and 12 + 4 + 1 = 17 before
// reductions.
test('foil and corners are named together only where they are sold together', () => {
  const card = item({ childItems: [foil, trim], price: { price: 10, priceInitial: 12 } });
  expect(getItemFinishName(card, true)).toBe('Gold - Rounded');
  expect(getItemFinishName(card, false)).toBe('Gold');
  expect(getItemFinishName(item({ childItems: [trim] }), false)).toBe('Rounded');
  expect(sumOfItem(card)).toEqual({ price: 14, priceInitial: 17 });
});

// The expected actions are joined with spaces, so their order is checked too.
test.each<[string, Partial<CartItem>, string]>([
  ['a card of the customer’s', {}, 'edit duplicate remove'],
  ['the membership', { productTypeId: 145, customerDesignId: null }, 'remove'],
  ['its subscription', { productTypeId: 179, customerDesignId: null }, 'remove'],
  ['a frame', { productTypeId: 100, customerDesignId: null }, 'duplicate remove'],
  ['a design that is in print', { isEditable: false }, 'duplicate remove'],
  [
    'art as it hangs in the shop',
    { productTypeId: 173, designExtraParams: { isPublicNonPersonalized: true } },
    'duplicate remove',
  ],
  ['a template bought as it is', { customerDesignId: null }, 'duplicate remove'],
])('%s offers: %s', (_, fields, actions) => {
  expect(actionsOfItem(item(fields)).join(' ')).toBe(actions);
});
