/*
 * Styles shared by several kinds of views: modals, centred messages, links and shadows.
 */
import { StyleSheet } from 'react-native';
import { colors } from './colors';

/**
 * `shadowSmallLight` falls one point to the right and down, and its `elevation` gives Android a
 * shadow too. `shadowAround` has no offset, so it spreads evenly to all sides.
 */
export const commonStyles = StyleSheet.create({
  modal: { padding: 0, margin: 0 },
  noResultsContainer: {
    flex: 1,
    padding: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  noResultsText: { color: colors.gray6, fontSize: 16, textAlign: 'center' },
  link: { color: colors.darkerBlue, textDecorationLine: 'underline' },
  shadowSmallLight: {
    shadowColor: colors.shadow,
    shadowOffset: { width: 1, height: 1 },
    shadowRadius: 2,
    shadowOpacity: 1,
    elevation: 1,
  },
  shadowAround: {
    shadowColor: colors.shadow,
    shadowOffset: { width: 0, height: 0 },
    shadowRadius: 4,
    shadowOpacity: 0.5,
  },
});
