import type { SecureStore } from '../../platform/secureStore/types';

/** Slices of the photo services, whose access tokens have no place among plain texts. */
const SLICES = [
  'facebookSubscription',
  'instagramSubscription',
  'googlePhotosSubscription',
  'photoSource',
];
const TOKEN_FIELDS = ['token', 'externalSourceToken'];

export const holdsPhotoTokens = (stateKey: string) => SLICES.includes(stateKey);

const secureKey = (stateKey: string) => `photoTokens.${stateKey}`;

/** The slice as JSON text in which a reference stands for each token, kept in the secure store. */
export async function moveTokensOut(secureStore: SecureStore, stateKey: string, slice: unknown) {
  const tokens: Record<string, string> = {};
  const written = Date.now();
  const text = JSON.stringify(slice, (field, value) => {
    if (!TOKEN_FIELDS.includes(field) || typeof value !== 'string' || !value) return value;
    // The time tells apart the references of two writes, should the app die between store and text.
    const secureToken = `${written}.${Object.keys(tokens).length}`;
    tokens[secureToken] = value;
    return { secureToken };
  });
  if (Object.keys(tokens).length > 0) {
    await secureStore.set(secureKey(stateKey), JSON.stringify(tokens));
  } else {
    await secureStore.remove(secureKey(stateKey));
  }
  return text;
}

/** Puts the tokens back; one that is lost is null, and the customer connects that source again. */
export async function putTokensBack(secureStore: SecureStore, stateKey: string, text: string) {
  const tokens = text.includes('"secureToken"')
    ? await secureStore
        .get(secureKey(stateKey))
        .then((stored) => JSON.parse(stored ?? '{}'))
        .catch(() => ({}))
    : {};
  return JSON.parse(text, (_field, value) =>
    value?.secureToken ? (tokens[value.secureToken] ?? null) : value,
  );
}
