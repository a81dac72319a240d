import { StyleSheet, View } from 'react-native';
import { Later } from '../../common/Later';
import { colors } from '../../common/theme/colors';
import { type PickerScreenProps, usePickerHeader } from '../../components/photos/usePickerHeader';
import { cancelFiltering } from '../../services/photoSources/device/filteredPhotos';
import { AlbumRefineBar } from './components/AlbumRefineBar';
import { FinishSelectionControls } from './components/FinishSelectionControls';
import { HiddenPhotosBanner } from './components/HiddenPhotosBanner';
import { LocalPhotosList } from './components/LocalPhotosList';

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

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
