/*
 * Draws the membership as a card with a title, a price, details and, outside the review item, a
 * menu. Texts and amounts come from the store's subscription descriptions, and without them the
 * card is empty. The mode decides between the wording for a membership that is in the list and the
 * wording of an offer. Two local flags open the action sheet and the store credit modal, and an
 * action from the sheet can open the modal.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { IconButton } from '../../common/designSystem/IconButton';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { ActionSheet } from '../../common/modals/ActionSheet';
import { formatCurrency } from '../../common/price/formatCurrency';
import { replaceTextWithComponentsArray } from '../../common/text/replaceText';
import { useAnswer } from '../../common/useAnswer';
import { tr } from '../../localisation/tr';
import { decodeHTML } from '../../platform/decodeHTML';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import { useFreeBmPlusEnabled } from '../../services/membership/useFreeBmPlusEnabled';
import {
  BasketAccountPlusMode,
  basketAccountPlusModeListModes,
} from '../../state/BasketAccountPlusMode';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusInfoSelector,
  isBmPlusLegacySelector,
  renewalSelector,
} from '../../state/bmPlusSelectors';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';
import { BMPlusLogo } from './BMPlusLogo';
import { BMPlusStoreCreditsModal } from './BMPlusStoreCreditsModal';
import { InlineLogo } from './InlineLogo';
import { LegacyTimeline } from './LegacyTimeline';
import { usePlusCardActions } from './usePlusCardActions';

export interface AccountPlusBasketCardProps {
  mode?: BasketAccountPlusMode;
  /** Takes less room for members of the earlier scheme. */
  isBmCollapsed?: boolean;
}

/** The membership as an entry of the basket: its year, its price, and what can be done with it. */
export function AccountPlusBasketCard({ mode, isBmCollapsed = false }: AccountPlusBasketCardProps) {
  const descriptions = useSelector(bmPlusDescriptionsSubscriptionSelector);
  const isLegacy = useSelector(isBmPlusLegacySelector);
  const currency = useSelector(cartCurrencySelector);
  const isFree = useFreeBmPlusEnabled();
  // The result may still be undefined, so it goes through Boolean before Details gets it; until
  // the answer is there, the link to the discounts is left out.
  const { result: hasHigherDiscounts } = useAnswer('enabled', isBmPlusHigherDiscountsEnabled);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const [isGiftOpen, setIsGiftOpen] = useState(false);
  // The menu's actions are made elsewhere and get this callback, because the gift modal's state
  // lives in this card.
  const actions = usePlusCardActions(mode, () => setIsGiftOpen(true));
  // Stands below all the hooks, since React needs the same hooks in the same order on each render,
  // with or without descriptions.
  if (!descriptions) return null;

  // The empty object keeps the destructuring from throwing when there is no price; all three
  // amounts are then undefined.
  const { price, discountedPrice, deliverySavings } = descriptions.bmPlusPrice ?? {};
  // The default turns a missing amount into 0, so an unknown price is shown as a formatted zero
  // and not as a gap.
  const money = (amount = 0) => formatCurrency(amount, currency);
  // Without a mode the card counts as an offer, not as an entry of the list.
  const isInList = mode !== undefined && basketAccountPlusModeListModes.includes(mode);
  // Used for the title outside the list modes. Free membership has its own text, which wins over
  // the estimated savings from the shop; those are decoded because a native text would show HTML
  // entities literally.
  const offer = isFree
    ? tr('free_bm_plus_basket_description')
    : decodeHTML(descriptions.estimatedSavingsTxt ?? '');

  // The placeholders are swapped for components, so that the logo and the red discounted price can
  // sit inside one running sentence. Both possible titles go through the same replacements; a new
  // placeholder in the shop's texts needs an entry here.
  const title = (
    <BMText fontStyle="bodyLarge" fontWeight="bold" style={styles.title}>
      {replaceTextWithComponentsArray(isInList ? descriptions.subscriptionTitle : offer, [
        { key: '{logo}', component: <InlineLogo /> },
        { key: '{bmplus_price}', component: money(price) },
        {
          key: '{discounted_bmplus_price}',
          component: (
            <BMText fontStyle="bodyLarge" fontWeight="bold" color={colors.destructive70}>
              {money(discountedPrice)}
            </BMText>
          ),
        },
        { key: '{delivery_savings}', component: money(deliverySavings) },
      ])}
    </BMText>
  );
  // With a price of 20 and a discounted price of 15, the list shows 15 and an offer shows 20. A
  // discounted price of 0 is kept, as ?? falls back just for null and undefined.
  const priceLine = (
    <BMText fontStyle="bodyLarge" fontWeight="bold" testID="basket.plus_price">
      {money(isInList ? (discountedPrice ?? price) : price)}
    </BMText>
  );
  // In the review item this is false, which React renders as nothing, so the menu can't be opened
  // from there.
  const more = mode !== BasketAccountPlusMode.review_item && (
    <IconButton
      type="text"
      iconName="dots-vertical"
      size={24}
      tintColor={colors.neutral90}
      accessibilityLabel={tr('common.edit')}
      testID="basket.plus_more"
      onPress={() => setIsMenuOpen(true)}
      style={styles.more}
    />
  );

  // Members of the earlier scheme get either the collapsed row with the shop's logo or the full
  // body with the timeline. For others isBmCollapsed changes nothing, and Details appears in list
  // modes alone. The sheet and the modal are mounted in each of these cases and are steered by
  // their flags.
  return (
    <View style={styles.card}>
      {isLegacy && isBmCollapsed ? (
        <>
          <Image
            source={{ uri: descriptions.bmPlusLogoUrl }}
            resizeMode="contain"
            style={styles.picture}
          />
          <View style={styles.body}>
            {title}
            {priceLine}
          </View>
        </>
      ) : (
        <View style={styles.body}>
          <BMPlusLogo isSmallLogo />
          <View style={styles.heading}>
            {title}
            {priceLine}
          </View>
          {isLegacy ? (
            <LegacyTimeline />
          ) : (
            isInList && <Details hasHigherDiscounts={Boolean(hasHigherDiscounts)} />
          )}
        </View>
      )}
      {more}
      <ActionSheet
        isVisible={isMenuOpen}
        onClose={() => setIsMenuOpen(false)}
        title="Brightmoor Plus"
        actions={actions}
      />
      <BMPlusStoreCreditsModal
        isVisible={isGiftOpen}
        onClose={() => setIsGiftOpen(false)}
        dontNavigate
      />
    </View>
  );
}

