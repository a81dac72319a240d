import { openExternalUrl } from '../links/openExternalUrl';
import { isKnownByCookie, toShopPage } from '../login/shopPage';
import { getWebTokensWithExpiration } from '../login/webTokens';

/** Opens an order's receipt, on the shop's own site as the customer. Fails without a login. */
export async function openReceipt(receiptLink: string) {
  const page = toShopPage(receiptLink);
  if (!page) return openExternalUrl(receiptLink);
  if (isKnownByCookie(page)) return openExternalUrl(page.href);
  const { extToken, extTokenExpirationTs } = await getWebTokensWithExpiration();
  page.searchParams.append('ext_token_expiration_ts', String(extTokenExpirationTs));
  page.searchParams.append('ext_token', extToken);
  openExternalUrl(page.href);
}
