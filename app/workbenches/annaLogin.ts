import { apiRequest } from '../services/api/apiRequest';
import { endpoints } from '../services/api/endpoints';
import { getFullUrl } from '../services/api/getFullUrl';
import { createSuccessCallback } from '../services/login/createSuccessCallback';
import type { LoginResult } from '../services/login/LoginResult';

const ANNA = { email: 'anna@example.com', password: 'holiday7', keepLogin: true };

/** Logs in a customer whom the local shop knows. */
export async function logAnnaIn() {
  const result = await apiRequest<LoginResult>(getFullUrl(endpoints.login), JSON.stringify(ANNA), {
    method: 'POST',
    resultKey: 'data',
    checkAuth: false,
  });
  await new Promise((resolve) => createSuccessCallback(resolve, false)(result));
}
