/*
 * Keeps, for eight separate questions about the membership, whether an answer is awaited, the last
 * answer and the last error. A small factory makes three actions for each question, and a loop in
 * the reducer ties them to that question's slot in the state. The details are the exception: their
 * payload fills three fields, so they have a case of their own after the loop. A reset puts all
 * the slots back to their start.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type {
  BmPlusDetailsRecord,
  BmPlusInfoRecord,
  BmPlusLimitsRecord,
  BmPlusStatusRecord,
  BmPlusSubscriptionData,
  CancellationDetailsRecord,
  CancellationReasonsRecord,
  CancellationResultRecord,
} from './bmPlusRecords';

export enum BmPlusType {
  /**
   * Zero is falsy, so test for a missing type with `undefined` and not by truthiness.
   */
  ONE_TIME_PAYMENT = 0,
  SUBSCRIPTION = 1,
}

/** What the shop last said to one question. A failure leaves the answer before it. */
interface BmPlusLoadState<Data> {
  isLoading: boolean;
  data?: Data;
  error?: unknown;
}

/**
 * The extra fields lie beside `data`, not in it, and arrive together with it in one action.
 */
type BmPlusDetails = BmPlusLoadState<BmPlusDetailsRecord> & {
  subscriptionData?: BmPlusSubscriptionData;
  type?: BmPlusType;
};

export interface BmPlusState {
  bmPlusStatus: BmPlusLoadState<BmPlusStatusRecord>;
  bmPlusDetails: BmPlusDetails;
  bmPlusAdd: BmPlusLoadState<unknown>;
  bmPlusLimits: BmPlusLoadState<BmPlusLimitsRecord>;
  bmPlusInfo: BmPlusLoadState<BmPlusInfoRecord>;
  cancelMembershipDetails: BmPlusLoadState<CancellationDetailsRecord>;
  cancelMembershipReasons: BmPlusLoadState<CancellationReasonsRecord>;
  cancelPlusMembership: BmPlusLoadState<CancellationResultRecord>;
}

/**
 * One object serves as the start of all eight slots. Immer copies a slot when it is first changed,
 * so writing to one leaves the other seven alone.
 */
const untouched = { isLoading: false };

export const defaultState: BmPlusState = {
  bmPlusStatus: untouched,
  bmPlusDetails: untouched,
  bmPlusAdd: untouched,
  bmPlusLimits: untouched,
  bmPlusInfo: untouched,
  cancelMembershipDetails: untouched,
  cancelMembershipReasons: untouched,
  cancelPlusMembership: untouched,
};

type Details = Pick<BmPlusDetails, 'data' | 'subscriptionData' | 'type'>;

/**
 * The name becomes part of the action type: 'LIMITS' gives 'bmPlusStatus/LIMITS_SET_DATA'. Two
 * groups must not share a name, because `addCase` throws on a type it already has.
 */
const actionsOf = <Data>(name: string) => ({
  setIsLoading: createAction<boolean>(`bmPlusStatus/${name}_SET_IS_LOADING`),
  setData: createAction<Data | undefined>(`bmPlusStatus/${name}_SET_DATA`),
  setError: createAction<unknown>(`bmPlusStatus/${name}_SET_ERROR`),
});

/**
 * The later `setError` replaces the one from the spread, so this type starts with 'bmPlus/' unlike
 * its neighbours.
 */
const status = {
  ...actionsOf<BmPlusStatusRecord>('STATUS'),
  setError: createAction<unknown>('bmPlus/STATUS_SET_ERROR'),
};
/**
 * The type string equals the one the factory would build; only the payload differs, being
 * `Details` instead of a bare answer.
 */
