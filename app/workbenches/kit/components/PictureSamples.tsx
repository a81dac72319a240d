/*
 * Draws the shared icons, a preloadable picture and the shadow modes side by side. The icons come
 * from the ICONS map itself, so an entry added there appears without a change here.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { ICONS } from '../../../common/images/ICONS';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { ShadowBox, type ShadowBoxMode } from '../../../common/ShadowBox';
import { ThemeText } from '../../../common/theme/ThemeText';
import { Sample, Section } from './Section';

/**
 * The nested plus group is taken out so that it can be spread back in flat, and albums so that it
 * can be drawn on a dark ground. Where names clash, the one from plus wins.
 */
const { plus, albums, ...icons } = ICONS;

/**
 * Modes serve as React keys too, so each may appear once. A falsy one is labelled 'base'.
 */
const shadows: ShadowBoxMode[] = [
  '',
  'none',
  'spread',
  'myOrders',
  'draftsList',
  'orderDetailsList',
];

export const PictureSamples = () => (
  <Section title="Pictures and shadows">
    <Sample name="ICONS" row>
      {Object.entries({ ...icons, ...plus }).map(([name, source]) => (
        <Image key={name} source={source as ImageSourcePropType} aria-label={name} />
      ))}
      <View style={styles.dark}>
        <Image source={albums} aria-label="albums" />
      </View>
    </Sample>
    <Sample name="PreloadableImage" row>
      <PreloadableImage source={ICONS.bmLogo} style={styles.picture} />
    </Sample>
    <Sample name="ShadowBox" row style={styles.shadows}>
      {shadows.map((mode) => (
        <ShadowBox key={mode} mode={mode} borderRadius={8} style={styles.box}>
          <ThemeText tiny>{mode || 'base'}</ThemeText>
        </ShadowBox>
      ))}
    </Sample>
  </Section>
);

const styles = StyleSheet.create({
  dark: { padding: 4, borderRadius: 4, backgroundColor: '#525252' },
  picture: { width: 64, height: 64 },
  shadows: { gap: 28, padding: 12 },
  box: { width: 96, height: 64, padding: 8, backgroundColor: 'white' },
});
