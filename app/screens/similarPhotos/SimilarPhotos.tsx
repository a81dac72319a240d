/*
 * Lets the user pick which photos of a group of similar ones to keep. The group is found from the
 * photo in the route params, and the choice stays in local state until the check button runs
 * `apply`, which writes it to the store and goes back. Leaving by any other way drops the choice.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { ChoosableGrid, togglePhotoInList } from '../../components/photos/ChoosableGrid';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { getKeptPhotos } from '../../services/photoSelection/photoLists';
import { useDispatch } from '../../state/hooks';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import { chooseSimilarPhotos, getGroup } from './chooseSimilarPhotos';

export default function SimilarPhotosScreen({ navigation, route }: ScreenProps<'SimilarPhotos'>) {
  const dispatch = useDispatch();
  const { params } = route;
  const group = useMemo(() => getGroup(params.photo), [params.photo]);
  // Worked out once, at mount, from the photos of the group that are already selected. Later taps
  // change only this state, not `params.photos`.
  const [chosen, setChosen] = useState(() => getKeptPhotos(params.photos, group));

  function apply() {
    // Undefined means that the choice is as it was, so the store is left alone. The screen closes
    // in both cases.
    const changed = chooseSimilarPhotos(params, chosen);
    if (changed) dispatch(storagePhotoSelection.setData(changed));
    navigation.goBack();
  }
  // The button is made at each render because `apply` reads the `chosen` of its own render.
  useScreenFrame({
    title: tr('local_photos.similar_photos.title'),
    right: (
      <NavBarButton
        isRight
        testID="applySimilarPhotos"
        accessibilityLabel={tr('common.done')}
        onPress={apply}
      >
        <MaterialIcon name="check" size={24} color={colors.fontPrimaryLight3} />
      </NavBarButton>
    ),
  });

  return (
    <View style={styles.screen}>
      <ThemeText base center style={styles.text}>
        {tr('local_photos.similar_photos.description', { count: group.length })}
      </ThemeText>
      <ChoosableGrid
        photos={group}
        columns={2}
        chosen={chosen}
        onPress={(photo) => setChosen((before) => togglePhotoInList(before, photo))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  text: { marginVertical: 20, marginHorizontal: 60 },
});
