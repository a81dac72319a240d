/*
 * Picks the loader for a book from the route's parameters and waits for it. A customer's design
 * goes before a public one when both ids are given; with neither, nothing is loaded.
 */
import type { RouteParams } from '../../navigation/RouteParams';
import { loadCustomerDesign } from '../../services/design/loading/loadCustomerDesign';
import { loadPublicDesign } from '../../services/design/loading/loadPublicDesign';
import type { AppThunk } from '../../state/types';

/** Opens the book that the screen was asked for, where it isn't the one that is open already. */
export const openDesign =
  (params: RouteParams['PhotobookEditor']): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { customerDesignId, publicDesignId, categoryId, isLoaded } = params;
    const quantity = params.quantity ?? undefined;
    const open = getState().designStructure;
    if (customerDesignId) {
      // Both must hold: isLoaded doesn't tell which design is open, so the id in the store is
      // compared as well.
      if (isLoaded && open.customerDesignId === customerDesignId) return;
      const { reorder, newestTimestamp, isPersonalized } = params;
      await dispatch(
        loadCustomerDesign({ customerDesignId, reorder, newestTimestamp, isPersonalized }),
      );
    } else if (publicDesignId) {
      if (isLoaded && open.encPublicDesignId === publicDesignId) return;
      await dispatch(
        loadPublicDesign({
          encPublicDesignId: publicDesignId,
          categoryId: categoryId ?? undefined,
          quantity,
        }),
      );
    }
  };
