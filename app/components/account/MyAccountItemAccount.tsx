/*
 * Shows a customer's first and last name with the email beneath, centred inside one pressable row.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import type { Customer } from '../../state/user';
import { MyAccountItem } from './MyAccountItem';

/**
 * `user` may be partial: a missing name or email renders as nothing, without an error, and the row
 * stays pressable.
 */
export interface MyAccountItemAccountProps {
  user: Partial<Customer>;
  onPress: () => void;
}

/** Who is logged in. */
export const MyAccountItemAccount = ({ user, onPress }: MyAccountItemAccountProps) => (
  <MyAccountItem onPress={onPress} testID="my_account.userName">
    <View style={styles.names}>
      <BMText fontStyle="titleLarge" fontWeight="bold" center>
        {user.firstName} {user.lastName}
      </BMText>
      <BMText fontStyle="bodyMedium" center>
        {user.email}
      </BMText>
    </View>
  </MyAccountItem>
);

const styles = StyleSheet.create({ names: { alignItems: 'center', gap: 4 } });
