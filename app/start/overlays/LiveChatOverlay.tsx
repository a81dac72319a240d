import { lazy } from '../../common/lazy';
import { isChatOpenedSelector } from '../../state/globalTemporary';
import { useSelector } from '../../state/hooks';

export const OpenChat = lazy(() => import('./OpenChat'));

/** The chat with an agent, above all screens. Mounted once. */
export function LiveChatOverlay() {
  const isOpen = useSelector(isChatOpenedSelector);
  return isOpen ? <OpenChat /> : null;
}
