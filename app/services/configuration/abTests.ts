/*
 * Reads the shop's tests from one list that all switches here share, so a filled list answers them
 * without another request.
 */
import { openList } from './openList';

const tests = openList<{ name: string; value: string }>(
  'configurationAbTestList',
  'POST',
  'abTests',
);

/**
 * Asks even when a list is there, and rejects on failure, whereas `isAbTestOn` then answers false.
 */
export const initAbTests = tests.fetch;

/** Whether the customer is in the variant "On" of a test. */
export const isAbTestOn = async (name: string) =>
  (await tests.load()).find((test) => test.name === name)?.value === 'On';

export const isSpotFinishAllowed = () => isAbTestOn('spot-finish');
export const isTrimAllowed = () => isAbTestOn('trim');
export const isApplePayEnabled = () => isAbTestOn('apple-pay-for-native-app');
export const isUpsellEnabled = () => isAbTestOn('upsell-modal');
