/*
 * Shows the description of a text's issue with its icon across the top, and takes it away after
 * five seconds. What is remembered is the issue that has had its time, not a plain yes or no, so a
 * different issue shows at once without any reset.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Announcement } from '../../../common/Announcement';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { PhotoIssueIcon } from '../../../components/PhotoIssueIcon';
import type { DesignIssue } from '../../../design/structure/issues/DesignIssue';

const DURATION = 5000;

/** Says for a while what is wrong with the text that was tapped. */
export function TextFrameIssueBanner({ pageIssue }: { pageIssue: DesignIssue }) {
  const [hidden, setHidden] = useState<DesignIssue>();
  useEffect(() => {
    // The timer hides the issue it was started for. If another one has come by then, the
    // comparison below no longer matches.
    const timer = setTimeout(() => setHidden(pageIssue), DURATION);
    // Stops the old countdown when the issue changes or the banner goes away.
    return () => clearTimeout(timer);
  }, [pageIssue]);
  // Compared by identity: a new object with the same words is shown again for the full time.
  if (hidden === pageIssue) return null;
  return (
    <Announcement words={pageIssue.description} style={styles.banner}>
      <PhotoIssueIcon type={pageIssue.type} size={24} />
      <ThemeText small style={styles.text}>
        {pageIssue.description}
      </ThemeText>
    </Announcement>
  );
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    backgroundColor: colors.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  text: { flex: 1 },
});
