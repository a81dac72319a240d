import { NavigationService } from '../../navigation/NavigationService';
import { resetAndGoToScreen } from '../../navigation/resets';

/** From an offer in any tab: that tab begins anew, and the basket shows what was put into it. */
export const goToBasket = resetAndGoToScreen(NavigationService, 'BasketTab');
