import {
  isApparelOrLaterTypeId,
  isCanvasTypeId,
  isMugTypeId,
  isPhoneCaseTypeId,
  isWallArtTypeId,
} from '../../products/productTypePredicates';

interface Chosen {
  productTypeId: number;
  /** How many there are to choose from. */
  preEditorOptions: number;
  frames: number;
  thicknesses: number;
  formats: number;
}

/** What the main button of a product's page leads to: a choice that is still open, or an editor. */
export function nextStep(chosen: Chosen) {
  const { productTypeId: id } = chosen;
  if (isApparelOrLaterTypeId(id)) {
    if (isMugTypeId(id) || isPhoneCaseTypeId(id)) return 'chooseFormat';
    if (chosen.preEditorOptions > 0) return 'pickOption';
    if (isWallArtTypeId(id)) return chosen.frames > 1 ? 'pickFrame' : 'openEditor';
    return isCanvasTypeId(id) && chosen.thicknesses > 1 ? 'pickThickness' : 'openEditor';
  }
  if (chosen.formats > 1) return isCanvasTypeId(id) ? 'pickThickness' : 'pickFormat';
  return 'openEditor';
}
