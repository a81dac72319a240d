import type { RootState } from './types';

/** The logged-in customer. A guest never counts as one. */
export const userSelectors = {
  isLogged: (state: RootState) => Object.keys(state.user.user ?? {}).length > 0,
  getCustomerId: (state: RootState) => state.user.user?.customerId,
  getFirstName: (state: RootState) => state.user.user?.firstName,
  getUser: (state: RootState) => state.user.user,
};
