import { writeSpreadDocument } from '../../design/formats/spread/writeSpreadDocument';
import type { ImageResolutionRequirements } from '../../design/structure/issues/DesignIssue';
import { getLowDPIPageIssues } from '../../design/structure/issues/getLowDPIPageIssues';
import { isLowDPIWarningEnabled } from '../../design/structure/issues/isLowDPIWarningEnabled';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';

/** The document that the shop keeps of a design, with a warning for each photo too small for print. */
export const serializeToSpreadDesign = async (
  design: DesignStructure,
  requirements: ImageResolutionRequirements,
) =>
  writeSpreadDocument(
    design,
    isLowDPIWarningEnabled(design.productTypeId)
      ? (page) => getLowDPIPageIssues(page, requirements).map(({ frameIndex }) => frameIndex)
      : undefined,
  );
