/*
 * Shows the store credits with their expiry date, or a message that there are none. The amount
 * comes from the route if the caller passed one, otherwise from the shop for a customer who is
 * logged in. Waiting and failing are dealt with before anything is said about the amount, and both
 * outcomes end in the same link to the terms.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { linkTo } from '../../common/linkTo';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { LoadFailed } from '../../components/LoadFailed';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { areCreditsExpired, creditsRequest } from '../../services/membership/membershipRequests';
import { useSelector } from '../../state/hooks';
import { userSelectors } from '../../state/userSelectors';

export default function MyStoreCredits({ navigation, route }: ScreenProps<'MyStoreCredits'>) {
  useScreenFrame({ title: tr('my_account.my_store_credits'), tabBar: 'hidden' });
  // Turned into the key of the request, so the answer belongs to this customer.
  const customerId = useSelector(userSelectors.getCustomerId);
  // A guest has none.
  const isAsked = useSelector(userSelectors.isLogged) && !route.params?.amount;
  // A null key stands for no request. That holds for a guest and also when the route brings an
  // amount; as the amount is an object, one with a value of 0 counts as brought too.
  const { result, loading, error, retry } = useShopAnswer(
    isAsked ? String(customerId) : null,
    creditsRequest,
  );
  // For a guest who came without params this is undefined, and the empty object below then leaves
  // amount and expireAt undefined.
  const credits = isAsked ? result : route.params;
  const { amount, expireAt } = credits ?? {};
  if (loading) return <LoadingScreen />;
  // Must come before the amount is looked at: a failed request has none to show, and the customer
  // would read that there are no credits.
  if (error) {
    return <LoadFailed onRetry={retry} testID="my_store_credits" />;
  }

  // Expired credits are still shown, but in grey and with the sentence for a date gone by.
  const isExpired = areCreditsExpired(credits);
  // Made once and put into either branch below, as one of the two is drawn.
  const learnMore = (
    <BMText
      fontStyle="bodyLarge"
      fontWeight="regular"
      center
      underline
      testID="my_account.learn_more"
      style={styles.link}
      {...linkTo(() => {
        trackAnalyticsEvent(AnalyticsEvent.HELP_TERMS_AND_CONDITIONS);
        navigation.navigate('TermsAndConditions');
      })}
    >
      {tr('my_account.learn_more')}
    </BMText>
  );

  // A missing amount and one of 0 both lead to the default message, while 5 shows the balance.
  // Credits without expireAt get no line about a date.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {amount && amount.value > 0 ? (
        <>
          <View style={styles.box} testID="my_store_credits.balance">
            <BMText
              fontStyle="displaySmall"
              fontWeight="bold"
              center
              color={isExpired ? colors.neutral50 : undefined}
            >
              {amount.formatted}
            </BMText>
            <BMText
              fontStyle="bodyLarge"
              fontWeight="regular"
              center
              color={isExpired ? colors.neutral50 : undefined}
            >
              {tr('my_account.store_credits')}
            </BMText>
          </View>
          {expireAt ? (
            <BMText fontStyle="bodyLarge" fontWeight="regular" center>
              {isExpired
                ? tr('my_account.store_credits.expired', { date: expireAt.formatted })
                : `${tr('my_account.store_credits.valid_until')} ${expireAt.formatted}.`}
            </BMText>
          ) : null}
          {learnMore}
        </>
      ) : (
        <View style={styles.box}>
          <Image source={require('../../../image/credits.png')} />
          <BMText fontStyle="bodyLarge" fontWeight="regular" center>
            {tr('my_account.store_credits.default_message')}
          </BMText>
          {learnMore}
        </View>
      )}
    </ScrollView>
  );
}

/**
 * With flexGrow: 1 the content fills at least the page, so a short one sits in the middle and a
 * taller one can still scroll.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { flexGrow: 1, justifyContent: 'center', gap: 16, padding: 20 },
  box: {
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 32,
    borderRadius: 8,
    backgroundColor: colors.neutral10,
  },
  // High enough for a finger.
  link: { alignSelf: 'center', paddingVertical: 10, paddingHorizontal: 16 },
});
