/*
 * Shows one page of a design under a bar that leafs, changes the mode and undoes. CanvasWorkbench
 * opens what the query asks for, reads the design from the store and measures the room; EditedPage
 * draws the page and turns its events into changes. A changed frame or crop makes a new page
 * record that is dispatched with setPage, and an exchange of photos goes through swapPhotos. The
 * selector then brings the changed design back and the page is drawn again.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type HostInstance, Pressable, StyleSheet, View } from 'react-native';
import { ImageCropModal } from '../../canvas/crop/ImageCropModal';
import type { Rectangle } from '../../canvas/frames/movableGeometry';
import { DesignPageView, type DesignPageViewProps } from '../../canvas/page/DesignPageView';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { updatePageFrameImage } from '../../design/structure/pages/pageUpdates';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { DragAndDropContext } from '../../platform/dragAndDrop';
import { swapPhotos } from '../../services/design/photoThunks';
import * as designStructure from '../../state/designStructure';
import { setPage } from '../../state/designStructure';
import { designStructureSelector } from '../../state/designStructureSelectors';
import { DragBadge, PhotoExchangeEvent } from '../../state/editor';
import { useDispatch, useSelector } from '../../state/hooks';
import { openTemplate } from '../openTemplate';
import { changeFrame, type FrameKind, removeFrame, scaleFrame } from './frameChanges';
import { openManyPhotos } from './openManyPhotos';

/** To look at, to crop and exchange photos, to move frames. */
const MODES = ['show', 'edit', 'move'] as const;
/**
 * The union of 'show', 'edit' and 'move', derived from MODES so that a mode added there gets its
 * button and its type together.
 */
type Mode = (typeof MODES)[number];

/**
 * "?design=<template>", with "&filled" as if the customer had chosen its photos; "?photos=<number>" for
 * a page full of them; else the stored design.
 */
const query = new URLSearchParams(globalThis.location?.search);

/**
 * A button of the bar. Children such as an icon take the place of the visible label, but the label
 * remains the accessible name, so it is required either way.
 */
function Choice({
  isChosen,
  label,
  onPress,
  children,
}: {
  /**
   * Left out by the buttons that only act: aria-pressed is then undefined, while the mode buttons
   * set it to true or false.
   */
  isChosen?: boolean;
  label: string;
  onPress: () => void;
  children?: ReactNode;
}) {
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      aria-pressed={isChosen}
      onPress={onPress}
      style={[styles.choice, isChosen && styles.chosen]}
    >
      {children ?? <ThemeText small>{label}</ThemeText>}
    </Pressable>
  );
}

export function CanvasWorkbench() {
  const dispatch = useDispatch();
  const insets = useInsets();
  const design = useSelector(designStructureSelector);
  // Counted from 0 in the query and the state, but shown from 1: with "?page=2" and five pages the
  // bar reads "3 / 5".
  const [pageIndex, setPageIndex] = useState(Number(query.get('page') ?? 0));
  const [mode, setMode] = useState((query.get('mode') ?? 'show') as Mode);
  // Unknown until the first layout. The page is not mounted before, because it needs its width and
  // height as numbers.
  const [room, setRoom] = useState<{ width: number; height: number }>();

  // Runs after mounting and not on later renders, since dispatch keeps its identity. Run on each
  // render, it would open the template again after every edit.
  useEffect(() => {
    const [template, photos] = [query.get('design'), query.get('photos')];
    if (template) dispatch(openTemplate(template, query.has('filled')));
    if (photos) dispatch(openManyPhotos(Number(photos)));
  }, [dispatch]);

  // Undefined while the design has no page at this index, for instance before it has any pages;
  // the room then stays empty.
  const page = design.pages[pageIndex];
  const pages = design.pages.length;
  // The key of EditedPage joins page and mode, such as "1 edit". A change of either mounts a new
  // one, so a selected text or an open crop, both of them indices into one page, cannot carry over
  // to another.
  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <View style={styles.bar}>
        <Choice label="Previous page" onPress={() => setPageIndex(Math.max(0, pageIndex - 1))}>
          <MaterialCommunityIcon name="chevron-left" size={20} />
        </Choice>
        <ThemeText small testID="workbench.page">{`${pageIndex + 1} / ${pages}`}</ThemeText>
        <Choice label="Next page" onPress={() => setPageIndex(Math.min(pages - 1, pageIndex + 1))}>
          <MaterialCommunityIcon name="chevron-right" size={20} />
        </Choice>
        {MODES.map((each) => (
          <Choice key={each} label={each} isChosen={each === mode} onPress={() => setMode(each)} />
        ))}
        <Choice label="Undo" onPress={() => dispatch(designStructure.undo())}>
          <MaterialCommunityIcon name="undo" size={20} />
        </Choice>
      </View>
      <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
        {page && room && (
          <EditedPage
            key={`${pageIndex} ${mode}`}
            {...{ design, page, pageIndex, mode }}
            width={room.width}
            height={room.height}
          />
        )}
      </View>
    </View>
  );
}

