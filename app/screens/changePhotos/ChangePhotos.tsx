import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import {
  includedPhotosCountSelector,
  visibleExcludedPhotosSelector,
} from '../../services/photobook/bookPhotoSelectors';
import { useSelector } from '../../state/hooks';
import { ChangePhotosDoneButton } from './components/ChangePhotosDoneButton';
import { ChangePhotosTab } from './components/ChangePhotosTab';
import { ExcludedPhotosScreen } from './components/ExcludedPhotosScreen';
import { IncludedPhotosScreen } from './components/IncludedPhotosScreen';

/** Which photos the book, or the set of prints, has. Nothing changes there before "Done". */
export default function ChangePhotos({ route }: ScreenProps<'ChangePhotos'>) {
  const [tab, setTab] = useState(route.params?.initialRouteName ?? 'IncludedPhotosScreen');
  const [isApplying, setIsApplying] = useState(false);
  const includedCount = useSelector(includedPhotosCountSelector);
  const excludedCount = useSelector((state) => visibleExcludedPhotosSelector(state).length);
  const isIncluded = tab === 'IncludedPhotosScreen';

  useScreenFrame({
    title: tr('change_photos.title'),
    left: <ChangePhotosDoneButton isApplying={isApplying} onApply={setIsApplying} />,
    tabBar: 'hidden',
  });

  return (
    <View style={styles.screen}>
      <View role="tablist" style={styles.tabs}>
        <ChangePhotosTab
          title={tr('change_photos.included.title')}
          count={includedCount}
          isActive={isIncluded}
          onPress={() => setTab('IncludedPhotosScreen')}
        />
        <ChangePhotosTab
          title={tr('change_photos.excluded.title')}
          count={excludedCount}
          isActive={!isIncluded}
          onPress={() => setTab('ExcludedPhotosScreen')}
        />
      </View>
      {/* Both stay, so that each is found again as it was left. */}
      <View style={isIncluded ? styles.shown : styles.hidden}>
        <IncludedPhotosScreen />
      </View>
      <View style={isIncluded ? styles.hidden : styles.shown}>
        <ExcludedPhotosScreen />
      </View>
      {isApplying && (
        <View style={StyleSheet.absoluteFill}>
          <LoadingScreen />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  tabs: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: colors.border },
  shown: { flex: 1 },
  hidden: { display: 'none' },
});
