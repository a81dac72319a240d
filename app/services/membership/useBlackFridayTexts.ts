import { getLocale } from '../../localisation/locale';
import { getLocalizedRealtimeConfigValue } from '../configuration/getLocalizedRealtimeConfigValue';
import { useLiveAnswer } from '../configuration/useLiveAnswer';

/** The texts of the members' sale, by their keys in the live switches. */
const KEYS = {
  trVoucherCode: 'bm_plus_black_friday_voucher_code',
  trHeaderUrl: 'bm_plus_black_friday_modal_header_url',
  trMemberExclusive: 'bm_plus_black_friday_modal_member_exclusive',
  trTitle: 'bm_plus_black_friday_modal_title',
  trDescription1: 'bm_plus_black_friday_modal_description_1',
  trDescription2: 'bm_plus_black_friday_modal_description_2',
  trSignUpButton: 'bm_plus_black_friday_modal_sign_up_button',
  trLoginButton: 'bm_plus_black_friday_modal_login_button',
  trAccessSaleButton: 'bm_plus_black_friday_modal_access_sale_button',
  trPopUpBMPlusTitle: 'bm_plus_black_friday_popup_title',
  trPopUpNonBMPlusTitle: 'non_bm_plus_black_friday_popup_title',
  trPopupHeadline: 'black_friday_confirmation_popup_headline',
  trPopupSubHeadline: 'black_friday_confirmation_popup_subheadline',
  trPopUpNonBMPlusInfo: 'non_bm_plus_black_friday_popup_info',
  trBMPlusBasketBanner: 'bm_plus_black_friday_basket_banner',
  trNonBMPlusInBasketBanner: 'non_bm_plus_black_friday_in_basket_banner',
  trNonBMPlusSignupBasketBanner: 'non_bm_plus_signup_black_friday_basket_banner',
  trDiscountRemoveAlertTitle: 'black_friday_dicount_removal_alert_title',
  trDiscountRemoveAlertMessage: 'black_friday_dicount_removal_alert_message',
  trDiscountAddNoPlusTitle: 'black_friday_dicount_no_plus_error_title',
  trDiscountAddNoPlusMessage: 'black_friday_dicount_no_plus_error_message',
  trDiscountAddNoPlusAction: 'black_friday_dicount_no_plus_error_action',
};

type Name = keyof typeof KEYS;
export type BlackFridayTexts = Record<Name, string>;

const names = Object.keys(KEYS) as Name[];
const noTexts = Object.fromEntries(names.map((name) => [name, ''])) as BlackFridayTexts;

/** Side by side: an answer that doesn't come is waited for 2.5 s. */
async function readTexts() {
  const texts = await Promise.all(
    names.map((name) => getLocalizedRealtimeConfigValue(KEYS[name], 'bm_plus_black_friday', '')),
  );
  return Object.fromEntries(names.map((name, i) => [name, texts[i]])) as BlackFridayTexts;
}

/**
 * `loaded` once every text was read; one that is missing is empty. `isKnown` when there is something
 * to say. Ask only while there is a sale.
 */
export function useBlackFridayTexts(
  isWanted = false,
): BlackFridayTexts & { loaded: boolean; isKnown: boolean } {
  const { result } = useLiveAnswer(isWanted ? getLocale() : null, readTexts);
  return { ...(result ?? noTexts), loaded: Boolean(result), isKnown: Boolean(result?.trTitle) };
}
