/*
 * Lays the price or the upload progress, the low resolution bar and the button for a new text over
 * the pages. The parts read the store themselves and stay away when they have nothing to show.
 * From outside comes only whether the whole layer is hidden.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { testNames } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { UploadProgress } from '../../../components/UploadProgress';
import { tr } from '../../../localisation/tr';
import { isApparelOrLaterTypeId } from '../../../products/productTypePredicates';
import { addTextFrame } from '../../../services/design/addTextFrame';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import { defaultFontSizeSelector } from '../../../state/editorCapabilities';
import { currentPageIndexSelector } from '../../../state/editorSelectors';
import {
  shouldShowAddTextButtonSelector,
  shouldShowPhotosTrayItemSelector,
} from '../../../state/editorTraySelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { notUploadedImagesForCurrentDesign } from '../../../state/uploadSelectors';
import { EditorPriceFooter } from './EditorPriceFooter';
import { LowDPIInfoBar } from './LowDPIInfoBar';

/** Below the page, where frames are thrown away while one is moved. */
function AddTextBoxButton() {
  const dispatch = useDispatch();
  const isShown = useSelector(shouldShowAddTextButtonSelector);
  // Without the photos item in the tray, the button stands 40 higher, at 48 instead of 8 from the
  // bottom.
  const hasPhotosTray = useSelector(shouldShowPhotosTrayItemSelector);
  const pageIndex = useSelector(currentPageIndexSelector);
  const fontSize = useSelector(defaultFontSizeSelector);
  // Must stay below the selectors, since the button can come and go while the hooks have to run in
  // the same order.
  if (!isShown) return null;
  return (
    <Pressable
      role="button"
      {...testNames('editor.add_text')}
      onPress={() => dispatch(addTextFrame(pageIndex, false, fontSize))}
      style={[styles.button, !hasPhotosTray && styles.raised]}
    >
      <MaterialIcon name="add" size={20} color={colors.fontPrimaryLight1} />
      <ThemeText small>{tr('editor.add_text')}</ThemeText>
    </Pressable>
  );
}

/** What lies over the pages, and gives way while a frame is moved. */
export function PageOverlays({ isHidden }: { isHidden: boolean }) {
  // Only for the product types named here does progress replace the price, and only while an image
  // is left to upload. Being a boolean, it redraws the layer at the first and the last image, not
  // at each one between.
  const isUploading = useSelector(
    (state) =>
      isApparelOrLaterTypeId(productTypeIdSelector(state)) &&
      notUploadedImagesForCurrentDesign(state) > 0,
  );
  // Hiding by style keeps the parts mounted, so their state, such as a price already fetched, is
  // still there when the layer returns.
  return (
    <View style={[styles.layer, isHidden && styles.hidden]}>
      {isUploading ? <UploadProgress isOnlyCurrentDesign /> : <EditorPriceFooter />}
      <LowDPIInfoBar />
      <AddTextBoxButton />
    </View>
  );
}

/**
 * With box-none the layer itself takes no touches, though its children do. Otherwise it would
 * cover the pages and keep the fingers from them.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 2, pointerEvents: 'box-none' },
  hidden: { display: 'none' },
  button: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
  },
  raised: { marginBottom: 40 },
});
