/*
 * Lists three dated steps beside a picture of a progress bar, for members who move from one scheme
 * to the next. The captions come from the upSell part of the notification in the store and the
 * dates from its info part.
 */
import { Image, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { ICONS } from '../../common/images/ICONS';
import { bmPlusInfoSelector } from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';

/** When a membership of the earlier scheme ends, and when its successor begins and is renewed. */
export function LegacyTimeline() {
  const { info, upSell } = useSelector(bmPlusInfoSelector)?.legacyMemberNotification ?? {};
  // Pairs each caption with its date by position, from the end of the old membership to the
  // renewal of the new one. The list has a fixed length and order, so the index will do as a key.
  const steps = [
    [upSell?.timelineLine1, info?.bmPlusEndDateFormatted],
    [upSell?.timelineLine2, info?.nextMembershipStartDateFormatted],
    [upSell?.timelineLine3, info?.nextMembershipRenewalDateFormatted],
  ];
  return (
    <View style={styles.row}>
      <Image source={ICONS.progressBarIcon} style={styles.bar} />
      <View style={styles.steps}>
        {steps.map(([text, date], index) => (
          <BMText key={index} fontStyle="bodyMedium" fontWeight="regular">
            {text ?? ''}
            {'\n'}
            <BMText fontStyle="bodyMedium" fontWeight="bold">
              {date ?? ''}
            </BMText>
          </BMText>
        ))}
      </View>
    </View>
  );
}

/**
 * The bar has a fixed height of 132 and does not grow with the steps beside it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, alignSelf: 'flex-start' },
  bar: { width: 14, height: 132 },
  steps: { flexShrink: 1, gap: 12 },
});
