/*
 * Greets a member with a sheet about the credit the membership brings. The title is worked out
 * from the store by a selector that is exported, so the basket screen can ask beforehand whether
 * there is anything to say. The sheet itself keeps no state: its owner holds the visibility and
 * learns of the wish to close and of the finished closing separately.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { BottomSheet } from '../../../common/modals/BottomSheet';
import { useTurn } from '../../../common/modals/turns';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { BMPlusLogo } from '../../../components/membership/BMPlusLogo';
import { SheetCloseButton } from '../../../components/membership/SheetCloseButton';
import { tr } from '../../../localisation/tr';
import { decodeHTML } from '../../../platform/decodeHTML';
import {
  bmPlusCustomerDetailsSelector,
  bmPlusStoreCreditDetailsSelector,
} from '../../../state/bmPlusSelectors';
import { isCartEmptySelector } from '../../../state/cart';
import { useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';

/**
 * The path has to be a literal, because the bundler resolves images when it builds the app.
 */
const BANNER = require('../../../../image/plus/bm_plus_modal_banner.png');

/** What a member's credit does for this basket; nothing where there is nothing to say. */
export function creditTitleSelector(state: RootState) {
  const details = bmPlusStoreCreditDetailsSelector(state);
  const name = bmPlusCustomerDetailsSelector(state)?.firstName ?? '';
  // This case comes before the look at the cart, so a member without credit is told the percentage
  // they earn even when the basket is empty.
  if (details?.isNoCreditState) {
    return tr('bm_plus_credit_back_notice', {
      name,
      bm_plus_credit_back: details.onGoingStoreCreditAwardPercentage,
    });
  }
  const saved = details?.storeCreditSavedAmount?.formatted;
  if (!saved || isCartEmptySelector(state)) return '';
  // A basket may cost less than the member has.
  const { totals, currency } = state.cart;
  // With 20 saved and a basket that uses 12 of it, totals.storeCredit is 12 and the title names
  // 12. If the total is zero or missing, the whole saved amount is named instead. That one arrives
  // already formatted and may hold HTML entities, hence the decoding.
  const applied = totals.storeCredit
    ? formatCurrency(totals.storeCredit, currency)
    : decodeHTML(saved);
  return tr('bm_plus_credit_applied_notice', { name, bm_plus_credit: applied });
}

/**
 * onClose is a request, sent by the sheet, its close button and the button at the bottom, and the
 * owner answers it by setting isVisible to false. onClosed goes to the sheet alone and is the
 * place to clean up.
 */
interface BMPlusStoreCreditsInfoModalProps {
  isVisible: boolean;
  onClose: () => void;
  onClosed: () => void;
}

/** Greets a member once a run with what the membership pays. */
export function BMPlusStoreCreditsInfoModal({
  isVisible,
  onClose,
  onClosed,
}: BMPlusStoreCreditsInfoModalProps) {
  // The title is read again here, because the cart can change while the sheet is up. When it
  // becomes empty the sheet gives up its visibility, so it never stands there without a heading.
  const title = useSelector(creditTitleSelector);
  return (
    <BottomSheet
      isVisible={useTurn(isVisible && title !== '')}
      onClose={onClose}
      onClosed={onClosed}
      left={<BMPlusLogo imageStyle={styles.logo} />}
      right={<SheetCloseButton testID="bmplus_store_credits_modal.close" onPress={onClose} />}
      testID="BMPlusStoreCreditsInfoModal"
    >
      <ScrollView contentContainerStyle={styles.content} bounces={false}>
        <Image source={BANNER} resizeMode="cover" style={styles.banner} />
        <BMText
          fontStyle="titleLarge"
          fontWeight="bold"
          role="heading"
          checkForHighlights
          highlightColor={colors.bmPlus70}
        >
          {title}
        </BMText>
        {(['bm_plus_modal_pay_less', 'bm_plus_modal_free_delivery'] as const).map((key) => (
          <View key={key} style={styles.row}>
            <MaterialCommunityIcon name="check-circle-outline" size={24} color={colors.bmPlus70} />
            <BMText fontStyle="bodyLarge" fontWeight="regular" style={styles.text}>
              {tr(key)}
            </BMText>
          </View>
        ))}
        <Button
          type="text"
          size="large"
          title={tr('bm_plus_credit_promo_close')}
          rightIcon="arrow-right"
          onPress={onClose}
        />
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  logo: { marginBottom: 0, marginLeft: 12 },
  content: { padding: 20, gap: 14 },
  banner: { width: '100%', height: 150, borderRadius: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
});
