/*
 * Draws the landing pages as tabs, three to a line, with an icon, a name and a bar that marks the
 * selected one. The selected index belongs to the parent: a press only hands over the tab's index,
 * and the marks move when the new selectedPage comes back.
 */
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { WholeWords } from '../../../common/text/WholeWords';
import { colors } from '../../../common/theme/colors';
import { textStyles } from '../../../common/theme/textStyles';
import type { StudioLandingPage } from '../../../services/studio/studioRequests';

interface StudioPageTabProps {
  name: string;
  icon?: string;
  indicatorOn: boolean;
  onActive: () => void;
}

/**
 * On a window 390 wide, beside is 270: 260 for the other two tabs and 10 more, of which the name's
 * own padding takes 8. It has to change along with the tab's width of a third.
 */
const StudioPageTab = ({ name, icon, indicatorOn, onActive }: StudioPageTabProps) => (
  <Pressable role="tab" aria-selected={indicatorOn} onPress={onActive} style={styles.tab}>
    <PreloadableImage
      source={icon ? { uri: icon } : null}
      resizeMode="contain"
      style={styles.icon}
    />
    <WholeWords
      beside={useWindowDimensions().width * (2 / 3) + 10}
      style={[textStyles.body, styles.name, indicatorOn && styles.bold]}
    >
      {name}
    </WholeWords>
    <View style={[styles.indicator, indicatorOn && styles.on]} />
  </Pressable>
);

interface StudioPageTabsProps {
  items: StudioLandingPage[];
  selectedPage: number;
  pageSelectionHandler: (index: number) => void;
}

export const StudioPageTabs = ({
  items,
  selectedPage,
  pageSelectionHandler,
}: StudioPageTabsProps) => (
  <View role="tablist" style={styles.tabs}>
    {items.map(({ name, iconActive, iconDefault }, index) => (
      <StudioPageTab
        key={name}
        name={name}
        icon={index === selectedPage ? iconActive : iconDefault}
        indicatorOn={index === selectedPage}
        onActive={() => pageSelectionHandler(index)}
      />
    ))}
  </View>
);

/**
 * Three tabs of 33.33% stay just below the full width, and a fourth wraps onto the next line. The
 * indicator keeps its height of 3 when it is off and only gains a colour, so switching it moves
 * nothing.
 */
const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    borderBottomWidth: 1,
    borderBottomColor: colors.greyE4,
  },
  tab: { width: '33.33%', alignItems: 'center', gap: 4 },
  icon: { width: 44, height: 22 },
  // Names of one line and of two begin at the same height.
  name: { flexGrow: 1, paddingHorizontal: 4, textAlign: 'center' },
  bold: { fontWeight: '700' },
  indicator: { alignSelf: 'stretch', height: 3, marginTop: 4 },
  on: { backgroundColor: colors.black },
});
