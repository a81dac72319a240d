/*
 * Draws a line that names the renewal gift and opens the sheet about it. It appears while the
 * renewal selector says 'gift' and the membership is not yet in the cart. The open state lives
 * here and outlasts the line: when the membership enters the cart the line goes, but a sheet that
 * is open stays mounted. The sheet is told not to navigate, so closing it leads back to the same
 * page.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { tr } from '../../localisation/tr';
import { decodeHTML } from '../../platform/decodeHTML';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusIsInTheCart,
  renewalSelector,
} from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';
import { BMPlusLogo } from './BMPlusLogo';
import { BMPlusStoreCreditsModal } from './BMPlusStoreCreditsModal';

/** The gift that comes with a renewal that is made up for, below the order. */
export function BMPlusStoreCreditsRow() {
  // Kept apart from the store because it also decides whether anything is drawn once the
  // membership is in the cart: open keeps the sheet, closed gives null.
  const [isOpen, setIsOpen] = useState(false);
  const isInCart = useSelector(bmPlusIsInTheCart);
  const isOffered = useSelector(renewalSelector) === 'gift';
  // The hooks all stand above the early return, since React needs them to run in the same order in
  // each render.
  const price = useSelector(bmPlusDescriptionsSubscriptionSelector)?.bmPlusPrice;
  // Once it is renewed the sheet says so, and is still open.
  if (!isOffered || (isInCart && !isOpen)) return null;
  const credits = decodeHTML(price?.storeCreditRenewalAmountFormatted ?? '');
  return (
    <>
      {!isInCart && (
        <Pressable role="button" onPress={() => setIsOpen(true)} style={styles.row}>
          <BMPlusLogo isSmallLogo />
          <BMText fontStyle="bodyMedium" fontWeight="regular" style={styles.text}>
            {tr('bm_plus_store_credits_title', { credits })}
          </BMText>
          <MaterialCommunityIcon name="chevron-right" size={24} color={colors.neutral90} />
        </Pressable>
      )}
      <BMPlusStoreCreditsModal isVisible={isOpen} onClose={() => setIsOpen(false)} dontNavigate />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    marginVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: colors.bmPlus10,
  },
  text: { flex: 1 },
});
