import { WebPageScreen } from '../../components/webPage/WebPageScreen';
import { tr } from '../../localisation/tr';
import { getFullUrl } from '../../services/api/getFullUrl';

/** What the web site shows above and below the text: its own header and footer. */
const HEADER = 35;
const FOOTER = 40;

export default () => (
  <WebPageScreen
    uri={getFullUrl('/privacy')}
    title={tr('privacy_policy.title')}
    hiddenTop={HEADER}
    hiddenBottom={FOOTER}
  />
);
