/*
 * Shows the picture of a tab, in its active or its regular form, at 24 by 24 points.
 */
import { Image } from 'react-native';

/**
 * Each path is written out, since the bundler finds pictures only by literal `require` calls.
 */
const pictures = {
  home: { regular: require('./home.png'), active: require('./home_active.png') },
  drafts: { regular: require('./drafts.png'), active: require('./drafts_active.png') },
  account: { regular: require('./account.png'), active: require('./account_active.png') },
  basket: { regular: require('./basket.png'), active: require('./basket_active.png') },
};

export type TabIconName = keyof typeof pictures;

export const TabIcon = ({ name, active }: { name: TabIconName; active: boolean }) => (
  <Image
    source={pictures[name][active ? 'active' : 'regular']}
    resizeMode="contain"
    style={{ width: 24, height: 24 }}
  />
);
