/*
 * Asks the shop for a membership offer and sells it in one of two faces, one for members of the
 * earlier scheme and one for everybody else. The request and the free setting decide first whether
 * to wait, to offer a retry, to show plain order buttons or to show a face. Both faces get the
 * same offer and the same two callbacks, for going on and for the terms. Going on leads through
 * the basket unless the opener asked to stay, and ends with onClose.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { HtmlText } from '../../common/html/HtmlText';
import { linkTo } from '../../common/linkTo';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { formatCurrency } from '../../common/price/formatCurrency';
import { replaceTextWithData } from '../../common/text/replaceText';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { decodeHTML } from '../../platform/decodeHTML';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProperty } from '../../services/analytics/AnalyticsProperty';
import { AnalyticsPropertyValues } from '../../services/analytics/AnalyticsPropertyValues';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import {
  type BmPlusModalOffer,
  bmPlusModalRequest,
} from '../../services/membership/membershipRequests';
import { useFreeBmPlusEnabled } from '../../services/membership/useFreeBmPlusEnabled';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { BmPlusType } from '../../state/bmPlus';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusInfoSelector,
  bmPlusStoreCreditDetailsSelector,
  bmPlusTypeSelector,
  isBmPlusLegacySelector,
  limitTypeExceededTermsUrlSelector,
} from '../../state/bmPlusSelectors';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';
import { RetryRow } from '../RetryRow';
import { useShopAnswer } from '../useShopAnswer';
import { AddBmPlusButton } from './AddBmPlusButton';
import { BMPlusLogo } from './BMPlusLogo';
import { goToBasket } from './goToBasket';
import { LegacyTimeline } from './LegacyTimeline';
import { MemberFrame } from './MemberFrame';
import { OrderFlowButtons } from './OrderFlowButtons';
import { usePlusDetails } from './usePlusDetails';

export interface AccountPlusProductPageProps {
  onClose: () => void;
  /** The product beside which the membership is offered. */
  categoryId?: number;
  /**
   * Goes into the request together with categoryId; either may be left out.
   */
  productId?: number;
  /** The opener shows the terms itself. */
  onTerms?: (uri?: string) => void;
  /** Whoever goes on stays where they are, and not in the basket. */
  skipResetNavigation?: boolean;
  /** Who came only to read about it has no order to go on with when the offer doesn't come. */
  isForReading?: boolean;
  /** What follows below. It comes with the offer, which would else push it away under the finger. */
  children?: ReactNode;
}

/** Sells the membership. Where it isn't sold, only the ways on are left. */
export function AccountPlusProductPage({
  onClose,
  categoryId,
  productId,
  onTerms,
  skipResetNavigation = false,
  isForReading = false,
  children,
}: AccountPlusProductPageProps) {
  // Called for its effect; the page reads the details from the store through the selectors below.
  usePlusDetails();
  const navigation = useNavigation();
  // The string names the pair that the request is made for: category 5 and product 42 give "5 42".
  // Whatever else the request comes to depend on belongs in it too.
  const {
    loading,
    result: offer,
    retry,
  } = useShopAnswer(`${categoryId} ${productId}`, () => bmPlusModalRequest(categoryId, productId));
  const isFree = useFreeBmPlusEnabled();
  // The terms for an exceeded limit come before those of the subscription. With neither, the
  // address is undefined and is handed on like that.
  const termsUrl = useSelector(
    (state) =>
      limitTypeExceededTermsUrlSelector(state) ??
      bmPlusDescriptionsSubscriptionSelector(state)?.termsUrl,
  );
  // Membership of the earlier scheme isn't enough: LegacyFace takes its texts from the
  // notification, so without one the regular face is used.
  const isLegacy = useSelector(
    (state) =>
      isBmPlusLegacySelector(state) && Boolean(bmPlusInfoSelector(state)?.legacyMemberNotification),
  );

  // Free membership doesn't wait for an offer. Otherwise a missing offer shows the loading screen
  // while the request runs, and after a failure a retry for readers. Someone with an order falls
  // through to the next branch, so a failed request doesn't stop the purchase.
  if (!offer && !isFree && (loading || isForReading)) {
    return (
      <View style={styles.missing}>
        {loading ? (
          <LoadingScreen transparent />
        ) : (
          <RetryRow onRetry={retry} testID="account_plus.retry" />
        )}
      </View>
    );
  }
  // Below this branch the offer is certain to exist, which the faces rely on. The children are
  // shown here too, as the waiting is over.
  if (isFree || !offer) {
    return (
      <>
        <OrderFlowButtons onClose={onClose} />
        {children}
      </>
    );
  }

  // The basket is awaited before the event is sent and the page closes; if going there fails,
  // neither happens. With skipResetNavigation the page just closes and this event isn't sent.
  async function goOn() {
    if (!skipResetNavigation) {
      await goToBasket();
      trackAnalyticsEvent(AnalyticsEvent.UPSELL_CHECKOUT);
    }
    onClose();
  }
  // A handler from the opener replaces the navigation to the terms modal and gets the same
  // address.
  const openTerms = () =>
    onTerms ? onTerms(termsUrl) : navigation.navigate('TermsAndConditionsModal', { uri: termsUrl });

  // Both candidates are defined at module level, so a new render keeps the same component type and
  // doesn't remount the face.
  const Face = isLegacy ? LegacyFace : RegularFace;
  return (
    <>
      <MemberFrame style={styles.page}>
        <Face offer={offer} onGoOn={goOn} onTerms={openTerms} />
      </MemberFrame>
      {children}
    </>
  );
}