const details = {
  ...actionsOf('DETAIL'),
  setData: createAction<Details>('bmPlusStatus/DETAIL_SET_DATA'),
};
const add = {
  ...actionsOf<unknown>('ADD'),
  setError: createAction<unknown>('bmPlusStatus/ADD_ERROR'),
};
const limits = actionsOf<BmPlusLimitsRecord>('LIMITS');
const info = actionsOf<BmPlusInfoRecord>('INFO');
const cancelDetails = actionsOf<CancellationDetailsRecord>('CANCEL_MEMBERSHIP');
const cancelReasons = actionsOf<CancellationReasonsRecord>('CANCEL_MEMBERSHIP_REASONS');
const cancel = actionsOf<CancellationResultRecord>('CANCEL_PLUS_MEMBERSHIP');

export const {
  setIsLoading: bmPlusStatusSetIsLoading,
  setData: bmPlusStatusSetData,
  setError: bmPlusStatusSetError,
} = status;
export const {
  setIsLoading: bmPlusDetailsSetIsLoading,
  setData: bmPlusDetailsSetData,
  setError: bmPlusDetailsSetError,
} = details;
export const {
  setIsLoading: bmPlusAddSetIsLoading,
  setData: bmPlusAddSetData,
  setError: bmPlusAddSetError,
} = add;
export const {
  setIsLoading: bmPlusLimitsSetIsLoading,
  setData: bmPlusLimitsSetData,
  setError: bmPlusLimitsSetError,
} = limits;
export const {
  setIsLoading: bmPlusInfoSetIsLoading,
  setData: bmPlusInfoSetData,
  setError: bmPlusInfoSetError,
} = info;
export const {
  setIsLoading: bmPlusCancelMembershipSetIsLoading,
  setData: bmPlusCancelMembershipSetData,
  setError: bmPlusCancelMembershipSetError,
} = cancelDetails;
export const {
  setIsLoading: bmPlusCancelMembershipReasonsSetIsLoading,
  setData: bmPlusCancelMembershipReasonsSetData,
  setError: bmPlusCancelMembershipReasonsSetError,
} = cancelReasons;
export const {
  setIsLoading: CancelPlusMembershipSetIsLoading,
  setData: cancelPlusMembershipSetData,
  setError: cancelPlusMembershipSetError,
} = cancel;

export const bmPlusReset = createAction('bmPlusStatus/RESET');

export const bmPlusReducer = createReducer(defaultState, (builder) => {
  // `setData: undefined` keeps the loop from registering the details' data action, which has its
  // own case below; registering it twice would throw.
  for (const [slot, actions] of [
    ['bmPlusStatus', status],
    ['bmPlusDetails', { ...details, setData: undefined }],
    ['bmPlusAdd', add],
    ['bmPlusLimits', limits],
    ['bmPlusInfo', info],
    ['cancelMembershipDetails', cancelDetails],
    ['cancelMembershipReasons', cancelReasons],
    ['cancelPlusMembership', cancel],
  ] as const) {
    builder
      .addCase(actions.setIsLoading, (state, { payload }) => {
        state[slot].isLoading = payload;
      })
      .addCase(actions.setError, (state, { payload }) => {
        // Touches neither `data` nor `isLoading`. A stored error stays until this action brings
        // another value, such as undefined, or until a reset.
        state[slot].error = payload;
      });
    if (actions.setData) {
      // The creators carry different payloads, so the cast treats them all as `unknown`. From here
      // only the table above ensures that an answer lands in the right slot.
      builder.addCase(actions.setData as typeof add.setData, (state, { payload }) => {
        state[slot].data = payload;
      });
    }
  }
  builder
    .addCase(details.setData, (state, { payload }) => {
      // Names all three fields so that one missing from the payload is overwritten with undefined:
      // a payload holding only `type` erases the earlier `data` and `subscriptionData`.
      // `isLoading` and `error` are kept.
      Object.assign(state.bmPlusDetails, {
        data: payload.data,
        subscriptionData: payload.subscriptionData,
        type: payload.type,
      });
    })
    .addCase(bmPlusReset, () => defaultState);
});