/** The year that is bought, or the gift that comes with a renewal. */
function Details({ hasHigherDiscounts }: { hasHigherDiscounts: boolean }) {
  // Reads the store itself and takes just the discount flag from the card, which has already asked
  // for it.
  const navigation = useNavigation();
  const isGift = useSelector(renewalSelector) === 'gift';
  const descriptions = useSelector(bmPlusDescriptionsSubscriptionSelector);
  // May be undefined at each step; the line then shows its label without a date.
  const renewalDate = useSelector(bmPlusInfoSelector)?.subscriptionInfo?.renewalDateFormatted;
  // Decoded before it goes into the translated sentence, which is drawn as plain text.
  const credits = decodeHTML(descriptions?.bmPlusPrice?.storeCreditRenewalAmountFormatted ?? '');
  // A gift renewal shows the date, the credits and a hint; anything else shows the duration and,
  // if enabled, a way to the home screen. The renewal notice closes both.
  return (
    <>
      {isGift ? (
        <>
          <Line text={`${tr('bm_plus_renewal_date')} ${renewalDate ?? ''}`} />
          <Line text={tr('bm_plus_your_gift', { credits })} />
          <View style={styles.hint}>
            <MaterialCommunityIcon name="information" size={20} color={colors.bmPlus70} />
            <BMText fontStyle="bodySmall" numberOfLines={3} style={styles.title}>
              {tr('bm_plus_store_credits_info')}
            </BMText>
          </View>
        </>
      ) : (
        <>
          <Line
            text={tr('bm_plus_membership_duration', {
              from_to: descriptions?.subscriptionDuration ?? '',
            })}
          />
          {hasHigherDiscounts && (
            <Button
              type="text"
              size="medium"
              title={tr('bm_plus_dicounts_access')}
              rightIcon="arrow-right"
              rightIconSize={20}
              tintColor={colors.bmPlus70}
              onPress={() => navigation.navigate('HomeTab', { screen: 'Home' })}
              style={styles.access}
            />
          )}
        </>
      )}
      <BMText fontStyle="bodySmall" color={colors.neutral80}>
        {tr('bm_plus_membership_renewal_notice')}
      </BMText>
    </>
  );
}

const Line = ({ text }: { text: string }) => (
  <BMText fontStyle="bodyMedium" fontWeight="regular">
    {text}
  </BMText>
);

/**
 * A 24-point icon centred in the 44-point button leaves 10 points on each side. The negative
 * margins of "more" take that room back, so the dots line up with the card's content while the
 * area for the finger stays large.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, padding: 16 },
  body: { flex: 1, gap: 8 },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  title: { flex: 1 },
  picture: { width: 50, height: 50, borderRadius: 8 },
  more: { flexGrow: 0, width: 44, height: 44, marginTop: -10, marginRight: -12 },
  hint: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  access: { alignSelf: 'flex-start', flexGrow: 0 },
});
