/*
 * Checks `returnToExisting` on the kit's real stack router, without drawing anything. `go` sends a
 * navigate action through the combined router and gives the next state. Both tests start from
 * `basket`, a stack of Home and Basket.
 */
import {
  CommonActions,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
} from '@react-navigation/native';
import { returnToExisting } from './stackOptions';

const original = StackRouter({});
/**
 * The overrides must be spread last, or the original `getStateForAction` would win.
 */
const router = { ...original, ...returnToExisting(original) };
const routeNames = ['Home', 'Basket', 'Editor'];
const options = { routeNames, routeParamList: {}, routeGetIdList: {} };
const go = (state: StackNavigationState<ParamListBase>, name: string, params?: object) =>
  router.getStateForAction(state, CommonActions.navigate(name, params), options) as typeof state;
const basket = go(router.getInitialState(options), 'Basket');

test('the way to a screen that lies lower in the stack goes back to it', () => {
  expect(basket.routes.map(({ name }) => name)).toEqual(['Home', 'Basket']);
  expect(go(basket, 'Home').routes.map(({ name }) => name)).toEqual(['Home']);
});

test('replaces an editor when another design is asked for', () => {
  const card = go(basket, 'Editor', { customerDesignId: 1 });
  const canvas = go(card, 'Editor', { customerDesignId: 2 });
  expect(canvas.routes.map(({ name }) => name)).toEqual(['Home', 'Basket', 'Editor']);
  // The names would be the same if the old editor had merely got new params; a new key makes React
  // mount a new screen.
  expect(canvas.routes[2]!.key).not.toBe(card.routes[2]!.key);
});
