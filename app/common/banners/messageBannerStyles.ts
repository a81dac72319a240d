/*
 * Grounds and padding for message bars of three kinds, plus the grey in which an author's name is
 * written.
 */
import { StyleSheet } from 'react-native';
import { colors } from '../theme/colors';

const bar = { width: '100%', padding: 7 } as const;

export const messageBannerStyles = StyleSheet.create({
  error: { ...bar, backgroundColor: colors.fontSecondary },
  success: { ...bar, backgroundColor: '#77c81e' },
  info: { ...bar, backgroundColor: colors.primaryBlue },
  authorName: { color: colors.grey82 },
});
