/*
 * Draws the title of one calendar event in one of three forms: a text field, a pressable text or
 * plain text. A press on a custom title reports focus to the owner of the handlers, which answers
 * by passing isFocused, and the field takes the place of the text. The field then reports its own
 * focus, blur and finished text through the same handlers.
 */
import type { RefObject } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { TextInputWithClear } from '../../../../common/inputs/TextInputWithClear';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import {
  type CalendarEvent,
  MAX_EVENT_NAME_LENGTH,
} from '../../../../design/calendarEvents/CalendarEvent';
import { tr } from '../../../../localisation/tr';
import type { EventHandlers } from './EventsOfMonth';

interface CalendarEventTitleProps {
  event: CalendarEvent;
  isFocused: boolean;
  handlers: RefObject<EventHandlers>;
}

export function CalendarEventTitle({ event, isFocused, handlers }: CalendarEventTitleProps) {
  const { title, isCustom } = event;
  // Both conditions count: an event that is not custom never gets the field, even if it were the
  // focused one.
  if (isCustom && isFocused) {
    return (
      <TextInputWithClear
        value={title}
        autoFocus
        autoCorrect
        autoCapitalize="sentences"
        maxLength={MAX_EVENT_NAME_LENGTH}
        stripEmojis
        clearIconColor={colors.grey89}
        accessibilityLabel={tr('calendar_editor.events.add_placeholder')}
        onFocus={() => handlers.current.onFocus(event)}
        onBlur={() => handlers.current.onBlur()}
        onEndEditing={({ nativeEvent }, setText) => {
          // A refused name leaves the event as it was, so the field is set back to the old title
          // by hand.
          if (!handlers.current.onRename(event, nativeEvent.text)) setText(title);
        }}
        style={styles.field}
      />
    );
  }
  const text = (
    <ThemeText small numberOfLines={1}>
      {title}
    </ThemeText>
  );
  // A custom title is a white button that opens the field. Other titles stay grey and are hidden
  // from screen readers.
  return isCustom ? (
    <Pressable
      role="button"
      accessibilityHint={tr('common.edit')}
      onPress={() => handlers.current.onFocus(event)}
      style={[styles.title, styles.own]}
    >
      {text}
    </Pressable>
  ) : (
    // The tick beside it says it.
    <View aria-hidden style={styles.title}>
      {text}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  title: {
    flex: 1,
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: colors.greyed,
  },
  own: { backgroundColor: colors.white },
});
