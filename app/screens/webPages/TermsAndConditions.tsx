import { useEffect } from 'react';
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { WebPage } from '../../platform/webPage';
import { getFullUrl } from '../../services/api/getFullUrl';
import { useWebPageFrame } from './useWebPageFrame';

/** The shop's terms, or those of a part of it. */
export default function TermsAndConditions({
  route,
}: ScreenProps<'TermsAndConditions' | 'TermsAndConditionsModal'>) {
  const { uri = getFullUrl('/terms'), ...rest } = route.params ?? {};
  const title = tr('terms_and_conditions.title');
  useWebPageFrame(uri, title);

  // What these terms took the place of comes back.
  const next = 'nextModalToShow' in rest ? rest.nextModalToShow : undefined;
  useEffect(
    () => () => {
      if (next === 'AccountPlusInfoModal') NavigationService.navigate(next);
    },
    [next],
  );
  return <WebPage uri={uri} label={title} style={{ flex: 1 }} />;
}
