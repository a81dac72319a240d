/*
 * Draws one month of the event list: a heading with a button to add an event, and below it a row
 * for each event whose date falls in that month. The section keeps no state. It picks its rows out
 * of the full list, and presses go to the shared handlers, whose owner passes down changed events
 * and the focused id. While a title is being typed, the add button is disabled and the other rows
 * are dimmed.
 */
import { memo, type RefObject } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../../common/icons/MaterialIcon';
import { namesOf } from '../../../../common/namesOf';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import type { CalendarEvent } from '../../../../design/calendarEvents/CalendarEvent';
import { twoDigits } from '../../../../design/calendarEvents/calendarDates';
import { formatLocalizedDate, getShortDate } from '../../../../localisation/formatLocalizedDate';
import { tr } from '../../../../localisation/tr';
import { CalendarEventTitle } from './CalendarEventTitle';

/**
 * What the owner of the events does for the rows. The functions are reached through a ref at the
 * time of the call, so they must not be taken out of it and kept during a render.
 */
export interface EventHandlers {
  /** Gets the month's first day. */
  onAdd: (firstDay: string) => void;
  onToggle: (event: CalendarEvent) => void;
  /**
   * Called from custom events, the ones whose day is a button.
   */
  onDate: (event: CalendarEvent) => void;
  /** False: the old title stays. */
  onRename: (event: CalendarEvent, title: string) => boolean;
  /**
   * Comes twice for one edit: from the press on the title and from the field that then appears and
   * takes focus. The owner must accept the second call for the same event.
   */
  onFocus: (event: CalendarEvent) => void;
  /**
   * Comes without the event, as no more than one title is being typed at a time.
   */
  onBlur: () => void;
}

interface EventsOfMonthProps {
  year: number;
  /** 0 to 11. */
  month: number;
  /** Those of the other months among them. */
  all: CalendarEvent[];
  /** Whose title is being typed. */
  focusedId?: number;
  handlers: RefObject<EventHandlers>;
  /** Gets the place in the list where the month begins. */
  onPlaced?: (top: number) => void;
}

export function EventsOfMonth({
  year,
  month,
  all,
  focusedId,
  handlers,
  onPlaced,
}: EventsOfMonthProps) {
  const name = formatLocalizedDate(new Date(year, month, 1), 'mmmm yyyy');
  // Month 0 of 2025 gives 2025-01. Dates begin with year and month in this form, so comparing the
  // start of the text is enough to find the month's events, and adding -01 makes its first day.
  // Without the leading zero neither would work.
  const prefix = `${year}-${twoDigits(month + 1)}`;
  return (
    <View
      onLayout={onPlaced && (({ nativeEvent }) => onPlaced(nativeEvent.layout.y))}
      style={styles.month}
    >
      <View style={styles.header}>
        <ThemeText base bold role="heading" style={styles.name}>
          {name}
        </ThemeText>
        <Pressable
          role="button"
          {...namesOf(
            `calendar.events_modal.add.${prefix}-01`,
            `${tr('calendar_editor.events.add_title')}: ${name}`,
          )}
          disabled={focusedId !== undefined}
          onPress={() => handlers.current.onAdd(`${prefix}-01`)}
          style={styles.button}
        >
          <MaterialIcon name="add" size={24} color={colors.primary} />
        </Pressable>
      </View>
      {all
        .filter(({ date }) => date.startsWith(prefix))
        .map((event) => (
          <EventRow
            key={event.id}
            event={event}
            isFocused={event.id === focusedId}
            isDimmed={focusedId !== undefined && event.id !== focusedId}
            handlers={handlers}
          />
        ))}
    </View>
  );
}

interface EventRowProps {
  event: CalendarEvent;
  /**
   * Decides, together with isCustom, whether the title is a text field.
   */
  isFocused: boolean;
  /** Another one is being typed. */
  isDimmed: boolean;
  handlers: RefObject<EventHandlers>;
}

/**
 * Memoized by its props: the row is drawn again when its event, one of the two flags or the ref is
 * a different one. Typing in one row or adding to a month need not redraw rows whose props stay
 * the same.
 */
const EventRow = memo(({ event, isFocused, isDimmed, handlers }: EventRowProps) => {
  const { id, title, date, checked, isCustom } = event;
  // A date without a time is read as midnight UTC. Formatted in local time west of Greenwich,
  // 2025-03-01 would be spoken as 28 February, so the mask asks for UTC.
  const spokenDay = formatLocalizedDate(date, 'UTC:d mmmm');
  // Made once for both forms below, the button of a custom event and the plain box of another.
  const day = (
    <ThemeText small center color={colors.fontPrimaryLight3}>
      {getShortDate(date)}
    </ThemeText>
  );
  // For a custom event the checkbox speaks the title alone, since the date button beside it speaks
  // title and day. For other events title and day are hidden from screen readers, so the checkbox
  // has to say both.
  return (
    <View style={[styles.row, isDimmed && styles.dimmed]}>
      <Pressable
        role="checkbox"
        aria-checked={checked}
        {...namesOf(
          `calendar.events_modal.item.${id}`,
          isCustom ? title : `${title}, ${spokenDay}`,
        )}
        onPress={() => handlers.current.onToggle(event)}
        style={styles.button}
      >
        <View style={[styles.circle, checked && styles.checked]}>
          {checked && <MaterialIcon name="check" size={16} color={colors.white} />}
        </View>
      </Pressable>
      <CalendarEventTitle event={event} isFocused={isFocused} handlers={handlers} />
      {isCustom ? (
        <Pressable
          role="button"
          {...namesOf(`calendar.events_modal.date.${id}`, `${title}, ${spokenDay}`)}
          onPress={() => handlers.current.onDate(event)}
          style={[styles.day, styles.own]}
        >
          {day}
        </Pressable>
      ) : (
        <View aria-hidden {...namesOf(`calendar.events_modal.date.${id}`)} style={styles.day}>
          {day}
        </View>
      )}
    </View>
  );
});

/**
 * White marks what can be pressed to edit and grey what is fixed, as with the titles. The circle
 * is 24 wide, but its button measures 44 so that it is easier to hit.
 */
const styles = StyleSheet.create({
  month: { paddingTop: 10 },
  header: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, paddingLeft: 10 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  row: { minHeight: 56, marginBottom: 10, flexDirection: 'row', alignItems: 'center', gap: 4 },
  dimmed: { opacity: 0.5 },
  circle: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.greyAD,
    backgroundColor: colors.white,
  },
  checked: { borderColor: colors.primary, backgroundColor: colors.primary },
  day: {
    minWidth: 64,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: colors.greyed,
  },
  own: { backgroundColor: colors.white },
});
