/*
 * Lays out the screen for picking photos from the device: banners and the album bar on top, the
 * photo list below, and the bar that finishes the selection under it. The parts share no props
 * beyond the screen's own; album and selection reach them through the store. The same
 * cancelFiltering is handed to the header and to the finishing bar.
 */
import { StyleSheet, View } from 'react-native';
import { Later } from '../../common/Later';
import { colors } from '../../common/theme/colors';
import { AddPhotosBar } from '../../components/photos/AddPhotosBar';
import { GridAboveBar } from '../../components/photos/GridAboveBar';
import { MaxPhotosWarningBanner } from '../../components/photos/MaxPhotosWarningBanner';
import { usePhotoChoice } from '../../components/photos/usePhotoChoice';
import { type PickerScreenProps, usePickerHeader } from '../../components/photos/usePickerHeader';
import { STORAGE_TYPE_LOCAL } from '../../design/structure/record/storageTypes';
import { isSinglePhoto } from '../../services/photoSelection/photoPurposes';
import { cancelFiltering } from '../../services/photoSources/device/filteredPhotos';
import { useSelector } from '../../state/hooks';
import { AlbumRefineBar } from './components/AlbumRefineBar';
import { HiddenPhotosBanner } from './components/HiddenPhotosBanner';
import { LocalPhotosList } from './components/LocalPhotosList';

/**
 * Reads the album in a component of its own, so a change of album redraws this bar without
 * redrawing the whole screen. When a single photo is wanted there is no bar, as the tap on the
 * photo makes the choice.
 */
function FinishSelectionControls(props: PickerScreenProps) {
  const album = useSelector((state) => state.photoAlbums.album);
  const source = { album, storageType: STORAGE_TYPE_LOCAL };
  const { isSingle, finish } = usePhotoChoice(props, source, cancelFiltering);
  const { purpose } = props.route.params;
  return isSingle ? null : <AddPhotosBar purpose={purpose} onPressButton={finish} />;
}

export default function SelectPhotos(props: PickerScreenProps) {
  usePickerHeader(props, cancelFiltering);
  return (
    <View style={styles.screen}>
      <Later>
        <HiddenPhotosBanner navigation={props.navigation} />
        <AlbumRefineBar />
        {!isSinglePhoto(props.route.params) && <MaxPhotosWarningBanner />}
        <GridAboveBar bar={<FinishSelectionControls {...props} />}>
          <LocalPhotosList {...props} />
        </GridAboveBar>
      </Later>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
});
