import type { InitialState } from '@react-navigation/native';
import { EDITOR_ROUTES } from '../components/preview/backToEditor';
import { getStackRoutes, getTabRouteName } from '../navigation/NavigationService';
import type { RouteName } from '../navigation/RouteParams';
import { pageMemory } from '../platform/pageMemory';
import { inFront } from './inFront';
import { tabStacks } from './tabStacks';

const editors: RouteName[] = ['ViewPhotobook', ...EDITOR_ROUTES];

/** A reload closes all screens: whoever was editing finds the design first among the drafts. */
function placeOf(stack: RouteName[], tab: string | null) {
  if (stack.includes('Confirmation')) return 'HomeTab';
  return tab === 'HomeTab' && stack.some((name) => editors.includes(name)) ? 'DraftsTab' : tab;
}

export const keepPlace = () =>
  pageMemory.keep(
    placeOf(
      getStackRoutes().map(({ name }) => name),
      getTabRouteName(),
    ) ?? '',
  );

/** The tab in which the customer was before the browser loaded the page again. */
export function placeAfterReload(): InitialState | undefined {
  const tab = pageMemory.recall() ?? '';
  return Object.hasOwn(tabStacks, tab)
    ? inFront(tabStacks[tab as keyof typeof tabStacks][0]!)
    : undefined;
}
