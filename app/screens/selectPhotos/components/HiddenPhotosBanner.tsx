/*
 * Tells how many photos are held back from the list and links to the screen that shows them. It
 * draws nothing while there are none, so it takes no room above the photos.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { commonStyles } from '../../../common/theme/commonStyles';
import { ThemeText } from '../../../common/theme/ThemeText';
import type { PickerScreenProps } from '../../../components/photos/usePickerHeader';
import { tr } from '../../../localisation/tr';
import { trCount } from '../../../localisation/trCount';
import { logFacebookEvents } from '../../../services/analytics/logFacebookEvents';
import { useSelector } from '../../../state/hooks';

export function HiddenPhotosBanner({ navigation }: Pick<PickerScreenProps, 'navigation'>) {
  // Selecting the count and not the array limits redraws to changes in the number; a list that is
  // not there yet counts as 0.
  const count = useSelector((state) => state.storagePhotoSelection.unusedPhotos?.length ?? 0);
  if (count === 0) return null;
  return (
    <View style={styles.row}>
      <ThemeText small>
        {trCount('local_photos.hidden_photos.number_of_photos', count, { count })}
      </ThemeText>
      <Pressable
        role="link"
        hitSlop={10}
        onPress={() => {
          logFacebookEvents(['auto_assist_seephotos']);
          // Pushed on top of the picker, so going back returns to the list as it was left.
          navigation.push('HiddenPhotos');
        }}
      >
        <ThemeText small style={commonStyles.link}>
          {tr('local_photos.hidden_photos.see_photos')}
        </ThemeText>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 6, paddingVertical: 8 },
});
