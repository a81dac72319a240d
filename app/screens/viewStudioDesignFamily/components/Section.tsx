/*
 * A collapsible block: a pressable header flips one local flag, and that flag decides the chevron,
 * the expanded state told to screen readers and whether the body is rendered.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { VIEW_PADDING } from '../../../components/product/productPageStyles';
import { tr } from '../../../localisation/tr';
import type { TextKey } from '../../../translations/en-XX';

/** A title that shows and hides what belongs to it. */
export function Section({ title, children }: { title: TextKey; children: ReactNode }) {
  // Each section starts closed and keeps its own flag, so opening one leaves the others as they
  // are.
  const [isOpen, setIsOpen] = useState(false);
  // The children are mounted only while the section is open. Closing it unmounts them, so state
  // held inside them is lost and their effects run again at the next opening.
  return (
    <View style={styles.section}>
      <TouchableOpacity
        role="button"
        aria-expanded={isOpen}
        activeOpacity={1}
        onPress={() => setIsOpen(!isOpen)}
        testID={title}
        style={styles.header}
      >
        <ThemeText base bold style={styles.title}>
          {tr(title)}
        </ThemeText>
        <MaterialCommunityIcon
          name={isOpen ? 'chevron-up' : 'chevron-down'}
          size={30}
          color={colors.fontPrimaryLight1}
        />
      </TouchableOpacity>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  section: {
    marginHorizontal: VIEW_PADDING,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.grayD6,
  },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingVertical: 8 },
  title: { flex: 1 },
  body: { paddingBottom: 16 },
});
