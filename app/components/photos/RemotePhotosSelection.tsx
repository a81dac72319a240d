/*
 * Lets photos of a remote album be chosen in a grid or a full screen preview. Loaded photos are
 * merged with the selection into `items`, and `shown` adds to each whether it is chosen; both have
 * the same order, so an index from the grid or the preview fits either. `useAlbumLoad` decides
 * when to fetch and when to leave, and `usePhotoChoice` handles choosing and finishing. The loaded
 * photos are also published to the store for as long as the screen may offer them.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_INSTAGRAM } from '../../design/structure/record/storageTypes';
import { backAction } from '../../navigation/actions';
import {
  isPhotoSelected,
  toPhotoSelectionMap,
} from '../../services/photoSelection/photoSelectionMap';
import { setPhotosOnSelectScreen } from '../../services/photoSelection/selectAllPhotos';
import { useDispatch, useSelector } from '../../state/hooks';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import { selectedPhotosSelector } from '../../state/storagePhotoSelection';
import { LoadFailed } from '../LoadFailed';
import { OfflineBannerContainer } from '../OfflineBannerContainer';
import { AddPhotosBar } from './AddPhotosBar';
import { GridAboveBar } from './GridAboveBar';
import { MaxPhotosWarningBanner } from './MaxPhotosWarningBanner';
import { mergeAlbumItemsWithSelection } from './mergeAlbumItemsWithSelection';
import { type GridPhoto, PhotoGrid, type PhotoGridHandle } from './PhotoGrid';
import { PhotoPreviewHint } from './PhotoPreviewHint';
import { PickerPreview } from './PickerPreview';
import { RefineResultsHeader } from './RefineResultsHeader';
import { RefineResultsModal } from './RefineResultsModal';
import { type Load, useAlbumLoad } from './useAlbumLoad';
import { usePhotoChoice } from './usePhotoChoice';
import type { PickerScreenProps } from './usePickerHeader';

export interface RemotePhotosSelectionProps extends PickerScreenProps {
  /** The screen is on top. */
  isActive: boolean;
  /**
   * Goes along with each choice; for Instagram the album header is left out.
   */
  storageType: string;
  albums: PhotoAlbum[];
  currentAlbum: PhotoAlbum | null;
  /** Its photos that are loaded so far. */
  currentAlbumItems: SourcePhoto[];
  isAssetCountHidden?: boolean;
  /** Loads the current album from its start. */
  fetchAlbumPhotos: Load;
  loadMore: Load;
  /**
   * Sets the album in the source's state; loading it is a separate step.
   */
  setCurrentAlbum?: (album: PhotoAlbum) => void;
  /** Forgets where the customer was in the source. */
  reset?: () => void;
}

/** Both forms of a photo are made once: a tap draws the cell of that photo alone. */
const flagged = new WeakMap<SourcePhoto, { [selected: string]: GridPhoto }>();

/**
 * Asking twice with the same photo and flag returns the same object, so a cell can tell that
 * nothing changed. Choosing one photo out of 100 yields one new object and 99 known ones. It
 * relies on photos not being changed in place, because a stored form would keep the old values.
 * The weak map lets the forms go together with their photo.
 */
function withSelectedFlag(photo: SourcePhoto, selected: boolean): GridPhoto {
  const forms = flagged.get(photo) ?? {};
  flagged.set(photo, forms);
  forms[`${selected}`] ??= { ...photo, selected };
  return forms[`${selected}`]!;
}

/** What is loaded of an album, each photo with whether it is chosen. */
function useChoosablePhotos(photos: SourcePhoto[]) {
  const selection = useSelector(selectedPhotosSelector);
  // Apart from the flags below, so that a tap, which changes the selection alone, does not merge
  // the album again.
  const items = useMemo(() => mergeAlbumItemsWithSelection(photos), [photos]);
  const shown = useMemo(() => {
    const selected = toPhotoSelectionMap(selection);
    return items.map((photo) => withSelectedFlag(photo, isPhotoSelected(photo, selected)));
  }, [items, selection]);
  return { items, shown };
}

