/*
 * Shows a row of tabs for the pages that can be edited and makes the pressed one current through
 * selectEditorPage. The list of visible pages decides how many tabs there are and which page each
 * stands for; without one, the tabs follow the pages of the design. Garments get a picture and a
 * caption for each side, other products a drawn page icon. The place in the row picks the name and
 * the icon, while the page index decides what is selected.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { FOLDED_CARD } from '../../../canvas/text/CardTextFieldsModal';
import { HiddenHeading } from '../../../common/HiddenHeading';
import { ICONS } from '../../../common/images/ICONS';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { CardPageIcon } from '../../../components/pages/CardPageIcon';
import { PAPER_ORIENTATION_VERTICAL } from '../../../design/formats/formatConstants';
import { tr } from '../../../localisation/tr';
import { isNotebookTypeId } from '../../../products/productTypePredicates';
import { selectEditorPage } from '../../../services/design/editing/selectEditorPage';
import { pagesCountSelector, productTypeIdSelector } from '../../../state/designStructureSelectors';
import { currentPageIndexSelector, editorVisiblePages } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

const ICON_SIZE = 40;

const GARMENT_SIDES = [
  { icon: ICONS.front, name: 'tshirt_front' },
  { icon: ICONS.back, name: 'tshirt_back' },
] as const;

const FLAT = ['card_editor.front_page', 'card_editor.back_page'] as const;

export function PageSelector({ isGarment = false }: { isGarment?: boolean }) {
  const dispatch = useDispatch();
  const pagesCount = useSelector(pagesCountSelector);
  const visible = useSelector(editorVisiblePages);
  const current = useSelector(currentPageIndexSelector);
  const productTypeId = useSelector(productTypeIdSelector);
  const ownOrientation = useSelector(({ designStructure }) => designStructure.orientationId);
  // Notebooks are drawn upright whatever orientation the design holds.
  const orientationId = isNotebookTypeId(productTypeId)
    ? PAPER_ORIENTATION_VERTICAL
    : ownOrientation;
  // Width over height of the first page: 100 by 200 gives 0.5. Without a page or a format it is 0,
  // which also keeps the division from running on missing values.
  const ratio = useSelector(({ designStructure }) => {
    const format = designStructure.pages[0]?.format;
    return format ? format.visible_width / format.visible_height : 0;
  });

  // An empty list of visible pages counts as none, which is why this is not a ?? fallback: 0
  // visible of 2 pages gives 2 tabs.
  const count = visible?.length || pagesCount;
  // One page leaves nothing to choose, and above four no tabs are drawn. The return has to stay
  // below the hooks, which must run in the same order at each drawing.
  if (count < 2 || count > 4) return null;
  const names = count > 2 ? FOLDED_CARD : FLAT;

  return (
    <>
      <HiddenHeading>{tr('view_design_family.personalize')}</HiddenHeading>
      <View style={styles.row} role="tablist">
        {Array.from({ length: count }, (_, place) => {
          // With visible pages [0, 3] the second tab has place 1 and page index 3: it is named and
          // drawn as the second, but pressing it selects page 3.
          const pageIndex = visible?.[place] ?? place;
          // There are two garment sides. A tab at place 2 or later finds none and falls back to
          // the card name and page icon.
          const side = isGarment ? GARMENT_SIDES[place] : undefined;
          return (
            <Pressable
              key={pageIndex}
              role="tab"
              aria-selected={pageIndex === current}
              accessibilityLabel={tr(side?.name ?? names[place]!)}
              testID={`editor.page_selector.${place}`}
              onPress={() => dispatch(selectEditorPage(pageIndex))}
              style={[styles.button, side && styles.named, pageIndex === current && styles.current]}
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
    </>
  );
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
  named: { paddingHorizontal: 6 },
  current: { borderBottomColor: colors.primary },
  side: { width: 24, height: 24 },
  caption: { fontSize: 12 },
});
