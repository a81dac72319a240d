import { NavigationService } from '../../navigation/NavigationService';
import { currentUser } from './currentUser';

/** Opens a screen that only customers have; whoever is not logged in does that first. */
export function loginAndNavigate(routeName: string, params?: object, navigate = true) {
  if (!currentUser().customerId) {
    NavigationService.navigate('Login', { redirect: { routeName, params } });
  } else if (navigate) {
    NavigationService.navigate(routeName, params);
  }
}
