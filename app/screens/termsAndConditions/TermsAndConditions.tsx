/*
 * Shows the terms as a web page, at the address from the route or at the shop's default one. Once
 * the screen goes away, it may bring back a modal named in the route parameters.
 */
import { useEffect } from 'react';
import { WebPageScreen } from '../../components/webPage/WebPageScreen';
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { getFullUrl } from '../../services/api/getFullUrl';

export default function TermsAndConditions({
  route,
}: ScreenProps<'TermsAndConditions' | 'TermsAndConditionsModal'>) {
  const { uri = getFullUrl('/terms'), ...rest } = route.params ?? {};

  // What these terms took the place of comes back.
  const next = 'nextModalToShow' in rest ? rest.nextModalToShow : undefined;
  // The work sits in the cleanup, so it runs on leaving and not on arrival. Of the possible names
  // only AccountPlusInfoModal is acted on.
  useEffect(
    () => () => {
      if (next === 'AccountPlusInfoModal') NavigationService.navigate(next);
    },
    [next],
  );
  return <WebPageScreen uri={uri} title={tr('terms_and_conditions.title')} />;
}
