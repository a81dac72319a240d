import { createAction, createReducer } from '@reduxjs/toolkit';
import type { CartPrice } from './cart';

/** A paper or an envelope that a card can have. */
export interface UpsellOption {
  /** One of `SubstrateEnum` or `EnvelopeEnum`. */
  optionValue: number;
  name: string;
  longName?: string;
  description?: string;
  imageUrl?: string;
  thumbnailUrl?: string;
  /** Of one card or envelope. */
  price?: CartPrice;
  currency?: string;
  [field: string]: unknown;
}

export interface DesignUpsell {
  encPublicDesignId: string;
  substrate?: UpsellOption[];
  envelopes?: UpsellOption[];
  /** When it was asked for, in epoch milliseconds; missing during the first request. */
  updatedAt?: number;
  isFetching?: boolean;
  [field: string]: unknown;
}

/** By the design's `encPublicDesignId`. */
export type UpsellState = Record<string, DesignUpsell>;

export const defaultState: UpsellState = {};

export const upsellRequest = createAction<DesignUpsell>('upsell/REQUEST');
export const upsellResponse = createAction<DesignUpsell>('upsell/RESPONSE');
export const upsellReset = createAction('upsell/RESET');

const put = (state: UpsellState, { payload }: { payload: DesignUpsell }) => {
  state[payload.encPublicDesignId] = payload;
};

export const upsellReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(upsellRequest, put)
    .addCase(upsellResponse, put)
    .addCase(upsellReset, () => defaultState),
);

export const getUpsellByEncPublicDesignId = (
  upsell: UpsellState,
  encPublicDesignId: string | null | undefined,
): DesignUpsell | undefined => (encPublicDesignId ? upsell[encPublicDesignId] : undefined);
