import { View } from 'react-native';
import { tr } from '../../localisation/tr';
import { WebPage } from '../../platform/webPage';
import { getFullUrl } from '../../services/api/getFullUrl';
import { useWebPageFrame } from './useWebPageFrame';

/** What the web site shows above and below the text: its own header and footer. */
const HEADER = 35;
const FOOTER = 40;

/** What the shop does with what it knows of its customers. */
export default function PrivacyPolicy() {
  const uri = getFullUrl('/privacy');
  const title = tr('privacy_policy.title');
  useWebPageFrame(uri, title);
  return (
    <View style={{ flex: 1, overflow: 'hidden' }}>
      <WebPage
        uri={uri}
        label={title}
        style={{ flex: 1, marginTop: -HEADER, marginBottom: -FOOTER }}
      />
    </View>
  );
}
