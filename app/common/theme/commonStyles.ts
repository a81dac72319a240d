import { StyleSheet } from 'react-native';
import { colors } from './colors';

export const commonStyles = StyleSheet.create({
  // Containers
  modal: { padding: 0, margin: 0 },

  // Overlays and empty states
  noResultsContainer: {
    flex: 1,
    padding: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  noResultsText: { color: colors.gray6, fontSize: 16, textAlign: 'center' },

  // Text and links
  link: { color: colors.darkerBlue, textDecorationLine: 'underline' },

  // Shadows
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
