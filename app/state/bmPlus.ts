import { createAction, createReducer } from '@reduxjs/toolkit';

/** How the membership is sold. */
export enum BmPlusType {
  ONE_TIME_PAYMENT = 0,
  SUBSCRIPTION = 1,
}

export interface BmPlusStatusRecord {
  /** The customer is a member now. */
  isSubscribed?: boolean;
  /** False: this customer is not offered it. */
  canSubscribe?: boolean;
  /** The customer's country has it. */
  isBmPlusFeatureEnabled?: boolean;
  isBmPlusSubscription?: boolean;
  [field: string]: unknown;
}

/** The offer of a membership that is paid once. */
export interface BmPlusDetailsRecord {
  isVisible?: boolean;
  description?: { bmPlusPrice?: number | string; [field: string]: unknown };
}

export interface BmPlusSubscriptionData {
  isBmPlusInCart?: boolean;
  isBmPlusFeatureEnabled?: boolean;
  bmPlusPrice?: { price?: number; [field: string]: unknown };
  [field: string]: unknown;
}

export interface BmPlusInfoRecord {
  /** "legacyMember" for members of the earlier scheme. */
  contentType?: string;
  legacyMemberNotification?: { info?: { expirationDays?: number }; [field: string]: unknown };
  [field: string]: unknown;
}

interface BmPlusLoadState<Data> {
  isLoading: boolean;
  data?: Data;
}

export interface BmPlusState {
  bmPlusStatus: BmPlusLoadState<BmPlusStatusRecord>;
  bmPlusDetails: BmPlusLoadState<BmPlusDetailsRecord> & {
    subscriptionData?: BmPlusSubscriptionData;
    type?: BmPlusType;
  };
  bmPlusInfo: BmPlusLoadState<BmPlusInfoRecord>;
}

export const defaultState: BmPlusState = {
  bmPlusStatus: { isLoading: false },
  bmPlusDetails: { isLoading: false },
  bmPlusInfo: { isLoading: false },
};

type Details = Pick<BmPlusState['bmPlusDetails'], 'data' | 'subscriptionData' | 'type'>;

export const bmPlusStatusSetIsLoading = createAction<boolean>('bmPlusStatus/STATUS_SET_IS_LOADING');
export const bmPlusStatusSetData = createAction<BmPlusStatusRecord | undefined>(
  'bmPlusStatus/STATUS_SET_DATA',
);
export const bmPlusDetailsSetData = createAction<Details>('bmPlusStatus/DETAIL_SET_DATA');
export const bmPlusInfoSetData = createAction<BmPlusInfoRecord | undefined>(
  'bmPlusStatus/INFO_SET_DATA',
);

export const bmPlusReset = createAction('bmPlusStatus/RESET');

/** What the app knows of the customer's membership. */
export const bmPlusReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(bmPlusStatusSetIsLoading, (state, { payload }) => {
      state.bmPlusStatus.isLoading = payload;
    })
    .addCase(bmPlusStatusSetData, (state, { payload }) => {
      state.bmPlusStatus.data = payload;
    })
    .addCase(bmPlusDetailsSetData, (state, { payload }) => {
      Object.assign(state.bmPlusDetails, {
        data: payload.data,
        subscriptionData: payload.subscriptionData,
        type: payload.type,
      });
    })
    .addCase(bmPlusInfoSetData, (state, { payload }) => {
      state.bmPlusInfo.data = payload;
    })
    .addCase(bmPlusReset, () => defaultState),
);
