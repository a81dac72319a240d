/*
 * Shows who is using the app and offers a button that logs in. The text comes from the store, so a
 * login that changes the user there shows without further work here, while a failed one leaves its
 * message below the button.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { useInsets } from '../../common/useInsets';
import { useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { logAnnaIn } from '../annaLogin';

/**
 * A customer id under user decides; otherwise the guest's id is shown, or '-' when there is none
 * yet. The result is a string, so useSelector renders again only when the text differs.
 */
const sessionSelector = ({ user, guest }: RootState) =>
  user.user.customerId ? `customer ${user.user.email}` : `guest ${guest.user.customerId ?? '-'}`;

/** Shows whose app this is, and logs a known customer in. */
export function SessionWorkbench() {
  const session = useSelector(sessionSelector);
  const isLoaded = useSelector((state) => state.global.isStoreLoaded);
  const [failure, setFailure] = useState('');
  const { top } = useInsets();

  return (
    <View style={[styles.page, { paddingTop: top + 24 }]}>
      <BMText testID="session" fontStyle="bodyLarge" fontWeight="regular">
        {isLoaded ? session : '…'}
      </BMText>
      <Button
        type="secondary"
        size="medium"
        testID="session.login"
        title="Log Anna in"
        onPress={() => logAnnaIn().catch((error) => setFailure(String(error.message ?? error)))}
      />
      <BMText fontStyle="bodySmall" fontWeight="regular">
        {failure}
      </BMText>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, padding: 24, gap: 16 } });
