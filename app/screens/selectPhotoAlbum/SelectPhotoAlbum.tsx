import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';
import { navigationStyles } from '../../common/theme/navigationStyles';
import { ThemeText } from '../../common/theme/ThemeText';
import { BackHeaderButton } from '../../components/BackHeaderButton';
import { tr } from '../../localisation/tr';
import { PhotoSourceChooser, type PhotoSourceChooserProps } from './components/PhotoSourceChooser';

/** Where are your photos? */
export default function SelectPhotoAlbum(props: PhotoSourceChooserProps) {
  const { navigation } = props;
  useLayoutEffect(() => {
    navigation.setOptions({
      title: tr('select_photos.title'),
      headerStyle: navigationStyles.whiteBorderless,
      headerLeft: () => <BackHeaderButton navigation={navigation} shouldIgnoreProductCreateMode />,
    });
  }, [navigation]);
  return (
    <ScrollView bounces style={styles.page}>
      <ThemeText bold role="heading" style={styles.title}>
        {tr('choose_source.choose_a_photo_source')}
      </ThemeText>
      <PhotoSourceChooser {...props} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { height: '100%', backgroundColor: colors.paleGrey },
  title: { fontSize: 25, marginTop: 25, marginBottom: 10, marginHorizontal: 10 },
});
