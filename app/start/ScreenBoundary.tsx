import { NavigationContext } from '@react-navigation/native';
import { reloadAppAsync } from 'expo';
import { Component, type ErrorInfo, type ReactNode, useContext } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { BMText } from '../common/designSystem/BMText';
import { Button } from '../common/designSystem/Button';
import { tr } from '../localisation/tr';
import { tryAgainOnline } from '../platform/connectivity/tryAgainOnline';
import { crashReports } from '../platform/crashReports';
import { splash } from '../platform/splash';

/** The screen has drawn no header, and may have hidden the tabs. */
function WayBack() {
  const navigation = useContext(NavigationContext);
  if (!navigation?.canGoBack()) return null;
  return (
    <Button
      type="text"
      size="medium"
      title={tr('common.back')}
      onPress={() => navigation.goBack()}
    />
  );
}

interface ScreenBoundaryProps {
  children: ReactNode;
  /** Whether this is around the whole app, which must be restarted after a failure. */
  isRoot?: boolean;
}

/** Replaces a screen that fails, or whose script doesn't arrive, with a message. The rest of the app stays. */
export class ScreenBoundary extends Component<ScreenBoundaryProps> {
  static getDerivedStateFromError = (error: unknown) => ({ hasFailed: true, error });

  override state = { hasFailed: false, isOffline: false, error: undefined as unknown };

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    crashReports.captureError(error, { componentStack });
    if (this.props.isRoot) splash.hide();
    else this.setState({ isOffline: tryAgainOnline(this.drawAgain) });
  }

  drawAgain = () => this.setState({ hasFailed: false });

  hasTriedAgain = false;

  tryAgain = () => {
    // After a release, the scripts of an older page may be gone. A reload gets the new ones.
    const isOutdated = Platform.OS === 'web' && this.hasTriedAgain && navigator.onLine;
    if (this.props.isRoot || isOutdated) reloadAppAsync();
    else this.drawAgain();
    this.hasTriedAgain = true;
  };

  override render() {
    const { hasFailed, isOffline, error } = this.state;
    if (!hasFailed) return this.props.children;
    return (
      <View style={styles.page}>
        <BMText role="heading" fontStyle="headlineMedium" fontWeight="bold" center>
          {tr('errorBoundary.title_text')}
        </BMText>
        <BMText fontStyle="bodyLarge" fontWeight="regular" center>
          {tr(isOffline ? 'offline.no_internet_connection' : 'errorBoundary.main_text')}
        </BMText>
        {__DEV__ && <BMText fontStyle="bodySmall">{String(error).split('\n', 1)}</BMText>}
        <View style={styles.button}>
          <Button
            type="primary"
            size="medium"
            title={tr('common.try_again')}
            onPress={this.tryAgain}
            testID="screen.try_again"
          />
          <WayBack />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 24,
    backgroundColor: 'white',
  },
  button: { marginTop: 16, gap: 8 },
});
