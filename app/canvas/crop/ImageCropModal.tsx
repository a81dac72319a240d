import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { boxStyles } from '../../common/inputs/boxStyles';
import { Modal } from '../../common/modals/Modal';
import { colors } from '../../common/theme/colors';
import type { ImageResolutionRequirements } from '../../design/structure/issues/DesignIssue';
import type { DesignFormat, PageRecord } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { ImageCropDialog } from './ImageCropDialog';
import { getRebuiltLayout, initPageData } from './workingPage';

export interface ImageCropModalProps {
  pageData?: PageRecord | null;
  /** Among the page's image frames. */
  imageFrameIndex?: number;
  visible?: boolean;
  isPhotobook?: boolean;
  format?: DesignFormat | null;
  productTypeId?: number;
  /** What the shop asks of photos: the customer is warned of one that is zoomed too far. */
  resolutionRequirements?: ImageResolutionRequirements;
  /** What is folded around each edge, in millimetres. */
  foldedArea?: number;
  isDeleteEnabled?: boolean;
  isDuplicateEnabled?: boolean;
  onRequestClose: () => void;
  /**
   * Gets a page of one frame, whose `position` is the photo's new place; of a photo book, perhaps the
   * whole page in a new layout.
   */
  onCrop?: (page: PageRecord) => void;
  onDelete?: () => void;
  onDuplicate?: () => void;
}

/** Where a customer slides, zooms and turns a photo in its frame, on a copy of the page. */
export function ImageCropModal({
  pageData,
  imageFrameIndex = 0,
  visible = false,
  isPhotobook = false,
  format,
  isDeleteEnabled = true,
  ...dialog
}: ImageCropModalProps) {
  return (
    <Modal
      visible={visible}
      animationType="fade"
      takesFingersAtOnce
      onRequestClose={dialog.onRequestClose}
      aria-label={tr('common.edit')}
    >
      {/* Takes the focus that a browser gives to a new dialog: after a tap, no button should be ringed. */}
      <GestureHandlerRootView style={[styles.dialog, boxStyles.withoutRing]} tabIndex={-1}>
        {/* Editors keep the modal mounted: hidden, it must not follow each of their changes. */}
        {visible && (
          <ImageCropDialog
            {...dialog}
            isDeleteEnabled={isDeleteEnabled}
            pageData={initPageData(pageData, imageFrameIndex, isPhotobook)}
            format={isPhotobook ? format : null}
            rebuiltLayout={pageData ? getRebuiltLayout(pageData, isPhotobook) : undefined}
            isRotateButtonHidden={isSpreadDesignTypeId(dialog.productTypeId)}
          />
        )}
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dialog: { flex: 1, backgroundColor: colors.pageModalBackground },
});
