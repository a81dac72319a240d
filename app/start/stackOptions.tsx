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
import { uuid } from '../helpers/uuid';
import type { RouteName } from '../navigation/RouteParams';
import { usesDesign } from '../navigation/routeTable';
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

/** Whether the action asks a screen for a design, perhaps another than the one that it shows. */
function asksForDesign({ type, payload }: NavigationAction) {
  const { name = '', params } = (payload ?? {}) as { name?: string; params?: object };
  return type === 'NAVIGATE' && !!params && usesDesign(name);
}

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
    const next = original.getStateForAction(state, back, options);
    const top = next?.routes.at(-1);
    if (!next || !top || !asksForDesign(action)) return next;
    // Under its old key, the screen would keep its old design.
    const fresh = { ...top, key: `${top.name}-${uuid()}` };
    return { ...next, routes: [...next.routes.slice(0, -1), fresh] } as typeof next;
  },
});
