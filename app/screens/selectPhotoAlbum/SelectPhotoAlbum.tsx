/*
 * Frames the choice of a photo source with a title and a scrolling page, and hands its navigation
 * props on to the chooser, which does the work.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { PhotoSourceChooser, type PhotoSourceChooserProps } from './components/PhotoSourceChooser';

export default function SelectPhotoAlbum(props: PhotoSourceChooserProps) {
  useScreenFrame({ title: tr('select_photos.title'), tabBar: 'hidden' });
  return (
    <ScrollView bounces style={styles.page}>
      <ThemeText bold role="heading" style={styles.title}>
        {tr('choose_source.choose_a_photo_source')}
      </ThemeText>
      <PhotoSourceChooser {...props} />
    </ScrollView>
  );
}

/**
 * The page's grey is also the background of the caption in AlbumRow, where it hides the line
 * behind the text: change both together.
 */
const styles = StyleSheet.create({
  page: { height: '100%', backgroundColor: colors.paleGrey },
  title: { fontSize: 25, marginTop: 25, marginBottom: 10, marginHorizontal: 10 },
});
