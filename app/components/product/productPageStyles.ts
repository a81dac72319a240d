import { Platform, StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';

/** The room at both sides of a product page. */
export const VIEW_PADDING = 20;

const isIOS = Platform.OS === 'ios';

/** What the pages of designs share. */
export const productPageStyles = StyleSheet.create({
  discountTagContainer: {
    minHeight: 20,
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: colors.black,
  },
  discountTag: {
    fontFamily: 'VeltraSans-Regular',
    fontWeight: '400',
    fontSize: 12,
    color: colors.white,
  },
  /** The option buttons, over the lower edge of the pictures. */
  buttonsContainer: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: isIOS ? -65 : -25,
    paddingHorizontal: 16,
  },
  changeButtonsLeft: { flexDirection: 'row' },
  changeButtonsRight: { flexDirection: 'row', minHeight: 60 },
  /** The foils, over the pictures. */
  foilCnt: { position: 'absolute', left: 0, bottom: 64 },
  designDetailItem: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: colors.grayD6,
    borderRadius: 24,
  },
});
