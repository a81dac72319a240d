/*
 * Pages through photos in a native view, with a bar below it for choosing the current photo and
 * for closing. The parent's `itemIndex` says where to start; from there a local index follows the
 * swipes, and the select button, the check state and the similar photos icon go by that one. The
 * selection itself belongs to the parent: a press reports an index, and the new state arrives with
 * the next `selectedImages`.
 */
import { type ReactElement, useEffect, useMemo, useState } from 'react';
import {
  PixelRatio,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { tr } from '../../localisation/tr';
import {
  isPhotoSelected,
  type PhotoSelectionMap,
  selectionMapToList,
} from '../../services/photoSelection/photoSelectionMap';
import { NativePhotoSwiper, type SwiperImage } from './NativePhotoSwiper';

interface PhotoSwiperSelectButtonProps {
  isSelected?: boolean;
  onPress?: () => void;
}

const PhotoSwiperSelectButton = ({ isSelected = false, onPress }: PhotoSwiperSelectButtonProps) => (
  <Pressable role="checkbox" aria-checked={isSelected} onPress={onPress} style={styles.row}>
    <View style={[styles.icon, isSelected && styles.selected]}>
      <MaterialCommunityIcon
        name={isSelected ? 'checkbox-marked-circle' : 'checkbox-blank-circle-outline'}
        size={24}
        color={colors.primary}
      />
    </View>
    <ThemeText base white>
      {tr(`photo_preview_modal.select_button.${isSelected ? 'checked' : 'unchecked'}`)}
    </ThemeText>
  </Pressable>
);

type OnIndex = (index: number) => void;

export interface PhotoSwiperProps {
  images?: readonly SourcePhoto[];
  /**
   * The photo to open at. A later change moves the local index along with it.
   */
  itemIndex: number;
  /** An empty list where nothing is chosen. */
  selectedImages: PhotoSelectionMap | readonly [];
  /**
   * Without it there is no limit.
   */
  maximumSelectedPhotosCount?: number;
  /** Takes the place of the select button. */
  customButton?: ReactElement;
  onSelectButtonPress?: OnIndex;
  /** After `onSelectButtonPress`. */
  onSelectItem?: OnIndex;
  onIndexChanged?: OnIndex;
  onShowSimilarPhotos?: OnIndex;
  isSimilarIconVisible?: boolean;
  onDismissButtonPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * In layout units. The native view is given pixels instead, so at a density of 3 the 68 become
 * 204.
 */
export const buttonsViewHeight = 68;

const getLocalId = (uri?: string | null) =>
  Platform.OS === 'ios' ? (/^photos:\/\/([^/]+)./.exec(uri ?? '')?.[1] ?? null) : null;

/**
 * The spread comes first, so the fields set here win over fields of the same name in `image`. A
 * photo without a thumbnail gets an undefined `draftUri`.
 */
const toSwiperImage = ({ image, thumbnail, similarPhotos }: SourcePhoto): SwiperImage => ({
  ...image,
  draftUri: thumbnail?.uri,
  localId: getLocalId(image?.uri),
  similarPhotos,
});

export function PhotoSwiper({
  images,
  itemIndex,
  selectedImages,
  maximumSelectedPhotosCount,
  customButton,
  onSelectButtonPress,
  onSelectItem,
  onIndexChanged,
  onShowSimilarPhotos,
  isSimilarIconVisible = false,
  onDismissButtonPress,
  containerStyle,
}: PhotoSwiperProps) {
  const { top, bottom } = useInsets();
  // Kept apart from `itemIndex` because a parent need not answer `onIndexChanged`; the button must
  // still act on the photo in view.
  const [currentIndex, setCurrentIndex] = useState(itemIndex);
  useEffect(() => setCurrentIndex(itemIndex), [itemIndex]);
  // Each swipe sets state and draws this component again; the memo keeps the native view's list
  // the same array until `images` changes.
  const swiperImages = useMemo(() => images?.map(toSwiperImage), [images]);
  // Stands after the hooks, which have to run in the same order on every render, with or without
  // images.
  if (!images || !swiperImages) return <View />;

  // An empty array has no `size` and counts as 0; a map is turned into a list and counted there.
  const count = 'size' in selectedImages ? selectionMapToList(selectedImages).length : 0;
  // With a maximum of 20, the 20th chosen photo makes it full. A missing maximum becomes infinity,
  // which no count reaches, and with nothing chosen it is not full even at a maximum of 0.
  const isFull = count > 0 && count >= (maximumSelectedPhotosCount ?? Number.POSITIVE_INFINITY);
  // Undefined where the index lies outside the list, such as the -1 of a closed preview; the photo
  // then counts as not selected.
  const photo = images[currentIndex];
  const isSelected = !!photo && isPhotoSelected(photo, selectedImages);

  function select() {
    // A full selection still lets a chosen photo be taken out, or the customer could not swap one
    // for another here.
    if (isFull && !isSelected) return;
    onSelectButtonPress?.(currentIndex);
    onSelectItem?.(currentIndex);
  }

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      {isFull && (
        <MessageBanner info={tr('select_photos.maximum_number_of_photos_warning.message')} />
      )}
      <NativePhotoSwiper
        images={swiperImages}
        currentIndex={itemIndex}
        isSimilarIconVisible={isSimilarIconVisible}
        onIndexChanged={({ nativeEvent: { index } }) => {
          // Local state first, so that the button matches the photo in view even where nobody
          // listens.
          setCurrentIndex(index);
          onIndexChanged?.(index);
        }}
        onSimilarIconClicked={() => onShowSimilarPhotos?.(currentIndex)}
        buttonsViewHeight={PixelRatio.getPixelSizeForLayoutSize(buttonsViewHeight)}
        style={[styles.swiper, containerStyle]}
      >
        <View style={[styles.buttons, { marginBottom: bottom }]}>
          <View style={styles.side}>
            {customButton ??
              (onSelectButtonPress && (
                <PhotoSwiperSelectButton isSelected={isSelected} onPress={select} />
              ))}
          </View>
          <Pressable role="button" onPress={onDismissButtonPress} style={styles.side}>
            <ThemeText base white style={styles.close}>
              {tr('common.close')}
            </ThemeText>
          </Pressable>
        </View>
      </NativePhotoSwiper>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  swiper: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.black },
  buttons: {
    height: buttonsViewHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.black,
  },
  side: { flex: 1, height: '100%', justifyContent: 'center', paddingHorizontal: 23 },
  close: { textAlign: 'right' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 11 },
  icon: { borderRadius: 12 },
  selected: { backgroundColor: colors.white },
});
