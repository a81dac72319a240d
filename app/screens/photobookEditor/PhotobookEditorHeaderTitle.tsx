/*
 * Turns page mode, book type and place into the editor's heading: a fixed title for the cover, the
 * place among the visible pages for other books, two page numbers for a layflat one.
 */
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { isLayflatDesignStructure } from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';
import { isCoverSelector, placeSelector, visiblePagesSelector } from './bookSelectors';

/** Which of the pages is in front, as the customer counts them. A layflat book's spread has two. */
export function PhotobookEditorHeaderTitle() {
  const isCover = useSelector(isCoverSelector);
  const isLayflat = useSelector(isLayflatDesignStructure);
  // The place counts from 0, so the first page gives 1, and so does a current page that isn't
  // among the visible ones.
  const number = useSelector(placeSelector) + 1;
  const count = useSelector((state) => visiblePagesSelector(state).length);
  const getTitle = () => {
    if (isCover) return tr('edit_cover.title');
    if (!isLayflat) return `${number} ${tr('common.of')} ${count}`;
    // Number 3 of 10 spreads gives 5, 6 and 20.
    return tr('photobook_spreads_title', {
      firstPageNumber: 2 * number - 1,
      secondPageNamber: 2 * number,
      pageCount: 2 * count,
    });
  };
  return (
    <ThemeText bold center role="heading">
      {getTitle()}
    </ThemeText>
  );
}
