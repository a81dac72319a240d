/*
 * Shows a web page under a translated title; its address is built from the language in the store
 * and the system's name, so another language gives another address.
 */
import { WebPageScreen } from '../../components/webPage/WebPageScreen';
import { tr } from '../../localisation/tr';
import { getSystemName } from '../../services/api/getSystemName';
import { privacyPolicyUrl } from '../../services/support/supportLinks';
import { languageSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';

export default function Faq() {
  const language = useSelector(languageSelector);
  return (
    <WebPageScreen uri={privacyPolicyUrl(language, getSystemName())} title={tr('my_account.faq')} />
  );
}
