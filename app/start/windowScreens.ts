import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { RouteName } from '../navigation/RouteParams';
import { coming, fadeFromBottom } from './stackOptions';

/** What opens above the tab bar, whichever tab is in front. */
export const windowScreens: Partial<Record<RouteName, NativeStackNavigationOptions>> = {
  AbstractDesignFamilyFilters: { presentation: 'modal' },
  ClipArtsDesignsModal: {},
  ChooseDesignModal: fadeFromBottom,
  ChooseFormatsModal: { ...fadeFromBottom, ...coming('slide_from_bottom') },
  SearchClipArts: fadeFromBottom,
  AbstractFramesUpsell: {},
  AccountPlusInfoModal: { headerShown: false },
  ShippingInformationModal: { headerShown: false },
  BMPlusWelcomeScreen: { headerShown: false },
  TermsAndConditionsModal: {},
};
