/*
 * Shows a product design as pictures drawn by the server, with a 3D page to switch to where the
 * server supplies one for a spread design. useServerPictures watches photo uploads, saving and the
 * preview state, asks for pictures once nothing is pending, and gives the screen the pictures, the
 * cover flag and the load callbacks. MugPreview2D gets an empty picture list when server pictures
 * are off, an upload failed or a picture did not load. The cover hides the wait until useIsLate
 * reports that it has lasted too long.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TwoOptionToggle } from '../../common/inputs/TwoOptionToggle';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { useIsLate } from '../../common/useIsLate';
import { PreviewFooter } from '../../components/preview/PreviewFooter';
import { useScreenFrame } from '../../components/useScreenFrame';
import { WebPageView } from '../../components/webPage/WebPageView';
import { tr } from '../../localisation/tr';
import type { ReviewParams } from '../../navigation/RouteParams';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { isMugTypeId, isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { DesignPreviewType } from '../../services/design/previews/DesignPreviewType';
import { loadDesignPreviews } from '../../services/design/previews/loadDesignPreviews';
import { isMugServerPreviewEnabledSelector } from '../../state/abTests';
import * as designPreview from '../../state/designPreview';
import {
  isDesignSyncedWithBackendSelector,
  pagesCountSelector,
  pagesSelector,
  productTypeIdSelector,
} from '../../state/designStructureSelectors';
import { useSelector, useStore } from '../../state/hooks';
import { pageUploadsSelector } from '../../state/uploadSelectors';
import { MugPreview2D } from './components/MugPreview2D';
import { isForLeftHand } from './mugViews';

const { DEFAULT, MODEL_3D, VIEWER_3D, DEFAULT_SCENE } = DesignPreviewType;
/**
 * Preview types kept out of the 2D pictures; the entry of the 3D viewer is looked up separately
 * for its address.
 */
const NO_SIDES: string[] = [DEFAULT, MODEL_3D, VIEWER_3D, DEFAULT_SCENE];
const MOST_SCENES = 5;

/** The shop's pictures of the open design, drawn anew once it has the last change and every photo. */
function useServerPictures(fromBasket: boolean) {
  const { dispatch, getState } = useStore();
  const isEnabled = useSelector(isMugServerPreviewEnabledSelector);
  const uploads = useSelector(pageUploadsSelector);
  const isSynced = useSelector(isDesignSyncedWithBackendSelector);
  const isFetching = useSelector(designPreview.isDesignPreviewLoadingSelector);
  const previews = useSelector(designPreview.designPreviewsSelector);
  const updatedAt = useSelector(designPreview.designPreviewUpdatedAtSelector);
  const isSpread = useSelector((state) => isSpreadDesignTypeId(productTypeIdSelector(state)));
  /** Which pictures have arrived, and which will not. */
  const [loaded, setLoaded] = useState<string>();
  // Holds the updatedAt of the batch in which a picture failed, not the picture itself.
  const [broken, setBroken] = useState<string>();

  // Without one of its photos the shop would show the design with a hole.
  const isPossible = isEnabled && uploads !== 'failed';
  // From the basket an unsynced design does not hold the request back; running uploads do so in
  // both cases.
  const isWaiting = uploads === 'running' || (!isSynced && !fromBasket);
  const canAsk = isPossible && !isWaiting;
  // Hangs on canAsk: a new edit or upload turns it false, which aborts the request and drops the
  // old pictures, and once it is true again a fresh load starts. getState reads the design at that
  // moment, without making each change of the design a reason to run.
  useEffect(() => {
    // Comes before the early return, so that outdated pictures go even when new ones cannot be
    // asked for yet.
    dispatch(designPreview.resetState());
    if (!canAsk) return;
    const run = new AbortController();
    dispatch(loadDesignPreviews(getState().designStructure, run.signal));
    return () => run.abort();
  }, [dispatch, getState, canAsk]);

  // The first page decides; a mug for the left hand shows its sides in reverse order.
  const isLeftHanded = useSelector(
    (state) => isMugTypeId(productTypeIdSelector(state)) && isForLeftHand(pagesSelector(state)[0]),
  );
  // filter gives a new array, so reversing it in place below leaves the list in the store as it
  // is.
  const sides = previews.filter(({ type }) => !NO_SIDES.includes(type));
  if (isLeftHanded) sides.reverse();
  // Tied to updatedAt, so a new batch does not inherit the failure of the last one. Before
  // anything has failed, broken is undefined; without the first check it would equal an updatedAt
  // that is not set yet.
  const isBroken = broken !== undefined && broken === updatedAt;
  // Of eight scenes for a spread design five are kept; for other products the end is undefined and
  // slice keeps the whole list. One broken picture empties the list, so server pictures are not
  // shown in part.
  const pictures =
    isPossible && !isBroken ? sides.slice(0, isSpread ? MOST_SCENES : undefined) : [];
  // Stays true from the wait for uploads and saving through the request to the first onLoad of
  // this batch. An answer without pictures ends it, as there is nothing left to load.
  const isComing =
    isPossible && (isWaiting || isFetching || (pictures.length > 0 && loaded !== updatedAt));
  const isLate = useIsLate(isComing ? 'pictures' : null);

  return {
    pictures,
    isLoadingCoverShown: isComing && !isLate,
    viewer3dUrl: isSpread ? previews.find(({ type }) => type === VIEWER_3D)?.image : undefined,
    onLoad: () => setLoaded(updatedAt),
    onError: () => setBroken(updatedAt),
  };
}

