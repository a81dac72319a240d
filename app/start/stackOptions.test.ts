import {
  CommonActions,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
} from '@react-navigation/native';
import { returnToExisting } from './stackOptions';

test('the way to a screen that lies lower in the stack goes back to it', () => {
  const original = StackRouter({});
  const router = { ...original, ...returnToExisting(original) };
  const options = { routeNames: ['Home', 'Basket'], routeParamList: {}, routeGetIdList: {} };
  const go = (state: StackNavigationState<ParamListBase>, name: string) =>
    router.getStateForAction(state, CommonActions.navigate(name), options) as typeof state;
  const basket = go(router.getInitialState(options), 'Basket');
  expect(basket.routes.map(({ name }) => name)).toEqual(['Home', 'Basket']);
  expect(go(basket, 'Home').routes.map(({ name }) => name)).toEqual(['Home']);
});
