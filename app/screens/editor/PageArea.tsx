/*
 * Draws the pages in the room they are given, with the bin and the price, upload and text controls
 * laid over them. The room and the bin are measured on layout and handed to EditorPageList, which
 * reports when something moves and when it is over the bin. Those reports show and fill the bin,
 * and hide the controls for as long as the move lasts. The whole area is also a drop target that
 * passes drags and drops on to the handlers of usePageEvents.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import type { Rectangle } from '../../canvas/frames/movableGeometry';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { UploadProgress } from '../../components/UploadProgress';
import { DropTarget } from '../../platform/dragAndDrop';
import { haptics } from '../../platform/haptics';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
import { selectEditorPage } from '../../services/design/editing/selectEditorPage';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { notUploadedImagesForCurrentDesign } from '../../state/uploadSelectors';
import { AddTextBoxButton } from './AddTextBoxButton';
import { EditorPageList, type PageListLayout } from './pageList/EditorPageList';
import { usePageEvents } from './pageList/usePageEvents';
import { EditorPriceFooter } from './price/EditorPriceFooter';
import { LowDPIInfoBar } from './price/LowDPIInfoBar';

function PageOverlays({ isHidden }: { isHidden: boolean }) {
  // Gives a boolean and not the number of images, so this is drawn again when uploading starts or
  // ends and not after each image. Other product types keep the price footer while they upload.
  const isUploading = useSelector(
    (state) =>
      isApparelOrLaterTypeId(productTypeIdSelector(state)) &&
      notUploadedImagesForCurrentDesign(state) > 0,
  );
  // Hidden by style and not taken out, so that the controls keep their state during a move.
  return (
    <View style={[styles.layer, isHidden && styles.hidden]}>
      {isUploading ? <UploadProgress isOnlyCurrentDesign /> : <EditorPriceFooter />}
      <LowDPIInfoBar />
      <AddTextBoxButton />
    </View>
  );
}

const DELETE_TEXT_BOX_AREA_SIZE = 48;
const DELETE_TEXT_BOX_AREA_BOTTOM_MARGIN = 8;
/** Behind the page and its frames: a photo that is dropped here leaves the page. */
const DROP_PRIORITY = 25;

interface PageAreaProps {
  layout?: PageListLayout;
  zoom: number;
  onZoom: (zoom: number) => void;
}

export function PageArea({ layout, zoom, onZoom }: PageAreaProps) {
  const dispatch = useDispatch();
  const events = usePageEvents();
  // Undefined until the first layout with a real size; until then no page list is drawn.
  const [room, setRoom] = useState<{ width: number; height: number }>();
  const [isMoving, setIsMoving] = useState(false);
  const [isOverBin, setIsOverBin] = useState(false);
  const bin = useRef<ViewInstance>(null);
  const [binArea, setBinArea] = useState<Rectangle>();

  // onLayout tells a place only relative to the parent, so the box is asked for instead. With no
  // bin mounted the last area stays.
  const measureBin = () => {
    const box = bin.current?.getBoundingClientRect();
    if (box) setBinArea({ x: box.left, y: box.top, width: box.width, height: box.height });
  };
  const followMove = (moves: boolean) => {
    setIsMoving(moves);
    // The tray below may have moved it since it was laid out.
    if (moves) measureBin();
  };
  // The tap is felt on the way in only; going out just empties the bin's colour.
  const followIntoBin = (isInside: boolean) => {
    setIsOverBin(isInside);
    if (isInside) haptics.impactLight();
  };

  return (
    <DropTarget
      priority={DROP_PRIORITY}
      style={styles.area}
      onDraggedOverTarget={({ nativeEvent }) => events.onDraggedOverRemovalArea?.(nativeEvent)}
      onDroppedOnTarget={({ nativeEvent }) => events.onDroppedOnRemovalArea?.(nativeEvent)}
    >
      <View
        style={styles.pages}
        onLayout={({ nativeEvent }) => {
          // A layout of 0 by 0 is passed over and the last good room is kept, so the page list
          // stays mounted with its old size.
          const { width, height } = nativeEvent.layout;
          // Below another screen there is none, and the page would be drawn inside out.
          if (width > 0 && height > 0) setRoom({ width, height });
        }}
      >
        {room && (
          <EditorPageList
            {...layout}
            {...room}
            zoom={zoom}
            onZoom={onZoom}
            events={events}
            deletionArea={binArea}
            onMoving={followMove}
            onMovingInDeletionArea={followIntoBin}
            onPageChanged={(pageIndex) => dispatch(selectEditorPage(pageIndex))}
          />
        )}
      </View>
      <View
        ref={bin}
        testID="editor.deletion_area"
        onLayout={measureBin}
        style={[styles.bin, isMoving && styles.binShown, isOverBin && styles.binOpen]}
      >
        <MaterialIcon name="delete" size={24} color={isOverBin ? colors.white : colors.primary} />
      </View>
      <PageOverlays isHidden={isMoving} />
    </DropTarget>
  );
}

/**
 * The bin is made unseen by opacity, not by display: it has to be laid out all the time, or there
 * would be no box to measure when a move begins. It takes no touches itself, and the layer lets
 * them through wherever it has no control. Half its size as radius makes it round: 24 for 48.
 */
const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  // What is thrown away is seen over the bin.
  pages: { flex: 1, zIndex: 1 },
  bin: {
    position: 'absolute',
    bottom: DELETE_TEXT_BOX_AREA_BOTTOM_MARGIN,
    alignSelf: 'center',
    width: DELETE_TEXT_BOX_AREA_SIZE,
    height: DELETE_TEXT_BOX_AREA_SIZE,
    borderRadius: DELETE_TEXT_BOX_AREA_SIZE / 2,
    borderWidth: 1,
    borderColor: colors.primary,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0,
    pointerEvents: 'none',
  },
  binShown: { opacity: 1 },
  binOpen: { backgroundColor: colors.primary },
  layer: { ...StyleSheet.absoluteFill, zIndex: 2, pointerEvents: 'box-none' },
  hidden: { display: 'none' },
});
