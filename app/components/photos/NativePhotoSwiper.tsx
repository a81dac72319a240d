/*
 * Pages through photos side by side, where a double tap enlarges one. OwnPhotoSwiper doesn't keep
 * the index: Pager reports a change, the parent hears it through `onIndexChanged` and must pass
 * the new `currentIndex` back. From that index it cuts the few photos to mount, each as a
 * ZoomablePhoto with its own loading and zoom state. That component is exported through shellView
 * under the name PhotoSwiper.
 */
import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  Image,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { Spinner } from '../../common/loading/Spinner';
import { Pager } from '../../common/pager/Pager';
import { colors } from '../../common/theme/colors';
import type { PhotoFile, SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { tr } from '../../localisation/tr';
import { shellView } from '../../platform/shellView';

interface ZoomablePhotoProps {
  uri: string;
  /** A smaller picture, shown until the photo is there. */
  draftUri?: string | null;
}

/**
 * How many times wider and higher the photo's area is when it is close.
 */
const ZOOM = 2.5;
/** Milliseconds between the two taps of one double tap. */
const DOUBLE = 300;

/** The whole photo; a double tap comes closer and goes back. */
function ZoomablePhoto({ uri, draftUri }: ZoomablePhotoProps) {
  const { width, height } = useWindowDimensions();
  // Kept here and not in the picture, which is mounted anew under other parents when the zoom
  // changes. A loaded photo thus doesn't fall back to its draft.
  const [isLoaded, setIsLoaded] = useState(false);
  const [isClose, setIsClose] = useState(false);
  // A ref, since noting the first tap needs no new render.
  const tappedAt = useRef(0);
  // The second tap's place on the page, read by the scroll views once they have their content.
  const point = useRef({ x: 0, y: 0 });
  const rows = useRef<ComponentRef<typeof ScrollView>>(null);
  const columns = useRef<ComponentRef<typeof ScrollView>>(null);

  function tap({ nativeEvent }: GestureResponderEvent) {
    const now = Date.now();
    if (now - tappedAt.current < DOUBLE) {
      point.current = { x: nativeEvent.pageX, y: nativeEvent.pageY };
      setIsClose(!isClose);
      // Forgets the pair, so that a third quick tap starts a new one. Taps at 1000, 1200 and 1350
      // ms toggle once, at 1200; without the reset the tap at 1350 would toggle back.
      tappedAt.current = 0;
    } else tappedAt.current = now;
  }

  // The draft lies beneath the full photo in the same place and goes once that has loaded.
  // `tabIndex` of -1 keeps the area out of the keyboard's order.
  const picture = (
    <Pressable
      onPress={tap}
      tabIndex={-1}
      style={isClose ? { width: width * ZOOM, height: height * ZOOM } : styles.all}
    >
      {!isLoaded && draftUri ? (
        <PreloadableImage source={{ uri: draftUri }} resizeMode="contain" style={styles.picture} />
      ) : null}
      <PreloadableImage
        source={{ uri }}
        resizeMode="contain"
        style={styles.picture}
        onLoad={() => setIsLoaded(true)}
      />
    </Pressable>
  );
  if (isClose) {
    // A point at x moves to x * 2.5 in the enlarged picture, so scrolling by x * 1.5 puts it back
    // at x: for a tap at 100, 250 - 150 = 100. This holds while the view fills the window.
    // Scrolling waits for onContentSizeChange, because before that there is no content to scroll
    // over.
    const { x, y } = point.current;
    // What was tapped stays under the finger.
    return (
      <ScrollView
        ref={rows}
        style={styles.window}
        onContentSizeChange={() => rows.current?.scrollTo({ y: y * (ZOOM - 1), animated: false })}
      >
        <ScrollView
          ref={columns}
          horizontal
          onContentSizeChange={() =>
            columns.current?.scrollTo({ x: x * (ZOOM - 1), animated: false })
          }
        >
          {picture}
        </ScrollView>
      </ScrollView>
    );
  }
  // The spinner shows only when there is no draft to look at meanwhile.
  return (
    <View style={styles.all}>
      {picture}
      {!isLoaded && !draftUri ? <Spinner color="white" style={styles.picture} /> : null}
    </View>
  );
}

/**
 * `as const` keeps 'absolute' a literal type, which the style types demand.
 */
const place = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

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
  /**
   * OwnPhotoSwiper builds this event itself with nothing but `nativeEvent.index`, so a handler
   * must not read other fields of it.
   */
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
  // At index 5 the photos 4, 5 and 6 are mounted; at 0 only 0 and 1. Pager gets `first` to know
  // where the slice begins. The uri as key lets a photo keep its state while the slice moves; one
  // without a uri is keyed by its position in the whole list.
  const first = Math.max(0, currentIndex - 1);
  // False for a missing entry, no list or an empty one. As a boolean it can stand in the JSX
  // condition, where a bare 0 would be rendered as text.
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
  all: { flex: 1 },
  window: place,
  picture: { ...place, pointerEvents: 'none' },
});
