import { device } from '../../../platform/device';
import { getClientPlatform } from '../../api/ClientPlatform';
import type { EndpointKey } from '../../api/endpoints';
import { postShopData } from '../../api/shopData';

/** After these errors of the shop a design loses its server id and is saved as a new one. */
const RESET_CUSTOMER_DESIGN_ID_CODES: readonly string[] = [
  'DESIGN_NOT_FOUND',
  'DESIGN_IS_USED_IN_ORDER',
  'INVALID_DESIGN_ID',
];

/** What the shop answers when it has stored a design. */
export interface StoredDesign {
  customerDesignId: number;
  encryptedDesignId?: string;
  /** Of the shop's clock, in seconds. */
  updatedAt?: number;
}

/** Whether the shop refused a design because it has none of that id any more, or an ordered one. */
export const isDesignGone = (failure: unknown) =>
  RESET_CUSTOMER_DESIGN_ID_CODES.includes((failure as { code?: string } | undefined)?.code ?? '');

/** A record, or the JSON text of one: designs are too large to be written twice. */
type Body = object | string;

const sender =
  (endpoint: EndpointKey) =>
  (body: Body, signal?: AbortSignal, maxAttempts?: number): Promise<StoredDesign> =>
    postShopData<StoredDesign>(endpoint, body, maxAttempts, signal, true);

export const customerDesignAddRequest = sender('customerDesignAdd');
export const customerDesignUpdateRequest = sender('customerDesignUpdate');
export const customerDesignAddV3Request = sender('customerDesignAddV3');
export const customerDesignUpdateV3Request = sender('customerDesignUpdateV3');

interface LastSave {
  updatedAt?: number;
  /** Of the phone that saved it, which sends its draft's id along. */
  clientDraftId?: string;
}

/** What the shop tells of its last save of the design; nothing when it has no such design. */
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

/** When the shop saved the design last, in its seconds; nothing when it has no such design. */
export async function fetchSavedAt(designId: number | string, signal?: AbortSignal) {
  const save = await fetchLastSave(designId, signal);
  return save && (save.updatedAt ?? 0);
}

/** Tells the shop what the design was made with. */
export const clientFields = () => ({
  clientPlatform: getClientPlatform(),
  clientVersion: device.readableVersion,
});
