import { StyleSheet, View } from 'react-native';
import { DesignPage } from '../../canvas/page/DesignPage';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { useSelector } from '../../state/hooks';
import { failedUploadsSelector } from '../../state/uploadSelectors';
import { DesignIssueMarkers } from '../DesignIssueMarkers';

interface PagePreviewProps {
  page: PageRecord;
  /** Pixels per millimetre. */
  scale: number;
  productTypeId?: number;
  showPostponedIssues: boolean;
}

const FRAME_SETTINGS = {
  text: { enableServerSideRendering: true, enableClientSideRendering: true },
};

/** By itself, so that a failed upload draws the markers alone. */
const PageIssues = ({ page, scale, productTypeId, showPostponedIssues }: PagePreviewProps) => (
  <DesignIssueMarkers
    pageData={page}
    scale={scale}
    showPostponedIssues={showPostponedIssues}
    productTypeId={productTypeId}
    uploadState={useSelector(failedUploadsSelector) as never}
  />
);

/** A page of the book as it will be printed, with marks where it would print badly. */
export const PagePreview = (shared: PagePreviewProps) => (
  <View nativeID="pagePreview">
    <DesignPage
      pageData={shared.page}
      productTypeId={shared.productTypeId}
      scale={shared.scale}
      frameSettings={FRAME_SETTINGS}
      hideTextFrameBorder
      showSamplePhotos
    />
    <View nativeID="imageAlert" style={styles.issues}>
      <PageIssues {...shared} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  issues: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
});
