/*
 * Picks the title of the editor header by the type of the edited product: page tabs, a calendar
 * navigator, the birth poster header or, for types without a case, a text whose key comes from the
 * state.
 */
import { HeaderTitle } from '../../../common/header/ScreenHeader';
import { tr } from '../../../localisation/tr';
import { ProductType } from '../../../products/ProductType';
import { BottomTrayItemKey } from '../../../state/editor';
import { bottomTrayItemSelector, editedProductTypeSelector } from '../../../state/editorSelectors';
import { editorTitleKeySelector } from '../../../state/editorTraySelectors';
import { useSelector } from '../../../state/hooks';
import type { TextKey } from '../../../translations/en-XX';
import { BirthPosterHeader } from '../trays/birthPoster/BirthPosterHeader';
import { CalendarPageNavigator } from './CalendarPageNavigator';
import { PageSelector } from './PageSelector';

/**
 * An empty key draws nothing, so tr is not called with it. The cast is not checked at run time:
 * callers have to pass a key that the translations hold.
 */
export const EditorTitleText = ({ textKey }: { textKey: string }) =>
  textKey ? <HeaderTitle>{tr(textKey as TextKey)}</HeaderTitle> : null;

export function EditorTitle() {
  const editedType = useSelector(editedProductTypeSelector);
  const textKey = useSelector(editorTitleKeySelector);
  const tray = useSelector(bottomTrayItemSelector);
  switch (editedType) {
    case ProductType.Book:
    case ProductType.Notebook:
    case ProductType.Card:
      return <PageSelector />;
    case ProductType.Accessories:
    case ProductType.Apparel:
      return <PageSelector isGarment />;
    case ProductType.Calendar:
    case ProductType.FamilyPlanner:
      return <CalendarPageNavigator />;
    case ProductType.BirthPoster:
      // The poster has a header only while its orientation tray is open. With another tray, or
      // none, the title stays empty.
      return tray === BottomTrayItemKey.BIRTH_POSTER_ORIENTATION ? <BirthPosterHeader /> : null;
    default:
      return <EditorTitleText textKey={textKey} />;
  }
}
