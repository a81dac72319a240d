/*
 * American wording for a few texts, among them units, tax, shipping and offers. It is data alone,
 * and the tests in `tables.test.ts` hold each row to the English one in its placeholders, line
 * breaks and tags.
 */
import type { TranslationTable } from './tables';

/**
 * The tests expect exactly 12 rows here, so adding or removing one means changing that number too.
 * `price_per_area` must keep its single leading blank, because it follows directly on an amount.
 * In `review_order.vat` the percent sign belongs to the text: a `vat` of 8 reads "8% VAT:".
 */
export const enUS: TranslationTable = {
  price_per_area: ' /sq. ft',
  'review_order.vat': '{vat}% VAT:',
  express_shipping: 'Express shipping',
  standard_shipping: 'Standard shipping',
  cash_back_opt_in_alert_title: 'Want to earn 10% credit on all your orders?',
  cash_back_opt_in_alert_message:
    'Opt in to receive communications from us, and you will get 10% credit on every order in the app.',
  plus_sticky_bar_title: 'Free shipping with Plus!',
  plus_subscribed_sticky_bar_title: 'FREE shipping',
  bm_plus_black_friday_modal_description_1:
    'Why wait until November to get an amazing Black Friday deal? All Plus members get 65% off everything with code {code} until Sunday 24 September midnight.',
  'low_dpi_image.modal.button.add_to_basket': 'Add to cart',
  'view_design_family.est_delivery': 'Est. Delivery date (s)*',
  'search.results.personalised': 'Personalized',
};
