import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { MyAccountItem } from '../../../components/account/MyAccountItem';
import { BMPlusIncidentModal } from '../../../components/membership/BMPlusIncidentModal';
import { MemberFrame } from '../../../components/membership/MemberFrame';
import { tr } from '../../../localisation/tr';
import {
  bmPlusStatusSelector,
  isBmPlusBlockedSelector,
  isBmPlusMemberSelector,
  renewalSelector,
} from '../../../state/bmPlusSelectors';
import { useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';
import type { Customer } from '../../../state/user';
import { MembershipStatusCard } from './MembershipStatusCard';

/** Says that the renewal could not be charged, once no gift comes with making up for it. */
function MembershipPaymentIncidentBanner() {
  const isShown = useSelector((state) => renewalSelector(state) === 'incident');
  const [isOpen, setIsOpen] = useState(false);
  if (!isShown) return null;
  return (
    <>
      <Pressable role="button" onPress={() => setIsOpen(true)} style={styles.strip}>
        <MaterialCommunityIcon name="information" size={24} color={colors.warning90} />
        <BMText
          fontStyle="bodyMedium"
          fontWeight="bold"
          color={colors.warning90}
          style={styles.text}
        >
          {tr('bm_plus_incident_title')}
        </BMText>
        <MaterialCommunityIcon name="chevron-right" size={24} color={colors.warning90} />
      </Pressable>
      <BMPlusIncidentModal isVisible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

export interface MyAccountItemAccountProps {
  user: Partial<Customer>;
  onPress: () => void;
}

/** A membership that the customer may neither use nor renew has no ground of its own. */
const isFramedSelector = (state: RootState) =>
  isBmPlusMemberSelector(state) &&
  (!isBmPlusBlockedSelector(state) || bmPlusStatusSelector(state) === 'active');

/** Who is logged in, and what their membership is. */
export function MyAccountItemAccount({ user, onPress }: MyAccountItemAccountProps) {
  const isMember = useSelector(isBmPlusMemberSelector);
  const Frame = useSelector(isFramedSelector) ? MemberFrame : View;
  return (
    <Frame>
      <MembershipPaymentIncidentBanner />
      <MyAccountItem onPress={onPress} testID="my_account.userName">
        <View style={styles.names}>
          {isMember && (
            <BMText fontStyle="labelMedium" fontWeight="bold" center style={styles.membership}>
              {tr('common_your_membership').toUpperCase()}
            </BMText>
          )}
          <BMText fontStyle="headlineSmall" fontWeight="bold" center>
            {user.firstName} {user.lastName}
          </BMText>
          <BMText fontStyle="bodyMedium" fontWeight="regular" center color={colors.neutral80}>
            {user.email}
          </BMText>
        </View>
      </MyAccountItem>
      {/* Beside the row, not in it: it has buttons of its own. */}
      <MembershipStatusCard />
    </Frame>
  );
}

const styles = StyleSheet.create({
  names: { alignItems: 'center', gap: 4 },
  membership: { letterSpacing: 2 },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 20,
    backgroundColor: colors.warning10,
  },
  text: { flex: 1 },
});
