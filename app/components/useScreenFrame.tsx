import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Platform } from 'react-native';
import { ScreenHeader } from '../common/header/ScreenHeader';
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

/** Lets the header follow its screen without the navigator being drawn anew each time. */
function makeFrameHolder(frame: ScreenFrame) {
  const listeners = new Set<() => void>();
  return {
    get: () => frame,
    set(next: ScreenFrame) {
      frame = next;
      for (const listener of listeners) listener();
    },
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

interface FrameHeaderProps {
  holder: ReturnType<typeof makeFrameHolder>;
  navigation: Navigation;
  isInSheet: boolean;
}

function FrameHeader({ holder, navigation, isInSheet }: FrameHeaderProps) {
  const { title, back, left, right, backgroundColor } = useSyncExternalStore(
    holder.subscribe,
    holder.get,
  );
  return (
    <ScreenHeader
      title={title}
      left={
        left === undefined ? (
          <BackHeaderButton shouldIgnoreProductCreateMode {...back} navigation={navigation} />
        ) : (
          left
        )
      }
      right={right}
      backgroundColor={backgroundColor}
      isInSheet={isInSheet}
    />
  );
}

/** What stands around a screen: the header with its title and buttons, and the tab bar. */
export function useScreenFrame(frame: ScreenFrame) {
  const navigation = useNavigation<ScreenProps<RouteName>['navigation']>();
  const [holder] = useState(() => makeFrameHolder(frame));

  useLayoutEffect(() => {
    navigation.setOptions({
      header: ({ options }) => (
        <ScreenFocus>
          <FrameHeader
            holder={holder}
            navigation={navigation}
            isInSheet={Platform.OS === 'ios' && options.presentation === 'modal'}
          />
        </ScreenFocus>
      ),
    });
  }, [navigation, holder]);
  useLayoutEffect(() => holder.set(frame));

  const { tabBar, isHeaderHidden = false } = frame;
  useLayoutEffect(
    () => navigation.setOptions({ headerShown: !isHeaderHidden }),
    [navigation, isHeaderHidden],
  );

  const [wasShown] = useState(() => isTabBarShown(navigation));
  useLayoutEffect(() => {
    const isShown = tabBar ? tabBar === 'shown' : wasShown;
    const apply = () => (isShown ? showTabBar : hideTabBar)(navigation);
    if (navigation.isFocused()) apply();
    // Also for those who come back by another way than the header's button.
    return navigation.addListener('focus', apply);
  }, [navigation, tabBar, wasShown]);
}
