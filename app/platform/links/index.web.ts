import { expo } from '../../../app.json';
import type { Links } from './types';

export type * from './types';

const APP_SCHEME = `${expo.scheme}:`;
const OPENED_HERE = ['http:', 'https:'];
const OPENED_BY_SYSTEM = ['mailto:', 'tel:', 'sms:'];

/** "/" and the shop's own roots, "/be" and "/be/fr", are the app's plain start. */
const START_PATH = /^\/([a-z]{2}(\/[a-z]{2})?\/?)?$/i;

const listeners = new Set<(link: string) => void>();

const schemeOf = (link: string) => /^[a-z][a-z\d+.-]*:/i.exec(link)?.[0].toLowerCase() ?? '';

const isForApp = (link: string) =>
  schemeOf(link) === APP_SCHEME ||
  (OPENED_HERE.includes(schemeOf(link)) && new URL(link).origin === location.origin);

/**
 * A page of the shop was opened by its address, or the address carries a link for the app
 * ("/?af_dp=brightmoor://basket"), as the links in letters and advertisements do.
 */
function takeLaunchLink() {
  const { pathname, search, href } = location;
  const params = new URLSearchParams(search);
  if (START_PATH.test(pathname) && !params.has('af_dp') && !params.has('link')) return null;
  // A reload starts the app, not the link once more with its voucher.
  history.replaceState(history.state, '', '/');
  return href;
}

/** Many people tap everything twice. */
const DOUBLE_TAP_TIME = 1000;
let lastPage = { address: '', at: 0 };

let launchLink: string | null | undefined;

export const links = {
  async getLaunchLink() {
    if (launchLink === undefined) launchLink = takeLaunchLink();
    return launchLink;
  },
  onLink(callback) {
    listeners.add(callback);
    return () => listeners.delete(callback);
  },
  canOpen: async (link) =>
    [APP_SCHEME, ...OPENED_HERE, ...OPENED_BY_SYSTEM].includes(schemeOf(link)),
  async open(link) {
    if (!(await links.canOpen(link))) throw new Error('Nothing here opens this kind of link');
    if (isForApp(link)) for (const listener of listeners) listener(link);
    else if (OPENED_BY_SYSTEM.includes(schemeOf(link))) location.href = link;
    else await links.openPage(link);
  },
  async openPage(address) {
    if (!OPENED_HERE.includes(schemeOf(address))) throw new Error('This is no web page');
    const isAgain = address === lastPage.address && Date.now() - lastPage.at < DOUBLE_TAP_TIME;
    if (isAgain) return;
    lastPage = { address, at: Date.now() };
    window.open(address, '_blank', 'noopener');
  },
  handleDeeplinks() {},
} satisfies Links;
