/*
 * Wraps its children in the gesture handler's root view and, inside that, the keyboard provider.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';

/** What gestures and keyboard-aware forms need around the whole app. */
export const PhoneHelpers = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView style={styles.all}>
    <KeyboardProvider>{children}</KeyboardProvider>
  </GestureHandlerRootView>
);

/**
 * The root view takes part in layout: without this, screens would have no height to fill.
 */
const styles = StyleSheet.create({ all: { flex: 1 } });
