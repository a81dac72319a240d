/*
 * Checks rules of single slices through the complete root reducer, so that selectors which read
 * several slices, and actions to which several respond, behave as in the app. Each test makes its
 * own store and shares no state with the others. Within a test the dispatches build on each other
 * and cannot be reordered.
 */
import { configureStore } from '@reduxjs/toolkit';
import * as upload from './backgroundUpload';
import { cartSetData } from './cart';
import * as drafts from './draft';
import { updateForm } from './form';
import { actionGlobalSetData, setCountry, setDetectedCountryId, setStoreIsLoaded } from './global';
import { countryIdSelector } from './globalSelectors';
import { setIsPersistentLoaded } from './globalTemporary';
import { loginGuestUser } from './guest';
import { networkStatusChanged } from './offline';
import { rootReducer } from './rootReducer';
import { communcationLevelUser, loginUser, logoutUser } from './user';
import { userSelectors } from './userSelectors';

jest.mock('../platform/device', () => ({ device: { readableVersion: '5.4.0.1' } }));

/**
 * Without thunks only plain actions get through: a function dispatched by mistake throws instead
 * of running.
 */
const makeStore = () =>
  configureStore({ reducer: rootReducer, middleware: (defaults) => defaults({ thunk: false }) });

test('an action that changes nothing leaves the state object as it is', () => {
  const { dispatch, getState } = makeStore();
  dispatch(setCountry('BE'));
  dispatch(cartSetData({ carts: [{ orderId: 1, items: [] }] }));
  const before = getState();
  dispatch(setCountry('BE'));
  // Equal in content but a new object, so the basket has to be compared by value for the state to
  // stay the same.
  dispatch(cartSetData({ carts: [{ orderId: 1, items: [] }] }));
  dispatch(drafts.remove('draft-1'));
  dispatch(drafts.clear());
  // `toBe` compares the root by identity. A single slice that returned a new object, even an equal
  // one, would make this fail.
  expect(getState()).toBe(before);
});

// Both dispatches carry `false` and still leave `true`: the payload has no say.
test('the flags of the start can only be set', () => {
  const { dispatch, getState } = makeStore();
  dispatch(setStoreIsLoaded(false));
  dispatch(setIsPersistentLoaded(false));
  expect(getState().global.isStoreLoaded).toBe(true);
  expect(getState().globalTemporary.isPersistentLoaded).toBe(true);
});

test('the country is that of the basket, else the chosen one, else the detected one', () => {
  const { dispatch, getState } = makeStore();
  const country = () => countryIdSelector(getState());
  expect(country()).toBeNull();
  dispatch(setDetectedCountryId('SE'));
  expect(country()).toBe('SE');
  dispatch(actionGlobalSetData({ country: 'BE' }));
  expect(country()).toBe('BE');
  // An address without a `countryId` field says nothing of the country, so the chosen BE still
  // counts.
  dispatch(cartSetData({ shipmentAddress: { city: 'Oslo' } }));
  expect(country()).toBe('BE');
  // A `countryId` that is there but null does count: the result is null and does not fall back to
  // BE or SE.
  dispatch(cartSetData({ shipmentAddress: { countryId: null } }));
  expect(country()).toBeNull();
});

test('a guest never counts as logged in', () => {
  const { dispatch, getState } = makeStore();
  // The guest has a customer id as well, so an id alone is no proof of a login.
  dispatch(loginGuestUser({ customerId: 7, roleId: 1 }));
  expect(userSelectors.isLogged(getState())).toBe(false);
  dispatch(loginUser({ customerId: 42, email: 'a@example.com' }));
  dispatch(communcationLevelUser(5));
  // Nothing of the guest, such as `roleId`, shows up in the user, and the level is merged into the
  // record that the login made.
  expect(userSelectors.getUser(getState())).toEqual({
    customerId: 42,
    email: 'a@example.com',
    communicationLevel: 5,
  });
  dispatch(logoutUser());
  // Neither 42 nor the guest's 7 is left as customer id.
  expect(userSelectors.getCustomerId(getState())).toBeUndefined();
});

