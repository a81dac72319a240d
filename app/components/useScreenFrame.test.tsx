/*
 * Checks that the header and the tab bar follow the screen in front, with a real stack inside a
 * real tab navigator. Two small screens call useScreenFrame: one asks for nothing about the tab
 * bar, the other hides it and changes its title and header while it is open. The tests press
 * buttons by their text, then look at the headings and the tab list.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { type InitialState, NavigationContainer, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Button } from 'react-native';
import { Provider } from 'react-redux';
import { openFakeShop } from '../services/testing/openFakeShop';
import { screenOptions } from '../start/stackOptions';
import { TabBar } from '../start/TabBar';
import { useScreenFrame } from './useScreenFrame';

const Tabs = createBottomTabNavigator();
const Stack = createNativeStackNavigator();

function Catalogue() {
  const navigation = useNavigation<{ navigate: (name: string) => void }>();
  // It asks nothing of the tab bar, so it gets back the state that the hook noted when this screen
  // was mounted.
  useScreenFrame({ title: 'Catalogue', left: null });
  return <Button title="Edit" onPress={() => navigation.navigate('Editor')} />;
}

function Editor() {
  const navigation = useNavigation<{ goBack: () => void }>();
  const [count, setCount] = useState(0);
  // A new frame on each render: the hook stores it after every render, so the title follows the
  // count. At 3 the header goes, and its Change button with it, which is why Undo stands in the
  // body.
  useScreenFrame({
    title: `${count} changes`,
    right: <Button title="Change" onPress={() => setCount(count + 1)} />,
    tabBar: 'hidden',
    isHeaderHidden: count > 2,
  });
  return (
    <>
      <Button title="Undo" onPress={() => setCount(0)} />
      <Button title="Swipe back" onPress={() => navigation.goBack()} />
    </>
  );
}

const TabStack = () => (
  <Stack.Navigator id="HomeTab" screenOptions={screenOptions}>
    <Stack.Screen name="Catalogue" component={Catalogue} />
    <Stack.Screen name="Editor" component={Editor} />
  </Stack.Navigator>
);

function open(initialState?: InitialState) {
  const { store } = openFakeShop(() => 'offline');
  render(
    <Provider store={store}>
      <NavigationContainer initialState={initialState}>
        <Tabs.Navigator
          screenOptions={{ headerShown: false }}
          tabBar={(bar) => <TabBar {...bar} />}
        >
          <Tabs.Screen name="HomeTab" component={TabStack} />
        </Tabs.Navigator>
      </NavigationContainer>
    </Provider>,
  );
}

const press = (name: string) => fireEvent.click(screen.getByText(name));
const isTabBarShown = () => screen.queryByRole('tablist') !== null;

test('the header follows its screen, and the tab bar comes back whichever way one leaves', () => {
  open();
  expect(screen.queryByTestId('common.Back')).toBeNull();
  expect(isTabBarShown()).toBe(true);

  press('Edit');
  press('Change');
  press('Change');
  expect(screen.getByRole('heading', { name: '2 changes' })).toBeTruthy();
  expect(isTabBarShown()).toBe(false);

  press('Change');
  expect(screen.queryByRole('heading')).toBeNull();
  press('Undo');
  expect(screen.getByRole('heading', { name: '0 changes' })).toBeTruthy();

  // This leaves without the header's button, so it is the focus listener of Catalogue that brings
  // the bar back.
  press('Swipe back');
  expect(isTabBarShown()).toBe(true);

  press('Edit');
  fireEvent.click(screen.getByTestId('common.Back'));
  expect(screen.getByRole('heading', { name: 'Catalogue' })).toBeTruthy();
});

test('who begins on a screen without the tab bar has none', () => {
  const routes = [{ name: 'Catalogue' }, { name: 'Editor' }];
  // Both screens are mounted at once here. Catalogue is not focused, so it must not apply its own
  // bar state over that of Editor until one goes back.
  open({ routes: [{ name: 'HomeTab', state: { routes } }] });
  expect(screen.getByRole('heading', { name: '0 changes' })).toBeTruthy();
  expect(isTabBarShown()).toBe(false);
  press('Swipe back');
  expect(isTabBarShown()).toBe(true);
});
