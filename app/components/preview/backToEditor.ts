import { backAction } from '../../navigation/actions';
import type { RouteName } from '../../navigation/RouteParams';

/** Any of them may have made the design that is looked at. */
export const EDITOR_ROUTES: RouteName[] = [
  'Editor',
  'DesignStickersEditor',
  'PhotoPrintEditor',
  'LabelEditor',
];

export const backToEditor = () => backAction(EDITOR_ROUTES)!;
