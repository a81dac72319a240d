import {
  type InitialState,
  NavigationContainer,
  type NavigationContainerRef,
} from '@react-navigation/native';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenIdle } from '../helpers/whenIdle';
import { androidBackHandler } from '../navigation/actions';
import { getLeafRoute, NavigationService } from '../navigation/NavigationService';
import type { RouteParams } from '../navigation/RouteParams';
import { navigationChanged } from '../navigation/whenStackIsMounted';
import { backButton } from '../platform/backButton';
import { crashReports } from '../platform/crashReports';
import { dispatch } from '../runtime';
import { screenShown } from '../services/screenTracking/screenShown';
import { keepOpenDesign } from './keepOpenDesign';
import { keepPlace } from './placeAfterReload';
import { holdBackSecondTap, noteTap, SecondTapShield } from './SecondTapShield';
import { tellScreen } from './tellScreen';

type Container = NavigationContainerRef<RouteParams>;

interface NavigationRootProps {
  initialState?: InitialState;
  children: ReactNode;
}

/** The container of either navigator; whichever is mounted is the one that the service reaches. */
export function NavigationRoot({ initialState, children }: NavigationRootProps) {
  const inFront = useRef<string>(undefined);
  const shown = useRef<string>(undefined);

  // The latest listener is asked first, and the container's own knows no screen's way back.
  useEffect(() => backButton.onPress(() => androidBackHandler(dispatch)), []);

  function reportScreen() {
    navigationChanged();
    // A window above the tabs, too.
    const front = NavigationService.instance?.getCurrentRoute()?.key;
    if (inFront.current && front !== inFront.current) holdBackSecondTap();
    inFront.current = front;
    const leaf = getLeafRoute();
    if (!leaf || leaf.key === shown.current) return;
    shown.current = leaf.key;
    dispatch(keepOpenDesign(leaf));
    tellScreen();
    keepPlace();
    const shownNow = screenShown(leaf.name);
    // The customer sees it first.
    whenIdle(() => dispatch(shownNow));
  }

  return (
    <View style={styles.all} onStartShouldSetResponderCapture={noteTap}>
      <NavigationContainer
        ref={(container: Container | null) => {
          if (!container) return;
          NavigationService.instance = container;
          return () => {
            // The next navigator may have mounted before this one's reference is taken back.
            if (NavigationService.instance === container) NavigationService.instance = null;
          };
        }}
        initialState={initialState}
        // The routes' names say nothing to a customer: see `tellScreen`.
        documentTitle={{ enabled: false }}
        navigationInChildEnabled
        onReady={() => {
          if (NavigationService.instance)
            crashReports.registerNavigationContainer(NavigationService.instance);
          reportScreen();
        }}
        onStateChange={reportScreen}
      >
        {children}
      </NavigationContainer>
      <SecondTapShield />
    </View>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 } });
