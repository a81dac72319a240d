/*
 * Greets whoever opens the help page, by first name when it is known, with the welcome message
 * below. Login and name are read from the store, so the greeting changes with them.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { tr } from '../../../localisation/tr';
import { useSelector } from '../../../state/hooks';
import { userSelectors } from '../../../state/userSelectors';

function GreetingTitle() {
  const isLogged = useSelector(userSelectors.isLogged);
  const username = useSelector(userSelectors.getFirstName);
  // Both are needed: a login whose first name is missing or empty gets the general greeting.
  const greeting = isLogged && username ? tr('home.hi_user', { username }) : tr('home.hi_there');
  return (
    <BMText fontStyle="headlineMedium" fontWeight="bold" role="heading">
      {greeting} 👋
    </BMText>
  );
}

/** A greeting to those who come for help. */
export const SupportHeader = () => (
  <View style={styles.greeting}>
    <GreetingTitle />
    <BMText fontStyle="bodyLarge" fontWeight="bold">
      {tr('my_account.live_chat_form_welcome_message')}
    </BMText>
  </View>
);

const styles = StyleSheet.create({
  greeting: { gap: 4, paddingHorizontal: 20, paddingTop: 24, paddingBottom: 20 },
});
