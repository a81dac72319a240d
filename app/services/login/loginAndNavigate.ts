import { NavigationService } from '../../navigation/NavigationService';
import type { Destination, ParamsOf, RouteName } from '../../navigation/RouteParams';
import { currentUser } from './currentUser';

/** Opens a screen that only customers have; whoever is not logged in does that first. */
export function loginAndNavigate<Name extends RouteName>(
  routeName: Name,
  ...[params, navigate = true]: [...ParamsOf<Name>, navigate?: boolean]
) {
  if (!currentUser().customerId) {
    NavigationService.navigate('Login', { redirect: { routeName, params } as Destination });
  } else if (navigate) {
    NavigationService.navigate(routeName, ...([params] as ParamsOf<Name>));
  }
}