interface FaceProps {
  offer: BmPlusModalOffer;
  onGoOn: () => void;
  onTerms: () => void;
}

/**
 * The buttons of both faces share this mode, which sets the event that AddBmPlusButton reports by
 * default.
 */
const { upsell } = BasketAccountPlusMode;

/**
 * Both buttons end in onGoOn by different ways: skipping calls it at the press through onTap,
 * adding calls it through onAfterAdd, which isn't reached after an error. Events named by the
 * offer take the place of the mode's own.
 */
function RegularFace({ offer, onGoOn, onTerms }: FaceProps) {
  const currency = useSelector(cartCurrencySelector);
  // Chooses the line under the heading: a subscription is announced with its notice about
  // cancelling, any other type with a plain price.
  const isSubscription = useSelector(
    (state) => bmPlusTypeSelector(state) === BmPlusType.SUBSCRIPTION,
  );
  const price = formatCurrency(Number(offer.bmPlusPrice?.price), currency);
  const { translation, events } = offer;
  return (
    <>
      <BMPlusLogo />
      <ThemeText bold center size={22} role="heading">
        {tr('bm_plus_modal_title')}
      </ThemeText>
      <ThemeText bold center size={18}>
        {isSubscription
          ? tr('bm_plus_modal_cancel_notice', { bm_plus_price: price })
          : tr('bm_plus_price_per', { bmplus_price: price })}
      </ThemeText>
      {offer.usps ? <SellingPoints /> : null}
      <AddBmPlusButton
        skipAdding
        mode={upsell}
        event={events?.skipPlusEvent}
        title={tr('bm_plus_modal_skip_button')}
        onTap={onGoOn}
      />
      <AddBmPlusButton
        primary
        mode={upsell}
        event={events?.addPlusEvent}
        title={tr('bm_plus_modal_signup_button')}
        onAfterAdd={onGoOn}
      />
      <HtmlText
        center
        style={styles.payment}
        html={replaceTextWithData(translation?.paymentTerms, { bmplus_price: price })}
      />
      <Terms html={translation?.terms} onPress={onTerms} />
    </>
  );
}

function SellingPoints() {
  // A missing percentage leaves an empty place in the title, not the word "undefined".
  const credit = useSelector(bmPlusStoreCreditDetailsSelector)?.onGoingStoreCreditAwardPercentage;
  return (
    <View style={styles.points}>
      <Point
        picture={require('../../../image/plus/bm_plus_truck_icon.png')}
        title={tr('bm_plus_modal_delivery_title')}
        subtitle={tr('bm_plus_modal_delivery_subtitle')}
      />
      <Point
        picture={require('../../../image/plus/bm_plus_percentage_icon.png')}
        title={tr('bm_plus_modal_credit_back_title', { bm_plus_credit: credit ?? '' })}
        subtitle={tr('bm_plus_modal_credit_back_subtitle')}
      />
      <Point
        picture={require('../../../image/plus/bm_plus_guarantee_icon.png')}
        title={tr('bm_plus_modal_guarantee_title')}
        subtitle={tr('bm_plus_modal_guarantee_subtitle')}
      />
    </View>
  );
}

