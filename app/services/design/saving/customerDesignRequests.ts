import { device } from '../../../platform/device';
import { DesignListType } from '../../../products/DesignListType';
import type { DraftRecord } from '../../../state/draft';
import { getClientPlatform } from '../../api/ClientPlatform';
import type { EndpointKey } from '../../api/endpoints';
import { isShopAway } from '../../api/isShopAway';
import { postShopData } from '../../api/shopData';
import { findArrival, type LastSave } from './lastSave';

const codeOf = (failure: unknown) => (failure as { code?: string } | undefined)?.code ?? '';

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

/** Sends a save once: before the next attempt, the shop is asked whether this one has arrived. */
const sender =
  (endpoint: EndpointKey) =>
  async (body: Body, signal?: AbortSignal): Promise<StoredDesign> => {
    const stored = await postShopData<StoredDesign | undefined>(endpoint, body, 1, signal, true);
    if (stored?.updatedAt) return stored;
    // Nobody knows whether the design was saved, as after a failure of the shop.
    throw { code: 'INTERNAL_SERVER_ERROR', message: 'The shop did not confirm the save' };
  };

export const customerDesignAddRequest = sender('customerDesignAdd');
export const customerDesignUpdateRequest = sender('customerDesignUpdate');
export const customerDesignAddV3Request = sender('customerDesignAddV3');
export const customerDesignUpdateV3Request = sender('customerDesignUpdateV3');

/** The shop's last save of a design; nothing when the shop has no such design. */
export async function fetchLastSave(
  designId: number | string,
  signal?: AbortSignal,
): Promise<LastSave | undefined> {
  const id = Number(designId);
  try {
    const body = { designId: id };
    return (await postShopData<LastSave>('customerDesignGetV3', body, undefined, signal)) ?? {};
  } catch (failure) {
    if (isShopAway(failure)) throw failure;
    // A shop may describe only designs of spreads there, and those of single pages here.
    const body = { customerDesignId: id };
    const last = await postShopData<LastSave>('customerDesignGet', body, 1, signal).catch(
      (refusal) => {
        if (isShopAway(refusal)) throw refusal;
      },
    );
    if (last || isDesignGone(failure)) return last || undefined;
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
