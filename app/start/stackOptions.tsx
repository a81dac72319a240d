import type {
  CommonActions,
  ParamListBase,
  Router,
  StackNavigationState,
} from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { Platform, View } from 'react-native';
import { colors } from '../common/legacy/colors';
import { FONT_SIZES } from '../common/legacy/FONT_SIZES';

const Nothing = () => <View />;

/** Screens place their own buttons, so the kit draws none. */
export const screenOptions: NativeStackNavigationOptions = {
  title: '',
  headerStyle: { backgroundColor: 'white' },
  headerShadowVisible: false,
  headerTitleAlign: 'center',
  headerTitleStyle: {
    fontWeight: '700',
    fontSize: FONT_SIZES.base,
    color: colors.fontPrimaryLight1,
  },
  headerBackVisible: false,
  headerLeft: Nothing,
  headerRight: Nothing,
  contentStyle: { backgroundColor: 'white' },
};

export const fadeFromBottom: NativeStackNavigationOptions = {
  animation: 'fade_from_bottom',
  presentation: 'transparentModal',
  contentStyle: { backgroundColor: 'transparent' },
};

const slideUpOnIos: Record<string, string[]> = {
  HomeTab: ['SelectPhotoAlbum'],
  BasketTab: [
    'ListAddresses',
    'Login',
    'ReviewPhotobook',
    'ReviewCard',
    'ReviewMug',
    'ReviewCalendar',
    'SelectPhotoAlbum',
  ],
};

export function transitionConfig(tab: string, routeName: string): NativeStackNavigationOptions {
  if (routeName === 'Search' || routeName === 'AccountPlusUpsellModal') return fadeFromBottom;
  return Platform.OS === 'ios' && slideUpOnIos[tab]?.includes(routeName)
    ? { animation: 'slide_from_bottom' }
    : {};
}

type StackRouter = Router<StackNavigationState<ParamListBase>, CommonActions.Action>;

/**
 * Going to a screen that lies lower in the stack goes back to it. The kit's own default opens a
 * second one on top, and a customer would meet each screen twice on the way back.
 */
export const returnToExisting = (original: StackRouter): Partial<StackRouter> => ({
  getStateForAction(state, action, options) {
    const back =
      action.type === 'NAVIGATE'
        ? { ...action, payload: { pop: true, ...action.payload } }
        : action;
    return original.getStateForAction(state, back as typeof action, options);
  },
});
