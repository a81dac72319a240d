/*
 * Chooses between the reminder for a legacy membership that is running out and the usual bar.
 */
import { bmLegacyExpireDaysSelector, isBmPlusLegacySelector } from '../../../state/bmPlusSelectors';
import { useSelector } from '../../../state/hooks';
import { BMPlusLegacyReminderBanner } from './BMPlusLegacyReminderBanner';
import { BMPlusStickyBar } from './BMPlusStickyBar';

export function MembershipBar() {
  // Day 0 still counts as ending; an unknown number becomes -1 and doesn't.
  const isEnding = useSelector(
    (state) => isBmPlusLegacySelector(state) && (bmLegacyExpireDaysSelector(state) ?? -1) >= 0,
  );
  return isEnding ? <BMPlusLegacyReminderBanner /> : <BMPlusStickyBar />;
}
