/*
 * Lets a customer edit one photo on a working page held in state, and hands that page back only
 * when it is confirmed. The page is drawn by DesignPageView, with ImageCropView in place of its
 * image; the end of a gesture comes back through `place`, a turn through `rotate`, and both
 * replace the page in state. The low-resolution warning is worked out from that same page, so it
 * follows the edits. Done passes the page to onCrop and then asks to close, while cancel only asks
 * to close, and the edits go with the state when the owner unmounts the dialog.
 */
import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors as palette } from '../../common/designSystem/colors';
import { FontStyle } from '../../common/designSystem/FontStyle';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../../common/icons/MaterialCommunityIcon';
import { SoonTaps } from '../../common/modals/SoonTaps';
import { colors } from '../../common/theme/colors';
import { useInsets } from '../../common/useInsets';
import { LowDPIWarningModalContainer } from '../../components/LowDPIWarningModal';
import { PhotoIssueIcon } from '../../components/PhotoIssueIcon';
import type { ImageResolutionRequirements } from '../../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { hasLowDpiPhoto } from '../../design/structure/issues/isImageLowDPI';
import { isLowDPIWarningEnabled } from '../../design/structure/issues/isLowDPIWarningEnabled';
import { updatePageFrameImage } from '../../design/structure/pages/pageUpdates';
import type { DesignFormat, PageRecord } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { DesignPageView } from '../page/DesignPageView';
import { rotateSingleFramePhoto } from './cropGeometry';
import { ImageCropView } from './ImageCropView';
import { rotateWholePage } from './rotateWholePage';
import type { RebuiltLayout } from './workingPage';

export interface ImageCropDialogProps {
  /** The working page; null when there is nothing to crop. */
  pageData: PageRecord | null;
  /**
   * Decides whether the low-resolution warning applies, and whether the photo is drawn as a
   * spread.
   */
  productTypeId?: number;
  /**
   * Needed together with `rebuiltLayout` for a turn to lay out the whole page; without either,
   * only the photo is turned in its frame.
   */
  format?: DesignFormat | null;
  resolutionRequirements?: ImageResolutionRequirements;
  foldedArea?: number;
  rebuiltLayout?: RebuiltLayout;
  isRotateButtonHidden?: boolean;
  isDeleteEnabled?: boolean;
  isDuplicateEnabled?: boolean;
  onRequestClose: () => void;
  /**
   * Called before onRequestClose, and not at all when there is no page.
   */
  onCrop?: (page: PageRecord) => void;
  onDelete?: () => void;
  onDuplicate?: () => void;
}

/**
 * The icon and the box around it share this size. The box is absolute without offsets, so the
 * centring of `preview` puts it in the middle of the page.
 */
const MARK_SIZE = 24;

interface IconProps {
  name: MaterialCommunityIconName;
  label: string;
  size: number;
  testID: string;
  isTurned?: boolean;
  onPress?: () => void;
}

/**
 * The padding of 10 on both sides makes a 24 icon 44 wide and a 30 icon 50 wide; `minHeight` keeps
 * both at least 44 high, so small icons stay easy to hit.
 */
const Icon = ({ name, label, size, testID, isTurned, onPress }: IconProps) => (
  <Pressable
    role="button"
    accessibilityLabel={label}
    testID={testID}
    onPress={onPress}
    style={({ pressed }) => [styles.icon, pressed && styles.pressed]}
  >
    <MaterialCommunityIcon
      name={name}
      size={size}
      color={colors.white}
      style={isTurned && styles.turned}
    />
  </Pressable>
);

function Header({ onCancel, onDone }: { onCancel: () => void; onDone: () => void }) {
  const insets = useInsets();
  return (
    <View style={[styles.row, styles.header, { marginTop: insets.top }]}>
      <Icon
        name="close"
        label={tr('common.cancel')}
        size={24}
        testID="crop.cancel"
        onPress={onCancel}
      />
      <Icon name="check" label={tr('common.done')} size={24} testID="crop.done" onPress={onDone} />
      <SoonTaps />
    </View>
  );
}

interface FooterProps {
  onRotate?: () => void;
  onDuplicate?: () => void;
  onDelete?: () => void;
}

/** What has nothing to do has no button. */
function Footer({ onRotate, onDuplicate, onDelete }: FooterProps) {
  const insets = useInsets();
  // Rotate alone stands in the middle; as soon as delete or duplicate is there, `space-between`
  // spreads the buttons over the row.
  return (
    <View
      style={[
        styles.row,
        !onDelete && !onDuplicate && styles.centred,
        { marginBottom: insets.bottom },
      ]}
    >
      {onRotate && (
        <Icon
          name="rotate-right"
          label={tr('common.rotate')}
          size={30}
          testID="crop.rotate"
          onPress={onRotate}
        />
      )}
      {onDuplicate && (
        <Icon
          name="content-copy"
          label={tr('common.duplicate')}
          size={24}
          testID="crop.duplicate"
          isTurned
          onPress={onDuplicate}
        />
      )}
      {onDelete && (
        <Icon
          name="trash-can-outline"
          label={tr('common.delete')}
          size={30}
          testID="crop.delete"
          onPress={onDelete}
        />
      )}
      <SoonTaps />
    </View>
  );
}

