import { useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackHeaderProps } from '@react-navigation/native-stack';
import { type ReactNode, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Platform } from 'react-native';
import { HeaderRoom, ScreenHeader } from '../common/header/ScreenHeader';
import { ScreenFocus } from '../common/ScreenFocus';
import type { RouteName } from '../navigation/RouteParams';
import type { Navigation, ScreenProps } from '../navigation/ScreenProps';
import { hideTabBar, isTabBarShown, showTabBar } from '../navigation/tabBar';
import { BackHeaderButton, type BackHeaderButtonProps } from './BackHeaderButton';

export interface ScreenFrame {
  title?: ReactNode;
  /**
   * How the back button behaves. It is there also while an existing product is changed, unless
   * `shouldIgnoreProductCreateMode` is false.
   */
  back?: Omit<BackHeaderButtonProps, 'navigation'>;
  /** Stands in the place of the back button; null leaves it empty. */
  left?: ReactNode;
  right?: ReactNode;
  /** Without it the bar stays as the screen before had it. */
  tabBar?: 'shown' | 'hidden';
  backgroundColor?: string;
  /** The screen has all the room, such as while a text is styled. */
  isHeaderHidden?: boolean;
}

/**
 * The frames of the open screens by the keys of their routes. A header follows its own without the
 * navigators being drawn anew.
 */
const frames = new Map<string, ScreenFrame>();
const listeners = new Set<() => void>();

function setFrame(key: string, frame?: ScreenFrame) {
  if (frame) frames.set(key, frame);
  else frames.delete(key);
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

type FrameHeaderProps = Pick<NativeStackHeaderProps, 'route' | 'navigation' | 'options'>;

/** The `header` of all navigators: what `useScreenFrame` asks for. */
export function FrameHeader({ route, navigation, options }: FrameHeaderProps) {
  const frame = useSyncExternalStore(subscribe, () => frames.get(route.key));
  if (!frame) return <HeaderRoom />;
  const { title, back, left, right, backgroundColor, isHeaderHidden } = frame;
  if (isHeaderHidden) return null;
  return (
    <ScreenFocus>
      <ScreenHeader
        title={title}
        left={
          left === undefined ? (
            <BackHeaderButton
              shouldIgnoreProductCreateMode
              {...back}
              navigation={navigation as Navigation}
            />
          ) : (
            left
          )
        }
        right={right}
        backgroundColor={backgroundColor}
        isInSheet={Platform.OS === 'ios' && options.presentation === 'modal'}
      />
    </ScreenFocus>
  );
}

/** What stands around a screen: the header with its title and buttons, and the tab bar. */
export function useScreenFrame(frame: ScreenFrame) {
  const navigation = useNavigation<ScreenProps<RouteName>['navigation']>();
  const { key } = useRoute();

  useLayoutEffect(() => setFrame(key, frame));
  useLayoutEffect(() => () => setFrame(key), [key]);

  const { tabBar } = frame;
  const [wasShown] = useState(() => isTabBarShown(navigation));
  useLayoutEffect(() => {
    const isShown = tabBar ? tabBar === 'shown' : wasShown;
    const apply = () => (isShown ? showTabBar : hideTabBar)(navigation);
    if (navigation.isFocused()) apply();
    // Also for those who come back by another way than the header's button.
    return navigation.addListener('focus', apply);
  }, [navigation, tabBar, wasShown]);
}
