/*
 * Shows the number of issues in the current design as a pressable line, and draws nothing when
 * there are none. The count comes from the store, so the line comes and goes along with the
 * issues, while what a press does is left to the parent.
 */
import { StyleSheet } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { ThemeText } from '../../common/theme/ThemeText';
import { trCount } from '../../localisation/trCount';
import { designIssuesCountSelector } from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';

interface IssuesLineProps {
  onPress: () => void;
  testID?: string;
}

/** How much of the design would print badly; nothing when all is well. */
export function IssuesLine({ onPress, testID }: IssuesLineProps) {
  const issuesCount = useSelector(designIssuesCountSelector);
  if (issuesCount === 0) return null;
  return (
    <TouchableOpacity onPress={onPress} style={styles.line} {...namesOf(testID)}>
      <ThemeText strong center danger>
        {trCount('card_preview.found_issues_count', issuesCount, { issuesCount })}
      </ThemeText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ line: { minHeight: 44, justifyContent: 'center' } });
