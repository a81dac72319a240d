/*
 * Builds the title and the content of the Black Friday pop-up from texts that are passed in, for a
 * member or for anybody else. It shows nothing itself: the caller gets plain parameters back, with
 * the view in them as a ready element.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { BMPlusLogo } from '../../../components/membership/BMPlusLogo';
import type { BlackFridayTexts } from '../../../services/membership/useBlackFridayTexts';
import type { PopUpParams } from '../../../state/globalTemporary';

export const getBlackFridayPopUpParams = (
  isMember: boolean,
  texts: BlackFridayTexts,
): PopUpParams => ({
  title: isMember ? texts.trPopUpBMPlusTitle : texts.trPopUpNonBMPlusTitle,
  view: <Confirmation isMember={isMember} texts={texts} />,
});

/**
 * The voucher code takes the place of the first "{code}" in the sub-headline; a text without that
 * mark stays as it is. The gradient is seen only as a frame, since the white box covers all but
 * its 3 points of padding. The hint below is for non-members alone.
 */
const Confirmation = ({ isMember, texts }: { isMember: boolean; texts: BlackFridayTexts }) => (
  <View style={styles.page}>
    <LinearGradient
      colors={['#ECC273', '#EAB767', '#FFFFFF', '#E9AC5B']}
      start={{ x: 0, y: 1 }}
      end={{ x: 1, y: 0 }}
      style={styles.border}
    >
      <View style={styles.box}>
        <BMPlusLogo isSmallLogo />
        <BMText fontStyle="titleLarge" fontWeight="bold" center>
          {texts.trPopupHeadline}
        </BMText>
        <BMText fontStyle="bodyMedium" fontWeight="regular" center>
          {texts.trPopupSubHeadline.replace('{code}', texts.trVoucherCode)}
        </BMText>
      </View>
    </LinearGradient>
    {!isMember && (
      <View style={styles.hint}>
        <MaterialCommunityIcon name="information-outline" size={20} color={colors.neutral90} />
        <BMText fontStyle="bodySmall" fontWeight="regular" style={styles.text}>
          {texts.trPopUpNonBMPlusInfo}
        </BMText>
      </View>
    )}
  </View>
);

/**
 * The box lies 3 points inside the frame, so its corners are a little tighter: 6 against 8.
 */
const styles = StyleSheet.create({
  page: { width: '100%', gap: 8 },
  border: { padding: 3, borderRadius: 8 },
  box: {
    alignItems: 'center',
    gap: 8,
    padding: 16,
    borderRadius: 6,
    backgroundColor: colors.white,
  },
  hint: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1 },
});
