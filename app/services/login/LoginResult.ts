import type { Customer } from '../../state/user';

/** What the shop answers to every login, registration and refresh. */
export interface LoginResult {
  accessToken: { token: string };
  refreshToken: { token: string };
  customer: Customer;
}
