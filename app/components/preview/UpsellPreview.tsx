/*
 * Draws the design's cover above a bar that holds the caller's choices and, unless hidden, a
 * button to go on. The page area takes the height the bar leaves, measures itself and hands its
 * size to the page view, so a taller bar means a smaller page. Product, finish and trim come from
 * the store, whereas the mask comes from the caller. Moving on is the caller's task as well.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DesignPageView } from '../../canvas/page/DesignPageView';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useInsets } from '../../common/useInsets';
import { tr } from '../../localisation/tr';
import type { FrameOption } from '../../products/frameChoices';
import { spotFinishIdSelector, trimIdSelector } from '../../state/designOptionSelectors';
import { coverPageDataSelector, productTypeIdSelector } from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';
import { SERVER_TEXTS } from './PreviewPage';

interface UpsellPreviewProps {
  children: ReactNode;
  /**
   * Does the whole work of the button; isBusy merely shows it as loading.
   */
  onPressNext?: () => void;
  isBusy?: boolean;
  nextButtonTextID?: string;
  hideNextButton?: boolean;
  /**
   * Passed in, where PreviewPage reads its mask from the store, so the caller decides which mask
   * the cover is shown with.
   */
  maskUrl?: FrameOption['flatMaskUrl'];
  maskPosition?: FrameOption['maskPos'];
}

/** The front of a design, as large as its space allows, above what it can have in addition. */
export function UpsellPreview({
  children,
  onPressNext,
  isBusy,
  nextButtonTextID,
  hideNextButton = false,
  maskUrl,
  maskPosition,
}: UpsellPreviewProps) {
  const { bottom } = useInsets();
  const page = useSelector(coverPageDataSelector);
  const productTypeId = useSelector(productTypeIdSelector);
  const spotFinishId = useSelector(spotFinishIdSelector);
  const trimId = useSelector(trimIdSelector);
  // Zero until the first layout, and the page is left out until then, since it could not be scaled
  // to no height. From then on the height also picks the padding: 399 gets 24, 400 gets 52.
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  // Without a cover the bar and its children are missing, too. The hooks stand above, as their
  // order must not change.
  if (!page) return null;

  return (
    <View style={styles.screen}>
      <View style={styles.page} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
        {height > 0 && (
          <DesignPageView
            pageData={page}
            width={width}
            height={height}
            padding={height < SMALL ? 24 : 52}
            nativeID="previewPage"
            productTypeId={productTypeId}
            spotFinishId={spotFinishId}
            trimId={trimId}
            maskUrl={maskUrl}
            maskPosition={maskPosition}
            designBackground={page.designBackground}
            shadowMode="cardEditor"
            showCoverBinding={false}
            hideTextFrameBorder
            frameSettings={SERVER_TEXTS}
          />
        )}
      </View>
      <View
        style={[styles.bar, { marginBottom: Math.max(10, bottom) }]}
        {...namesOf(nextButtonTextID)}
      >
        <View style={styles.line} />
        {children}
        {!hideNextButton && (
          <ThemeButton title={tr('common.next')} onPress={onPressNext} isLoading={isBusy} />
        )}
      </View>
    </View>
  );
}

/** Of the space for a page. */
const SMALL = 400;

/**
 * The bar's lower margin is replaced in the component by the inset where that is larger: 34 stays
 * 34, and 0 becomes 10.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  bar: { margin: 10 },
  line: { height: 1, marginBottom: 10, backgroundColor: colors.border },
});
