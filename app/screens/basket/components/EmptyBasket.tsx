/*
 * Stands in for the item list when the basket holds nothing, and decides between a plain way back
 * to the home tab and an offer of membership. The membership flags from the store settle the text,
 * the place of the logo, the title of the button and what a press does. The details behind the
 * offer are fetched when the screen mounts, so the offer may appear only after the first render.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { ICONS } from '../../../common/images/ICONS';
import { linkTo } from '../../../common/linkTo';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { addBmPlusToCart } from '../../../services/membership/addBmPlusToCart';
import { fetchBmPlusDetails } from '../../../services/membership/fetchBmPlusDetails';
import { useBmPlusModeEnabled } from '../../../services/membership/useBmPlusModeEnabled';
import { BasketAccountPlusMode } from '../../../state/BasketAccountPlusMode';
import {
  bmPlusDescriptionsPriceSelector,
  isAddBmPlusVisible,
  isBmPlusSubscribedSelector,
} from '../../../state/bmPlusSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { isShippingTotalAtMost } from '../../../state/isShippingTotalAtMost';
import { userSelectors } from '../../../state/userSelectors';

export function EmptyBasket() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  // Local to this screen: it only turns the button's loading state on while the membership is
  // being added.
  const [isAdding, setIsAdding] = useState(false);
  const isMember = useSelector(isBmPlusSubscribedSelector);
  const isLogged = useSelector(userSelectors.isLogged);
  const isPlusShownHere = useBmPlusModeEnabled(BasketAccountPlusMode.basket);
  // All three conditions must hold. The mode check comes first, so the store checks are skipped
  // when the membership is not shown in the basket. The last one compares the cart with the
  // current membership price, and the answer can change once the details arrive.
  const isOffered = useSelector(
    (state) =>
      isPlusShownHere &&
      isAddBmPlusVisible(state) &&
      isShippingTotalAtMost(state.cart, bmPlusDescriptionsPriceSelector(state)),
  );
  // Runs on mount, as dispatch keeps its identity; the selectors above pick up the result from the
  // store.
  useEffect(() => {
    dispatch(fetchBmPlusDetails());
  }, [dispatch]);

  // One handler serves both titles of the button. Without an offer it leaves for the home tab and
  // never touches the loading state; with one it waits for the membership to be added.
  async function goOn() {
    trackAnalyticsEvent(AnalyticsEvent.PLUS_BASKET_BECOME_MEMBER);
    if (!isOffered) return navigation.navigate('HomeTab');
    setIsAdding(true);
    await dispatch(addBmPlusToCart());
    setIsAdding(false);
  }

  // Membership wins over an offer, and with neither the text is null, which removes the whole
  // block with its logo. A logged in customer who is no member but has an offer gets the logged
  // text, a guest with the same offer the unlogged one.
  const text = isMember
    ? tr('basket_bm_plus_member')
    : isOffered
      ? tr(
          isLogged
            ? 'become_a_member_empty_basket_logged'
            : 'become_a_member_empty_basket_unlogged',
        )
      : null;
  // Built once and placed in one of two spots: above the text for members and guests, below it for
  // a logged in customer who is not a member. The two conditions exclude each other, so it is
  // never drawn twice.
  const logo = <Image source={ICONS.plusLogoBig} alt="Plus" />;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.circle}>
        <MaterialCommunityIcon name="basket-outline" size={56} color={colors.primary} />
      </View>
      <ThemeText h6 bold center role="heading" aria-level={2}>
        {tr('basket.empty')}
      </ThemeText>
      {text ? (
        <View style={styles.plus}>
          {isMember || !isLogged ? logo : null}
          <ThemeText
            base
            center
            color={colors.fontPrimaryLight3}
            testID="empty_state_basket.empty_text"
          >
            {text}
          </ThemeText>
          {!isMember && isLogged ? logo : null}
        </View>
      ) : null}
      <ThemeButton
        secondary
        shrink
        isLoading={isAdding}
        title={tr(isOffered ? 'become_a_member' : 'bm_plus.create_something_new')}
        onPress={goOn}
        testID="empty_state_basket.empty_button"
      />
      {isOffered ? (
        <ThemeText
          small
          underline
          {...linkTo(() => {
            // Opens the explanation only; nothing is added to the cart here.
            trackAnalyticsEvent(AnalyticsEvent.PLUS_BASKET_EMPTY_LEARN_MORE);
            navigation.navigate('AccountPlusInfoModal');
          })}
          style={styles.link}
        >
          {tr('learn_more')}
        </ThemeText>
      ) : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 32 },
  circle: {
    width: 112,
    height: 112,
    borderRadius: 56,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.homeBackground,
  },
  plus: { alignItems: 'center', gap: 12 },
  link: { paddingVertical: 12 },
});
