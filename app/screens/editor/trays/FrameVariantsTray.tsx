/*
 * Shows the frames tray for the poster binding group, narrowed to the category of the design in
 * the store.
 */
import { AbstractFramesTray } from '../../../components/formatsTray/AbstractFramesTray';
import { ProductTypeGroup } from '../../../products/ProductType';
import { useSelector } from '../../../state/hooks';

export function FrameVariantsTray() {
  const categoryId = useSelector(({ designStructure }) => designStructure.categoryId);
  return (
    <AbstractFramesTray productTypeGroup={ProductTypeGroup.PosterBinding} categoryId={categoryId} />
  );
}
