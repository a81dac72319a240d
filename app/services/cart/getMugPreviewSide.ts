/*
 * Picks the half of a mug's picture from the layout of the design's first page. The draft in the
 * state is asked first, and the customer design is requested only when the draft gives no layout.
 */
import {
  getLayoutTypeFromName,
  getMugLayoutType,
  MugLayoutType,
} from '../../design/structure/pages/mugLayoutType';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { MUG_SIMPLE_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import type { CartItem } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { AppThunk } from '../../state/types';
import { customerDesignGetRequest } from '../design/loading/customerDesigns';

/** Which half of a mug's picture shows the customer's photo. */
export const getMugPreviewSide =
  ({ productTypeId, customerDesignId }: CartItem): AppThunk<Promise<'mug_left' | 'mug_right'>> =>
  async (_dispatch, getState) => {
    // Other products, and items without a customer design, get the right half without any request.
    if (productTypeId !== MUG_SIMPLE_PRODUCT_TYPE_ID || !customerDesignId) return 'mug_right';
    const draft = draftOfCustomerDesign(getState().draft, customerDesignId);
    const [page] = (draft?.designStructure.pages ?? []) as PageRecord[];
    // The requested structure is read by layout name, hence the second lookup. A failed request
    // rejects the whole thunk.
    const type = page?.layout
      ? getMugLayoutType(page.layout)
      : getLayoutTypeFromName(
          Object.values((await customerDesignGetRequest(customerDesignId)).structure)[0]
            ?.layoutName,
        );
    // The sides cross over: SINGLE_LEFT gives 'mug_right', and every other type gives 'mug_left'.
    return type === MugLayoutType.SINGLE_LEFT ? 'mug_right' : 'mug_left';
  };
