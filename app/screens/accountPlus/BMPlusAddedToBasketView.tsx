/*
 * Confirms that the membership is in the basket, with a single OK button above the shared footer.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ThemeText } from '../../common/theme/ThemeText';
import { AddBmPlusButton } from '../../components/membership/AddBmPlusButton';
import { tr } from '../../localisation/tr';
import { setIsBmPlusWelcomeModalDisabled } from '../../state/global';
import { useDispatch } from '../../state/hooks';
import { PlusFooter } from './PlusFooter';

/**
 * Takes no props: it closes whichever screen it is drawn in through the navigation hook. The
 * button gets skipAdding, since the membership has been added by now and OK only has to dismiss
 * the message.
 */
export function BMPlusAddedToBasketView() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  return (
    <>
      <View style={styles.message}>
        <ThemeText size={56}>🎉</ThemeText>
        <ThemeText bold center size={17} role="heading">
          {tr('you_have_added_plus_to_basket')}
        </ThemeText>
      </View>
      <View style={styles.bar}>
        <AddBmPlusButton
          primary
          skipAdding
          title={tr('common.ok')}
          onTap={() => {
            // Leaves the screen before storing that the welcome is done with, so the flag changes
            // only after the way back has been requested.
            navigation.goBack();
            dispatch(setIsBmPlusWelcomeModalDisabled(true));
          }}
        />
        <PlusFooter />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  bar: { paddingHorizontal: 16 },
});
