import { useInsets } from '../../common/useInsets';
import { WebPageScreen } from '../../components/webPage/WebPageScreen';
import { tr } from '../../localisation/tr';
import { endpoints } from '../../services/api/endpoints';
import { getFullUrl } from '../../services/api/getFullUrl';

/** Of the web site; where the phone has a home indicator, the page ends above it. */
const FOOTER = 90;
const FOOTER_ABOVE_INDICATOR = 70;

export default function DeliveryInfo() {
  const { bottom } = useInsets();
  return (
    <WebPageScreen
      uri={getFullUrl(endpoints.priceList)}
      title={tr('delivery_info.title')}
      hiddenBottom={bottom > 0 ? FOOTER_ABOVE_INDICATOR : FOOTER}
    />
  );
}
