/*
 * Draws a reminder of the membership's end as one row that opens the membership's details when
 * pressed. It has no condition of its own, so whoever mounts it decides when it shows.
 */
import { useNavigation } from '@react-navigation/native';
import { Image, Pressable, StyleSheet } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { ICONS } from '../../../common/images/ICONS';
import { fillDays } from '../../../components/membership/fillDays';
import { bmLegacyExpireDaysSelector, bmPlusInfoSelector } from '../../../state/bmPlusSelectors';
import { useSelector } from '../../../state/hooks';

export function BMPlusLegacyReminderBanner() {
  const navigation = useNavigation();
  // Handed on without a fallback, so fillDays must cope with a missing count.
  const days = useSelector(bmLegacyExpireDaysSelector);
  // The row adds a full stop after each line itself; a missing line2 leaves just that stop.
  const reminder = useSelector(bmPlusInfoSelector)?.legacyMemberNotification?.reminder;
  return (
    <Pressable
      role="link"
      onPress={() => navigation.navigate('AccountPlusInfoModal')}
      style={styles.row}
    >
      <Image source={ICONS.bmLogo} />
      <BMText fontStyle="bodyMedium" fontWeight="regular" style={styles.text}>
        {fillDays(reminder?.line1, days)}.{'\n'}
        {reminder?.line2 ?? ''}.
      </BMText>
    </Pressable>
  );
}

/**
 * The minimum height keeps the row easy to tap when its text is short.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    width: '100%',
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: colors.primary10,
  },
  text: { flex: 1 },
});
