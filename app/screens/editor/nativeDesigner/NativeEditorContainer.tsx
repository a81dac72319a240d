/*
 * Sets up the native designer for one product: picks its tools and type, and builds the callbacks
 * that answer its requests. The callbacks are built once, while route params, the loading switch
 * and the membership offer may change, so these travel in a ref that is read at the time of a
 * request.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useLatest } from '../../../helpers/useLatest';
import type { EditorParams } from '../../../navigation/RouteParams';
import { useFreeBmPlusEnabled } from '../../../services/membership/useFreeBmPlusEnabled';
import { usePersonalizedBMPlus } from '../../../services/membership/usePersonalizedBMPlus';
import { bmPlusIsInTheCart } from '../../../state/bmPlusSelectors';
import { useSelector, useStore } from '../../../state/hooks';
import { createDesignerCallbacks, type Surroundings } from './createDesignerCallbacks';
import { NativeEditor } from './NativeEditor';
import { designerProductType, designerTools } from './productKinds';

const ACCENT = '#EB5757';

interface NativeEditorContainerProps {
  productTypeId: number;
  params: EditorParams;
  /** Shows the editor's loading screen in place of the designer. */
  toggleLoading: (isLoading: boolean) => void;
}

/** Makes mugs, phone cases, garments and wall art in the designer of the phone's shell. */
export default function NativeEditorContainer({
  productTypeId,
  params,
  toggleLoading,
}: NativeEditorContainerProps) {
  const navigation = useNavigation();
  const store = useStore();
  const categoryId = useSelector(({ designStructure }) => designStructure.categoryId);
  const { result: offer } = usePersonalizedBMPlus(categoryId, productTypeId);
  const isMember = useSelector(bmPlusIsInTheCart);
  const isFree = useFreeBmPlusEnabled();
  // The offer must ask for its popup, and the customer must neither have the membership in the
  // cart nor get it free. Failing one of these, the way to the basket skips the offer.
  const isOffered = offer?.displayUpsellPopup && !isMember && !isFree;
  const surroundings = useLatest<Surroundings>({
    params,
    toggleLoading,
    offer: isOffered ? offer : undefined,
  });
  // The initialiser runs on the first render alone; later values reach the callbacks through
  // `surroundings` and `store`.
  const [callbacks] = useState(() => createDesignerCallbacks(store, navigation, surroundings));
  return (
    <NativeEditor
      mainTools={designerTools(productTypeId)}
      productType={designerProductType(productTypeId)}
      colorLight={ACCENT}
      colorDark={ACCENT}
      {...callbacks}
    />
  );
}
