/*
 * Generates layouts for the current page from its format, the product type and the variant, and
 * hands them to the shared layouts tray. Unlike `DesignLayoutsTray` it reads no layout list from
 * the store, so it has no loading or error state. A tap applies the layout by the same thunk as
 * there.
 */
import { LayoutsTray } from '../../../components/layoutsTray/LayoutsTray';
import { generateSchemaLayouts } from '../../../design/layouts/generateSchemaLayouts';
import { applyLayoutWithPhotos } from '../../../services/photoSelection/applySelectionToDesign';
import { productItemSelector } from '../../../state/appLandingSelectors';
import { productTypeIdSelector } from '../../../state/designStructureSelectors';
import { layoutExtraAttributeSelector } from '../../../state/editorCapabilities';
import { currentPageSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { LAYOUT_ICON_HEIGHT } from './DesignLayoutsTray';

/** The layouts for a page that the shop keeps as a spread. */
export function SpreadLayoutsTray() {
  const dispatch = useDispatch();
  const page = useSelector(currentPageSelector);
  const productTypeId = useSelector(productTypeIdSelector);
  const variant = useSelector(productItemSelector);
  const extraAttribute = useSelector(layoutExtraAttributeSelector);
  // The generator needs the page's format, so without a page nothing is drawn. The selectors stand
  // above this return to keep the hook order fixed.
  if (!page) return null;
  return (
    <LayoutsTray
      {...generateSchemaLayouts(page.format, page, productTypeId, undefined, variant)}
      layoutSchemaName={page.layoutSchemaName || page.layout?.name}
      extraAttribute={extraAttribute}
      iconHeight={LAYOUT_ICON_HEIGHT}
      onSelect={(layout) => dispatch(applyLayoutWithPhotos(layout))}
    />
  );
}
