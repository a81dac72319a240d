/*
 * Shows the device's photos by day in a virtual list, with a preview, a way to add photos, and a
 * message when there are none. Sections come from the store and are turned into rows of known
 * height; reaching the end reads more, which lengthens the sections and so the rows. An import
 * pauses the reading, then refreshes it, and the list scrolls to what was added once that turns
 * up. The row actions read the store at the time of a tap, so they need not change with the
 * photos.
 */
import { useIsFocused } from '@react-navigation/native';
import { type RefObject, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { VirtualRows, type VirtualRowsHandle } from '../../../common/lists/VirtualRows';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { commonStyles } from '../../../common/theme/commonStyles';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useLetterScale } from '../../../common/useLetterScale';
import { PickerPreview } from '../../../components/photos/PickerPreview';
import { usePhotoChoice } from '../../../components/photos/usePhotoChoice';
import type { PickerScreenProps } from '../../../components/photos/usePickerHeader';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_LOCAL } from '../../../design/structure/record/storageTypes';
import { tr } from '../../../localisation/tr';
import { type LibraryPhoto, photoLibrary } from '../../../platform/photoLibrary';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { chooseAddedPhotos } from '../../../services/photoSelection/selectAllPhotos';
import { togglePhotos } from '../../../services/photoSelection/togglePhotos';
import { convertGetImageResponse2Photo } from '../../../services/photoSources/device/devicePhotos';
import { useDispatch, useSelector, useStore } from '../../../state/hooks';
import type { PhotoDaySection } from '../../../state/storagePhotoSelection';
import { AddOwnPhotos } from './AddOwnPhotos';
import { DayRowView, SPACING } from './DayRowView';
import { DAY_HEADER_HEIGHT } from './DaySectionHeader';
import { createDayRows, type DayRow, findRowOfPhoto, PHOTOS_PER_ROW } from './dayRows';
import { useDevicePhotos } from './useDevicePhotos';

/** Visible heights that are read ahead of the customer. */
const AHEAD = 10;
/**
 * One shared array, because a new one in the selector would differ on each call and cause needless
 * redraws and new rows.
 */
const NO_SECTIONS: PhotoDaySection[] = [];

function useDayRows(sections: PhotoDaySection[]) {
  const { width } = useWindowDimensions();
  const size = (width - 3) / PHOTOS_PER_ROW;
  // The scale never shrinks a header: at 1.5 it is 72 high, at 0.8 it stays 48, in line with the
  // minimum height that the header itself keeps.
  const header = DAY_HEADER_HEIGHT * Math.max(useLetterScale(), 1);
  // Made anew only when a height changes, for instance after turning the phone, so that new
  // sections alone go through the same function.
  const toRows = useMemo(
    () => createDayRows({ photos: size + 2 * SPACING, header }),
    [size, header],
  );
  const rows = useMemo(() => toRows(sections), [toRows, sections]);
  return { rows, size };
}

/** Brings what the customer has just added into view, however far down it stands. */
function useAddedPhotos(
  rows: DayRow[],
  readMore: () => void,
  list: RefObject<VirtualRowsHandle | null>,
) {
  // A ref, since noting the photos should not redraw anything; the search starts when the rows
  // next change.
  const added = useRef(new Set<string>());
  useEffect(() => {
    if (added.current.size === 0 || rows.length === 0) return;
    const row = rows.findIndex(({ photos }) =>
      photos?.some(({ image }) => added.current.has(image?.uri ?? '')),
    );
    // Not among the rows read so far: more are asked for, and the longer list runs this effect
    // again until the photo is found or no new rows come.
    if (row < 0) readMore();
    else {
      // Emptied before scrolling, or each later change of the rows would pull the customer back
      // here.
      added.current.clear();
      list.current?.scrollToRow(row);
    }
  }, [rows, readMore, list]);
  return (photos: readonly LibraryPhoto[]) => {
    added.current = new Set(photos.map(({ uri }) => uri));
  };
}

