/*
 * Supplies the help section that both steps of leaving show, along with the heading and paragraph
 * styles that they share. The section takes its texts from the details record.
 */
import { Image, StyleSheet, View } from 'react-native';
import { BMText, type BMTextProps } from '../../../common/designSystem/BMText';
import { ICONS } from '../../../common/images/ICONS';
import { linkTo } from '../../../common/linkTo';
import { links } from '../../../platform/links';
import type { CancellationDetailsRecord } from '../../../state/bmPlusRecords';

/**
 * Callers may pass only content and style. The font and the heading role therefore stay the same
 * wherever these two are used, although the props are spread last.
 */
type Text = Pick<BMTextProps, 'children' | 'style'>;

export const Heading = (text: Text) => (
  <BMText fontStyle="titleMedium" fontWeight="bold" role="heading" {...text} />
);
export const Paragraph = (text: Text) => (
  <BMText fontStyle="bodyLarge" fontWeight="regular" {...text} />
);

export function CancellationHelp({ details }: { details: CancellationDetailsRecord }) {
  // Taken out into constants so that the check for an address still holds inside the press
  // callback; TypeScript would not carry it over for a property of `details`.
  const { txtOptionsTitle, txtOptionsNeedHelp, txtContactCs, txtContactCsUrl } = details;
  // Without an address the whole contact row is left out, label included. A link that fails to
  // open is ignored, which avoids an unhandled rejection.
  return (
    <>
      <Heading>{txtOptionsTitle}</Heading>
      <Paragraph>{txtOptionsNeedHelp}</Paragraph>
      {txtContactCsUrl ? (
        <View style={styles.contact}>
          <Image source={ICONS.headphoneIcon} resizeMode="contain" style={styles.icon} />
          <BMText
            fontStyle="bodyLarge"
            fontWeight="bold"
            underline
            style={styles.link}
            {...linkTo(() => links.open(txtContactCsUrl).catch(() => {}))}
          >
            {txtContactCs}
          </BMText>
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  contact: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 24, height: 24 },
  // High enough for a finger.
  link: { flexShrink: 1, paddingVertical: 10 },
});
