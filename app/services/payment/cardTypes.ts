/** As the shop names the brands of cards. */
const BRANDS = ['visa', 'mc', 'amex', 'diners'];
const WALLET = '_applepay';

export const isCardBrand = (cardType: string) => BRANDS.includes(cardType);

/** A card in the phone's wallet: "visa_applepay". */
export const isApplePayCard = (cardType: string) =>
  cardType.endsWith(WALLET) && isCardBrand(cardType.replace(WALLET, ''));
