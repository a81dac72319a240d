/*
 * Frames shipping information in a coloured panel under a translated title, with the content left
 * to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

interface LastOrderDatesBoxProps {
  fromStudioSelection?: boolean;
  children: ReactNode;
}

export const LastOrderDatesBox = ({ fromStudioSelection, children }: LastOrderDatesBoxProps) => (
  <View style={[styles.box, fromStudioSelection && styles.grey]}>
    <ThemeText small bold color={fromStudioSelection ? colors.black30 : colors.green2}>
      {tr('shipping_information_title')}
    </ThemeText>
    {children}
  </View>
);

/**
 * The grey style comes second in the list, so it replaces only the green background and keeps
 * padding, corners and gap.
 */
const styles = StyleSheet.create({
  box: { padding: 12, borderRadius: 4, gap: 4, backgroundColor: colors.lightGreen2 },
  grey: { backgroundColor: colors.greyE6 },
});
