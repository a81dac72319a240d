/*
 * Lets the customer pick one month from a list in a slide-in modal. A tap only marks a row; the
 * month goes to the caller through onChoose when the confirm button is pressed. Until something is
 * tapped, the mark is the month the caller passed in. The caller owns the visibility: back and
 * confirm merely call it, and nothing here closes the modal.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { ScreenHeader } from '../../../common/header/ScreenHeader';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { Modal } from '../../../common/modals/Modal';
import { colors } from '../../../common/theme/colors';
import { useInsets } from '../../../common/useInsets';
import { ChoiceControl } from '../../../components/catalogue/ChoiceControl';
import { formatLocalizedDate } from '../../../localisation/formatLocalizedDate';
import { tr } from '../../../localisation/tr';
import type { CalendarStart } from '../../../services/design/getPublicDesign';

/**
 * Formatted in UTC, because a month that begins at midnight UTC is still the last evening of the
 * previous month in time zones west of it. The label also becomes part of each row's test id.
 */
export const monthLabel = ({ date }: CalendarStart) =>
  formatLocalizedDate(date, 'UTC: mmmm yyyy').trim();

interface StartMonthModalProps {
  isVisible: boolean;
  /**
   * The date is both the list key and what the mark is compared by, so it has to be unique: two
   * months with the same date would both appear checked.
   */
  months: readonly CalendarStart[];
  chosen?: CalendarStart;
  /** Nothing was chosen; what is marked stays so. */
  onClose: () => void;
  /**
   * Gets the marked month, which is `chosen` itself if the customer confirms without a tap.
   */
  onChoose: (month: CalendarStart) => void;
}

export function StartMonthModal({
  isVisible,
  months,
  chosen,
  onClose,
  onChoose,
}: StartMonthModalProps) {
  // Kept for as long as this component stays mounted, so it outlives closing and then outranks
  // `chosen`.
  const [tapped, setTapped] = useState<CalendarStart>();
  const { bottom } = useInsets();
  const marked = tapped ?? chosen;
  return (
    <Modal visible={isVisible} animationType="slide" onRequestClose={onClose}>
      <View style={styles.page}>
        <ScreenHeader
          title={tr('select_calendar_start.modal_title')}
          left={
            <NavBarButton
              accessibilityLabel={tr('common.back')}
              testID="select_calendar_start.back"
              onPress={onClose}
              iconMaterial={<MaterialIcon name="arrow-back" size={24} color={colors.fontPrimary} />}
            />
          }
          right={
            <NavBarButton
              isRight
              accessibilityLabel={tr('common.confirm')}
              testID="select_calendar_start.next"
              disabled={!marked}
              onPress={() => marked && onChoose(marked)}
              iconMaterial={<MaterialIcon name="check" size={24} color={colors.fontPrimary} />}
            />
          }
        />
        <FlatList
          data={months}
          keyExtractor={({ date }) => date}
          initialNumToRender={24}
          contentContainerStyle={{ paddingBottom: bottom }}
          renderItem={({ item }) => (
            <ChoiceControl
              label={monthLabel(item)}
              isChecked={item.date === marked?.date}
              onPress={() => setTapped(item)}
              style={styles.month}
              testID={`RadioButton_${monthLabel(item)}`}
            />
          )}
        />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  month: {
    minHeight: 52,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.greyE6,
  },
});
