import { Platform, StyleSheet } from 'react-native';
import { colors } from './colors';
import { FONT_SIZES } from './FONT_SIZES';

export const commonStyles = StyleSheet.create({
  // Containers
  flex: { flex: 1 },
  scroll: { flex: 1 },
  grow: { flexGrow: 1 },
  indicator: { alignItems: 'center', flex: 1 },
  container: { flex: 1, backgroundColor: colors.white },
  whiteContainer: { flex: 1, backgroundColor: colors.white },
  mainView: { backgroundColor: colors.white, height: '100%' },
  layout: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.white },
  layoutWhite: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.white },
  layoutGray: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.grayf7 },
  scrollView: { paddingTop: 16 },
  topControls: { padding: 10 },
  bottomControls: { padding: 10 },
  overflowHidden: { overflow: 'hidden' },
  modal: { padding: 0, margin: 0 },
  tabBar: { height: 'auto' },
  fullscreen: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: 'red',
  },

  // Rows and alignment
  flexCenter: { alignItems: 'center', justifyContent: 'center' },
  column: { flexDirection: 'column' },
  row: { flexDirection: 'row' },
  rowAligned: { flexDirection: 'row', alignItems: 'center' },
  rowCenter: { flexDirection: 'row', justifyContent: 'center' },
  rowFlexStart: { flexDirection: 'row', justifyContent: 'flex-start' },
  rowSpaceBetween: { flexDirection: 'row', justifyContent: 'space-between' },
  rowSpaceBetweenAligned: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
  },
  rowFlexEnd: { flexDirection: 'row', justifyContent: 'flex-end' },

  webViewContainer: { backgroundColor: colors.white, padding: 0 },

  // Overlays and empty states
  activityIndicatorOverlayBlack: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    backgroundColor: colors.gray40,
  },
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
  text: { fontSize: FONT_SIZES.small, lineHeight: 20, color: 'gray' },
  textLinkView: { flexDirection: 'row' },
  textLink: {
    color: colors.fontPrimaryLight3,
    fontSize: FONT_SIZES.tiny,
    letterSpacing: 4,
    lineHeight: 20,
  },
  link: { color: colors.tertiary, textDecorationLine: 'underline' },
  textCentered: { textAlign: 'center' },
  accountTextWrapper: {},
  accountText: {
    color: colors.fontPrimaryLight3,
    fontSize: FONT_SIZES.small,
    letterSpacing: 4,
    lineHeight: 20,
    flex: 1,
  },
  accountLink: { color: colors.tertiary, textDecorationLine: 'underline' },
  textLinkWrapper: {
    paddingBottom: 5,
    flexGrow: 1,
    borderBottomWidth: 1,
    borderBottomColor: colors.border,
  },
  capitalizedLabel: { fontSize: 13, color: colors.bluishGrey, fontWeight: 'bold' },
  authMethodSeparator: { marginTop: 5, marginBottom: 15 },
  authMethodSeparatorText: { fontSize: 16, color: '#245068', textAlign: 'center' },
  dots: { padding: 10, color: colors.fontPrimaryLight2 },

  // Blocks and icons
  editableBlockChevron: {
    color: 'rgb(154, 174, 185)',
    backgroundColor: 'transparent',
    position: 'absolute',
    right: 19,
    top: '50%',
    marginTop: -6,
  },
  staticBlock: {
    paddingHorizontal: 20,
    paddingVertical: 14,
    margin: 10,
    marginBottom: 2,
    backgroundColor: 'rgb(238, 241, 243)',
    borderRadius: 6,
  },
  disabledButton: { backgroundColor: colors.blueyGrey },
  formatButton: { marginTop: -5 },
  zoomIcon: {
    position: 'absolute',
    right: 3,
    bottom: 3,
    backgroundColor: colors.fontPrimaryLight4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  iconWarning: { color: '#F5A623', padding: 10 },
  blueTooltip: { backgroundColor: colors.tooltipBg },
  blueTooltipArrow: { borderTopColor: colors.tooltipBg, borderBottomColor: colors.tooltipBg },

  // Shadows
  shadow: {
    shadowColor: colors.shadow,
    shadowOffset: { width: 4, height: 8 },
    shadowRadius: 6,
    shadowOpacity: 1,
    elevation: 1,
  },
  shadowLight: {
    shadowColor: colors.shadow,
    shadowOffset: { width: 4, height: 8 },
    shadowRadius: 6,
    shadowOpacity: 0.5,
    elevation: 1,
  },
  shadowSmallLight: {
    shadowColor: colors.shadow,
    shadowOffset: { width: 1, height: 1 },
    shadowRadius: 2,
    shadowOpacity: 1,
    elevation: 1,
  },
  shadowBottom: {
    shadowColor: colors.shadow,
    shadowOffset: { width: 0, height: 2 },
    shadowRadius: 1,
    shadowOpacity: 1,
    elevation: 1,
  },
  shadowAround: {
    shadowColor: colors.shadow,
    shadowOffset: { width: 0, height: 0 },
    shadowRadius: 4,
    shadowOpacity: 0.5,
  },
  shadowless: {
    shadowColor: undefined,
    shadowOffset: undefined,
    shadowRadius: undefined,
    shadowOpacity: undefined,
    elevation: 0,
  },
  // Elsewhere it would take the place of the shadow beside which it stands.
  shadowAndroid: Platform.OS === 'android' ? { shadowColor: '#000000' } : {},
});
