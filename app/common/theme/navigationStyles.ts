/*
 * Styles for navigation bars, both for plain headers and for page titles that stand in for one.
 */
import { StyleSheet } from 'react-native';
import { colors } from './colors';

/**
 * The borderless bars give their border the colour of their background and set `elevation` to 0,
 * so neither a line nor an Android shadow divides them from the page. Change both colours
 * together, or the line shows again.
 */
export const navigationStyles = StyleSheet.create({
  whiteBorderless: {
    backgroundColor: colors.white,
    borderBottomColor: colors.white,
    elevation: 0,
  },
  grayBorderless: {
    backgroundColor: colors.grayf7,
    borderBottomColor: colors.grayf7,
    elevation: 0,
  },
  pageTitleAsNavigationBar: {
    paddingTop: 50,
    paddingHorizontal: 20,
    paddingBottom: 10,
    borderBottomWidth: 1,
    borderBottomColor: colors.border,
  },
  largeTitleWithBackButtonAsNavigationBar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: 50,
    paddingHorizontal: 13,
    paddingBottom: 10,
    borderBottomWidth: 1,
    borderBottomColor: colors.border,
  },
  largeTitleBackButtonContainer: { height: 36 },
  largeTitleBackButton: { padding: 0 },
  largeTitle: { flex: 1 },
  largeTitleNextButtonContainer: { height: 36, width: 24, marginRight: -8 },
  navBarButtonRight: { color: colors.fontPrimaryLight2, minWidth: 24, padding: 0 },
});
