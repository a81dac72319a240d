/*
 * Tells that nothing was found for a query, with the query in bold on its own line and an optional
 * large search icon above.
 */
import { StyleSheet } from 'react-native';
import { Announcement } from '../../../common/Announcement';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { tr } from '../../../localisation/tr';

interface SearchNoResultsProps {
  query: string;
  isIconVisible?: boolean;
}

/**
 * The message and query are joined into one string for Announcement, so they are announced as one
 * sentence though drawn as two texts. The icon is off unless asked for.
 */
export const SearchNoResults = ({ query, isIconVisible = false }: SearchNoResultsProps) => (
  <Announcement words={`${tr('search_no_results')} ${query}`} style={styles.block}>
    {isIconVisible ? <MaterialIcon name="search" size={120} color={colors.neutral40} /> : null}
    <BMText fontStyle="bodyMedium" fontWeight="regular" center>
      {tr('search_no_results')}
    </BMText>
    <BMText fontStyle="bodyMedium" fontWeight="bold" center>
      {query}
    </BMText>
  </Announcement>
);

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 4, paddingVertical: 16, paddingHorizontal: 24 },
});