interface EditedPageProps extends Pick<DesignPageViewProps, 'width' | 'height'> {
  design: DesignStructure;
  page: PageRecord;
  pageIndex: number;
  mode: Mode;
}

function EditedPage({ design, page, pageIndex, mode, width, height }: EditedPageProps) {
  const dispatch = useDispatch();
  // Index of the photo frame in the crop window; -1 keeps the window closed.
  const [cropped, setCropped] = useState(-1);
  // Index among the text frames, -1 for none. While a text is selected, a press on a photo only
  // clears the selection; the next press opens the crop window.
  const [selectedText, setSelectedText] = useState(-1);
  const [badge, setBadge] = useState(DragBadge.None);
  const [isMoving, setIsMoving] = useState(false);
  const [isOverBin, setIsOverBin] = useState(false);
  // The bin's rectangle from its last layout. The bin stays mounted at opacity 0 instead of
  // appearing with a drag, so that this area is already known when a drag begins.
  const [bin, setBin] = useState<Rectangle>();
  const binView = useRef<HostInstance>(null);
  // Texts can be moved and scaled in both 'edit' and 'move'. Photos differ: in 'edit' they are
  // dragged onto each other, in 'move' their frames change place.
  const isEdited = mode !== 'show';

  // Replaces the whole record at pageIndex, so the changed page must still hold everything that is
  // to stay.
  const store = (changed: PageRecord) => dispatch(setPage(pageIndex, changed));
  // The index given to these handlers counts frames of one kind: 0 of 'text' is the first text,
  // even when photos stand before it in the layout.
  const hostOf = (kind: FrameKind) => ({
    change: (index: number, change: object) => store(changeFrame(page, kind, index, change)),
    scale: (index: number, factor: number) => store(scaleFrame(page, kind, index, factor)),
    remove: (index: number) => store(removeFrame(page, kind, index)),
  });
  // The handlers start from page and not from the unlocked copy made next, so the copy's isLocked:
  // false serves the view and is not stored along with a change.
  const [photo, text] = [hostOf('image'), hostOf('text')];
  // Templates lock their photos; here everything may move.
  const shown =
    mode === 'move'
      ? { ...page, images: page.images.map((image) => ({ ...image, isLocked: false })) }
      : page;

  // The crop window stays mounted while cropped is -1, and Math.max gives it frame 0 for that
  // time. From a crop only the position of the first entry is taken, or null if there is none, and
  // cropped says which frame of the page receives it.
  return (
    <DragAndDropContext style={styles.page} dragBadge={badge}>
      <DesignPageView
        pageData={shown}
        pageIndex={pageIndex}
        width={width}
        height={height}
        padding={20}
        nativeID="designEditorPage"
        productTypeId={design.productTypeId}
        spotFinishId={design.spotFinishId}
        trimId={design.trimId}
        staticElements={design.staticElements?.[pageIndex]}
        showCoverBinding={false}
        shadowMode="cardEditor"
        showPlaceholderTexts
        showSamplePhotos
        hideTextFrameBorder={!isEdited}
        designEditorMode={isEdited}
        areImagesMovable={mode === 'move'}
        areImagesDraggable={mode === 'edit'}
        textBoxDeletionAreaLayout={bin}
        frameSettings={{
          text: {
            enableClientSideRendering: true,
            enableServerSideRendering: true,
            selectedTextFrameIndex: selectedText,
            isMovable: isEdited,
            isResizeable: isEdited,
            isScalable: isEdited,
            ...(isEdited && { onPress: setSelectedText }),
            onFrameChange: text.change,
            onFrameScaled: text.scale,
          },
        }}
        onPressPhoto={(index) => (selectedText < 0 ? setCropped(index) : setSelectedText(-1))}
        onImageFrameChange={photo.change}
        onImageFrameScaled={photo.scale}
        onFrameDeleted={photo.remove}
        isMovingImageFrame={setIsMoving}
        isMovingImageFrameInDeletionArea={setIsOverBin}
        onTextFrameDeleted={text.remove}
        isMovingTextFrame={setIsMoving}
        isMovingTextFrameInDeletionArea={setIsOverBin}
        getDragArgumentsForPhotoFrame={(index, uri) =>
          new PhotoExchangeEvent(index, uri ?? '', 'PagePhoto')
        }
        onDraggedOverPhotoFrame={(index, event) => {
          // A photo over its own frame is no exchange. With photo 0 dragged, frame 2 sets the swap
          // badge and returns true; frame 0 clears the badge and returns false, as does an event
          // without draggedOver.
          const isOther = !!event.draggedOver && getDragged(event).frameIndex !== index;
          setBadge(isOther ? DragBadge.Swap : DragBadge.None);
          return isOther;
        }}
        onDroppedOnPhotoFrame={(index, _photo, event) =>
          dispatch(swapPhotos(pageIndex, getDragged(event).frameIndex, pageIndex, index))
        }
      />
      <View
        ref={binView}
        testID="workbench.bin"
        style={[styles.bin, isMoving && styles.binShown, isOverBin && styles.binOpen]}
        onLayout={() => setBin(binView.current?.getBoundingClientRect())}
      >
        <MaterialCommunityIcon name="trash-can-outline" size={28} color={colors.white} />
      </View>
      <ImageCropModal
        visible={cropped >= 0}
        pageData={page}
        imageFrameIndex={Math.max(0, cropped)}
        productTypeId={design.productTypeId}
        isDeleteEnabled={false}
        onRequestClose={() => setCropped(-1)}
        onCrop={({ frameImageMap }) =>
          store(
            updatePageFrameImage(page, cropped, { position: frameImageMap[0]?.position ?? null }),
          )
        }
      />
    </DragAndDropContext>
  );
}

/**
 * Relies on getDragArgumentsForPhotoFrame having made the arguments; the cast checks nothing at
 * run time, so another kind of draggable in this context would need a check first. The constant
 * can stand below its users because they run on drag events, after the module has been evaluated.
 */
const getDragged = (event: { arguments?: object | null }) => event.arguments as PhotoExchangeEvent;

/**
 * Later entries of a style array win, so binOpen replaces the gray of bin, while its opacity still
 * comes from binShown. The bin lies over the page and takes no pointer events, so it does not
 * catch presses meant for the page.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.homeBackground },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 6, padding: 8 },
  choice: {
    minWidth: 36,
    height: 36,
    paddingHorizontal: 8,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  chosen: { backgroundColor: colors.tertiary10 },
  room: { flex: 1 },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  bin: {
    position: 'absolute',
    bottom: 12,
    alignSelf: 'center',
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.gray40,
    opacity: 0,
    pointerEvents: 'none',
  },
  binShown: { opacity: 1 },
  binOpen: { backgroundColor: colors.alertRed, transform: [{ scale: 1.15 }] },
});
