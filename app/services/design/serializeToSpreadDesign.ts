import { writeSpreadDocument } from '../../design/formats/spread/writeSpreadDocument';
import { getLowDPIPageIssues } from '../../design/structure/issues/getLowDPIPageIssues';
import { isLowDPIWarningEnabled } from '../../design/structure/issues/isLowDPIWarningEnabled';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';

const findLowDpiFrames = (page: PageRecord) =>
  getLowDPIPageIssues(page).map(({ frameIndex }) => frameIndex);

/** The document that the shop keeps of a design, with a warning for each photo too small for print. */
export const serializeToSpreadDesign = async (design: DesignStructure) =>
  writeSpreadDocument(
    design,
    isLowDPIWarningEnabled(design.productTypeId) ? findLowDpiFrames : undefined,
  );
