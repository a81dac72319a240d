import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { DesignPage } from '../../../canvas/page/DesignPage';
import { getPageSize } from '../../../canvas/page/getPageSize';
import { DesignIssueMarkers } from '../../../components/DesignIssueMarkers';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { calculateScale } from '../../../design/structure/record/geometry';
import { useSelector } from '../../../state/hooks';
import { failedUploadsSelector } from '../../../state/uploadSelectors';

interface PagePreviewProps {
  page: PageRecord;
  width: number;
  productTypeId?: number;
  showPostponedIssues: boolean;
}

const FRAME_SETTINGS = {
  text: { enableServerSideRendering: true, enableClientSideRendering: true },
};

/** By itself, so that a failed upload draws the markers alone. */
const PageIssues = ({
  page,
  scale,
  productTypeId,
  showPostponedIssues,
}: Omit<PagePreviewProps, 'width'> & { scale: number }) => (
  <DesignIssueMarkers
    pageData={page}
    scale={scale}
    showPostponedIssues={showPostponedIssues}
    productTypeId={productTypeId}
    uploadState={useSelector(failedUploadsSelector) as never}
  />
);

/** Pixels per millimetre, for a page that is shown this wide. */
export const getPreviewScale = (page: PageRecord, width: number, productTypeId?: number) =>
  calculateScale(getPageSize(page, { productTypeId }).width, width);

/** A page of the book as it will be printed, with marks where it would print badly. */
export const PagePreview = memo(({ width, ...shared }: PagePreviewProps) => {
  const { page, productTypeId } = shared;
  const scale = getPreviewScale(page, width, productTypeId);
  return (
    <View nativeID="pagePreview">
      <DesignPage
        pageData={page}
        productTypeId={productTypeId}
        scale={scale}
        frameSettings={FRAME_SETTINGS}
        hideTextFrameBorder
        showSamplePhotos
      />
      <View nativeID="imageAlert" style={styles.issues}>
        <PageIssues {...shared} scale={scale} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  issues: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
});
