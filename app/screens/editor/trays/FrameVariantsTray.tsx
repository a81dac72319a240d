import { AbstractFramesTray } from '../../../components/formatsTray/AbstractFramesTray';
import { EditCustomerDesignMode } from '../../../products/EditCustomerDesignMode';
import { ProductTypeGroup } from '../../../products/ProductType';
import { useSelector } from '../../../state/hooks';
import { useEditor } from '../EditorContext';

export function FrameVariantsTray() {
  const { params } = useEditor();
  const categoryId = useSelector(({ designStructure }) => designStructure.categoryId);
  return (
    <AbstractFramesTray
      productTypeGroup={ProductTypeGroup.PosterBinding}
      categoryId={categoryId}
      shouldNotSave={params.mode === EditCustomerDesignMode.FROM_CART}
    />
  );
}
