/*
 * Draws the back cover and the spine beside the front cover, at the scale that the caller worked
 * out for the front. The data comes from the store, and touches pass through to what lies beneath.
 * Being placed absolutely, the sides don't push the cover out of the middle.
 */
import { StyleSheet, View } from 'react-native';
import { DesignPage } from '../../../canvas/page/DesignPage';
import { getShadowRadius, ShadowBox } from '../../../common/ShadowBox';
import { colors } from '../../../common/theme/colors';
import { displayedSpineWidth, SpineView } from '../../../components/photobook/SpineView';
import { getDisplayedSpineFontSize } from '../../../design/structure/record/geometry';
import { mm2px } from '../../../design/structure/record/mm2px';
import {
  backCoverPageDataSelector,
  coverPageDataSelector,
  dateRangeOnSpineSelector,
  productTypeIdSelector,
  showTextOnSpineSelector,
  titleOnSpineSelector,
} from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';

/** How much higher than the covers the spine is. */
const SPINE_HEIGHT = 1.02;

/** The book's back and spine, as they lie to the left of its cover. */
export function CoverSides({ scale }: { scale: number }) {
  const cover = useSelector(coverPageDataSelector);
  const back = useSelector(backCoverPageDataSelector);
  const productTypeId = useSelector(productTypeIdSelector);
  // Governs title and date together; the spine itself is drawn either way.
  const showText = useSelector(showTextOnSpineSelector);
  const title = useSelector(titleOnSpineSelector);
  const dateOnSpine = useSelector(dateRangeOnSpineSelector);
  // The sides come as a pair: if one of the two records is missing, neither back nor spine is
  // drawn.
  if (!cover || !back) return null;
  // The front cover's visible size sets the spine's height and font size. A cover drawn 300 pixels
  // high gets a spine of 306, which, being centred, stands out 3 pixels at each end.
  const { visible_width, visible_height } = cover.format;
  return (
    <View style={styles.sides} aria-hidden>
      <ShadowBox mode="cardEditor">
        <DesignPage pageData={back} pageIndex={-1} scale={scale} productTypeId={productTypeId} />
      </ShadowBox>
      <ShadowBox mode="cardEditor">
        <SpineView
          title={showText ? title : ''}
          dateOnSpine={showText ? dateOnSpine : ''}
          width={displayedSpineWidth}
          height={SPINE_HEIGHT * mm2px(visible_height, scale)}
          fontSize={getDisplayedSpineFontSize(visible_width)}
          style={styles.spine}
        />
      </ShadowBox>
    </View>
  );
}

/**
 * The right offset of 100% puts the row's right edge at the cover's left one, and top and bottom
 * of 0 give it the same height to centre the sides in.
 */
const styles = StyleSheet.create({
  sides: {
    position: 'absolute',
    right: '100%',
    // Beside the cover, not beside its shadow.
    marginRight: -getShadowRadius('cardEditor'),
    top: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'none',
  },
  spine: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.travertine,
    backgroundColor: colors.white,
  },
});
