import type { GenericNavigation } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import type { RouteName, RouteParams } from './RouteParams';

/** What a screen gets from its navigator: `navigation`, and `route` with the screen's parameters. */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<RouteParams, Name>;

/** The navigation of whichever screen is around, as `useNavigation()` gives it, too. */
export type Navigation = GenericNavigation<RouteParams>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends RouteParams {}
  }
}
