/*
 * Invites the customer to join the membership and shows one of three bodies: the offer, a
 * confirmation once the membership is in the basket, or a placeholder while the offer isn't known.
 * Joining and skipping both report the pressed button to analytics and mark the welcome as done in
 * the store. Only skipping leaves the screen at once; after joining, the confirmation takes over
 * and its OK button goes back.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { formatCurrency } from '../../common/price/formatCurrency';
import { CloseButton } from '../../common/theme/CloseButton';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { AddBmPlusButton } from '../../components/membership/AddBmPlusButton';
import { BMPlusLogo } from '../../components/membership/BMPlusLogo';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../../services/analytics/AnalyticsProperty';
import { AnalyticsPropertyValues } from '../../services/analytics/AnalyticsPropertyValues';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import {
  bmPlusDescriptionsPriceSelector,
  bmPlusSinglePaymentDescriptionSelector,
  isAddingBmPlusToBasketSelector,
} from '../../state/bmPlusSelectors';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { setIsBmPlusWelcomeModalDisabled } from '../../state/global';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { PlusFooter } from './PlusFooter';
import { PlusMissing } from './PlusMissing';
import { usePlusScreen } from './usePlusScreen';

/**
 * Takes the place of the offer after a successful join. Its button gets skipAdding, so that OK
 * dismisses the message without asking for the membership a second time.
 */
function BMPlusAddedToBasketView() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  return (
    <>
      <View style={styles.message}>
        <ThemeText size={56}>🎉</ThemeText>
        <ThemeText bold center size={17} role="heading">
          {tr('you_have_added_plus_to_basket')}
        </ThemeText>
      </View>
      <View style={styles.bar}>
        <AddBmPlusButton
          primary
          skipAdding
          title={tr('common.ok')}
          onTap={() => {
            navigation.goBack();
            dispatch(setIsBmPlusWelcomeModalDisabled(true));
          }}
        />
        <PlusFooter />
      </View>
    </>
  );
}

/**
 * Sends the name of the pressed button, to Firebase only.
 */
const report = (button: string) =>
  trackAnalyticsEvent(
    AnalyticsEvent.PLUS_EDUCATIONAL_POPUP,
    { [AnalyticsProperty.BUTTON]: button },
    [AnalyticsProvider.FIREBASE],
  );

/**
 * The price to advertise: the discounted one if it is above 0 and below the full price. With a
 * full price of 20, a discount price of 15 gives 15, while 0 or 25 gives 20.
 */
function priceSelector(state: RootState) {
  const price = bmPlusDescriptionsPriceSelector(state) ?? 0;
  // A missing discount becomes 0, and text that is no number becomes NaN. Both fail the comparison
  // below, so the full price stands.
  const discounted = Number(
    bmPlusSinglePaymentDescriptionSelector(state)?.discountedBmPlusPrice ?? 0,
  );
  return discounted > 0 && discounted < price ? discounted : price;
}

export default function BMPlusWelcomeScreen({ navigation }: ScreenProps<'BMPlusWelcomeScreen'>) {
  // Also leaves the screen when the membership is switched off.
  const isKnown = usePlusScreen();
  const dispatch = useDispatch();
  const { top, bottom } = useInsets();
  const isAdding = useSelector(isAddingBmPlusToBasketSelector);
  // Kept in this screen and not in the store, so the confirmation belongs to this one visit.
  const [isAdded, setIsAdded] = useState(false);

  // Doesn't close anything itself; it only records that the welcome has been dealt with.
  const endWelcome = () => dispatch(setIsBmPlusWelcomeModalDisabled(true));
  // Used by the close button as well as by the skip button, so closing is counted as a skip.
  function skip() {
    report(AnalyticsPropertyValues.SKIP);
    navigation.goBack();
    endWelcome();
  }
  // Called after the attempt to add. With false, the offer stays on screen for another try, yet
  // the press is reported and the welcome marked as done all the same.
  function join(isInBasket: boolean) {
    report(AnalyticsPropertyValues.BECOME_MEMBER);
    setIsAdded(isInBasket);
    endWelcome();
  }

  // isAdded is checked first, so the confirmation stays even if the offer stops being known
  // afterwards. The veil comes last and so lies over whichever body is shown while the membership
  // is being added.
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: Math.max(16, bottom) }]}>
      <CloseButton onPress={skip} testID="bmplus_welcome.close" style={styles.close} />
      {isAdded && <BMPlusAddedToBasketView />}
      {!isAdded && isKnown && <Welcome onSkip={skip} onJoin={join} />}
      {!isAdded && !isKnown && <PlusMissing />}
      {isAdding && <LoadingScreen veil={colors.gray20} />}
    </View>
  );
}

/**
 * The offer only passes presses on; reporting, navigation and the stored flag stay with the
 * screen.
 */
interface WelcomeProps {
  onSkip: () => void;
  /**
   * Receives whether the membership ended up in the basket.
   */
  onJoin: (isInBasket: boolean) => void;
}

/**
 * A component of its own, so the price is read and formatted only while the offer is shown. Both
 * buttons are AddBmPlusButton: the first hands its outcome to onJoin, the second gets skipAdding
 * and merely calls onSkip.
 */
function Welcome({ onSkip, onJoin }: WelcomeProps) {
  const currency = useSelector(cartCurrencySelector);
  const price = formatCurrency(useSelector(priceSelector), currency);
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <BMPlusLogo />
        <View style={styles.offer}>
          <Image source={ICONS.plus.freeDelivery} />
          <ThemeText base bold center role="heading">
            {tr('save_with_free_delivery')}
          </ThemeText>
          <ThemeText center size={15}>
            {tr('save_with_free_delivery_description', { price })}
          </ThemeText>
        </View>
        <Image source={ICONS.logoBubbles} style={styles.bubbles} />
      </ScrollView>
      <View style={styles.buttons}>
        <AddBmPlusButton primary title={tr('become_a_member')} onAfterAdd={onJoin} />
        <AddBmPlusButton skipAdding title={tr('common.skip')} onTap={onSkip} />
        <PlusFooter />
      </View>
    </>
  );
}

/**
 * The negative margin of the bubbles pushes the picture 104 past the right edge, where part of it
 * is cut off.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  // Half of it, below the words.
  bubbles: { alignSelf: 'flex-end', marginRight: -104 },
  close: { alignSelf: 'flex-end', padding: 12 },
  content: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 24 },
  offer: { flexGrow: 1, alignItems: 'center', gap: 12, paddingTop: 80, paddingBottom: 24 },
  buttons: { paddingHorizontal: 20 },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  bar: { paddingHorizontal: 16 },
});
