import type { ComponentType } from 'react';
import type { TrayIconName } from '../../../components/pages/TrayBar';
import type { RouteName } from '../../../navigation/RouteParams';
import type { BottomTrayItemKey } from '../../../state/editor';
import type { RootState } from '../../../state/types';
import type { TextKey } from '../../../translations/en-XX';

type OfState<T> = T | ((state: RootState) => T);

/** One button of the editor's bar, and the tray that it opens. */
export interface BottomTrayEntry {
  key: BottomTrayItemKey;
  translationKey: OfState<TextKey>;
  /** One of the tray's own pictures, else the name of a glyph. */
  iconName: OfState<TrayIconName>;
  /** The glyph is one of the community's set. */
  isMaterialIcon?: boolean;
  /** Whether the product has it, and the page that is shown. */
  isAvailable: (state: RootState) => boolean;
  /**
   * What stands above the bar while the entry is chosen. It asks the screen with `useEditor`. The bar
   * leaves out an entry that opens nothing.
   */
  view?: ComponentType;
  /** A row in `modals/editorModals.ts` opens in place of a tray. */
  hasModal?: boolean;
  /** Opens this screen instead, and what was chosen before stays chosen. */
  route?: Extract<RouteName, 'ChooseDesignModal' | 'ChooseFormatsModal'>;
}
