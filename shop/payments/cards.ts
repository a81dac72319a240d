import { constants, createPrivateKey, privateDecrypt } from 'node:crypto';
import { ShopError } from '../types.ts';
import { PAYMENT_KEY } from './paymentKey.ts';

/** What happens when a card is charged, or kept for later. */
export type Behaviour = 'accepted' | 'refused' | 'slow' | 'lost' | 'listedLate';

/** The only numbers that the shop takes; `docs/shop.md` lists them. */
const TEST_CARDS: Record<string, [cardType: string, behaviour: Behaviour]> = {
  '4111111111111111': ['visa', 'accepted'],
  '5555555555554444': ['mc', 'accepted'],
  '370000000000002': ['amex', 'accepted'],
  '36006666333344': ['diners', 'accepted'],
  '4000000000000002': ['visa', 'refused'],
  '4000000000000010': ['visa', 'slow'],
  '4000000000000028': ['visa', 'lost'],
  '5200000000000007': ['mc', 'listedLate'],
};

export interface Card {
  cardType: string;
  behaviour: Behaviour;
  /** The last four digits: the rest is never kept. */
  number: string;
  expiryMonth: string;
  expiryYear: string;
}

const privateKey = createPrivateKey({ key: PAYMENT_KEY, format: 'jwk' });

const decrypt = (piece: string) =>
  privateDecrypt(
    { key: privateKey, padding: constants.RSA_PKCS1_OAEP_PADDING, oaepHash: 'sha256' },
    Buffer.from(piece, 'base64'),
  );

function readFields(encrypted: unknown): Record<string, string> {
  try {
    const pieces = String(encrypted).split('.').map(decrypt);
    return JSON.parse(Buffer.concat(pieces).toString());
  } catch {
    throw new ShopError('INVALID_CARD_DATA', 'The card is not encrypted to this shop');
  }
}

/** A card that the phone encrypted. One that the shop doesn't know, or that has expired, is refused. */
export function readCard(encrypted: unknown): Card {
  const { number = '', expiryMonth = '', expiryYear = '', cvc = '' } = readFields(encrypted);
  const [cardType, behaviour] = TEST_CARDS[number] ?? ['visa', 'refused'];
  const isValid =
    /^\d{3,4}$/.test(cvc) &&
    /^(0[1-9]|1[0-2])$/.test(expiryMonth) &&
    new Date(Number(expiryYear), Number(expiryMonth)) > new Date();
  return {
    cardType,
    behaviour: isValid ? behaviour : 'refused',
    number: number.slice(-4),
    expiryMonth,
    expiryYear,
  };
}
