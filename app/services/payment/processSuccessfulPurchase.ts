/*
 * Does what has to follow a payment: reports the purchase, clears the basket, the bought designs
 * and the photo selections out of the state, and loads basket and membership data anew. The report
 * and the question for offers start first and run beside the clean-up. They and the steps take the
 * bought basket from the `payment` record, since the one in the state is reset on the way. The
 * caller waits for the report and the offers only, and for a limited time.
 */
import { delay } from '../../helpers/delay';
import { cacheRemoveByPrefix } from '../../helpers/expiringCache';
import { SECOND } from '../../helpers/timeUnits';
import { crashReports } from '../../platform/crashReports';
import { actionBookPhotoSelectionReset } from '../../state/bookPhotoSelection';
import { type CartState, cartReset, flattenCartItems } from '../../state/cart';
import * as cartConfirm from '../../state/cartConfirm';
import * as designStructure from '../../state/designStructure';
import { removeByCustomerDesignIds } from '../../state/draft';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import { update } from '../../state/global';
import { type PaymentUnderWay, purchaseReported } from '../../state/paymentUnderWay';
import { flushState } from '../../state/persistence/persistState';
import * as productPhotos from '../../state/productPhotos';
import { actionPhotoReset } from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { postShopData } from '../api/shopData';
import { cartGet } from '../cart/cartGet';
import { cartNews } from '../cart/cartNews';
import { removeDrafts } from '../designLists/fetchDesignList';
import { fetchBmPlusInfo } from '../membership/fetchBmPlusInfo';
import { lookAtBasket } from './confirmDesigns';
import { trackPaymentAttempt } from './paymentAnalytics';
import { recordWelcomeDiscountUsage } from './recordWelcomeDiscountUsage';
import { type OrdersAnalytics, reportPurchase } from './reportPurchase';

/** Nobody who has paid waits longer to hear so. */
const LONGEST_WAIT = 3 * SECOND;

/**
 * The empty array makes `flatMap` drop items without a design: IDs of 71 and undefined give [71].
 */
export const getCartCustomerDesignIds = (cart?: Partial<Pick<CartState, 'carts'>> | null) =>
  flattenCartItems(cart).flatMap(({ customerDesignId }) => customerDesignId || []);

/** What the shop offers a customer who has just ordered. */
export const postPurchaseRequest = (encMerchantReference: string) =>
  postShopData<cartConfirm.PostPurchaseCampaign | undefined>('postPurchase', {
    encMerchantReference,
  });

/** An order counts also where nobody could say how its products are called in the reports. */
function readAnalytics(text = '{}'): OrdersAnalytics {
  try {
    return JSON.parse(text);
  } catch {
    return {};
  }
}

/** Once, also where an earlier run of the app began to deal with the purchase. */
const report =
  ({ cart, analyticsData, encMerchantReference }: PaymentUnderWay): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // `reportPurchase` gets this as a callback, and sends its events only if the answer is true.
    // Looking and marking happen without an `await` in between, so two runs at once can't both get
    // true. The state is read here, not the argument, because the mark may have been set after
    // `payment` was handed over.
    const begin = () => {
      const { payment } = getState().paymentUnderWay;
      if (payment?.encMerchantReference === encMerchantReference && payment.isReported)
        return false;
      dispatch(purchaseReported());
      // Saved at once, so that the mark outlives the app being closed right after. A failed save
      // doesn't hold back the report.
      flushState().catch(() => {});
      return true;
    };
    await reportPurchase(cart, readAnalytics(analyticsData), begin);
  };

/** The bought designs leave this phone, but for one that was changed since. */
const forgetDesigns =
  ({ cart, begunAt }: PaymentUnderWay): AppThunk =>
  (dispatch, getState) => {
    const { draft: drafts, designStructure: open } = getState();
    // A draft counts as changed if its time is later than the start of the payment. With `begunAt`
    // 1000, a draft of 900 goes and one of 1200 stays. A design without a draft counts as 0, so
    // its ID stays in the list and is removed too.
    const ids = getCartCustomerDesignIds(cart).filter(
      (id) => (draftOfCustomerDesign(drafts, id)?.ts ?? 0) <= begunAt,
    );
    dispatch(removeByCustomerDesignIds(ids));
    dispatch(removeDrafts(ids));
    // Or its next change would bring the draft back.
    if (open.customerDesignId && ids.includes(open.customerDesignId)) {
      dispatch(designStructure.resetState());
    }
  };

const noteWelcomeDiscount =
  ({ vouchers }: CartState): AppThunk =>
  (dispatch, getState) => {
    const { voucher_code: code } = (getState().global.welcomeDiscount ?? {}) as {
      voucher_code?: string;
    };
    if (code && vouchers.some((voucher) => voucher.code === code)) {
      recordWelcomeDiscountUsage(code).catch(() => {});
    }
    // The offer goes even if this order didn't use it; only the record above depends on the
    // voucher being in the basket.
    dispatch(update({ name: 'welcomeDiscount', value: null }));
  };

/**
 * All that follows a payment: it is reported, and the basket and what was bought go. The order is
 * paid, whatever fails here, so each step stands for itself.
 */
export const processSuccessfulPurchase =
  (payment: PaymentUnderWay): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { cart, encMerchantReference } = payment;
    // Caught here already, so that a failed report can't make the wait at the end reject.
    const reporting = dispatch(report(payment)).catch(crashReports.captureError);
    // The answer is handled after the loop below at the earliest, because that loop never awaits.
    // So the step that sets `postPurchase` to null clears the offers of the order before, and
    // can't wipe out the new ones.
    const campaign = postPurchaseRequest(encMerchantReference).then(
      (postPurchase) => {
        dispatch(cartConfirm.actionSetData({ postPurchase: postPurchase ?? null }));
      },
      () => {},
    );
    // Wrapped in functions so that nothing runs before the loop, where each call has its own
    // `try`. The reset of the basket has to stay ahead of `cartGet`, or it could clear what that
    // has just begun to load.
    const steps: (() => unknown)[] = [
      () => {
        for (const { productTypeId } of flattenCartItems(cart)) {
          dispatch(productPhotos.clearPhotos(productTypeId));
        }
      },
      () => dispatch(forgetDesigns(payment)),
      () => dispatch(cartConfirm.copyCart(cart)),
      () => dispatch(cartConfirm.actionSetData({ postPurchase: null })),
      () => dispatch(cartReset()),
      () => dispatch(lookAtBasket({})),
      () => cartNews.tell({ paid: encMerchantReference }),
      () => dispatch(actionPhotoReset()),
      () => dispatch(actionBookPhotoSelectionReset()),
      () => dispatch(noteWelcomeDiscount(cart)),
      () => dispatch(cartGet()),
      () => dispatch(fetchBmPlusInfo()),
      () => cacheRemoveByPrefix('getPriceList-').catch(() => {}),
      () => payment.isThanked || trackPaymentAttempt('success'),
    ];
    for (const step of steps) {
      try {
        step();
      } catch (failure) {
        crashReports.captureError(failure);
      }
    }
    // Whichever comes first ends the wait, but stops nothing. If the offers take one second and
    // the report five, the caller goes on after three and the report still runs to its end.
    await Promise.race([Promise.all([campaign, reporting]), delay(LONGEST_WAIT)]);
  };
