/** Whether a request got no answer: the phone is offline, or the shop too slow. */
export const isNetworkFailure = (failure: unknown) =>
  failure instanceof TypeError && failure.message === 'Network request failed';
