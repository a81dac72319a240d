import { StatusBar } from 'expo-status-bar';
import { Suspense, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { AnalyticsEvent } from '../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../services/analytics/trackAnalyticsEvent';
import { setupRemoteConfig } from '../services/configuration/setupRemoteConfig';
import { firstScreenStands } from './firstScreen';
import { RootOverlays } from './overlays/RootOverlays';
import { PhoneHelpers } from './PhoneHelpers';
import { RootNavigator } from './RootNavigator';
import { ScreenBoundary } from './ScreenBoundary';
import { store } from './store';
import { WorkbenchPage } from './workbenchPages';

function App() {
  // Once, and before anything is drawn.
  useState(() => {
    trackAnalyticsEvent(AnalyticsEvent.APP_STARTED, {}, [AnalyticsProvider.FIREBASE]);
    setupRemoteConfig();
  });

  // A page of development prepares what it shows, and may need all that comes after a first screen.
  const [hasScreen, setHasScreen] = useState(Boolean(WorkbenchPage));
  const begin = useCallback(() => {
    firstScreenStands();
    setHasScreen(true);
  }, []);
  useEffect(() => {
    if (WorkbenchPage) begin();
  }, [begin]);

  return (
    <Provider store={store}>
      <PhoneHelpers>
        <SafeAreaProvider>
          <View style={styles.all}>
            {WorkbenchPage ? (
              <Suspense>
                <WorkbenchPage />
              </Suspense>
            ) : (
              <RootNavigator onShown={begin} />
            )}
            {hasScreen && <RootOverlays />}
            <StatusBar style="dark" />
          </View>
        </SafeAreaProvider>
      </PhoneHelpers>
    </Provider>
  );
}

/** The whole app. If it fails, it leaves a message with a button that starts it again. */
export const AppRoot = () => (
  <ScreenBoundary isRoot>
    <App />
  </ScreenBoundary>
);

const styles = StyleSheet.create({ all: { flex: 1 } });
