/*
 * Shows a photo fitted to its space and, after a double tap, at 2.5 times the window's size inside
 * two nested scroll views, one for each direction. The tap handler keeps the time of the last tap
 * and the point of the double tap; once the enlarged content has its size, the scroll views move
 * to that point. Until the photo has loaded, a draft or else a spinner stands in.
 */
import { type ComponentRef, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { Spinner } from '../../common/loading/Spinner';

interface ZoomablePhotoProps {
  uri: string;
  /** A smaller picture, shown until the photo is there. */
  draftUri?: string | null;
}

const ZOOM = 2.5;
/** Milliseconds between the two taps of one double tap. */
const DOUBLE = 300;

/** The whole photo; a double tap comes closer and goes back. */
export function ZoomablePhoto({ uri, draftUri }: ZoomablePhotoProps) {
  const { width, height } = useWindowDimensions();
  // Kept here because the picture is mounted anew under other parents when the zoom flips; the
  // draft need not come back then.
  const [isLoaded, setIsLoaded] = useState(false);
  const [isClose, setIsClose] = useState(false);
  const tappedAt = useRef(0);
  const point = useRef({ x: 0, y: 0 });
  const rows = useRef<ComponentRef<typeof ScrollView>>(null);
  const columns = useRef<ComponentRef<typeof ScrollView>>(null);

  function tap({ nativeEvent }: GestureResponderEvent) {
    const now = Date.now();
    if (now - tappedAt.current < DOUBLE) {
      point.current = { x: nativeEvent.pageX, y: nativeEvent.pageY };
      setIsClose(!isClose);
      // Cleared so that a third quick tap begins a new pair instead of undoing the zoom at once.
      tappedAt.current = 0;
    } else tappedAt.current = now;
  }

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
    // A point tapped at x = 100 lies at 250 in the enlarged picture. Scrolling by 100 * 1.5 = 150
    // brings it back to 100 on the screen.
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
  return (
    <View style={styles.all}>
      {picture}
      {!isLoaded && !draftUri ? <Spinner color="white" style={styles.picture} /> : null}
    </View>
  );
}

const place = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

const styles = StyleSheet.create({
  all: { flex: 1 },
  /** Its content must not stretch the page. */
  window: place,
  picture: { ...place, pointerEvents: 'none' },
});
