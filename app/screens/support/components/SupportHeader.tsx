import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { RotatingPromotionsBanner } from '../../../components/RotatingPromotionsBanner';
import { tr } from '../../../localisation/tr';
import { getSupportScreen } from '../../../state/getSupportScreen';
import { useSelector } from '../../../state/hooks';
import { userSelectors } from '../../../state/userSelectors';

function GreetingTitle() {
  const isLogged = useSelector(userSelectors.isLogged);
  const username = useSelector(userSelectors.getFirstName);
  const greeting = isLogged && username ? tr('home.hi_user', { username }) : tr('home.hi_there');
  return (
    <BMText fontStyle="headlineMedium" fontWeight="bold" role="heading">
      {greeting} 👋
    </BMText>
  );
}

/** What the shop promotes to those who come for help, or a greeting. */
export function SupportHeader() {
  const hasPromotions = useSelector((state) => !!getSupportScreen(state)?.promotions?.length);
  if (hasPromotions) {
    return <RotatingPromotionsBanner bannerStyle={styles.banner} imageStyle={styles.picture} />;
  }
  return (
    <View style={styles.greeting}>
      <GreetingTitle />
      <BMText fontStyle="bodyLarge" fontWeight="bold">
        {tr('my_account.live_chat_form_welcome_message')}
      </BMText>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { height: 235 },
  picture: { height: 215 },
  greeting: { gap: 4, paddingHorizontal: 20, paddingTop: 24, paddingBottom: 20 },
});
