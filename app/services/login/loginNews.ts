import { openOtherTabs } from '../../platform/otherTabs';
import type { LoginResult } from './LoginResult';

/** Tabs share the stored login: what one does to it, the others must know. */
export const loginNews = openOtherTabs<'logout' | 'accountGone' | LoginResult>('login');
