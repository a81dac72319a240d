import { StyleSheet, View } from 'react-native';
import { UploadProgress } from '../../../components/UploadProgress';
import { isApparelOrLaterTypeId } from '../../../products/productTypePredicates';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { notUploadedImagesForCurrentDesign } from '../../../state/uploadSelectors';
import { AddTextBoxButton } from './AddTextBoxButton';
import { EditorPriceFooter } from './EditorPriceFooter';
import { LowDPIInfoBar } from './LowDPIInfoBar';

/** What lies over the pages, and gives way while a frame is moved. */
export function PageOverlays({ isHidden }: { isHidden: boolean }) {
  const isUploading = useSelector(
    (state) =>
      isApparelOrLaterTypeId(productTypeIdSelector(state)) &&
      notUploadedImagesForCurrentDesign(state) > 0,
  );
  return (
    <View style={[styles.layer, isHidden && styles.hidden]}>
      {isUploading ? <UploadProgress isOnlyCurrentDesign /> : <EditorPriceFooter />}
      <LowDPIInfoBar />
      <AddTextBoxButton />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 2, pointerEvents: 'box-none' },
  hidden: { display: 'none' },
});
