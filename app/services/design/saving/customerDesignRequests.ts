import { device } from '../../../platform/device';
import { getClientPlatform } from '../../api/ClientPlatform';
import { postShopData } from '../../api/shopData';

/** What the shop answers when it has stored a design. */
export interface StoredDesign {
  customerDesignId: number;
  encryptedDesignId?: string;
  /** Of the shop's clock, in seconds. */
  updatedAt?: number;
}

/** A record, or the JSON text of one: designs are too large to be written twice. */
type Body = object | string;

export const customerDesignAddRequest = (body: Body) =>
  postShopData<StoredDesign>('customerDesignAdd', body);
export const customerDesignUpdateRequest = (body: Body) =>
  postShopData<StoredDesign>('customerDesignUpdate', body);
export const customerDesignAddV3Request = (body: Body) =>
  postShopData<StoredDesign>('customerDesignAddV3', body);
export const customerDesignUpdateV3Request = (body: Body) =>
  postShopData<StoredDesign>('customerDesignUpdateV3', body);

/** Tells the shop what the design was made with. */
export const clientFields = () => ({
  clientPlatform: getClientPlatform(),
  clientVersion: device.readableVersion,
});
