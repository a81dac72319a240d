import { Image, Pressable, StyleSheet, View } from 'react-native';
import { FOLDED_CARD } from '../../../canvas/text/CardTextFieldsModal';
import { HeaderTitle } from '../../../common/header/ScreenHeader';
import { ICONS } from '../../../common/images/ICONS';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { CardPageIcon } from '../../../components/pages/CardPageIcon';
import { PAPER_ORIENTATION_VERTICAL } from '../../../design/formats/formatConstants';
import { tr } from '../../../localisation/tr';
import { ProductType } from '../../../products/ProductType';
import { isNotebookTypeId } from '../../../products/productTypePredicates';
import { selectEditorPage } from '../../../services/design/editing/selectEditorPage';
import { pagesCountSelector, productTypeIdSelector } from '../../../state/designStructureSelectors';
import { BottomTrayItemKey } from '../../../state/editor';
import {
  bottomTrayItemSelector,
  currentPageIndexSelector,
  editedProductTypeSelector,
  editorVisiblePages,
} from '../../../state/editorSelectors';
import { editorTitleKeySelector } from '../../../state/editorTraySelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import type { TextKey } from '../../../translations/en-XX';
import { BirthPosterHeader } from '../trays/birthPoster/BirthPosterHeader';
import { CalendarPageNavigator } from './CalendarPageNavigator';

const ICON_SIZE = 40;

const GARMENT_SIDES = [
  { icon: ICONS.front, name: 'tshirt_front' },
  { icon: ICONS.back, name: 'tshirt_back' },
] as const;

const FLAT = ['card_editor.front_page', 'card_editor.back_page'] as const;

/** A button for each page, of products that have two to four. */
function PageSelector({ isGarment = false }: { isGarment?: boolean }) {
  const dispatch = useDispatch();
  const pagesCount = useSelector(pagesCountSelector);
  const visible = useSelector(editorVisiblePages);
  const current = useSelector(currentPageIndexSelector);
  const productTypeId = useSelector(productTypeIdSelector);
  const ownOrientation = useSelector(({ designStructure }) => designStructure.orientationId);
  const orientationId = isNotebookTypeId(productTypeId)
    ? PAPER_ORIENTATION_VERTICAL
    : ownOrientation;
  const ratio = useSelector(({ designStructure }) => {
    const format = designStructure.pages[0]?.format;
    return format ? format.visible_width / format.visible_height : 0;
  });

  const count = visible?.length || pagesCount;
  if (count < 2 || count > 4) return null;
  const names = count > 2 ? FOLDED_CARD : FLAT;

  return (
    <View style={styles.row} role="tablist">
      {Array.from({ length: count }, (_, place) => {
        const pageIndex = visible?.[place] ?? place;
        const side = isGarment ? GARMENT_SIDES[place] : undefined;
        return (
          <Pressable
            key={pageIndex}
            role="tab"
            aria-selected={pageIndex === current}
            accessibilityLabel={tr(side?.name ?? names[place]!)}
            testID={`editor.page_selector.${place}`}
            onPress={() => dispatch(selectEditorPage(pageIndex))}
            style={[styles.button, pageIndex === current && styles.current]}
          >
            {side ? (
              <>
                <Image source={side.icon} style={styles.side} />
                <ThemeText style={styles.caption}>{tr(side.name)}</ThemeText>
              </>
            ) : (
              <CardPageIcon
                pageIndex={place}
                pagesCount={count}
                orientationId={orientationId}
                formatAspectRatio={ratio}
                iconSize={ICON_SIZE}
              />
            )}
          </Pressable>
        );
      })}
    </View>
  );
}

export const EditorTitleText = ({ textKey }: { textKey: string }) =>
  textKey ? <HeaderTitle>{tr(textKey as TextKey)}</HeaderTitle> : null;

/** What the header says of the product, or a way between its pages. */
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
      return tray === BottomTrayItemKey.BIRTH_POSTER_ORIENTATION ? <BirthPosterHeader /> : null;
    default:
      return <EditorTitleText textKey={textKey} />;
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  button: {
    minWidth: 44,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
  },
  current: { borderBottomColor: colors.primary },
  side: { width: 24, height: 24 },
  caption: { fontSize: 12 },
});
