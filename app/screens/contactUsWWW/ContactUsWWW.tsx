/*
 * Shows the shop's contact page at an address made from the language in the store and the system
 * name, so another language leads to another address.
 */
import { WebPageScreen } from '../../components/webPage/WebPageScreen';
import { tr } from '../../localisation/tr';
import { getSystemName } from '../../services/api/getSystemName';
import { contactUSWWW } from '../../services/support/supportLinks';
import { languageSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';

export default function ContactUsWWW() {
  const language = useSelector(languageSelector);
  return (
    <WebPageScreen
      uri={contactUSWWW(language, getSystemName())}
      title={tr('my_account.contact_us')}
    />
  );
}
