/*
 * Opens designs for editing: a saved one by its id, one that a request makes from the link's
 * values, or a new one from a public design. The first two meet in openSaved, which has to fetch
 * the design to learn its product type. Values that can't be done without pass through needed,
 * whose IncompleteLink has to be caught by whoever follows the link.
 */
import { dispatch } from '../../runtime';
import { fetchCustomerDesignV3 } from '../design/loading/customerDesigns';
import { editPublicDesignFromScratch } from '../design/opening/editPublicDesign';
import { openDesign } from '../designLists/openDesign';
import type { DeepLink } from './DeepLink';
import { fetchPersonalizedDesignV3, pickPersonalizedDesignQuery } from './deepLinkRequests';
import { needed, number, text } from './linkValues';
import { reportOpened } from './openRoute';

async function openSaved(customerDesignId: number) {
  const { productTypeId } = await fetchCustomerDesignV3(customerDesignId);
  dispatch(openDesign({ customerDesignId, productTypeId }));
}

/**
 * An id of 0 counts as missing. needed refuses only undefined, so 0 is turned into that first.
 */
export const openCustomerDesign = ({ params }: DeepLink) =>
  openSaved(needed(number(params.designId) || undefined));

/** A design that the shop fills with the customer's photos. */
export async function openPersonalizedDesign({ params }: DeepLink) {
  const design = await fetchPersonalizedDesignV3(pickPersonalizedDesignQuery(params));
  await openSaved(design.customerDesignId);
}

/** A design of the customer's, or a new one from a template. */
export async function openProductDesigner({ params }: DeepLink) {
  const customerDesignId = number(params.designId);
  const productTypeId = number(params.productTypeId);
  const calendarStartDate = text(params.calendarStartDate);
  reportOpened('ProductDesigner', params);
  // A saved design opens from here only with both ids. With one of them alone the link is read as
  // a template, and then it must carry publicDesignId.
  if (customerDesignId && productTypeId) {
    return dispatch(openDesign({ customerDesignId, productTypeId }));
  }
  await dispatch(
    editPublicDesignFromScratch({
      publicDesignId: needed(text(params.publicDesignId)),
      productTypeId,
      categoryId: number(params.categoryId),
      quantity: number(params.quantity),
      spotFinishId: number(params.spotFinishId),
      trimId: number(params.trimId),
      paperFormatId: number(params.paperFormatId),
      additionalDesignStructureOptions: calendarStartDate ? { calendarStartDate } : {},
    }),
  );
}
