import { NavigationContext } from '@react-navigation/native';
import { Component, type ReactNode, useContext } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { BMText } from '../common/designSystem/BMText';
import { Button } from '../common/designSystem/Button';
import { tr } from '../localisation/tr';
import { tryAgainOnline } from '../platform/connectivity/tryAgainOnline';
import { crashReports } from '../platform/crashReports';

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

/** A screen that fails, or whose script does not arrive, leaves the rest of the app alone. */
export class ScreenBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  override state = { hasFailed: false };

  override componentDidCatch(error: unknown) {
    crashReports.captureError(error);
    tryAgainOnline(() => this.setState({ hasFailed: false }));
  }

  hasTriedAgain = false;

  tryAgain = () => {
    // After an update of the shop's page its older scripts are gone.
    if (Platform.OS === 'web' && this.hasTriedAgain && navigator.onLine) window.location.reload();
    this.hasTriedAgain = true;
    this.setState({ hasFailed: false });
  };

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <View style={styles.page}>
        <BMText role="heading" fontStyle="headlineMedium" fontWeight="bold" center>
          {tr('errorBoundary.title_text')}
        </BMText>
        <BMText fontStyle="bodyLarge" fontWeight="regular" center>
          {tr('errorBoundary.main_text')}
        </BMText>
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
