/*
 * Shows the photos left out of the selection in a grid and brings the chosen ones back. The choice
 * lives in this screen until the button is pressed; only then does includeHiddenPhotos write it to
 * the store. Leaving any other way changes nothing there.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useInsets } from '../../common/useInsets';
import { ChoosableGrid, togglePhotoInList } from '../../components/photos/ChoosableGrid';
import { useScreenFrame } from '../../components/useScreenFrame';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { logFacebookEvents } from '../../services/analytics/logFacebookEvents';
import { useDispatch, useSelector } from '../../state/hooks';
import { includeHiddenPhotos } from './includeHiddenPhotos';

/**
 * One shared array, because a new [] in the selector would look like a changed value at each store
 * update and render the screen again.
 */
const NO_PHOTOS: SourcePhoto[] = [];

/** The photos that were left out because others of their moment are better. */
export default function HiddenPhotos({ navigation }: ScreenProps<'HiddenPhotos'>) {
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  const photos = useSelector((state) => state.storagePhotoSelection.unusedPhotos ?? NO_PHOTOS);
  const [chosen, setChosen] = useState<SourcePhoto[]>([]);

  useScreenFrame({ title: tr('local_photos.hidden_photos.title') });

  // Reached only with at least one photo, as the button is disabled for an empty choice. The store
  // is updated before going back, so the screen beneath already finds the photos in it.
  function include() {
    logFacebookEvents(['auto_assist_include']);
    dispatch(includeHiddenPhotos(chosen));
    navigation.goBack();
  }

  return (
    <View style={[styles.screen, { paddingBottom: Math.max(10, bottom) }]}>
      <ChoosableGrid
        photos={photos}
        columns={4}
        chosen={chosen}
        onPress={(photo) => setChosen((before) => togglePhotoInList(before, photo))}
      />
      <ThemeButton
        title={tr('local_photos.hidden_photos.include_in_book')}
        disabled={chosen.length === 0}
        onPress={include}
        buttonStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  button: { minHeight: 36, flexGrow: 0, marginTop: 10, marginHorizontal: 10 },
});
