import { reducers, rootReducer } from './rootReducer';
import type { RootState } from './types';
import { loginEnded } from './whoseState';

const ANNA = 'Anna was here';

/** What the next person may see of a customer's time with the app, and why that is all right. */
const HARMLESS: Partial<Record<keyof RootState, 'all of it' | string[]>> = {
  // Counts only for the customer whose id it has.
  paymentUnderWay: 'all of it',
  // What the shop says to everybody.
  cart: ['product', 'currency'],
  forceAppUpdate: 'all of it',
  abTests: 'all of it',
  productTypes: 'all of it',
  paperFormats: 'all of it',
  contentfulCreate: 'all of it',
  liveChat: 'all of it',
  menu: 'all of it',
  // How this phone is set up, and which hints it has shown.
  appExperienceFeedbackFlow: 'all of it',
  globalTemporary: ['isPersistentLoaded'],
  global: [
    'appVersion',
    'isStoreLoaded',
    'seenIntro',
    'isPhotoPreviewHintDismissed',
    'isMovePhotosHintDismissed',
    'isTapToAddCaptionHintDismissed',
    'detectedCountryId',
    'country',
    'language',
    'supportedCountries',
    'artisticPostersOrderFlowModalDisabled',
  ],
};

const initial = rootReducer(undefined, { type: 'start' });

/** The state with Anna in every field of every slice, and in one that a later version may add. */
function stateOfAnna() {
  const slices = Object.keys(reducers).map((key) => {
    const fields = Object.keys(initial[key as keyof RootState] ?? {});
    return [key, Object.fromEntries([...fields, 'later'].map((field) => [field, ANNA]))];
  });
  return { ...initial, ...Object.fromEntries(slices) } as RootState;
}

const tracesIn = (slice: unknown) =>
  Object.entries(slice ?? {}).flatMap(([field, value]) => (value === ANNA ? [field] : []));

test.each(Object.keys(reducers) as (keyof typeof reducers)[])(
  'the next person sees nothing of the last customer in "%s"',
  (key) => {
    const after = rootReducer(stateOfAnna(), loginEnded({ isCustomer: true }));
    const allowed = HARMLESS[key] ?? [];
    expect(tracesIn(after[key])).toEqual(
      allowed === 'all of it' ? tracesIn(stateOfAnna()[key]) : allowed,
    );
    if (!HARMLESS[key]) expect(after[key]).toBe(initial[key]);
  },
);

test('what a guest has begun stays for whoever goes on, what the shop kept for the guest does not', () => {
  const after = rootReducer(stateOfAnna(), loginEnded({ isCustomer: false }));
  const kept = Object.keys(reducers).filter((key) =>
    tracesIn(after[key as keyof RootState]).includes('later'),
  );
  expect(kept).toEqual(expect.arrayContaining(['draft', 'designStructure', 'favouritesList']));
  expect(kept).not.toEqual(expect.arrayContaining(['cart']));
  expect([after.shipmentAddresses, after.library]).toEqual([
    initial.shipmentAddresses,
    initial.library,
  ]);
});
