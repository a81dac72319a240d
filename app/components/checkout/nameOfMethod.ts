import { tr } from '../../localisation/tr';
import { isApplePayCard } from '../../services/payment/cardTypes';
import type { TextKey } from '../../translations/en-XX';

/** What a means of payment is called. */
export const nameOfMethod = (cardType: string) =>
  isApplePayCard(cardType) || cardType === 'applePay'
    ? 'Apple Pay'
    : tr(`select_card.type.${cardType}` as TextKey);
