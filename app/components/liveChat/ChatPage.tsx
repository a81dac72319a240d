/*
 * Shows the support chat in a private web page and passes on what the page says while the customer
 * isn't looking. The address is made anew from language, system name and token whenever the web
 * view asks for it.
 */
import type { Ref } from 'react';
import { tr } from '../../localisation/tr';
import { appState } from '../../platform/appState';
import { supportChat } from '../../platform/supportChat';
import type { WebPageHandle } from '../../platform/webPage';
import { getFullUrl } from '../../services/api/getFullUrl';
import { getSystemName } from '../../services/api/getSystemName';
import { isShownInside } from '../../services/links/isShownInside';
import { currentCustomerId } from '../../services/login/currentUser';
import { isKnownByCookie, toShopPage } from '../../services/login/shopPage';
import { getCustomerWebToken } from '../../services/login/webTokens';
import { languageSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';
import { WebPageView } from '../webPage/WebPageView';

/**
 * Where the cookie already identifies the customer the token stays empty and none is requested.
 */
const getToken = async () =>
  isKnownByCookie(new URL(getFullUrl('/chat'))) ? '' : getCustomerWebToken();

interface ChatPageProps {
  ref?: Ref<WebPageHandle>;
  makeLink: (locale: string, client: string, token: string) => string;
  isAboveApp?: boolean;
  isInSight?: boolean;
}

/** The conversation with a support agent: a page of the shop that knows the customer. */
export function ChatPage({ ref, makeLink, isAboveApp, isInSight = true }: ChatPageProps) {
  const language = useSelector(languageSelector);
  const customerId = useSelector(currentCustomerId);
  // Serves as key and address key: customer 12 with "en" gives "12 en", so a change of either
  // remounts the page and drops the old conversation.
  const name = `${customerId} ${language}`;

  function hear(message: string, from: string) {
    // Both must hold: the page is in sight and the app is in the foreground. Otherwise the message
    // goes to supportChat, provided toShopPage accepts its sender.
    const isSeen = isInSight && appState.getCurrent() === 'active';
    if (!isSeen && toShopPage(from)) supportChat.hearPage(message);
  }

  return (
    <WebPageView
      // Nothing of it is for the next customer.
      key={name}
      ref={ref}
      address={async () => makeLink(language, getSystemName(), await getToken())}
      addressKey={name}
      label={tr('my_account.live_chat')}
      isPrivate
      isShownHere={isShownInside}
      isAboveApp={isAboveApp}
      onMessage={hear}
    />
  );
}
