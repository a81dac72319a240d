import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TwoOptionToggle } from '../../common/inputs/TwoOptionToggle';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { PreviewFooter } from '../../components/preview/PreviewFooter';
import { useScreenFrame } from '../../components/useScreenFrame';
import { WebPageView } from '../../components/webPage/WebPageView';
import { tr } from '../../localisation/tr';
import type { ReviewParams } from '../../navigation/RouteParams';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { pagesCountSelector } from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';
import { MugPreview2D } from './components/MugPreview2D';
import { useServerPictures } from './useServerPictures';

enum PreviewMode {
  preview3dflat,
  preview3d,
}

/** Mugs, wall art, clothes and phone cases, shown as products and not as pages. */
export default function MugPreview({ navigation, route }: ScreenProps<'MugPreview' | 'ReviewMug'>) {
  const { fromBasket = false }: ReviewParams = route.params ?? {};
  const hasPages = useSelector(pagesCountSelector) > 0;
  const { viewer3dUrl, isLoadingCoverShown, ...sides } = useServerPictures(fromBasket);
  const [selectedPreviewMode, setSelectedPreviewMode] = useState(PreviewMode.preview3dflat);
  const is3d = selectedPreviewMode === PreviewMode.preview3d && !!viewer3dUrl;

  useScreenFrame({
    title: tr('common.preview'),
    back: { isCloseButton: fromBasket },
    tabBar: 'hidden',
    backgroundColor: colors.grayf7,
  });

  function choose(mode: PreviewMode) {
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
