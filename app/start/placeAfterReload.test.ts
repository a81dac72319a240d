/*
 * Checks to which screen a reload leads. `reload` builds a navigation state, lets `keepPlace`
 * store the place, and reads it back with `placeAfterReload`, as the page would before and after
 * loading.
 */
import { NavigationService } from '../navigation/NavigationService';
import { pageMemory } from '../platform/pageMemory';
import { inFront } from './inFront';
import { keepPlace, placeAfterReload } from './placeAfterReload';

/** What the browser loads anew, with these screens in this tab. */
function reload(tab: string, ...stack: string[]) {
  // The last name is the screen on top.
  const state = { index: stack.length - 1, routes: stack.map((name) => ({ name })) };
  const tabs = { name: 'TabBarScreen', state: { index: 0, routes: [{ name: tab, state }] } };
  NavigationService.instance = {
    getRootState: () => ({ index: 0, routes: [tabs] }),
  } as never;
  // Takes the place of the browser's memory, so what `keepPlace` writes is exactly what
  // `placeAfterReload` reads.
  let kept = '';
  jest.spyOn(pageMemory, 'keep').mockImplementation((text) => {
    kept = text;
  });
  jest.spyOn(pageMemory, 'recall').mockImplementation(() => kept);
  keepPlace();
  return placeAfterReload();
}

test.each([
  [['BasketTab', 'Basket', 'ReviewOrder', 'PayByCreditCard'], 'Basket'],
  [['BasketTab', 'Basket', 'Confirmation'], 'Home'],
  [['HomeTab', 'Home', 'SelectCategory', 'Editor', 'CardPreview'], 'Drafts'],
  [['HomeTab', 'Home', 'SelectCategory'], 'Home'],
  [['MyAccountTab', 'MyAccount', 'MyOrders'], 'MyAccount'],
] as const)('a reload at %j leads to %s', ([tab, ...stack], screen) => {
  // For example, an editor anywhere in the home tab's stack leads to the drafts, although another
  // screen lies above it.
  expect(reload(tab, ...stack)).toEqual(inFront(screen));
});

test('a first start begins at home', () => {
  jest.spyOn(pageMemory, 'recall').mockReturnValue(null);
  expect(placeAfterReload()).toBeUndefined();
});
