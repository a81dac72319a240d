/*
 * Closes the membership pages with the link to the terms, preceded by a note for the one-time
 * payment.
 */
import { StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { BMPlusTermsLink } from '../../components/membership/BMPlusTermsLink';
import { tr } from '../../localisation/tr';
import { BmPlusType } from '../../state/bmPlus';
import { bmPlusTypeSelector } from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';

/**
 * Reads the type from the store, so the pages that use it have nothing to pass.
 */
export function PlusFooter() {
  // Compares inside the selector, so the component depends on a boolean and not on the type
  // itself. An unknown type gives false and hides the note.
  const isOneTime = useSelector(
    (state) => bmPlusTypeSelector(state) === BmPlusType.ONE_TIME_PAYMENT,
  );
  return (
    <>
      {isOneTime && (
        <ThemeText bold center style={styles.note}>
          {tr('plus_is_not_a_subscription')}
        </ThemeText>
      )}
      <BMPlusTermsLink />
    </>
  );
}

const styles = StyleSheet.create({
  note: { paddingTop: 8, fontSize: 12, color: colors.gray55 },
});
