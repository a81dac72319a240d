import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { useIsLate } from '../../common/useIsLate';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import {
  STORAGE_TYPE_GOOGLE_PHOTOS,
  STORAGE_TYPE_INSTAGRAM,
} from '../../design/structure/record/storageTypes';
import { debounceTwoSeconds } from '../../helpers/debounceTwoSeconds';
import { latestOnly } from '../../helpers/latestOnly';
import { useLatest } from '../../helpers/useLatest';
import { backAction } from '../../navigation/actions';
import { applySelectedPhotos } from '../../services/photoSelection/applySelectedPhotos';
import { askHowToFinish } from '../../services/photoSelection/askHowToFinish';
import { finishPhotoSelection } from '../../services/photoSelection/finishPhotoSelection';
import { maxPhotosCountSelector } from '../../services/photoSelection/maxPhotosCountSelector';
import {
  isPhotoSelected,
  toPhotoSelectionMap,
} from '../../services/photoSelection/photoSelectionMap';
import { setPhotosOnSelectScreen } from '../../services/photoSelection/selectAllPhotos';
import { togglePhoto } from '../../services/photoSelection/togglePhotos';
import { useDispatch, useSelector } from '../../state/hooks';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import {
  selectedPhotosSelector,
  setLastUsedPhotoSelection,
} from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { LoadFailed } from '../LoadFailed';
import { OfflineBannerContainer } from '../OfflineBannerContainer';
import { AddPhotosBar } from './AddPhotosBar';
import { FullScreenModal } from './FullScreenModal';
import { MaxPhotosWarningBanner } from './MaxPhotosWarningBanner';
import { mergeAlbumItemsWithSelection } from './mergeAlbumItemsWithSelection';
import { type GridPhoto, PhotoGrid, type PhotoGridHandle } from './PhotoGrid';
import { PhotoPreviewHint } from './PhotoPreviewHint';
import { PhotoSwiper } from './PhotoSwiper';
import { RefineResultsHeader } from './RefineResultsHeader';
import { RefineResultsModal } from './RefineResultsModal';
import type { PickerScreenProps } from './usePickerHeader';

type Load = (options?: { forceRefresh?: boolean }) => AppThunk<Promise<SourcePhoto[]>>;

export interface RemotePhotosSelectionProps extends PickerScreenProps {
  /** The screen is on top. */
  isActive: boolean;
  storageType: string;
  albums: PhotoAlbum[];
  currentAlbum: PhotoAlbum | null;
  /** Its photos that are loaded so far. */
  currentAlbumItems: SourcePhoto[];
  isAssetCountHidden?: boolean;
  /** Loads the current album from its start. */
  fetchAlbumPhotos: Load;
  /** Loads its next page. */
  loadMore: Load;
  setCurrentAlbum?: (album: PhotoAlbum) => void;
  /** Forgets where the customer was in the source. */
  reset?: () => void;
}

/** Both forms of a photo are made once: a tap draws the cell of that photo alone. */
const flagged = new WeakMap<SourcePhoto, { [selected: string]: GridPhoto }>();

