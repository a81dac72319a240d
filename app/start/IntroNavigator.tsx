/*
 * Draws a native stack of the screens listed in `names`, starting at the intro, inside the shared
 * `NavigationRoot`. Each name is looked up in `ROUTES` for its component and its header flag. An
 * `initialState`, when given, takes precedence over the initial route name.
 */
import type { InitialState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ScreenName } from '../navigation/routeTable';
import { NavigationRoot } from './NavigationRoot';
import { ROUTES } from './ROUTES';
import { returnToExisting, screenLayout, screenOptions } from './stackOptions';

const Stack = createNativeStackNavigator();

/**
 * Only these names become screens of this stack, so a route that is in `ROUTES` but not here can't
 * be opened before the intro is over.
 */
const names: ScreenName[] = [
  'Intro',
  'AllowNotifications',
  'Login',
  'Registration',
  'ForgotPassword',
  'ChangePassword',
  'TermsAndConditions',
  'PrivacyPolicy',
  'DeliveryInfo',
];

/** What a newcomer sees until the intro was finished or skipped. */
export function IntroNavigator({ initialState }: { initialState?: InitialState }) {
  return (
    <NavigationRoot initialState={initialState}>
      <Stack.Navigator
        initialRouteName="Intro"
        screenOptions={screenOptions}
        screenLayout={screenLayout}
        UNSTABLE_router={returnToExisting}
      >
        {names.map((name) => {
          const { screen, headerShown } = ROUTES[name];
          return (
            <Stack.Screen key={name} name={name} component={screen} options={{ headerShown }} />
          );
        })}
      </Stack.Navigator>
    </NavigationRoot>
  );
}
