/*
 * Draws a label with its number and, in deletion mode, lays a checkbox over both. The mode and the
 * chosen pages come from the editor state, and a tap sends the opposite of the present choice
 * through setPageSelected, so nothing is kept here.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { testNames } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { setPageSelected } from '../../../services/design/editing/setPageSelected';
import { isDeletingPagesSelector, selectedPagesSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

interface LabelPageWrapperProps {
  pageIndex: number;
  children: ReactNode;
}

/** A label with its number. While some are to go, a tap chooses it. */
export function LabelPageWrapper({ pageIndex, children }: LabelPageWrapperProps) {
  const dispatch = useDispatch();
  const isDeleting = useSelector(isDeletingPagesSelector);
  // The choice is kept by page index, not by id, so it holds only as long as the pages keep their
  // order.
  const isSelected = useSelector((state) => selectedPagesSelector(state).includes(pageIndex));
  const number = pageIndex + 1;
  // The cover comes last, so it lies above the label and takes the taps that would otherwise reach
  // it. Outside deletion it is not there at all, and the label can be pressed as usual.
  return (
    <View>
      {children}
      <ThemeText center size={16} style={styles.number}>
        {number}
      </ThemeText>
      {isDeleting && (
        <Pressable
          role="checkbox"
          aria-checked={isSelected}
          {...testNames(`labelEditor.page.${pageIndex}`, String(number))}
          onPress={() => dispatch(setPageSelected(pageIndex, !isSelected))}
          style={[styles.cover, isSelected && styles.selected]}
        >
          <MaterialIcon
            name={isSelected ? 'check-circle' : 'radio-button-unchecked'}
            size={28}
            color={isSelected ? colors.primary : colors.grey7D}
          />
        </Pressable>
      )}
    </View>
  );
}

/**
 * The tint of a chosen label is 8 % opaque, so its text can still be read below the cover.
 */
const styles = StyleSheet.create({
  number: { position: 'absolute', top: '50%', left: 0, width: 30, marginTop: -10 },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingRight: 4,
  },
  selected: { backgroundColor: 'rgba(252, 95, 93, 0.08)' },
});
