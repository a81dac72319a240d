import { device } from '../../../platform/device';
import { DesignListType } from '../../../products/DesignListType';
import type { DraftRecord } from '../../../state/draft';
import { getClientPlatform } from '../../api/ClientPlatform';
import type { EndpointKey } from '../../api/endpoints';
import { postShopData } from '../../api/shopData';
import { findArrival, type LastSave } from './lastSave';

const codeOf = (failure: unknown) => (failure as { code?: string } | undefined)?.code ?? '';

/** What the shop answers when it has stored a design. */
export interface StoredDesign {
  customerDesignId: number;
  encryptedDesignId?: string;
  /** Of the shop's clock, in seconds. */
  updatedAt?: number;
}

/** Whether the shop refused a change because the design was ordered, and stays as it is. */
export const isDesignOrdered = (failure: unknown) => codeOf(failure) === 'DESIGN_IS_USED_IN_ORDER';

/** Whether the shop has no design of that id to change any more. */
export const isDesignGone = (failure: unknown) =>
  isDesignOrdered(failure) || ['DESIGN_NOT_FOUND', 'INVALID_DESIGN_ID'].includes(codeOf(failure));

/** A record, or the JSON text of one: designs are too large to be written twice. */
type Body = object | string;

/** Once: before the next attempt, the shop is asked what has become of this one. */
const sender =
  (endpoint: EndpointKey) =>
  (body: Body, signal?: AbortSignal): Promise<StoredDesign> =>
    postShopData<StoredDesign>(endpoint, body, 1, signal, true);

export const customerDesignAddRequest = sender('customerDesignAdd');
export const customerDesignUpdateRequest = sender('customerDesignUpdate');
export const customerDesignAddV3Request = sender('customerDesignAddV3');
export const customerDesignUpdateV3Request = sender('customerDesignUpdateV3');

/** Nothing when the shop has no such design. */
export async function fetchLastSave(
  designId: number | string,
  signal?: AbortSignal,
): Promise<LastSave | undefined> {
  try {
    // It describes designs of every kind; those that are kept as pages come without them.
    const body = { designId: Number(designId) };
    return (await postShopData<LastSave>('customerDesignGetV3', body, undefined, signal)) ?? {};
  } catch (failure) {
    if (isDesignGone(failure)) return undefined;
    throw failure;
  }
}

type ListedDesign = StoredDesign & LastSave & { customerOrderId?: number | null };

/** The design that the shop has added for a draft, when its answer got lost. It is among the latest. */
export async function findAddedDesign(
  draftId: string,
  unanswered: DraftRecord['unansweredSave'],
  signal?: AbortSignal,
) {
  const body = { offset: 0, type: DesignListType.ALL_INCL_INCOMPLETE, limit: 20 };
  const { items } = await postShopData<{ items: (ListedDesign | null)[] }>(
    'customerDesignList',
    body,
    undefined,
    signal,
    true,
  );
  const isAdded = (item: ListedDesign | null): item is ListedDesign =>
    !!item?.extraParams?.clientDraftId &&
    !item.customerOrderId &&
    !!findArrival({ draftId }, item, unanswered);
  return items.find(isAdded);
}

/** Tells the shop what the design was made with. */
export const clientFields = () => ({
  clientPlatform: getClientPlatform(),
  clientVersion: device.readableVersion,
});
