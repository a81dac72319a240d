/*
 * Shows the cover of the book in a carousel and, unless it is a preview, a button for editing it.
 * Pages, spine texts and product type are read from the state through selectors, so the header
 * follows each change of the design. A press on the carousel or on the button leads to the same
 * `editCoverPage`; in a preview neither way is offered.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../common/designSystem/Button';
import { tr } from '../../../localisation/tr';
import {
  backCoverPageDataSelector,
  coverPageDataSelector,
  dateRangeOnSpineSelector,
  productTypeIdSelector,
  showTextOnSpineSelector,
  titleOnSpineSelector,
} from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { CoverCarousel } from './CoverCarousel';

interface PhotobookCoverHeaderProps {
  editCoverPage: () => void;
  /** The book is only looked at. */
  preview?: boolean;
}

/** The outside of the open book, and the way to change it. */
export function PhotobookCoverHeader({
  editCoverPage,
  preview = false,
}: PhotobookCoverHeaderProps) {
  const front = useSelector(coverPageDataSelector);
  const back = useSelector(backCoverPageDataSelector);
  // One answer for both texts: title and dates are either both passed on or both withheld.
  const hasRoomOnSpine = useSelector(showTextOnSpineSelector);
  const title = useSelector(titleOnSpineSelector);
  const dateRange = useSelector(dateRangeOnSpineSelector);
  // Turns a null from the selector into `undefined`, which is what an optional prop accepts.
  const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
  // Nothing is drawn until both pages are there with their formats. The check stands below the
  // selectors because React needs the same hooks to run in the same order at each render.
  if (!front?.format || !back?.format) return null;
  return (
    <>
      <CoverCarousel
        frontCoverPageData={front}
        backCoverPageData={back}
        titleOnSpine={hasRoomOnSpine ? title : ''}
        dateOnSpine={hasRoomOnSpine ? dateRange : ''}
        productTypeId={productTypeId}
        onPress={preview ? undefined : editCoverPage}
      />
      {!preview && (
        <View style={styles.edit}>
          <Button
            type="secondary"
            size="large"
            title={tr('view_book.edit_text_and_cover')}
            tintColor="#EC695F"
            leftIcon="pencil-outline"
            leftIconSize={26}
            onPress={editCoverPage}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  edit: { flexDirection: 'row', justifyContent: 'center', marginVertical: 30 },
});
