/*
 * Lets the customer sort photos into included and excluded ones on two tabs. Ticks and moves
 * change only the photo selection in the store; the "Done" button in the header runs applyPhotos,
 * which brings the pages in line, and then leads back to the book or the prints. The flag
 * isApplying lives in the screen and is shared with the button, so that one run both disables the
 * button and lays a veil over the grids.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { backAction } from '../../navigation/actions';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import { MAX_PAGES_AMOUNT } from '../../products/pageCounts';
import {
  includedPhotosCountSelector,
  includedPhotosSelector,
  photosSelector,
  visibleExcludedPhotosSelector,
} from '../../services/photobook/bookPhotoSelectors';
import {
  applyPhotos,
  excludeSelectedPhotos,
  includeSelectedPhotos,
  isPhotoPrintSelector,
} from '../../services/photobook/bookPhotoThunks';
import { isIncludedPhotosLimitExceeded } from '../../services/photobook/mergePhotosIntoBookPages';
import { startAddMorePhotos } from '../../services/photoSelection/startAddMorePhotos';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { BookPhotosGrid } from './components/BookPhotosGrid';
import { ChangePhotosTab } from './components/ChangePhotosTab';
import { LowResolutionPhotosTooltip } from './components/LowResolutionPhotosTooltip';

/**
 * Returns the message to show, or undefined when the photos fit. It compares the photos of the
 * selection with the design, so it has to run before applyPhotos changes the pages.
 */
function findObstacle(state: RootState) {
  if (isIncludedPhotosLimitExceeded(state.designStructure, photosSelector(state))) {
    return tr('change_photos.included_photos_limit_exceeded.message', {
      maxPagesCount: MAX_PAGES_AMOUNT,
    });
  }
  return undefined;
}

interface ChangePhotosDoneButtonProps {
  /**
   * Held by the screen, not by the button, because the loading veil depends on it too.
   */
  isApplying: boolean;
  onApply: (isApplying: boolean) => void;
}

function ChangePhotosDoneButton({ isApplying, onApply }: ChangePhotosDoneButtonProps) {
  const { dispatch, getState } = useStore();
  const navigation = useNavigation();
  // With no photo included the button is disabled, so a design can't be emptied from here.
  const hasPhotos = useSelector((state) => includedPhotosCountSelector(state) > 0);

  // Checks first, then applies, then leaves. State is read through getState at the tap, so the
  // latest ticks and moves count.
  async function finish() {
    const isPhotoPrint = isPhotoPrintSelector(getState());
    // Prints skip the page limit and yield false; a book that fits yields undefined. Both fall
    // through the check below, and only a message stops the run.
    const obstacle = !isPhotoPrint && findObstacle(getState());
    if (obstacle) return BMAlert('', obstacle);
    // Set before the await, so the button is already disabled while the pages are being changed.
    onApply(true);
    const isApplied = await dispatch(applyPhotos());
    // The customer may have left during the await, so focus is checked again before navigating.
    // After a success here the flag stays set and the button can't be pressed again on the way
    // out; in the other cases it is cleared, which frees the screen for another try.
    if (isApplied && navigation.isFocused()) {
      NavigationService.dispatch(
        isPhotoPrint ? backAction('PhotoPrintEditor') : backAction('ViewPhotobook'),
      );
    } else onApply(false);
  }

  return (
    <NavBarButton
      title={tr('common.done')}
      disabled={!hasPhotos || isApplying}
      onPress={finish}
      testID="change_photos.done"
    />
  );
}

/**
 * The included photos, with a button to add more. A single photo of low resolution among them is
 * enough to bring up the tooltip.
 */
function IncludedPhotosScreen() {
  const dispatch = useDispatch();
  const photos = useSelector(includedPhotosSelector);
  return (
    <>
      <ThemeButton
        secondary
        title={tr('change_photos.included.add_more_photos')}
        onPress={() => dispatch(startAddMorePhotos({ purpose: 'bookPhotos' }))}
        buttonStyle={styles.add}
      />
      <LowResolutionPhotosTooltip visible={photos.some((photo) => photo.hasLowResolution)} />
      <BookPhotosGrid
        photos={photos}
        moveTitle={tr('change_photos.exclude')}
        onMove={() => dispatch(excludeSelectedPhotos())}
      />
    </>
  );
}

/** Photos that are kept with the book, on none of its pages. */
function ExcludedPhotosScreen() {
  // Uses the same grid as the other tab; only the list, the button title and the thunk for moving
  // differ.
  const dispatch = useDispatch();
  return (
    <BookPhotosGrid
      photos={useSelector(visibleExcludedPhotosSelector)}
      moveTitle={tr('change_photos.include')}
      onMove={() => dispatch(includeSelectedPhotos())}
    />
  );
}

/** Which photos the book, or the set of prints, has. Nothing changes there before "Done". */
export default function ChangePhotos({ route }: ScreenProps<'ChangePhotos'>) {
  // The route only sets the tab at the start. Later changes of its parameters don't move the
  // customer to another tab.
  const [tab, setTab] = useState(route.params?.initialRouteName ?? 'IncludedPhotosScreen');
  const [isApplying, setIsApplying] = useState(false);
  const includedCount = useSelector(includedPhotosCountSelector);
  // Selects the length and not the list, so the screen itself renders again only when the number
  // changes.
  const excludedCount = useSelector((state) => visibleExcludedPhotosSelector(state).length);
  const isIncluded = tab === 'IncludedPhotosScreen';

  // The button is created here but shown in the header, which is why it gets the flag and its
  // setter as props.
  useScreenFrame({
    title: tr('change_photos.title'),
    left: <ChangePhotosDoneButton isApplying={isApplying} onApply={setIsApplying} />,
    tabBar: 'hidden',
  });

  return (
    <View style={styles.screen}>
      <View role="tablist" style={styles.tabs}>
        <ChangePhotosTab
          title={tr('change_photos.included.title')}
          count={includedCount}
          isActive={isIncluded}
          onPress={() => setTab('IncludedPhotosScreen')}
        />
        <ChangePhotosTab
          title={tr('change_photos.excluded.title')}
          count={excludedCount}
          isActive={!isIncluded}
          onPress={() => setTab('ExcludedPhotosScreen')}
        />
      </View>
      {/* Both stay, so that each is found again as it was left. */}
      <View style={isIncluded ? styles.shown : styles.hidden}>
        <IncludedPhotosScreen />
      </View>
      <View style={isIncluded ? styles.hidden : styles.shown}>
        <ExcludedPhotosScreen />
      </View>
      {isApplying && <LoadingScreen veil="white" />}
    </View>
  );
}

/**
 * Hiding with display none keeps the inactive tab mounted, so its local state survives a switch,
 * but takes it out of the layout.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  tabs: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: colors.border },
  shown: { flex: 1 },
  hidden: { display: 'none' },
  add: { flexGrow: 0, minHeight: 44, margin: 10 },
});
