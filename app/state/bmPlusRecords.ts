// What the shop says of the membership. Texts and amounts may hold HTML entities.

export interface BmPlusStatusRecord {
  isSubscribed?: boolean;
  /** False: this customer is not offered it. */
  canSubscribe?: boolean;
  isBmPlusFeatureEnabled?: boolean;
  isBmPlusSubscription?: boolean;
  /** "active", or "failed-payment-paused" while a renewal is not paid. */
  status?: string;
  from?: string;
  until?: string;
  renewalFailedDate?: string | null;
}

/** The texts and prices of a membership that is paid once. */
export interface BmPlusDescription {
  buttonTxt?: string;
  /** With "{logo}", "{bmplus_price}" and "{discounted_bmplus_price}". */
  becomeBmPlusMember?: string;
  becomeBmPlusMemberLearnMore?: string;
  bmPlusPrice?: number | string;
  discountedBmPlusPrice?: number | string;
  dontMissOutBestGift?: string;
  earnPoints?: string;
  freeDelivery?: string;
  unlimitedGuarantee?: string;
}

export interface BmPlusDetailsRecord {
  isVisible?: boolean;
  description?: BmPlusDescription;
}

interface Amount {
  value?: number;
  formatted?: string;
}

export interface BmPlusPrice {
  price?: number;
  discountedPrice?: number;
  deliverySavings?: number;
  priceFormatted?: string;
  discountedPriceFormatted?: string;
  storeCreditRenewalAmountFormatted?: string;
}

export interface BmPlusStoreCreditDetails {
  /** Per cent of each order. */
  onGoingStoreCreditAwardPercentage?: number;
  /** What the basket of now earns. */
  onGoingEarnAmount?: Amount | null;
  storeCreditSavedAmount?: Amount | null;
  isNoCreditState?: boolean;
}

/** The membership's own basket. The shop keeps it for both ways of selling. */
export interface BmPlusSubscriptionData {
  isBmPlusInCart?: boolean;
  isBmPlusFeatureEnabled?: boolean;
  isPlusSubscriptionVisible?: boolean;
  /** With which it is taken out again. */
  orderItemId?: number | null;
  txtAddToCart?: string;
  learnMoreTxt?: string;
  /** These two with "{logo}", "{bmplus_price}", "{discounted_bmplus_price}", "{delivery_savings}". */
  estimatedSavingsTxt?: string;
  /** With "{discounted_bmplus_price}". */
  checkoutDescription?: string;
  subscriptionTitle?: string;
  subscriptionDuration?: string;
  subscriptionPeriod?: string;
  /** With "{terms_conditions}", "{bmplus_price}" and "{customer_service}". */
  termsConsent?: string;
  termsUrl?: string;
  bmPlusLogoUrl?: string;
  bmPlusPrice?: BmPlusPrice;
  customerDetails?: { hasPreviousAppPurchase?: boolean; firstName?: string };
  bmPlusStoreCreditOnGoingDetails?: BmPlusStoreCreditDetails;
}

/** What a member of the earlier scheme is told. */
export interface LegacyMemberNotification {
  info?: {
    customerFullName?: string;
    expirationDays?: number;
    bmPlusEndDateFormatted?: string;
    nextMembershipStartDateFormatted?: string;
    nextMembershipRenewalDateFormatted?: string;
    savingsLastYearFormatted?: string;
    bmPlusLogoCompact?: string;
    price?: Amount;
  };
  upSell?: {
    /** With "{delivery_savings_last12m}" and a "<br>". */
    title?: string;
    description?: string;
    /** With "{bmplus_price}". */
    signUp?: string;
    secondaryCTA?: string;
    timelineLine1?: string;
    timelineLine2?: string;
    timelineLine3?: string;
  };
  /** `line1` with "{expiration_days}". */
  reminder?: { line1?: string; line2?: string; learnMore?: string; signUp?: string };
  announcement?: { line1?: string; line2?: string; learnMore?: string };
}

export interface BmPlusInfoRecord {
  /** "legacyMember" for members of the earlier scheme. */
  contentType?: string;
  legacyMemberNotification?: LegacyMemberNotification | null;
  subscriptionInfo?: {
    renewalDateFormatted?: string;
    renewalFailedDate?: string | null;
    /** The card's last digits. */
    paymentMethod?: string;
    plusPrice?: string;
  } | null;
  subscriptionStatistics?: { totalOrders?: number; last12MonthSavings?: string } | null;
  showCancellationButton?: boolean;
}

export const BM_PLUS_LIMIT_TYPE_ITEMS = 'items';
export const BM_PLUS_LIMIT_TYPE_QUANTITIES = 'quantities';
/** The only one that another membership lifts. */
export const BM_PLUS_LIMIT_TYPE_ORDERS = 'orders';
export type BmPlusLimitType =
  | typeof BM_PLUS_LIMIT_TYPE_ITEMS
  | typeof BM_PLUS_LIMIT_TYPE_QUANTITIES
  | typeof BM_PLUS_LIMIT_TYPE_ORDERS;

/** Where the basket asks for more than the membership covers. */
export interface BmPlusLimitsRecord {
  /** Only the first counts. */
  details?: { type: BmPlusLimitType; limitMsg?: string; termsUrl?: string }[];
  items?: { type: BmPlusLimitType; orderItemId: number; limitMsg?: string }[];
}

/** What a member who wants to leave would lose. */
export interface CancellationDetailsRecord {
  txtTitle?: string;
  txtMemberSince?: string;
  txtMoneySaved?: string;
  txtTotalOrders?: string;
  memberSinceDate?: string;
  moneySaved?: string;
  totalOrders?: number | string;
  txtLoseBenefits?: string;
  benefits?: { imageUrl?: string; description?: string }[];
  txtReviewTitle?: string;
  reviews?: { content?: string; customerPhotoUrl?: string; customerInfo?: string }[];
  txtPolicyTitle?: string;
  txtPolicyDescription?: string;
  txtOptionsTitle?: string;
  txtOptionsNeedHelp?: string;
  txtContactCs?: string;
  txtContactCsUrl?: string;
  txtNoKeepButton?: string;
  txtYesCancelButton?: string;
}

export interface CancellationReasonsRecord {
  title?: string;
  /** The shop spells it so. */
  subtTitle?: string;
  /** "other" asks for a comment. */
  reasonsOptions?: { key: string; option: string; selected?: boolean }[];
  helpTextPlaceHolder?: string;
  keepButton?: string;
  cancelButton?: string;
}

export interface CancellationResultRecord {
  isCancelled?: boolean;
  title?: string;
  /** With "{bmplus_enddate}". */
  description?: string;
  endDate?: string;
  /** With "{email}". */
  confirmationEmailMsg?: string;
  email?: string;
  txtDoneButton?: string;
}
