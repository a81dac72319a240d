/*
 * Shows a row that reminds members of the earlier scheme of its end, with a link to more
 * information and a button to sign up. Everything is read from the store, and the row disappears
 * once the new membership is in the cart.
 */
import { useNavigation } from '@react-navigation/native';
import { Image, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { useHalf } from '../../common/inputs/useHalf';
import { linkTo } from '../../common/linkTo';
import { useIsSmallPhone } from '../../common/useIsSmallPhone';
import {
  bmLegacyExpireDaysSelector,
  bmPlusInfoSelector,
  bmPlusIsInTheCart,
  isBmPlusLegacySelector,
} from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';
import { AddBmPlusButton } from './AddBmPlusButton';
import { fillDays } from './fillDays';

/** Tells members of the earlier scheme below their order that it ends. */
export function BMPlusExpiryNotice() {
  const navigation = useNavigation();
  const isSmallPhone = useIsSmallPhone();
  const half = useHalf();
  const isInCart = useSelector(bmPlusIsInTheCart);
  const isLegacy = useSelector(isBmPlusLegacySelector);
  // Filled into the first line of the reminder by fillDays.
  const days = useSelector(bmLegacyExpireDaysSelector);
  const notification = useSelector(bmPlusInfoSelector)?.legacyMemberNotification;
  // The last condition also makes sure there is something to destructure below; info and reminder
  // may still be missing, hence the optional reads.
  if (isInCart || !isLegacy || !notification) return null;
  const { info, reminder } = notification;
  // The button gets no mode, so its press reports no event and no list mode hides it. It still
  // applies its own rules on who is offered the membership, so it can be absent while the text
  // stays. A missing signUp leaves it its usual caption.
  return (
    <View style={styles.row}>
      {isSmallPhone ? null : (
        <Image source={{ uri: info?.bmPlusLogoCompact }} resizeMode="contain" style={styles.logo} />
      )}
      <BMText fontStyle="bodyMedium" fontWeight="regular" center style={half}>
        {fillDays(reminder?.line1, days)}. {reminder?.line2 ?? ''}.{' '}
        <BMText
          fontStyle="bodyMedium"
          fontWeight="bold"
          color={colors.bmPlus90}
          {...linkTo(() => navigation.navigate('AccountPlusInfoModal'))}
        >
          {reminder?.learnMore ?? ''}
        </BMText>
      </BMText>
      <View style={styles.button}>
        <AddBmPlusButton primary title={reminder?.signUp} textStyle={styles.caption} />
      </View>
    </View>
  );
}

/**
 * Wrapping lets the button move below the text where the width doesn't suffice.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginVertical: 4,
    padding: 8,
    borderRadius: 8,
    backgroundColor: colors.bmPlus10,
  },
  logo: { width: 25, height: 32 },
  button: { flexShrink: 1 },
  caption: { fontSize: 14 },
});
