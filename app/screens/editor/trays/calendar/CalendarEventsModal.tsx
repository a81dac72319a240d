/*
 * Edits the events of a calendar in a full-screen list grouped by month. EventsForm holds a
 * working copy of the events; the rows call its handlers, which run the edit functions and store
 * their result through edit. Adding an event takes two steps, a prompt for the title and then the
 * day picker, while changing a date goes straight to the picker. Done sends the whole copy to the
 * store, and a failed save keeps the form open with the copy intact.
 */
import {
  type RefObject,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { MessageBanner } from '../../../../common/banners/MessageBanner';
import { ScreenHeader } from '../../../../common/header/ScreenHeader';
import { KeyboardAwareScrollContainer } from '../../../../common/inputs/KeyboardAwareScrollContainer';
import { Modal } from '../../../../common/modals/Modal';
import { BottomButtonBar } from '../../../../common/theme/BottomButtonBar';
import { CloseButton } from '../../../../common/theme/CloseButton';
import { colors } from '../../../../common/theme/colors';
import {
  type CalendarEvent,
  MAX_EVENT_NAME_LENGTH,
} from '../../../../design/calendarEvents/CalendarEvent';
import { dateNumber2DateString } from '../../../../design/calendarEvents/calendarDates';
import {
  addEvent,
  cleanEventTitle,
  type EditedEvents,
  moveEvent,
  renameEvent,
  toggleEvent,
} from '../../../../design/calendarEvents/editEvents';
import { useLatest } from '../../../../helpers/useLatest';
import { tr } from '../../../../localisation/tr';
import { BMAlert } from '../../../../platform/alert';
import { saveCalendarEvents } from '../../../../services/design/calendarThunks';
import { calendarEventsGroupedByMonthSelector } from '../../../../state/calendarEventsSelectors';
import { currentPageIndexSelector } from '../../../../state/editorSelectors';
import { onlineStateSelector } from '../../../../state/globalSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';
import { useEditor } from '../../EditorContext';
import { DayPicker } from './DayPicker';
import { type EventHandlers, EventsOfMonth } from './EventsOfMonth';
import { useMessage } from './useMessage';

/**
 * The Modal receives the system's request to close, but the question to ask first belongs to the
 * form inside it. The form therefore puts its leave function into this ref, and the optional call
 * covers the time when no form is mounted.
 */
export default function CalendarEventsModal({ isOpen }: { isOpen: boolean }) {
  const leave = useRef<() => void>(null);
  return (
    <Modal visible={isOpen} animationType="slide" onRequestClose={() => leave.current?.()}>
      <EventsForm leaveRef={leave} />
    </Modal>
  );
}

/** Which day is being chosen: of an event, or of one that only has its title yet. */
interface Dating {
  /** Preselected; its month is the one that is offered. */
  date: string;
  /**
   * Set when an existing event gets a new date. If it is missing, chooseDay adds a new event.
   */
  event?: CalendarEvent;
  /**
   * Filled in for a new event, with the text as it was typed in the prompt.
   */
  title?: string;
}

/** Works on a copy: the calendar changes when all is done. It begins anew each time it opens. */
function EventsForm({ leaveRef }: { leaveRef: RefObject<(() => void) | null> }) {
  const dispatch = useDispatch();
  const { resetMode } = useEditor();
  const months = useSelector(calendarEventsGroupedByMonthSelector);
  // Page 0 comes before the months, so page 1 gives month index 0 and page 3 gives 2. On page 0
  // the result is -1, which matches no month.
  const activeMonth = useSelector(currentPageIndexSelector) - 1;
  const isOnline = useSelector(onlineStateSelector);
  // Kept from the first render, so the month sections and the copy below stay as they were even if
  // the store changes while the form is open.
  const [shownMonths] = useState(months);
  const [events, setEvents] = useState(() => shownMonths.flatMap((month) => month.events));
  const [message, tell] = useMessage();
  const [focusedId, setFocusedId] = useState<number>();
  const [dating, setDating] = useState<Dating>();
  const [isSaving, setIsSaving] = useState(false);
  // Holds the pending end of typing, see onBlur. It is a ref because starting or stopping it must
  // not cause a render.
  const blurTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this the timer could still set state after the form is gone.
  useEffect(() => () => clearTimeout(blurTimer.current), []);

  // Takes over the result of an edit function together with its problem, if there is one. A
  // successful edit clears the former message with an empty text. The returned boolean reaches the
  // title field through onRename, where false brings the old title back.
  function edit({ events: edited, problem }: EditedEvents) {
    setEvents(edited);
    tell(problem ? tr(`events.errors.${problem}`) : '');
    return !problem;
  }

  function leave() {
    // While a save is running the form cannot be left, as the outcome is still open.
    if (isSaving) return;
    BMAlert(
      tr('calendar_editor.events_editor.cancel_changes_confirmation'),
      null,
      [
        { text: tr('common.no'), style: 'cancel' },
        { text: tr('common.yes'), onPress: resetMode },
      ],
      { cancelable: false },
    );
  }
  // There is no dependency list, so the ref gets the leave function of the latest render. An older
  // one would still see the former isSaving.
  useImperativeHandle(leaveRef, () => leave);

  // Nothing is added to the events here. The title is kept in dating, which opens the day picker,
  // and the event comes into being in chooseDay. Giving up at either step leaves the copy
  // unchanged.
  function add(firstDay: string) {
    const ask = (title: string) => setDating({ date: firstDay, title });
    BMAlert(
      tr('calendar_editor.events.add_title'),
      '',
      [
        { text: tr('common.cancel'), style: 'cancel' },
        {
          text: tr('common.ok'),
          onPress(typed = '') {
            // The cleaned title decides whether anything is left of the text, but the typed text
            // is what goes on and what is measured against the limit.
            if (!cleanEventTitle(typed)) tell(tr('events.errors.empty_title'));
            else if (typed.length <= MAX_EVENT_NAME_LENGTH) ask(typed);
            else {
              // A title over the limit is not refused. The user is told about it, and OK goes on
              // to the day picker with the full text.
              BMAlert(
                '',
                tr('events.errors.title_reached_max_characters_limit'),
                [{ text: tr('common.ok'), onPress: () => ask(typed) }],
                { cancelable: false },
              );
            }
          },
        },
      ],
      {
        cancelable: false,
        numOfTextInputs: 1,
        placeholder: tr('calendar_editor.events.add_placeholder'),
      },
    );
  }

  function chooseDay(day: number) {
    if (!dating) return;
    // The picker returns just the day of the month; year and month come from dating.date. Day 14
    // chosen for 2025-03-01 means 2025-03-14.
    const date = dateNumber2DateString(dating.date, day) as string;
    edit(
      dating.event
        ? moveEvent(events, dating.event, date)
        : addEvent(events, dating.title ?? '', date),
    );
  }

  // On success isSaving stays true, so the cover over the page and the guard in leave hold until
  // the form is gone. On failure it is switched off and the events are left alone, so that Done
  // can be pressed again.
  async function save() {
    setIsSaving(true);
    try {
      await dispatch(saveCalendarEvents(events));
      resetMode();
    } catch {
      tell(tr('events.errors.general'));
      setIsSaving(false);
    }
  }

  // The rows get this ref instead of single functions and read its current value at the moment of
  // a press. Toggling, renaming and adding thus start from the newest events, without new function
  // props for the memoized rows.
  const latest = useLatest<EventHandlers>({
    onAdd: add,
    onToggle: (event) => edit(toggleEvent(events, event)),
    onDate: (event) => setDating({ date: event.date, event }),
    onRename: (event, title) => edit(renameEvent(events, event, title)),
    onFocus(event) {
      // What is being typed is finished first.
      if (focusedId !== undefined && focusedId !== event.id) return;
      // The field reports focus again after it has appeared. If a blur of the same event is still
      // pending, its timer would close the field that has just regained focus.
      clearTimeout(blurTimer.current);
      setFocusedId(event.id);
    },
    // Clearing focusedId removes the field, and its final text arrives through onEndEditing. The
    // 50 ms leave room for that. The Done button stays hidden meanwhile, so a save cannot start
    // without the last title.
    onBlur() {
      // What was typed is taken over first.
      blurTimer.current = setTimeout(() => setFocusedId(undefined), 50);
    },
  });

  // The list opens at the month that is being edited.
  const list = useRef<ScrollViewInstance>(null);
  // Called with the top of the active month once that has been laid out. The first month gets no
  // callback, since the list opens there anyway.
  const showMonth = useCallback(
    (top: number) => list.current?.scrollTo({ y: top, animated: false }),
    [],
  );

  return (
    <View style={styles.page}>
      <ScreenHeader
        title={tr('calendar_editor.events')}
        left={<CloseButton testID="calendar.events_modal.close" onPress={leave} />}
      />
      <MessageBanner error={message} />
      <KeyboardAwareScrollContainer
        ref={list}
        bounces={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        {shownMonths.map((month, index) => (
          <EventsOfMonth
            key={`${month.year} ${month.month}`}
            {...month}
            all={events}
            focusedId={focusedId}
            handlers={latest}
            onPlaced={index === activeMonth && index > 0 ? showMonth : undefined}
          />
        ))}
      </KeyboardAwareScrollContainer>
      {focusedId === undefined && (
        <BottomButtonBar
          title={tr('common.done')}
          onPress={save}
          isDisabled={!isOnline}
          isLoading={isSaving}
          testID="calendar.events_modal.done"
        />
      )}
      {dating && (
        <DayPicker date={dating.date} onChoose={chooseDay} onHide={() => setDating(undefined)} />
      )}
      {isSaving && <View style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.whiteF5 },
  content: { paddingHorizontal: 10, paddingBottom: 20 },
});
