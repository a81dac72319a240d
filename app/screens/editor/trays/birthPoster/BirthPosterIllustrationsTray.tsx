/*
 * Offers the number of babies and the illustrations of a birth poster. Choosing an illustration is
 * a single dispatch on the present design, but another number of babies means another public
 * design, which `reload` has to bring in. After that the tray, the units and the texts are set
 * again in the store. Selectors supply both rows, and local state only marks a change in progress.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../../../common/images/PreloadableImage';
import { Spinner } from '../../../../common/loading/Spinner';
import { colors } from '../../../../common/theme/colors';
import { OptionButton } from '../../../../components/product/OptionButton';
import { tr } from '../../../../localisation/tr';
import {
  applyBirthPosterIllustration,
  syncBabyUnits,
  updateBirthPosterTexts,
} from '../../../../services/design/birthPoster/babyThunks';
import { getBirthPosterDesignIdForBabies } from '../../../../services/design/birthPoster/birthPosterLists';
import {
  areIllustrationsLoadingSelector,
  currentSketchKeySelector,
  illustrationsSelector,
  numberOfBabiesOptionsSelector,
} from '../../../../state/birthPoster';
import { BottomTrayItemKey, setBottomTrayItem } from '../../../../state/editor';
import { numberOfBabiesSelector } from '../../../../state/editorSelectors';
import { useSelector, useStore } from '../../../../state/hooks';
import { useEditor } from '../../EditorContext';

export function BirthPosterIllustrationsTray() {
  // The store itself is taken because `changeNumber` needs the state at the moment of the tap;
  // `getState` reads it without making the component render on each change.
  const { dispatch, getState } = useStore();
  const { reload } = useEditor();
  const numbers = useSelector(numberOfBabiesOptionsSelector);
  const numberOfBabies = useSelector(numberOfBabiesSelector);
  const illustrations = useSelector(illustrationsSelector);
  const isLoading = useSelector(areIllustrationsLoadingSelector);
  const sketchKey = useSelector(currentSketchKeySelector);
  // True from the start of a change until the texts are rewritten; further taps on a number are
  // ignored meanwhile.
  const [isChanging, setIsChanging] = useState(false);

  // Swaps the design for the one made for the wanted number of babies. With two babies on the
  // poster, a tap on 3 looks up the design for 3 and reloads, while a tap on 2 ends at the check.
  async function changeNumber(wanted: number, categoryId: number) {
    const publicDesignId = dispatch(getBirthPosterDesignIdForBabies(wanted));
    // Stops if no design is known for this number, if it is the present number, or if a change is
    // already running.
    if (!publicDesignId || wanted === numberOfBabies || isChanging) return;
    setIsChanging(true);
    // It stays the same design of the customer's, with its frame.
    const { bindings, posterBindingProductId, draftId } = getState().designStructure;
    // The frame's bindings and the draft ID were read before this call, so they are those of the
    // design being left, and they are handed to the new one. The steps below must wait for the
    // reload, since they are meant for the design that it brings.
    await reload({
      publicDesignId,
      customerDesignId: undefined,
      categoryId,
      skipGetStarted: true,
      bindings,
      posterBindingProductId,
      additionalDesignStructureOptions: { draftId },
    });
    // Chooses this tray again, so that the customer goes on where the number was tapped.
    dispatch(setBottomTrayItem(BottomTrayItemKey.BIRTH_POSTER_ILLUSTATIONS));
    // The units are synced before the texts are written, so the texts come from data that is
    // already in step.
    dispatch(syncBabyUnits());
    dispatch(updateBirthPosterTexts());
    setIsChanging(false);
  }

  // The row of numbers is left out when there are no options. The spinner takes the place of the
  // illustrations alone, so the numbers stay visible during loading; without a list the second row
  // is simply empty. Illustrations have no title of their own, so their label is built from the
  // position, counted from 1.
  return (
    <View style={styles.tray}>
      {numbers.length > 0 && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.row}
          style={styles.numbers}
        >
          {numbers.map(({ title, numberOfBabies: number, categoryId }) => (
            <OptionButton
              key={number}
              title={tr(title)}
              selected={number === numberOfBabies}
              onPress={() => changeNumber(number, categoryId)}
              testID={`birth_poster_number_of_babies_${number}_button`}
            />
          ))}
        </ScrollView>
      )}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {isLoading ? (
          <View style={styles.picture}>
            <Spinner />
          </View>
        ) : (
          illustrations?.map(({ key, thumbnailUrl }, index) => (
            <OptionButton
              key={key}
              title=""
              label={`${tr('common_illustration')} ${index + 1}`}
              selected={key === sketchKey}
              onPress={() => dispatch(applyBirthPosterIllustration(key))}
              testID={`birth_poster_illustration_${key}_button`}
              style={styles.illustration}
            >
              <PreloadableImage
                source={{ uri: thumbnailUrl }}
                resizeMode="contain"
                style={styles.picture}
              />
            </OptionButton>
          ))
        )}
      </ScrollView>
    </View>
  );
}

/**
 * The picture box of 66 fits inside the button of 72, whose side padding is set to 0 to leave it
 * room. The spinner is centred in the same box.
 */
const styles = StyleSheet.create({
  tray: { backgroundColor: colors.white },
  numbers: { borderBottomWidth: 1, borderBottomColor: colors.border },
  row: { gap: 10, paddingHorizontal: 10, paddingVertical: 8 },
  illustration: { width: 72, height: 72, paddingHorizontal: 0, justifyContent: 'center' },
  picture: { width: 66, height: 66, alignItems: 'center', justifyContent: 'center' },
});
