import type { ReactNode } from 'react';
import {
  Image,
  type NativeSyntheticEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { Pager } from '../../common/pager/Pager';
import { colors } from '../../common/theme/colors';
import type { PhotoFile, SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { tr } from '../../localisation/tr';
import { shellView } from '../../platform/shellView';
import { ZoomablePhoto } from './ZoomablePhoto';

export interface SwiperImage extends PhotoFile {
  /** A smaller picture of it. */
  draftUri?: string | null;
  /** Its id in the photo library of an iPhone. */
  localId: string | null;
  similarPhotos?: SourcePhoto[] | null;
}

export interface NativePhotoSwiperProps {
  images: readonly SwiperImage[];
  currentIndex: number;
  isSimilarIconVisible: boolean;
  onIndexChanged: (event: NativeSyntheticEvent<{ index: number }>) => void;
  onSimilarIconClicked: () => void;
  /** Of the row of buttons, in physical pixels. */
  buttonsViewHeight: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Photos side by side, one in view. Those around it are ready; the others are not there. */
function OwnPhotoSwiper({
  images,
  currentIndex,
  isSimilarIconVisible,
  onIndexChanged,
  onSimilarIconClicked,
  style,
  children,
}: NativePhotoSwiperProps) {
  const first = Math.max(0, currentIndex - 1);
  const hasSimilar = !!images[currentIndex]?.similarPhotos?.length;
  return (
    <View style={style}>
      <Pager
        index={currentIndex}
        first={first}
        count={images.length}
        onChange={(index) =>
          onIndexChanged({ nativeEvent: { index } } as NativeSyntheticEvent<{ index: number }>)
        }
        style={styles.pager}
      >
        {images.slice(first, currentIndex + 2).map(({ uri, draftUri }, at) => (
          <ZoomablePhoto key={uri ?? first + at} uri={uri ?? ''} draftUri={draftUri} />
        ))}
      </Pager>
      {isSimilarIconVisible && hasSimilar && (
        <Pressable
          role="button"
          accessibilityLabel={tr('local_photos.similar_photos.title')}
          onPress={onSimilarIconClicked}
          style={styles.similar}
        >
          <Image source={ICONS.albums} style={styles.icon} tintColor={colors.white} />
        </Pressable>
      )}
      {children}
    </View>
  );
}

export const NativePhotoSwiper = shellView('PhotoSwiper', OwnPhotoSwiper);

const styles = StyleSheet.create({
  pager: { flex: 1 },
  similar: {
    position: 'absolute',
    top: 16,
    left: 16,
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.gray6,
  },
  icon: { width: 18, height: 18 },
});
