import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { RouteName } from '../navigation/RouteParams';
import { type Screen, screens } from './screens';
import { fadeFromBottom } from './stackOptions';

interface WindowScreen {
  name: RouteName;
  screen: Screen;
  options: NativeStackNavigationOptions;
}

const options: Partial<Record<RouteName, NativeStackNavigationOptions>> = {
  AbstractDesignFamilyFilters: { presentation: 'modal' },
  ClipArtsDesignsModal: {},
  ChooseDesignModal: { ...fadeFromBottom, headerShown: false },
  ChooseFormatsModal: { ...fadeFromBottom, animation: 'slide_from_bottom' },
  SearchClipArts: fadeFromBottom,
  AbstractFramesUpsell: {},
  AccountPlusInfoModal: {},
  ShippingInformationModal: {},
  BMPlusWelcomeScreen: {},
  TermsAndConditionsModal: {},
};

/** What opens above the tab bar, whichever tab is in front. */
export const windowScreens = (Object.keys(options) as RouteName[]).flatMap(
  (name): WindowScreen[] => {
    const screen = screens[name] as Screen | undefined;
    return screen ? [{ name, screen, options: options[name]! }] : [];
  },
);