export function ImageCropDialog({
  pageData,
  productTypeId,
  format,
  resolutionRequirements,
  foldedArea,
  rebuiltLayout,
  isRotateButtonHidden,
  isDeleteEnabled = false,
  isDuplicateEnabled,
  onRequestClose,
  onCrop,
  onDelete,
  onDuplicate,
}: ImageCropDialogProps) {
  const { width, height } = useWindowDimensions();
  const insets = useInsets();
  // The last `pageData` taken over from the props, kept apart from `page`, which carries the
  // edits.
  const [given, setGiven] = useState(pageData);
  const [page, setPage] = useState(pageData);
  const [isWarningOpen, setIsWarningOpen] = useState(false);
  // Compared by content, since the owner may build an equal page anew at each render, and by
  // identity that would throw the edits away. A page that really differs replaces them. Setting
  // state while rendering makes React render again at once, before the children see the old page.
  if (!isEqual(given, pageData)) {
    setGiven(pageData);
    setPage(pageData);
  }

  // Looks at the edited page, so zooming in can raise the warning and zooming out clears it. The
  // working page holds its photo in frame 0, here as in `place`.
  const hasIssue =
    isLowDPIWarningEnabled(productTypeId) && hasLowDpiPhoto(page, 0, resolutionRequirements);
  const openWarning = () => setIsWarningOpen(true);

  // Takes millimetres from the end of a slide or zoom. Spreading the old position first keeps its
  // rotation angle, which a gesture doesn't report; without a position there is nothing to move.
  function place(left: number, top: number, photoWidth: number, photoHeight: number) {
    const position = page?.frameImageMap[0]?.position;
    if (!page || !position) return;
    const moved = { ...position, left, top, width: photoWidth, height: photoHeight };
    setPage(updatePageFrameImage(page, 0, { position: moved }));
  }

  // With both a rebuilt layout and a format, the frame may change its shape along with the photo;
  // otherwise the frame stays and the photo alone is turned. Either way the result is a new page
  // in state, and a later slide starts from it.
  function rotate() {
    trackAnalyticsEvent(AnalyticsEvent.ROTATE_PHOTO);
    if (!page) return;
    setPage(
      rebuiltLayout && format
        ? rotateWholePage(page, format, rebuiltLayout)
        : rotateSingleFramePhoto(page),
    );
  }

  // The mark on the photo and the pill above it open the same warning. The mark is hidden from
  // screen readers, so that they meet the button only once.
  return (
    <>
      <Header
        onCancel={onRequestClose}
        onDone={() => {
          if (page) onCrop?.(page);
          onRequestClose();
        }}
      />

      <View style={styles.preview}>
        {page && (
          <DesignPageView
            pageData={page}
            width={width}
            height={height - 200}
            padding={13}
            borderRadius={2}
            productTypeId={productTypeId}
            showCoverBinding={false}
            hideTextFrameBorder
            interactiveLayerSettings={{
              // A frame without a placement looks up image -1 and so gets undefined, which
              // ImageCropView takes as no photo. The container is the visible page in millimetres,
              // and the scale comes from DesignPageView, so frame and photo share its units.
              image: (frame, index, scale) => (
                <ImageCropView
                  scale={scale}
                  frameData={frame}
                  frameContentData={page.frameImageMap[index]}
                  photoSource={page.images[page.frameImageMap[index]?.imageIdx ?? -1]}
                  containerWidth={page.format.visible_width}
                  containerHeight={page.format.visible_height}
                  isPanEnabled
                  isZoomEnabled
                  showGrid
                  foldedArea={foldedArea}
                  isSpreadPhoto={isSpreadDesignTypeId(productTypeId)}
                  onGestureEnd={place}
                />
              ),
            }}
          />
        )}
        {hasIssue && (
          <View style={styles.mark} aria-hidden>
            <Pressable onPress={openWarning}>
              <PhotoIssueIcon type={DesignIssueType.LOW_DPI_IMAGE} size={MARK_SIZE} />
            </Pressable>
            <SoonTaps />
          </View>
        )}
      </View>

      {hasIssue && (
        <View style={[styles.warning, { top: insets.top + 90 }]}>
          <Pressable role="button" testID="crop.low_dpi" style={styles.pill} onPress={openWarning}>
            <MaterialCommunityIcon name="alert-circle" size={17} color={palette.destructive90} />
            <BMText fontStyle={FontStyle.bodyMedium} fontWeight="regular" fontSize={14}>
              {tr('low_dpi_image.info_bar.title')}
            </BMText>
          </Pressable>
          <SoonTaps />
        </View>
      )}

      <Footer
        onRotate={isRotateButtonHidden ? undefined : rotate}
        onDuplicate={isDuplicateEnabled ? onDuplicate : undefined}
        onDelete={
          isDeleteEnabled
            ? () => {
                // Deleting also closes the dialog; duplicating leaves that to the owner's handler.
                onDelete?.();
                onRequestClose();
              }
            : undefined
        }
      />

      {isWarningOpen && (
        <LowDPIWarningModalContainer isVisible onClose={() => setIsWarningOpen(false)} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  centred: { justifyContent: 'center' },
  header: { paddingTop: 10, paddingBottom: 10 },
  icon: {
    minWidth: 44,
    minHeight: 44,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
  turned: { transform: [{ rotate: '90deg' }] },
  preview: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.pageCropModalPagePreviewBackground,
  },
  mark: { position: 'absolute', width: MARK_SIZE, height: MARK_SIZE },
  warning: { position: 'absolute', alignSelf: 'center' },
  pill: {
    height: 24,
    borderRadius: 12,
    paddingLeft: 4,
    paddingRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    backgroundColor: palette.destructive10,
  },
});
