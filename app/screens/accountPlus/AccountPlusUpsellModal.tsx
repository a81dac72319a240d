/*
 * Wraps the membership product page in a modal with a close button. The button and the page's own
 * onClose share one handler, which closes the modal and then runs the callback from the route.
 */
import { ScrollView } from 'react-native';
import { CloseButton } from '../../common/theme/CloseButton';
import { useInsets } from '../../common/useInsets';
import { AccountPlusProductPage } from '../../components/membership/AccountPlusProductPage';
import { MemberFrame } from '../../components/membership/MemberFrame';
import type { ScreenProps } from '../../navigation/ScreenProps';

/** Offers the membership between a product and the basket. Every way out goes on with the purchase. */
export default function AccountPlusUpsellModal({
  navigation,
  route,
}: ScreenProps<'AccountPlusUpsellModal'>) {
  const { top, bottom } = useInsets();
  // Goes back first, so that the callback starts with the modal already dismissed. The callback is
  // optional; without it, the customer simply returns to the page underneath.
  async function closeAndGoOn() {
    navigation.goBack();
    await route.params?.navigateCallback?.();
  }
  return (
    <MemberFrame style={{ flex: 1, paddingTop: top, paddingBottom: bottom }}>
      <CloseButton
        onPress={closeAndGoOn}
        testID="account_plus_upsell.close"
        style={{ alignSelf: 'flex-end', padding: 12 }}
      />
      <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
        <AccountPlusProductPage skipResetNavigation onClose={closeAndGoOn} />
      </ScrollView>
    </MemberFrame>
  );
}
