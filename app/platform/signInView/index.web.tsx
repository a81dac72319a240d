import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useStillShown } from '../../helpers/useStillShown';
import { signInPage } from '../signInPage';
import type { SignInViewProps } from './types';

export type * from './types';

/** Services refuse to be shown inside other pages, so a window of its own shows theirs. */
export function SignInView({ address, label, onNavigate, onClose }: SignInViewProps) {
  const isShown = useStillShown();

  async function open() {
    // Browsers open no window that no tap asked for: then the link does.
    const result = await signInPage.show(address).catch(() => undefined);
    if (!isShown.current || result === undefined) return;
    if (result) onNavigate(result);
    else onClose();
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the view appears
  useEffect(() => {
    open();
  }, []);

  return (
    <View style={styles.view}>
      <ActivityIndicator size="large" />
      <Text role="link" style={styles.link} onPress={open}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  link: { fontFamily: 'VeltraSans-Regular', fontSize: 16, textDecorationLine: 'underline' },
});