/** The photos of an album of a social network or cloud library, to choose from. */
export function RemotePhotosSelection({
  navigation,
  route,
  isActive,
  storageType,
  albums,
  currentAlbum,
  currentAlbumItems,
  isAssetCountHidden,
  fetchAlbumPhotos,
  loadMore,
  setCurrentAlbum,
  reset,
}: RemotePhotosSelectionProps) {
  const dispatch = useDispatch();
  // Covers the grid with the loading screen from the moment the choice is finished until the
  // screen becomes active again.
  const [isFinishing, setIsFinishing] = useState(false);
  // -1 means that the preview is closed; any index from 0 opens it.
  const [previewIndex, setPreviewIndex] = useState(-1);
  const [showRefineModal, setShowRefineModal] = useState(false);
  // Reported by the grid, and used where the album's own count is missing or 0.
  const [assetCount, setAssetCount] = useState(0);
  const grid = useRef<PhotoGridHandle>(null);
  const { items, shown } = useChoosablePhotos(currentAlbumItems);

  // Does nothing while another screen is on top, which must not be navigated away from here, nor
  // where there is no action to go back with.
  function leave() {
    const action = isActive && backAction('SelectPhotoAlbum', route.params);
    if (action) navigation.dispatch(action);
  }
  const { isLoading, isLate, load } = useAlbumLoad({
    isActive,
    isEmpty: items.length === 0,
    currentAlbum,
    fetchAlbumPhotos,
    leave,
    reset,
  });

  // "Select all" must not mean photos that nobody sees.
  useEffect(() => {
    dispatch(setPhotosOnSelectScreen(isLoading ? [] : items));
  }, [dispatch, items, isLoading]);
  // An effect of its own, because its cleanup should run when the screen goes away, not at each
  // change of `items`. Without it the list would outlive the screen.
  useEffect(() => () => dispatch(setPhotosOnSelectScreen([])), [dispatch]);

  // Who comes back from the next screen wants the photos again.
  useEffect(() => {
    if (isActive) setIsFinishing(false);
  }, [isActive]);

  const { isSingle, choose, finish } = usePhotoChoice(
    { navigation, route },
    { storageType, album: currentAlbum },
    () => setIsFinishing(true),
  );

  // The album is set before loading starts, as the loader fetches whichever album is current.
  function changeAlbum(album: PhotoAlbum) {
    setShowRefineModal(false);
    setCurrentAlbum?.(album);
    load(true);
  }

  // Drops the grid while the screen is covered. The component stays mounted, so its state and the
  // effects above live on.
  if (!isActive) return <View />;
  // A late load is checked first and offers a retry; otherwise loading would show the plain
  // loading screen without end. Presses in the grid pass on the photo from `items`, not the grid's
  // copy with its flag.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={load}>
      {isLoading && isLate ? (
        <LoadFailed onRetry={() => load()} />
      ) : isLoading || isFinishing ? (
        <LoadingScreen />
      ) : (
        <View style={styles.column}>
          <MaxPhotosWarningBanner />
          {storageType !== STORAGE_TYPE_INSTAGRAM && currentAlbum && (
            <RefineResultsHeader
              album={currentAlbum}
              assetCount={currentAlbum.assetCount || assetCount}
              isAssetCountHidden={isAssetCountHidden}
              onRefine={() => setShowRefineModal(true)}
            />
          )}
          <GridAboveBar
            bar={
              !isSingle && <AddPhotosBar purpose={route.params.purpose} onPressButton={finish} />
            }
          >
            <PhotoGrid
              ref={grid}
              single={isSingle}
              photos={shown}
              album={currentAlbum}
              onItemPress={(_photo, index) => items[index] && choose(items[index])}
              onItemLongPress={(_photo, index) => setPreviewIndex(index)}
              onEndReached={() => {
                // What is there stays, and the end of the list asks for this page again.
                dispatch(loadMore()).catch(() => {});
              }}
              onAssetCountUpdate={setAssetCount}
              onRefresh={() => load(true)}
              refreshing={isLoading}
            />
            <PhotoPreviewHint />
          </GridAboveBar>
          <PickerPreview
            isVisible={previewIndex >= 0}
            photos={items}
            index={previewIndex}
            isSingle={isSingle}
            onIndexChanged={(index) => {
              // The grid scrolls along behind the preview, so that closing it leaves the customer
              // at the photo last looked at.
              setPreviewIndex(index);
              grid.current?.scrollToIndex(index);
            }}
            onSelect={choose}
            onClose={() => setPreviewIndex(-1)}
          />
        </View>
      )}
      {showRefineModal && (
        <RefineResultsModal
          albums={albums}
          selectedAlbum={currentAlbum}
          onClose={() => setShowRefineModal(false)}
          onDone={changeAlbum}
        />
      )}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({ column: { flex: 1, backgroundColor: colors.paleGrey } });
