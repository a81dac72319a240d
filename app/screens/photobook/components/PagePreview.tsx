/*
 * Draws one page of the design at a given width and lays the issue markers over it.
 * `getPreviewScale` first turns the width into a scale; page and markers then get the same scale
 * and `productTypeId`, without which the marks would drift from the spots they belong to.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { DesignPage } from '../../../canvas/page/DesignPage';
import { getPageSize } from '../../../canvas/page/getPageSize';
import { DesignIssueMarkers } from '../../../components/DesignIssueMarkers';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { calculateScale } from '../../../design/structure/record/geometry';

interface PagePreviewProps {
  page: PageRecord;
  /**
   * The only measure that is given: the scale comes from it, and the height follows from the page.
   */
  width: number;
  productTypeId?: number;
  showPostponedIssues: boolean;
}

/**
 * Kept outside the component, so that `DesignPage` gets the same object at each render rather than
 * a new prop each time.
 */
const FRAME_SETTINGS = {
  text: { enableServerSideRendering: true, enableClientSideRendering: true },
};

/** Pixels per millimetre, for a page that is shown this wide. */
export const getPreviewScale = (page: PageRecord, width: number, productTypeId?: number) =>
  calculateScale(getPageSize(page, { productTypeId }).width, width);

/** A page of the book as it will be printed, with marks where it would print badly. */
export const PagePreview = memo(
  ({ width, page, productTypeId, showPostponedIssues }: PagePreviewProps) => {
    // A page 200 mm wide that is shown 300 pixels wide has a scale of 1.5.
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
          <DesignIssueMarkers
            pageData={page}
            scale={scale}
            productTypeId={productTypeId}
            showPostponedIssues={showPostponedIssues}
          />
        </View>
      </View>
    );
  },
);

/**
 * The marks lie on top of the page but let touches through to what is below.
 */
const styles = StyleSheet.create({
  issues: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
});
