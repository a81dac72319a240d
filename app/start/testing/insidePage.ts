/** What tests call of a page's own modules. It starts the page, as its first script does. */
import '../index';

export { getCountries } from '../../localisation/locale';
export { NavigationService } from '../../navigation/NavigationService';
export { productTypeSelectorStatic } from '../../products/productTypeTiers';
export { cartGet } from '../../services/cart/cartGet';
export { getRemoteConfig } from '../../services/configuration/remoteConfig';
export { getDefaultEvents } from '../../services/design/calendarEvents/calendarEventRequests';
export { getPublicDesign } from '../../services/design/getPublicDesign';
export { changeCountry, changeLanguage } from '../../services/global/changeShop';
export { handleDeepLink } from '../../services/links/handleDeepLink';
export { createSuccessCallback } from '../../services/login/createSuccessCallback';
export { getPriceLists } from '../../services/prices/priceLists';
export { studioGetPageRequest } from '../../services/studio/studioRequests';
export { update } from '../../state/global';
export { store } from '../store';
