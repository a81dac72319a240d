/*
 * Offers the layouts that the store holds for the current page and applies the tapped one through
 * `applyLayoutWithPhotos`. While the store holds none, the same component requests them through
 * `useShopAnswer` and shows a low strip with a spinner or an error text. No result is passed on by
 * hand: the selector sees the list fill up, and the next render shows the real tray.
 */
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { LayoutsTray } from '../../../components/layoutsTray/LayoutsTray';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { tr } from '../../../localisation/tr';
import { applyLayoutWithPhotos } from '../../../services/photoSelection/applySelectionToDesign';
import {
  currentPageLayoutSelector,
  layoutIconsSelector,
  layoutsSelector,
} from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { setUpProductLayouts } from '../loading/loadDesign';

/**
 * `SpreadLayoutsTray` imports this too, so both layout trays draw their icons equally high.
 */
export const LAYOUT_ICON_HEIGHT = 60;

export function DesignLayoutsTray() {
  const dispatch = useDispatch();
  const layouts = useSelector(layoutsSelector);
  const layoutIcons = useSelector(layoutIconsSelector);
  const selectedLayout = useSelector(currentPageLayoutSelector);
  // An empty list is what counts as missing, and only then does the hook get the key 'layouts'
  // instead of null. The hook is called before the early return below, because hooks must run in
  // the same order on each render.
  const isMissing = layouts.length === 0;
  // The editor opens without them when the shop is slow or silent.
  const { loading, error } = useShopAnswer(isMissing ? 'layouts' : null, () =>
    dispatch(setUpProductLayouts()),
  );
  if (isMissing) {
    return (
      <View style={styles.missing}>
        {loading && <LoadingScreen transparent />}
        {error !== undefined && <ThemeText center>{tr('errorBoundary.main_text')}</ThemeText>}
      </View>
    );
  }
  return (
    <LayoutsTray
      layouts={layouts}
      layoutIcons={layoutIcons}
      selectedLayout={selectedLayout}
      iconHeight={LAYOUT_ICON_HEIGHT}
      onSelect={(layout) => dispatch(applyLayoutWithPhotos(layout))}
    />
  );
}

/**
 * The strip is 60 + 22 = 82 high, so it follows the icon height if that changes.
 */
const styles = StyleSheet.create({
  missing: {
    height: LAYOUT_ICON_HEIGHT + 22,
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
});
