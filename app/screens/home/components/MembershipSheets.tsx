import { useIsFocused } from '@react-navigation/native';
import { useBlackFridayEnabled } from '../../../services/membership/useBlackFridayEnabled';
import { useBlackFridayTexts } from '../../../services/membership/useBlackFridayTexts';
import { bmPlusDescriptionsSubscriptionSelector } from '../../../state/bmPlusSelectors';
import { showBMPlusBlackFridayModalSelector } from '../../../state/globalTemporary';
import { useSelector } from '../../../state/hooks';
import { BMPlusBlackFridayModal } from './BMPlusBlackFridayModal';
import { BMPlusLegacyAnnouncementModal } from './BMPlusLegacyAnnouncementModal';
import { BMPlusWelcomeLauncher } from './BMPlusWelcomeLauncher';

/** What the membership shows above home: one thing at a time, the sale first. */
export function MembershipSheets() {
  const isFocused = useIsFocused();
  const isSale = useBlackFridayEnabled();
  const isSaleWanted = useSelector(showBMPlusBlackFridayModalSelector);
  const isKnown = useSelector((state) => Boolean(bmPlusDescriptionsSubscriptionSelector(state)));
  const texts = useBlackFridayTexts(isSale);
  // A sale that nobody can describe is none.
  const isSaleOver =
    isSale === false || (isSale === true && (!isSaleWanted || (texts.loaded && !texts.isKnown)));
  return (
    <>
      {isSale && (
        <BMPlusBlackFridayModal isAllowed={isFocused && isSaleWanted && isKnown} texts={texts} />
      )}
      <BMPlusLegacyAnnouncementModal isAllowed={isFocused && isSaleOver} />
      <BMPlusWelcomeLauncher isPushNotificationHidden={!isSaleOver} />
    </>
  );
}
