/*
 * Puts together the head of the account screen: the payment warning, a pressable row with the
 * customer's name, and the membership card. It reads from the store only what it needs for the
 * frame and the caption; the warning and the card look up their own state and may each draw
 * nothing.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MyAccountItem } from '../../../components/account/MyAccountItem';
import { MemberFrame } from '../../../components/membership/MemberFrame';
import { tr } from '../../../localisation/tr';
import {
  bmPlusStatusSelector,
  isBmPlusBlockedSelector,
  isBmPlusMemberSelector,
} from '../../../state/bmPlusSelectors';
import { useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';
import type { Customer } from '../../../state/user';
import { MembershipPaymentIncidentBanner } from './MembershipPaymentIncidentBanner';
import { MembershipStatusCard } from './MembershipStatusCard';

/**
 * The customer may be incomplete; a missing name or email simply leaves its place empty.
 */
interface MyAccountItemAccountProps {
  user: Partial<Customer>;
  onPress: () => void;
}

/** A membership that the customer may neither use nor renew has no ground of its own. */
const isFramedSelector = (state: RootState) =>
  isBmPlusMemberSelector(state) &&
  (!isBmPlusBlockedSelector(state) || bmPlusStatusSelector(state) === 'active');

export function MyAccountItemAccount({ user, onPress }: MyAccountItemAccountProps) {
  // The caption depends on membership alone. A blocked member without a frame still gets it.
  const isMember = useSelector(isBmPlusMemberSelector);
  // A member who is not blocked is framed; a blocked one only with the status 'active'. Anyone
  // else gets a plain `View`. When the choice changes, React mounts everything inside anew,
  // because the outer element is of another type, and local state such as an open modal starts
  // over.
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
});
