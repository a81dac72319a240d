import type {
  NavigationAction,
  ParamListBase,
  Router,
  StackNavigationState,
} from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { type ReactElement, Suspense } from 'react';
import { Platform } from 'react-native';
import { ScreenFocus } from '../common/ScreenFocus';
import { EDITOR_ROUTES } from '../components/preview/backToEditor';
import { FrameHeader } from '../components/useScreenFrame';
import type { RouteName } from '../navigation/RouteParams';
import { isMotionReduced } from '../platform/isMotionReduced';
import { ScreenBoundary } from './ScreenBoundary';
import type { TabName } from './tabStacks';

/** For those who asked for less motion, every screen fades in. */
export const coming = (
  animation: NativeStackNavigationOptions['animation'],
): NativeStackNavigationOptions => ({ animation: isMotionReduced() ? 'fade' : animation });

/** Each screen draws its own header, the same on every platform; see `useScreenFrame`. */
export const screenOptions: NativeStackNavigationOptions = {
  header: (props) => <FrameHeader {...props} />,
  contentStyle: { backgroundColor: 'white' },
  ...coming('default'),
};

/** A screen that is still being loaded leaves its place white for the blink that it takes. */
export const screenLayout = ({ children }: { children: ReactElement }) => (
  <ScreenFocus>
    <ScreenBoundary>
      <Suspense fallback={null}>{children}</Suspense>
    </ScreenBoundary>
  </ScreenFocus>
);

export const fadeFromBottom: NativeStackNavigationOptions = {
  ...coming('fade_from_bottom'),
  presentation: 'transparentModal',
  contentStyle: { backgroundColor: 'transparent' },
};

const slideUpOnIos: Partial<Record<TabName, RouteName[]>> = {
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

export function transitionConfig(tab: TabName, routeName: RouteName): NativeStackNavigationOptions {
  // A finger that moves something on the page must not leave it.
  if (EDITOR_ROUTES.includes(routeName)) return { gestureEnabled: false };
  // No modal: all that is opened from it would be one, too, and cover the tab bar.
  if (routeName === 'Search') return coming('fade_from_bottom');
  if (routeName === 'AccountPlusUpsellModal') return fadeFromBottom;
  return Platform.OS === 'ios' && slideUpOnIos[tab]?.includes(routeName)
    ? coming('slide_from_bottom')
    : {};
}

const askedToPop = ({ payload }: NavigationAction) =>
  (payload as { pop?: boolean } | undefined)?.pop;

/**
 * Going to a screen that lies lower in the stack goes back to it. The kit's own default opens a
 * second one on top, and a customer would meet each screen twice on the way back.
 */
export const returnToExisting = <Action extends NavigationAction>(
  original: Router<StackNavigationState<ParamListBase>, Action>,
): Partial<Router<StackNavigationState<ParamListBase>, Action>> => ({
  getStateForAction(state, action, options) {
    // The kit names `pop` in every action, as undefined.
    const back =
      action.type === 'NAVIGATE'
        ? { ...action, payload: { ...action.payload, pop: askedToPop(action) ?? true } }
        : action;
    return original.getStateForAction(state, back, options);
  },
});