/**
 * The values 0 and 1 follow the order of the toggle's options, 2D and 3D; choose compares and
 * stores the value it is handed, so both orders must change together.
 */
enum PreviewMode {
  preview3dflat,
  preview3d,
}

/** Mugs, wall art, clothes and phone cases, shown as products and not as pages. */
export default function MugPreview({ navigation, route }: ScreenProps<'MugPreview' | 'ReviewMug'>) {
  const { fromBasket = false }: ReviewParams = route.params ?? {};
  // Without pages there is nothing to draw yet, and a loading screen takes the place of the 2D
  // view.
  const hasPages = useSelector(pagesCountSelector) > 0;
  const { viewer3dUrl, isLoadingCoverShown, ...sides } = useServerPictures(fromBasket);
  const [selectedPreviewMode, setSelectedPreviewMode] = useState(PreviewMode.preview3dflat);
  // The viewer's address can vanish on a reset while 3D is still selected, and the 2D view then
  // shows again. In 3D that view stays mounted and is merely hidden, so it keeps its state.
  const is3d = selectedPreviewMode === PreviewMode.preview3d && !!viewer3dUrl;

  useScreenFrame({
    title: tr('common.preview'),
    back: { isCloseButton: fromBasket },
    tabBar: 'hidden',
    backgroundColor: colors.grayf7,
  });

  function choose(mode: PreviewMode) {
    // Pressing the current option again must not be reported as a change.
    if (mode === selectedPreviewMode) return;
    trackAnalyticsEvent(AnalyticsEvent.CHANGE_PREVIEW_MODE, { mode: selectedPreviewMode });
    setSelectedPreviewMode(mode);
  }

  return (
    <View style={styles.screen}>
      <PreviewFooter navigation={navigation} route={route} testID="mugPreview">
        {hasPages ? (
          <MugPreview2D
            {...sides}
            isEditable={!fromBasket}
            onPressEdit={navigation.goBack}
            style={is3d && styles.hidden}
          />
        ) : (
          <LoadingScreen transparent />
        )}
        {is3d && (
          <View style={styles.page}>
            <WebPageView address={viewer3dUrl} label="3D" is3D />
          </View>
        )}
        {viewer3dUrl && (
          <TwoOptionToggle
            options={['2D', '3D']}
            label={tr('common.preview')}
            onSelectOption={choose}
            height={30}
            style={styles.switch}
          />
        )}
        {isLoadingCoverShown && <LoadingScreen veil={colors.grayf7} />}
      </PreviewFooter>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.grayf7 },
  hidden: { display: 'none' },
  page: { flex: 1, marginTop: 40 },
  switch: { position: 'absolute', top: 6, width: 160, alignSelf: 'center' },
});
