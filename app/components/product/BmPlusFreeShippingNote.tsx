/*
 * Shows a line about free shipping with the membership logo in it, or, for a legacy subscription
 * that is running out, the days that are left. It reads the membership state from the store and
 * asks for a refresh while that state is unknown. Nothing is rendered until the feature is known
 * to be enabled and the basket or the review mode is on.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { refreshBmPlusStatus } from '../../services/membership/refreshBmPlusStatus';
import { useBmPlusModeEnabled } from '../../services/membership/useBmPlusModeEnabled';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import {
  bmLegacyExpireDaysSelector,
  isAddBmPlusVisible,
  isBmPlusEnabledSelector,
  isBmPlusLegacySelector,
  isBmPlusSubscribedSelector,
} from '../../state/bmPlusSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { InlineLogo } from '../membership/InlineLogo';

export function BmPlusFreeShippingNote() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const isEnabled = useSelector(isBmPlusEnabledSelector);
  const canBeAdded = useSelector(isAddBmPlusVisible);
  const isSubscribed = useSelector(isBmPlusSubscribedSelector);
  const isLegacy = useSelector(isBmPlusLegacySelector);
  // A missing number counts as 0, which leads past the legacy message to the ordinary note.
  const daysLeft = useSelector(bmLegacyExpireDaysSelector) ?? 0;
  const isInBasket = useBmPlusModeEnabled(BasketAccountPlusMode.basket);
  const isInReview = useBmPlusModeEnabled(BasketAccountPlusMode.review);

  // Undefined means not known yet, while false is an answer and starts no request. The effect
  // depends on `isEnabled`, so it doesn't dispatch again on renders that leave the value
  // unchanged.
  useEffect(() => {
    if (isEnabled === undefined) dispatch(refreshBmPlusStatus());
  }, [isEnabled, dispatch]);

  if (!isEnabled || !(isInBasket || isInReview)) return null;
  const open = () => navigation.navigate('AccountPlusInfoModal');

  // All three must hold: a legacy subscriber with 3 days left gets the countdown, one with 0 gets
  // the note below. This message is a link whether or not a membership can be added.
  if (isSubscribed && isLegacy && daysLeft > 0) {
    return (
      <TouchableOpacity role="link" onPress={open} style={styles.area}>
        <ThemeText tiny center style={styles.text}>
          {trCount('bm_plus_legacy_msg_line_1', daysLeft, { expiration_days: daysLeft })}
          {'\n'}
          {tr('bm_plus_legacy_msg_line_2')}
        </ThemeText>
      </TouchableOpacity>
    );
  }
  // The translation marks the place of the logo, so each language can put it where it belongs.
  // "Free with {logo} today" gives "Free with " and " today"; if the text ends with the logo,
  // `after` is empty and its element is left out.
  const [before, after] = tr(isSubscribed ? 'free_shipping_logo' : 'bm_free_with').split('{logo}');
  // Only where a membership can be added does the note react to a tap; otherwise it is a plain
  // view without a link role, so screen readers don't announce a link.
  const Area = canBeAdded ? TouchableOpacity : View;
  return (
    <Area {...(canBeAdded && { role: 'link', onPress: open })} style={[styles.area, styles.row]}>
      <ThemeText tiny center style={styles.text}>
        {before}
      </ThemeText>
      <InlineLogo style={styles.logo} />
      {after ? (
        <ThemeText tiny center style={styles.text}>
          {after}
        </ThemeText>
      ) : null}
    </Area>
  );
}

const styles = StyleSheet.create({
  area: { minHeight: 44, justifyContent: 'center' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  text: { fontStyle: 'italic' },
  logo: { width: 96, height: 14 },
});
