import { memo } from 'react';
import { View } from 'react-native';
import { DesignPage } from '../../canvas/page/DesignPage';
import { getPageSize } from '../../canvas/page/getPageSize';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { calculateScale } from '../../design/structure/record/geometry';
import { useSelector } from '../../state/hooks';
import { failedUploadsSelector } from '../../state/uploadSelectors';
import { DesignIssueMarkers } from '../DesignIssueMarkers';

interface PagePreviewProps {
  page: PageRecord;
  pageIndex: number;
  width: number;
  productTypeId?: number;
  showPostponedIssues: boolean;
}

const FRAME_SETTINGS = {
  text: { enableServerSideRendering: true, enableClientSideRendering: true },
};

/** By itself, so that a failed upload draws the markers alone. */
const Issues = (
  props: Omit<PagePreviewProps, 'page' | 'pageIndex' | 'width'> & {
    page: PageRecord;
    scale: number;
  },
) => (
  <DesignIssueMarkers
    pageData={props.page}
    scale={props.scale}
    showPostponedIssues={props.showPostponedIssues}
    productTypeId={props.productTypeId}
    uploadState={useSelector(failedUploadsSelector) as never}
  />
);

/** A page of the book as it will be printed, with marks where it would print badly. */
export const PagePreview = memo(
  ({ page, pageIndex, width, productTypeId, showPostponedIssues }: PagePreviewProps) => {
    const scale = calculateScale(getPageSize(page, { productTypeId }).width, width);
    return (
      <View nativeID="pagePreview">
        <DesignPage
          pageData={page}
          pageIndex={pageIndex}
          productTypeId={productTypeId}
          scale={scale}
          frameSettings={FRAME_SETTINGS}
          hideTextFrameBorder
          showSamplePhotos
        />
        <View nativeID="imageAlert" style={{ position: 'absolute', pointerEvents: 'none' }}>
          <Issues
            page={page}
            scale={scale}
            productTypeId={productTypeId}
            showPostponedIssues={showPostponedIssues}
          />
        </View>
      </View>
    );
  },
);
