/*
 * Lays out a form as one scrolling column: an optional heading, an optional subtitle, then
 * whatever fields and buttons the caller passes.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { KeyboardAwareScrollContainer } from '../../../common/inputs/KeyboardAwareScrollContainer';
import { useInsets } from '../../../common/useInsets';

interface Props {
  /** None where the header says it. */
  title?: string;
  subtitle?: string;
  children: ReactNode;
}

export function AuthForm({ title, subtitle, children }: Props) {
  // The larger value counts, not the sum: an inset of 34 leaves 34 below the form, an inset of 0
  // still leaves 24.
  const { bottom } = useInsets();
  return (
    <KeyboardAwareScrollContainer
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.content, { paddingBottom: Math.max(24, bottom) }]}
    >
      {title ? (
        <BMText role="heading" fontStyle="headlineMedium" fontWeight="bold" center>
          {title}
        </BMText>
      ) : null}
      {subtitle ? (
        <BMText fontStyle="bodyLarge" fontWeight="regular" center checkForBold>
          {subtitle}
        </BMText>
      ) : null}
      {children}
    </KeyboardAwareScrollContainer>
  );
}

/**
 * On a wide screen the column stops at 480 and stays centred, which leaves 440 between the
 * paddings.
 */
const styles = StyleSheet.create({
  content: {
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingTop: 8,
    gap: 12,
  },
});
