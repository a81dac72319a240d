import { login } from '../services/login/authRequests';

/** Logs in a customer whom the local shop knows. */
export const logAnnaIn = () => login('anna@example.com', 'holiday7');
