/*
 * Draws a framed card with a heading, a short text and a button that opens Login. The only state
 * it needs is the navigation, which it takes from the context, so it has to be drawn inside a
 * navigator.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { tr } from '../../../localisation/tr';

/** For guests: what they mark is on this phone only. */
export function SignInBlock() {
  // Login is handed a redirect that names 'Favourites' as the route to return to, so this name
  // must match the one the screen is registered under.
  const navigation = useNavigation();
  return (
    <View style={styles.frame}>
      <View style={styles.heading}>
        <MaterialCommunityIcon name="clock-outline" size={24} color={colors.neutral90} />
        <BMText fontStyle="titleMedium" fontWeight="bold" role="heading" style={styles.text}>
          {tr('favorites.sign_in_block.heading')}
        </BMText>
      </View>
      <BMText fontStyle="bodyMedium" fontWeight="regular">
        {tr('favorites.sign_in_block.subheading')}
      </BMText>
      <Button
        type="primary"
        size="medium"
        title={tr('favorites.sign_in_block.cta')}
        onPress={() =>
          navigation.navigate('Login', {
            redirect: { backRouteName: 'Favourites', useGoBackOnSuccess: true },
          })
        }
        testID="favorite.sign_in"
        style={styles.button}
      />
    </View>
  );
}

/**
 * The heading's text may shrink, so a long translation wraps beside the icon instead of pushing
 * past the border.
 */
const styles = StyleSheet.create({
  frame: {
    gap: 8,
    marginHorizontal: 8,
    marginTop: 12,
    marginBottom: 20,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.neutral30,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
  button: { minHeight: 44, marginTop: 4 },
});
