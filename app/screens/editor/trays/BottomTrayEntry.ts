import type { ComponentType } from 'react';
import type { RouteName } from '../../../navigation/RouteParams';
import type { BottomTrayItemKey } from '../../../state/editor';
import type { RootState } from '../../../state/types';
import type { TextKey } from '../../../translations/en-XX';

/** One button of the editor's bar, and the tray that it opens. */
export interface BottomTrayEntry {
  key: BottomTrayItemKey;
  /** Of its label. */
  translationKey: TextKey;
  /** One of the tray's own pictures, else the name of a glyph. */
  iconName: string;
  /** The glyph is one of the community's set. */
  isMaterialIcon?: boolean;
  /** Whether the product has it, and the page that is shown. */
  isAvailable: (state: RootState) => boolean;
  /**
   * What stands above the bar while the entry is chosen: `lazy(() => import('./…'))`. It asks the
   * screen with `useEditor`. An entry without a view may have a row in `modals/editorModals.ts`.
   */
  view?: ComponentType;
  /** Opens this screen instead, and what was chosen before stays chosen. */
  route?: Extract<RouteName, 'ChooseDesignModal' | 'ChooseFormatsModal'>;
}
