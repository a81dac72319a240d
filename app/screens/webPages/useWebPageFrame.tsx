import { colors } from '../../common/designSystem/colors';
import { IconButton } from '../../common/designSystem/IconButton';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { links } from '../../platform/links';

/** The header of a web page: the way back, and out to the browser. */
export const useWebPageFrame = (address: string, title = '') =>
  useScreenFrame({
    title,
    tabBar: 'hidden',
    right: address ? (
      <IconButton
        type="text"
        size={24}
        iconName="open-in-new"
        tintColor={colors.neutral90}
        accessibilityLabel={tr('web_page.open_in_browser')}
        onPress={() => links.open(address).catch(() => {})}
        style={{ width: 44, height: 44, flexGrow: 0 }}
      />
    ) : undefined,
  });
