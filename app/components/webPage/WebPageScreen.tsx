import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { IconButton } from '../../common/designSystem/IconButton';
import { tr } from '../../localisation/tr';
import { backButton } from '../../platform/backButton';
import { links } from '../../platform/links';
import type { WebPageHandle } from '../../platform/webPage';
import { useScreenFrame } from '../useScreenFrame';
import { WebPageView, type WebPageViewProps } from './WebPageView';

interface WebPageScreenProps extends Pick<WebPageViewProps, 'hiddenTop' | 'hiddenBottom'> {
  uri: string;
  title?: string;
}

/** The ways back lead through the pages that were read, and then out of the screen. */
export function useWayBackThrough() {
  const navigation = useNavigation();
  const page = useRef<WebPageHandle>(null);
  useEffect(
    () => backButton.onPress(() => navigation.isFocused() && (page.current?.goBack() ?? false)),
    [navigation],
  );
  const backFunction = () => {
    if (!page.current?.goBack()) navigation.goBack();
  };
  return { page, backFunction };
}

/** A screen that is a page of the web. */
export function WebPageScreen({ uri, title = '', ...hidden }: WebPageScreenProps) {
  const { page, backFunction } = useWayBackThrough();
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

  return <WebPageView ref={page} address={uri} label={title || uri} {...hidden} />;
}

const styles = StyleSheet.create({
  outside: { width: 44, height: 44, flexGrow: 0 },
});
