import { type ReactNode, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { Tooltip } from '../../common/banners/Tooltip';
import type { Size } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { device } from '../../platform/device';
import { SERVER_TEXTS } from './PreviewPage';

/** Height by width, of all the rooms in which pages are hung. */
const ROOM_SHAPE = 600 / 400;

interface HungPageProps {
  /** A wall, seen from ahead. */
  room: ImageSourcePropType;
  /** Of the page, in millimetres. */
  size: Size;
  /** How wide it is beside the wall. */
  share: number;
  /** Points by which it hangs higher. */
  raised?: number;
  onPress: () => void;
  /** Draws the page in the size that it has there. */
  children: (size: Size) => ReactNode;
}

/** A page on a wall, as large as it will be there. */
export function HungPage({ room, size, share, raised = 0, onPress, children }: HungPageProps) {
  const window = useWindowDimensions();
  const [isRoomThere, setIsRoomThere] = useState(false);
  const width = window.width * share;
  const height = (width * size.height) / size.width;
  const roomHeight = device.isTablet ? window.width / ROOM_SHAPE : window.width * ROOM_SHAPE;
  const top = Math.max(0, (window.height - roomHeight) / 2 - raised);
  return (
    <View style={styles.whole}>
      <Image source={room} onLayout={() => setIsRoomThere(true)} style={styles.room} />
      {isRoomThere && (
        <View style={[styles.hung, { top }]}>
          <Pressable
            role="button"
            aria-label={tr('card_preview.tap_to_edit')}
            onPress={onPress}
            style={({ pressed }) => [styles.page, pressed && styles.pressed]}
          >
            <View style={styles.untouched}>{children({ width, height })}</View>
          </Pressable>
          <Tooltip text={tr('card_preview.tap_to_edit')} onPress={onPress} top={8} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, overflow: 'hidden' },
  room: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  hung: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  page: {
    shadowColor: '#1c1713',
    shadowOffset: { width: 3, height: 5 },
    shadowRadius: 6,
    shadowOpacity: 0.35,
  },
  pressed: { opacity: 0.8 },
  untouched: { pointerEvents: 'none' },
});

/** How such a page is drawn: as it will be printed, and only to be looked at. */
export const HUNG_PAGE = {
  nativeID: 'previewPage',
  pageIndex: 0,
  padding: 0,
  designEditorMode: true,
  showCoverBinding: false,
  showPlaceholderTexts: true,
  showTextPlaceholderIcon: false,
  frameSettings: SERVER_TEXTS,
  spotFinishId: -1,
  trimId: -1,
  showSamplePhotos: false,
  showEmptyPhotoFrames: false,
  areImagesDraggable: false,
} as const;
