import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Later } from '../../common/Later';
import { colors } from '../../common/theme/colors';
import { commonStyles } from '../../common/theme/commonStyles';
import { ThemeText } from '../../common/theme/ThemeText';
import { AddPhotosBar } from '../../components/photos/AddPhotosBar';
import { RefineResultsHeader } from '../../components/photos/RefineResultsHeader';
import { RefineResultsModal } from '../../components/photos/RefineResultsModal';
import { usePhotoChoice } from '../../components/photos/usePhotoChoice';
import { type PickerScreenProps, usePickerHeader } from '../../components/photos/usePickerHeader';
import { STORAGE_TYPE_LOCAL } from '../../design/structure/record/storageTypes';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { logFacebookEvents } from '../../services/analytics/logFacebookEvents';
import { cancelFiltering } from '../../services/photoSources/device/filteredPhotos';
import { useDispatch, useSelector } from '../../state/hooks';
import { actionChoosePhotoAlbum } from '../../state/photoAlbums';
import { LocalPhotosList } from './components/LocalPhotosList';

function FinishSelectionControls(props: PickerScreenProps) {
  const album = useSelector((state) => state.photoAlbums.album);
  const source = { album, storageType: STORAGE_TYPE_LOCAL };
  const { isSingle, finish } = usePhotoChoice(props, source, cancelFiltering);
  return isSingle ? null : <AddPhotosBar onPressButton={finish} />;
}

/** The album that is shown, and the way to the others. */
function AlbumRefineBar() {
  const dispatch = useDispatch();
  const { album, albums } = useSelector((state) => state.photoAlbums);
  const [isOpen, setIsOpen] = useState(false);
  if (!album) return null;
  return (
    <>
      <RefineResultsHeader album={album} onRefine={() => setIsOpen(true)} />
      {isOpen && (
        <RefineResultsModal
          albums={albums}
          selectedAlbum={album}
          onClose={() => setIsOpen(false)}
          onDone={(chosen) => {
            setIsOpen(false);
            dispatch(actionChoosePhotoAlbum(chosen));
          }}
        />
      )}
    </>
  );
}

/** Leads to the photos that were left out. */
function HiddenPhotosBanner({ navigation }: Pick<PickerScreenProps, 'navigation'>) {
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

/** The phone's own photos, to choose from by day. */
export default function SelectPhotos(props: PickerScreenProps) {
  usePickerHeader(props, cancelFiltering);
  return (
    <View style={styles.screen}>
      <Later>
        <HiddenPhotosBanner navigation={props.navigation} />
        <AlbumRefineBar />
        <LocalPhotosList {...props} />
        <FinishSelectionControls {...props} />
      </Later>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 6, paddingVertical: 8 },
});
