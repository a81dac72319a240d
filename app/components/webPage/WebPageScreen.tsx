/*
 * Shows one web page as a screen without the tab bar. The header's back button first goes back
 * through the pages read inside the view, by way of the shared ref, and leaves the screen when the
 * view can't go back. Another button opens the address that the screen was given, not the page
 * reached since.
 */
import { StyleSheet } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { IconButton } from '../../common/designSystem/IconButton';
import { tr } from '../../localisation/tr';
import { links } from '../../platform/links';
import { isShownInside } from '../../services/links/isShownInside';
import { useScreenFrame } from '../useScreenFrame';
import { useWayBackThrough } from './useWayBackThrough';
import { WebPageView, type WebPageViewProps } from './WebPageView';

interface WebPageScreenProps extends Pick<WebPageViewProps, 'hiddenTop' | 'hiddenBottom'> {
  uri: string;
  title?: string;
}

export function WebPageScreen({ uri, title = '', ...hidden }: WebPageScreenProps) {
  const { page, backFunction } = useWayBackThrough();
  // Without an address there is nothing to open, so that button is left out; a failure to open it
  // is swallowed.
  useScreenFrame({
    title,
    tabBar: 'hidden',
    back: { backFunction },
    right: uri ? (
      <IconButton
        type="text"
        size={24}
        iconName="open-in-new"
        tintColor={colors.neutral90}
        accessibilityLabel={tr('web_page.open_in_browser')}
        onPress={() => links.openPage(uri).catch(() => {})}
        style={styles.outside}
      />
    ) : undefined,
  });

  return (
    <WebPageView
      ref={page}
      address={uri}
      label={title || uri}
      isShownHere={isShownInside}
      {...hidden}
    />
  );
}

const styles = StyleSheet.create({
  outside: { width: 44, height: 44, flexGrow: 0 },
});
