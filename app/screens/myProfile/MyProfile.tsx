/*
 * Shows the name and e-mail address of the customer from the store, to be read and not edited,
 * with a button to log out and the block for deleting the account below. Logging out swaps the
 * whole screen for a loading view, while deletion keeps its own state in DeleteAccountBlock.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { boxStyles } from '../../common/inputs/boxStyles';
import { KeyboardAwareScrollContainer } from '../../common/inputs/KeyboardAwareScrollContainer';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { leaveAccount } from '../../services/login/leaveAccount';
import { useSelector } from '../../state/hooks';
import { userSelectors } from '../../state/userSelectors';
import { DeleteAccountBlock } from './components/DeleteAccountBlock';

export default function MyProfile() {
  // The larger of this and 24 becomes the bottom padding: 34 stays 34, and 0 becomes 24.
  const { bottom } = useInsets();
  // The customerId is the key of the scroll container, so another customer gets a fresh one, with
  // DeleteAccountBlock and its state mounted anew.
  const { customerId, firstName, lastName, email } = useSelector(userSelectors.getUser);
  const [isLeaving, setIsLeaving] = useState(false);
  useScreenFrame({ title: tr('my_account.my_profile'), tabBar: 'hidden' });

  // Has to stay below the hooks, which must run on each render.
  if (isLeaving) return <LoadingScreen />;
  return (
    <OfflineBannerContainer isBelowHeader>
      <KeyboardAwareScrollContainer
        key={customerId}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: Math.max(24, bottom) }]}
      >
        {(
          [
            ['registration.first_name', firstName],
            ['registration.last_name', lastName],
            ['login.email_address', email],
          ] as const
        ).map(([label, value]) => (
          <View key={label} style={[boxStyles.box, styles.fact]}>
            <ThemeText tiny color={colors.grey89}>
              {tr(label)}
            </ThemeText>
            <ThemeText base testID={label}>
              {value}
            </ThemeText>
          </View>
        ))}
        <ThemeButton
          title={tr('home.logout')}
          testID="home.logout"
          onPress={() => {
            // The next render has no button any more, so a second press cannot start another
            // logout.
            setIsLeaving(true);
            leaveAccount();
          }}
          buttonStyle={styles.button}
        />
        <DeleteAccountBlock />
      </KeyboardAwareScrollContainer>
    </OfflineBannerContainer>
  );
}

/**
 * In a fact, height: 'auto' comes after boxStyles.box in the style array and so wins over a height
 * set there; minHeight keeps short values at 56.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 12, padding: 20 },
  // As high as a long address in large letters.
  fact: { height: 'auto', minHeight: 56, paddingTop: 5, paddingRight: 10 },
  button: { flexGrow: 0 },
});