test('form fields are merged over those that are there', () => {
  const { dispatch, getState } = makeStore();
  dispatch(updateForm({ form: 'address', city: 'Oslo' }));
  dispatch(updateForm({ form: 'address', zip: '0150' }));
  // `form` picks the entry and is stored in it too. The second update names no city, yet Oslo
  // stays.
  expect(getState().form.address).toEqual({ form: 'address', city: 'Oslo', zip: '0150' });
});

test('drafts: merged by id, refused for products without an editor, removed once bought', () => {
  const { dispatch, getState } = makeStore();
  const save = (designStructure: drafts.DraftRecord['designStructure'], more = {}) =>
    dispatch(drafts.save({ draft: { ts: 1, designStructure, ...more } }));
  save({ draftId: 'draft-1', customerDesignId: 5 }, { calendarStartDate: '2027-01-01' });
  // Lacks the start date, which the merge keeps from the first save, and adds a title to the
  // design.
  save({ draftId: 'draft-1', customerDesignId: 5, title: 'Oslo' });
  // A draft without an id goes under the key `default`.
  save({ draftId: null });
  // Refused because of its product type, so `draft-2` is missing from the expected state.
  save({ draftId: 'draft-2', productTypeId: 84 });
  expect(getState().draft).toEqual({
    'draft-1': {
      ts: 1,
      calendarStartDate: '2027-01-01',
      designStructure: { draftId: 'draft-1', customerDesignId: 5, title: 'Oslo' },
    },
    default: { ts: 1, designStructure: { draftId: null } },
  });
  // Ids are compared without conversion: the text '5' does not match the number 5, and the draft
  // stays until the next call.
  dispatch(drafts.removeByCustomerDesignIds(['5']));
  expect(Object.keys(getState().draft)).toEqual(['draft-1', 'default']);
  dispatch(drafts.removeByCustomerDesignIds([5]));
  expect(Object.keys(getState().draft)).toEqual(['default']);
});

test('a failed upload stays failed until it is completed', () => {
  const { dispatch, getState } = makeStore();
  const report = (state: upload.UploadTaskState) => {
    const counts = { activeTasks: 1, queuedTasks: 0, uncompletedTasks: 1 };
    dispatch(upload.backgroundUploadStateUpdate({ ...counts, tasks: { a: { state } } }));
    return getState().backgroundUpload.tasks.a?.state;
  };
  // `map` also passes index and array, which `report` ignores; the cast quiets the type check.
  // After 'failed', both 'retry' and 'uploading' still read as 'failed', and only 'completed'
  // replaces it.
  expect(['uploading', 'failed', 'retry', 'uploading', 'completed'].map(report as never)).toEqual([
    'uploading',
    'failed',
    'failed',
    'failed',
    'completed',
  ]);
  // The counter of running tasks goes back to 0, while the entry of task `a` is kept. Logging out
  // is what removes the entries.
  dispatch(upload.cleanUpOnStart());
  expect(getState().backgroundUpload).toMatchObject({ activeTasks: 0, tasks: { a: {} } });
  dispatch(logoutUser());
  expect(getState().backgroundUpload).toEqual(upload.defaultState);
});

test('the network status comes as a plain flag or with what the phone knows', () => {
  const { dispatch, getState } = makeStore();
  dispatch(networkStatusChanged(true));
  // A plain flag tells nothing of the kind of connection, so `reach` is 'NONE' here although
  // `online` is true. Read `online`, not `reach`, to know whether there is a network.
  expect(getState().offline).toMatchObject({ online: true, netInfo: { reach: 'NONE' } });
  const netInfo = { reach: 'WIFI', isConnectionExpensive: false };
  dispatch(networkStatusChanged({ online: false, netInfo }));
  expect(getState().offline).toMatchObject({ online: false, netInfo });
});
