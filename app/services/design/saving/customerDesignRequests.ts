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
  (body: Body, signal?: AbortSignal): Promise<StoredDesign> =>
    postShopData<StoredDesign>(endpoint, body, undefined, signal, true);

export const customerDesignAddRequest = sender('customerDesignAdd');
export const customerDesignUpdateRequest = sender('customerDesignUpdate');
export const customerDesignAddV3Request = sender('customerDesignAddV3');
export const customerDesignUpdateV3Request = sender('customerDesignUpdateV3');

/** When the shop saved the design last, in its seconds; nothing when it has no such design. */
export async function fetchSavedAt(designId: number | string, signal?: AbortSignal) {
  try {
    // It describes designs of every kind; those that are kept as pages come without them.
    const body = { designId: Number(designId) };
    const design = await postShopData<StoredDesign>('customerDesignGetV3', body, undefined, signal);
    return design?.updatedAt ?? 0;
  } catch (failure) {
    if (isDesignGone(failure)) return undefined;
    throw failure;
  }
}

/** Tells the shop what the design was made with. */
export const clientFields = () => ({
  clientPlatform: getClientPlatform(),
  clientVersion: device.readableVersion,
});