function withSelectedFlag(photo: SourcePhoto, selected: boolean): GridPhoto {
  const forms = flagged.get(photo) ?? {};
  flagged.set(photo, forms);
  forms[`${selected}`] ??= { ...photo, selected };
  return forms[`${selected}`]!;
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
  const selection = useSelector(selectedPhotosSelector);
  const maxPhotosCount = useSelector(maxPhotosCountSelector);
  const [showLoader, setShowLoader] = useState(true);
  const [round, setRound] = useState(0);
  const isLate = useIsLate(showLoader ? String(round) : null);
  const [isFinishing, setIsFinishing] = useState(false);
  const [previewIndex, setPreviewIndex] = useState(-1);
  const [showRefineModal, setShowRefineModal] = useState(false);
  const [assetCount, setAssetCount] = useState(0);
  const grid = useRef<PhotoGridHandle>(null);
  const isSingle = !!route.params?.singlePhotoSelection;

  const items = useMemo(() => mergeAlbumItemsWithSelection(currentAlbumItems), [currentAlbumItems]);
  const selected = useMemo(() => toPhotoSelectionMap(selection), [selection]);
  const shown = useMemo(
    () => items.map((photo) => withSelectedFlag(photo, isPhotoSelected(photo, selected))),
    [items, selected],
  );

  // What the loading needs when it ends, which may be long after it began.
  const now = { isActive, currentAlbum, fetchAlbumPhotos, reset };
  const latest = useLatest(now);
  const [beginLoad] = useState(latestOnly);

  const leave = useCallback(() => {
    const action = latest.current.isActive && backAction('SelectPhotoAlbum');
    if (action) navigation.dispatch(action);
  }, [navigation]);

  const fetchData = useCallback(
    async (forceRefresh = false) => {
      const isLatest = beginLoad();
      if (!latest.current.currentAlbum?.localIdentifier) return leave();
      setShowLoader(true);
      setRound((before) => before + 1);
      try {
        await dispatch(latest.current.fetchAlbumPhotos({ forceRefresh }));
        if (isLatest()) setShowLoader(false);
      } catch {
        if (!isLatest()) return;
        leave();
        latest.current.reset?.();
      }
    },
    [dispatch, leave, beginLoad],
  );

  useEffect(() => {
    fetchData();
    return () => {
      beginLoad();
      dispatch(setPhotosOnSelectScreen([]));
    };
  }, [dispatch, fetchData, beginLoad]);

  // "Select all" must not mean photos that nobody sees.
  useEffect(() => {
    dispatch(setPhotosOnSelectScreen(showLoader ? [] : items));
  }, [dispatch, items, showLoader]);

  // Who comes back from the next screen wants the photos again.
  const isGone = !showLoader && items.length === 0;
  const wasAway = useRef(false);
  useEffect(() => {
    if (isActive) setIsFinishing(false);
    // The service was disconnected meanwhile.
    if (isActive && wasAway.current && isGone) leave();
    wasAway.current = !isActive;
  }, [isActive, isGone, leave]);

  const remember = useCallback(
    () => dispatch(setLastUsedPhotoSelection({ storageType, album: latest.current.currentAlbum })),
    [dispatch, storageType],
  );
  const finishSingle = useMemo(
    () =>
      debounceTwoSeconds(() => {
        dispatch(finishPhotoSelection({ params: { ...route.params } }, navigation.dispatch));
        remember();
      }),
    [dispatch, navigation, remember, route],
  );

  async function selectItem(photo: GridPhoto) {
    const { selected: _, ...source } = photo;
    if ((await dispatch(togglePhoto(source))) && isSingle) finishSingle();
  }

  const finish = () =>
    dispatch(
      askHowToFinish(
        route.params,
        storageType === STORAGE_TYPE_GOOGLE_PHOTOS,
        (addMode, shouldFillEmptyPages) => {
          setIsFinishing(true);
          const params = { ...route.params, shouldFillEmptyPages };
          dispatch(
            applySelectedPhotos({
              addmode: addMode,
              shouldBeginCheckout: params.shouldBeginCheckout,
              additionalDesignStructureOptions: params.additionalDesignStructureOptions,
              params,
              dispatchNavigation: navigation.dispatch,
            }),
          );
          remember();
        },
      ),
    );

  function changeAlbum(album: PhotoAlbum) {
    setShowRefineModal(false);
    setCurrentAlbum?.(album);
    latest.current.currentAlbum = album;
    fetchData(true);
  }

  if (!isActive) return <View />;
  return (
    <OfflineBannerContainer isBelowHeader onConnect={fetchData}>
      {showLoader && isLate ? (
        <LoadFailed onRetry={() => fetchData()} />
      ) : showLoader || isFinishing ? (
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
          <PhotoGrid
            ref={grid}
            single={isSingle}
            photos={shown}
            album={currentAlbum}
            onItemPress={selectItem}
            onItemLongPress={(_photo, index) => setPreviewIndex(index)}
            onEndReached={() => {
              // What is there stays, and the end of the list asks for this page again.
              dispatch(loadMore()).catch(() => {});
            }}
            onAssetCountUpdate={setAssetCount}
            onRefresh={() => fetchData(true)}
            refreshing={showLoader}
          />
          <PhotoPreviewHint />
          {!isSingle && <AddPhotosBar onPressButton={finish} />}
          <FullScreenModal isVisible={previewIndex >= 0} onRequestClose={() => setPreviewIndex(-1)}>
            <PhotoSwiper
              images={shown}
              selectedImages={selected}
              itemIndex={previewIndex}
              maximumSelectedPhotosCount={maxPhotosCount}
              customButton={isSingle ? <View /> : undefined}
              onIndexChanged={(index) => {
                setPreviewIndex(index);
                grid.current?.scrollToIndex(index);
              }}
              onSelectButtonPress={(index) => shown[index] && selectItem(shown[index])}
              onDismissButtonPress={() => setPreviewIndex(-1)}
            />
          </FullScreenModal>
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
