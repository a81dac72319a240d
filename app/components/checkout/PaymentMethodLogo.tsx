/*
 * Draws the logo of a payment method at a wanted height. The width follows from the ratio kept
 * beside each picture in `LOGOS`, so logos of different shapes line up in a row.
 */
import { Image } from 'react-native';

/**
 * Shared by two entries of the table.
 */
const applePay = require('../../../image/methods/applepay.png');

/** Each with its width for a height of 1. */
const LOGOS: Record<string, [picture: number, ratio: number]> = {
  paypal: [require('../../../image/methods/paypal.png'), 15 / 4],
  visa: [require('../../../image/methods/visa.png'), 15 / 8],
  amex: [require('../../../image/methods/amex.png'), 61 / 24],
  mc: [require('../../../image/methods/mastercard.png'), 31 / 24],
  diners: [require('../../../image/methods/diners.png'), 1.5],
  directEbanking: [require('../../../image/methods/sofort.png'), 49 / 15],
  klarna: [require('../../../image/methods/klarna.png'), 1.5],
  elv: [require('../../../image/methods/elv.png'), 5 / 3],
  mc_applepay: [require('../../../image/methods/mc_applepay.png'), 25 / 16],
  visa_applepay: [require('../../../image/methods/visa_applepay.png'), 25 / 16],
  amex_applepay: [require('../../../image/methods/amex_applepay.png'), 25 / 16],
  diners_applepay: [applePay, 25 / 16],
  applePay: [applePay, 25 / 16],
};

export interface PaymentMethodLogoProps {
  /**
   * A key of `LOGOS`, matched exactly, capitals included.
   */
  cardType: string;
  height?: number;
}

/** The picture by which people know a means of payment; nothing for one without. */
export function PaymentMethodLogo({ cardType, height = 20 }: PaymentMethodLogoProps) {
  // Looks at the table's own keys only; a plain lookup of a name such as "toString" would find
  // something inherited and break the destructuring below.
  const logo = Object.hasOwn(LOGOS, cardType) && LOGOS[cardType];
  if (!logo) return null;
  const [picture, ratio] = logo;
  // At a height of 24, visa becomes 24 * 15 / 8 = 45 wide.
  return <Image source={picture} resizeMode="contain" style={{ height, width: height * ratio }} />;
}
