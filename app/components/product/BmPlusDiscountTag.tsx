/*
 * Shows the higher discount of a campaign as a tag with a logo, next to an info icon. The tag
 * opens the membership page. The icon does the same for customers who neither are members nor have
 * a membership in the cart; for the others it measures its own place on the screen and opens a
 * tooltip there. One piece of state, `top`, both opens the tooltip and places it.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewInstance } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { Modal } from '../../common/modals/Modal';
import { TapCatcher } from '../../common/modals/TapCatcher';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { BmPlusHigherDiscount } from '../../services/membership/membershipRequests';
import { InlineLogo } from '../membership/InlineLogo';

export interface BmPlusDiscountTagProps {
  /**
   * Without it, or without a campaign in it, the tag isn't rendered.
   */
  bmPlusHigherDiscount?: BmPlusHigherDiscount;
}

/** Where the explanation stands: above the icon where there is room, else below. */
export function tooltipTop(iconTop: number, isMember: boolean) {
  // Fixed heights reserved for the box, not measured ones. A member's box has the title alone,
  // while others also get a warning text, hence 90 instead of 60.
  const height = isMember ? 60 : 90;
  // The box goes above if more than 30 stays free over it. For a member, an icon at 200 gives 200
  // - 60 = 140; an icon at 80 isn't beyond 90, so the box goes below, at 110. For others the limit
  // is 120: an icon at 121 gives 31, one at 120 gives 150.
  return iconTop > height + 30 ? iconTop - height : iconTop + 30;
}

export function BmPlusDiscountTag({ bmPlusHigherDiscount }: BmPlusDiscountTagProps) {
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const icon = useRef<ViewInstance>(null);
  // Null means closed. The modal compares with null rather than testing for truth, so a position
  // of 0 would count as open, too.
  const [top, setTop] = useState<number | null>(null);
  const { isHigherDiscountApplied, campaign, isBmPlusMember, isBmPlusInCart } =
    bmPlusHigherDiscount ?? {};
  // The hooks above run even when there is no campaign; a hook added later belongs above this
  // return as well.
  if (!campaign) return null;

  const open = () => navigation.navigate('AccountPlusInfoModal');
  // The position is read at each press, since the icon may have moved with scrolling. The
  // measurement arrives in a callback, so the tooltip opens only once `top` is set there. If the
  // icon isn't mounted nothing happens.
  const explain = () =>
    icon.current?.measureInWindow((_x, y) => setTop(tooltipTop(y, !!isBmPlusMember)));
  const params = { percentage: campaign.value };

  return (
    <View style={styles.row}>
      <TouchableOpacity role="link" onPress={open} hitSlop={10} style={styles.tag}>
        {isHigherDiscountApplied && (
          <MaterialCommunityIcon name="check" size={16} color={colors.bmPlus90} />
        )}
        <ThemeText tiny color={colors.bmPlus90} style={styles.text}>
          {isHigherDiscountApplied
            ? tr('bm_plus_higher_percentage_applied_short', params)
            : tr('bm_plus_higher_percentage', params)}
        </ThemeText>
        <InlineLogo style={styles.logo} />
      </TouchableOpacity>
      <TouchableOpacity
        ref={icon}
        accessibilityLabel={tr('bm_plus_discounts_tooltip_title')}
        onPress={isBmPlusMember || isBmPlusInCart ? explain : open}
        style={styles.info}
      >
        <MaterialCommunityIcon name="information-outline" size={20} color={colors.bmPlus90} />
      </TouchableOpacity>
      <Modal
        transparent
        visible={top !== null}
        animationType="fade"
        onRequestClose={() => setTop(null)}
      >
        <TapCatcher onTap={() => setTop(null)} style={styles.page}>
          <View style={[styles.tooltip, { top: top ?? 0, width: 0.65 * width }]}>
            <ThemeText tiny bold color={colors.white}>
              {tr('bm_plus_discounts_tooltip_title')}
            </ThemeText>
            {!isBmPlusMember && (
              <ThemeText tiny color={colors.white}>
                {tr('bm_plus_discounts_tooltip_warning')}
              </ThemeText>
            )}
          </View>
        </TapCatcher>
      </Modal>
    </View>
  );
}

/**
 * The info button is 44 by 44 around an icon of 20, which leaves a finger enough room; the tag
 * gets its extra room from `hitSlop`. The tag and its text may shrink, so a long translation wraps
 * instead of pushing the icon out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  tag: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: colors.bmPlus10,
  },
  text: { flexShrink: 1 },
  logo: { width: 96, height: 14 },
  info: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  page: { flex: 1 },
  tooltip: {
    position: 'absolute',
    right: 16,
    gap: 4,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.neutral90,
  },
});
