import type { AppThunk } from '../../state/types';
import { getShopData } from '../api/shopData';
import { cartVoucherAddUnasked } from '../cart/cartVoucherAddUnasked';

/** What the shop offers along with a poster: frames and hangers. */
export interface UpsellData {
  /** The code of the offer, and what its banner says. */
  voucher?: string | null;
  voucherText?: string | null;
  items?: { categoryId: number; productId: number }[];
}

export const upsellScreenRequest = async (designId: string | number | null | undefined) =>
  designId ? getShopData<UpsellData>('upsellScreen', { designId }) : null;

export const editorScreenRequest = (customerDesignId: number) =>
  getShopData<UpsellData>('upsellEditorScreen', { customerDesignId });

interface Offered {
  /** The customer's own design goes before the shop's. */
  customerDesignId?: number | null;
  designId?: string | number | null;
  addVoucher?: boolean;
}

/** The offer for a design. Its voucher goes on the basket, unless the caller only wants to look. */
export const fetchUpsellData =
  ({
    customerDesignId,
    designId,
    addVoucher = true,
  }: Offered): AppThunk<Promise<UpsellData | null | undefined>> =>
  async (dispatch) => {
    const data = customerDesignId
      ? await editorScreenRequest(customerDesignId)
      : await upsellScreenRequest(designId);
    if (addVoucher && data) await dispatch(cartVoucherAddUnasked(data.voucher));
    return data;
  };