export function LocalPhotosList({ navigation, route }: PickerScreenProps) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const isFocused = useIsFocused();
  const { isLoading, hasFailed, readMore, refresh, pause } = useDevicePhotos();
  const sections = useSelector((state) => state.storagePhotoSelection.sections ?? NO_SECTIONS);
  // Position of the previewed photo among all days joined together, or undefined while the preview
  // is closed.
  const [previewed, setPreviewed] = useState<number>();
  const list = useRef<VirtualRowsHandle>(null);

  const { rows, size } = useDayRows(sections);
  const showAdded = useAddedPhotos(rows, readMore, list);

  // Reads the store when called, so the callback keeps its identity while photos are still being
  // added to the list.
  const getPhotos = useCallback(
    () => (getState().storagePhotoSelection.sections ?? []).flatMap(({ data }) => data),
    [getState],
  );

  const album = useSelector((state) => state.photoAlbums.album);
  const source = { album, storageType: STORAGE_TYPE_LOCAL };
  const { isSingle, choose } = usePhotoChoice({ navigation, route }, source, () => {
    const { pageIndex, photoFrameIndex, returnRoute } = route.params;
    const frame = { pageIndex, photoFrameIndex, returnRoute };
    trackAnalyticsEvent(AnalyticsEvent.SINGLE_PHOTO_SELECTION, frame);
  });

  // Kept stable because renderRow depends on it; a new object would redraw every visible row.
  const actions = useMemo(
    () => ({
      pressPhoto(photo: SourcePhoto) {
        // A photo that stands for several similar ones opens them to choose from, instead of being
        // chosen itself.
        if (!photo.similarPhotos?.length) return choose(photo);
        const { photos, sections: shown = [] } = getState().storagePhotoSelection;
        navigation.push('SimilarPhotos', { photo, photos, sections: shown });
      },
      previewPhoto(photo: SourcePhoto) {
        const uri = photo.image?.uri;
        // Counts across days: after a day of 4 photos, the second photo of the next day has index
        // 5.
        setPreviewed(getPhotos().findIndex(({ image }) => image?.uri === uri));
      },
      pressDay(section: PhotoDaySection, isSelected: boolean) {
        // The mark before the tap goes along with the photos, so a fully selected day can be told
        // from one that is not.
        dispatch(togglePhotos(section.data, isSelected));
      },
    }),
    [dispatch, getState, getPhotos, navigation, choose],
  );

  const renderRow = useCallback(
    (row: DayRow) => <DayRowView row={row} size={size} isSingle={isSingle} actions={actions} />,
    [size, isSingle, actions],
  );

  // Joins the days only while a preview is open; at other times the work is spared as sections
  // grow.
  const photos = useMemo(
    () => (previewed === undefined ? [] : sections.flatMap(({ data }) => data)),
    [sections, previewed],
  );

  return (
    <View style={styles.all}>
      <AddOwnPhotos
        onBegin={pause}
        onEnd={(photos) => {
          // Noted before the refresh, so that the search is already set up when the new rows
          // arrive.
          showAdded(photos);
          refresh();
          // Of several for one frame, the customer says which.
          const added = photos.map(convertGetImageResponse2Photo);
          if (!isSingle) dispatch(chooseAddedPhotos(added));
          else if (added.length === 1) choose(added[0]!);
        }}
      />
      {rows.length > 0 ? (
        <VirtualRows
          ref={list}
          rows={rows}
          style={styles.list}
          testID="localPhotos"
          endReachedThreshold={AHEAD}
          onEndReached={readMore}
          renderRow={renderRow}
        />
      ) : isLoading ? (
        <LoadingScreen transparent />
      ) : (
        <View style={commonStyles.noResultsContainer}>
          <ThemeText style={commonStyles.noResultsText}>
            {tr(
              hasFailed && photoLibrary.import
                ? 'device_photos.not_kept'
                : 'refine_results.no_photos',
            )}
          </ThemeText>
        </View>
      )}
      <PickerPreview
        isVisible={previewed !== undefined && isFocused}
        photos={photos}
        index={previewed ?? 0}
        isSingle={isSingle}
        isSimilarIconVisible
        onIndexChanged={(index) => {
          setPreviewed(index);
          // The list follows the swiping behind the preview, so closing it leaves the customer at
          // the last photo seen.
          list.current?.scrollToRow(findRowOfPhoto(rows, photos[index]));
        }}
        onSelect={actions.pressPhoto}
        onShowSimilarPhotos={(index) => {
          // Closes the preview before acting; photos is still the array of this render, so the
          // index remains good on the next line.
          setPreviewed(undefined);
          if (photos[index]) actions.pressPhoto(photos[index]);
        }}
        onClose={() => setPreviewed(undefined)}
      />
    </View>
  );
}

/**
 * The negative margin takes back the spacing on the left of the first cell, so the photos start at
 * the screen's edge.
 */
const styles = StyleSheet.create({ all: { flex: 1 }, list: { flex: 1, marginLeft: -SPACING } });