interface PointProps {
  picture: ImageSourcePropType;
  title: string;
  subtitle: string;
}

const Point = ({ picture, title, subtitle }: PointProps) => (
  <View style={styles.point}>
    <Image source={picture} style={styles.picture} />
    <View style={styles.pointText}>
      <ThemeText bold size={18}>
        {title}
      </ThemeText>
      <ThemeText base>{subtitle}</ThemeText>
    </View>
  </View>
);

/**
 * The list of providers names Firebase alone for this event.
 */
const report = (button: string) =>
  trackAnalyticsEvent(AnalyticsEvent.RENEW_PLUS_UPSELL, { [AnalyticsProperty.BUTTON]: button }, [
    AnalyticsProvider.FIREBASE,
  ]);

/** For members of the earlier scheme: from the one membership to the other. */
function LegacyFace({ offer, onGoOn, onTerms }: FaceProps) {
  // Any part may be missing; the empty object and the fallbacks below then leave empty texts, but
  // the buttons still work.
  const { info, upSell } = useSelector(bmPlusInfoSelector)?.legacyMemberNotification ?? {};
  // A string pattern replaces its first match and no more, so one line break and one savings
  // amount are filled in. This is done before decoding, on the text as the shop sent it.
  const title = decodeHTML(
    (upSell?.title ?? '')
      .replace('<br>', '\n')
      .replace('{delivery_savings_last12m}', info?.savingsLastYearFormatted ?? ''),
  );
  const signUp = (upSell?.signUp ?? '').replace('{bmplus_price}', info?.price?.formatted ?? '');
  return (
    <>
      <BMPlusLogo />
      <ThemeText base bold center role="heading">
        {title}
        {'\n'}
        {upSell?.description ?? ''}
      </ThemeText>
      <LegacyTimeline />
      <AddBmPlusButton
        primary
        mode={upsell}
        title={decodeHTML(signUp)}
        onAfterAdd={() => {
          // Sent after the adding has gone through without an error, in addition to the upsell
          // event that the button reports at the press. It precedes onGoOn, which may leave the
          // page.
          report(AnalyticsPropertyValues.PLUS_SIGN_UP);
          onGoOn();
        }}
      />
      <AddBmPlusButton
        skipAdding
        mode={upsell}
        title={upSell?.secondaryCTA}
        onTap={() => {
          // Here the press itself is reported, as nothing is added; the button has sent its own
          // event for skipping just before.
          report(AnalyticsPropertyValues.CHECKOUT_WITHOUT_PLUS);
          onGoOn();
        }}
      />
      <Terms
        html={offer.translation?.terms}
        onPress={() => {
          // The terms don't go on with the order: the page isn't closed by this press.
          report(AnalyticsPropertyValues.PLUS_TERMS);
          onTerms();
        }}
      />
    </>
  );
}

/**
 * The default lets the offer leave out its terms, and the whole paragraph reacts to the press.
 */
const Terms = ({ html = '', onPress }: { html?: string; onPress: () => void }) => (
  <HtmlText bold center style={styles.terms} html={html} {...linkTo(onPress)} />
);

/**
 * The minimum height of "missing" keeps room for the spinner or the retry row when the
 * surroundings give the page no height of its own.
 */
const styles = StyleSheet.create({
  missing: {
    flexGrow: 1,
    minHeight: 300,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 20,
  },
  page: { alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 24 },
  points: { width: '100%', gap: 4 },
  point: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 80,
    paddingVertical: 4,
  },
  picture: { width: 72, height: 72 },
  pointText: { flex: 1 },
  payment: { fontSize: 10, color: '#525252' },
  terms: { paddingVertical: 12, fontSize: 12, color: '#0D474B' },
});
