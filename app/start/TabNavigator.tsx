/*
 * Builds the app's tree of screens: a root stack whose first screen holds the tab bar, and in each
 * tab a stack of its own. The window screens are siblings of the tab bar's screen in the root, so
 * one of them lies over the tabs and their bar rather than inside a tab. The root and the tabs'
 * stacks share the same options, layout and router, so a rule changed in stackOptions holds for
 * both levels.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { InitialState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { NavigationRoot } from './NavigationRoot';
import { ROUTES } from './ROUTES';
import { type Screen, type ShownRoute, screens } from './screens';
import { returnToExisting, screenLayout, screenOptions, transitionConfig } from './stackOptions';
import { TabBar } from './TabBar';
import { BasketTabBarItem, makeTabBarLabel, TAB_TITLES, TabBarButton } from './tabBarItems';
import { type TabName, tabStacks } from './tabStacks';
import { windowScreens } from './windowScreens';

/**
 * Made once, outside of render: a navigator made anew there would be another component, and its
 * screens would lose their state.
 */
const Stack = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();
const Root = createNativeStackNavigator();

function TabStack({ tab }: { tab: TabName }) {
  // The kit refuses two screens of one name in a navigator. The set drops repeats and keeps the
  // order, so [A, B, A] becomes [A, B] and A stays first.
  const names = [...new Set(tabStacks[tab])];
  const first = names[0]!;
  return (
    <Stack.Navigator
      id={tab}
      initialRouteName={first}
      screenOptions={screenOptions}
      screenLayout={screenLayout}
      UNSTABLE_router={returnToExisting}
    >
      {names.map((name) => {
        const { screen, headerShown } = ROUTES[name];
        return (
          <Stack.Screen
            key={name}
            name={name}
            component={screen}
            options={{ headerShown, ...transitionConfig(tab, name) }}
          />
        );
      })}
    </Stack.Navigator>
  );
}

/**
 * The names stay literal types through `as const`, which lets them pass as a TabName below.
 */
const tabs = [
  { name: 'HomeTab', label: TAB_TITLES.HomeTab, icon: 'home' },
  { name: 'DraftsTab', label: TAB_TITLES.DraftsTab, icon: 'drafts' },
  { name: 'MyAccountTab', label: TAB_TITLES.MyAccountTab, icon: 'account' },
  { name: 'BasketTab', label: TAB_TITLES.BasketTab, icon: 'basket', item: BasketTabBarItem },
] as const;

/**
 * Worked out outside of render, so that a tab keeps the same label from one drawing to the next.
 */
const tabScreens = tabs.map((tab) => ({
  ...tab,
  tabBarLabel: makeTabBarLabel(tab.label, tab.icon, 'item' in tab ? tab.item : undefined),
}));

function TabBarScreen() {
  return (
    <Tabs.Navigator initialRouteName="HomeTab" tabBar={(bar) => <TabBar {...bar} />}>
      {tabScreens.map(({ name, tabBarLabel }) => (
        <Tabs.Screen
          key={name}
          name={name}
          options={{
            headerShown: false,
            tabBarButton: TabBarButton,
            tabBarButtonTestID: name,
            tabBarLabel,
            tabBarLabelPosition: 'below-icon',
            tabBarIconStyle: { display: 'none' },
            // The label draws the icon; without this the kit adds its sign for a missing one.
            tabBarIcon: () => null,
          }}
        >
          {() => <TabStack tab={name} />}
        </Tabs.Screen>
      ))}
    </Tabs.Navigator>
  );
}

export function TabNavigator({ initialState }: { initialState?: InitialState }) {
  return (
    <NavigationRoot initialState={initialState}>
      <Root.Navigator
        initialRouteName="TabBarScreen"
        screenOptions={screenOptions}
        screenLayout={screenLayout}
        UNSTABLE_router={returnToExisting}
      >
        <Root.Screen
          name="TabBarScreen"
          component={TabBarScreen}
          options={{ headerShown: false }}
        />
        {(Object.keys(windowScreens) as ShownRoute[]).map((name) => (
          <Root.Screen
            key={name}
            name={name}
            component={screens[name] as Screen}
            options={windowScreens[name]}
          />
        ))}
      </Root.Navigator>
    </NavigationRoot>
  );
}
