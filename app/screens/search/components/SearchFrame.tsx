/*
 * A frame for search screens: an editable search bar with a cancel button on top and the given
 * content below. It hides the navigation header and the tab bar, and so adds the top inset itself.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { useInsets } from '../../../common/useInsets';
import { OfflineBannerContainer } from '../../../components/OfflineBannerContainer';
import { SearchBar, type SearchBarProps } from '../../../components/SearchBar';
import { useScreenFrame } from '../../../components/useScreenFrame';
import { tr } from '../../../localisation/tr';

/**
 * isEditable is left out because the frame sets it; a caller can't pass it by mistake.
 */
interface SearchFrameProps extends Omit<SearchBarProps, 'isEditable'> {
  onConnect: () => void;
  children: ReactNode;
}

/**
 * Everything besides onConnect and children goes to the SearchBar, so new props of the bar pass
 * through without changes here. Cancel goes back one screen and doesn't touch the typed text
 * itself.
 */
export function SearchFrame({ onConnect, children, ...searchBar }: SearchFrameProps) {
  const navigation = useNavigation();
  const { top } = useInsets();
  useScreenFrame({ isHeaderHidden: true, tabBar: 'hidden' });
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.top}>
        <SearchBar {...searchBar} isEditable />
        <Button
          type="text"
          size="medium"
          title={tr('common.cancel')}
          onPress={() => navigation.goBack()}
          style={styles.cancel}
        />
      </View>
      <OfflineBannerContainer isBelowHeader onConnect={onConnect}>
        {children}
      </OfflineBannerContainer>
    </View>
  );
}

/**
 * The cancel button has a negative left margin equal to its horizontal padding, which draws its
 * title closer to the bar while the touch area keeps its size.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  // With large letters, the way out stands below the field.
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  cancel: { flexGrow: 0, minHeight: 44, marginLeft: -12, marginRight: 4, paddingHorizontal: 12 },
});
