/*
 * Draws one alert at a time from the shared `alertStack`, as a card over a dimmed backdrop.
 * `AlertHost` subscribes to the stack and picks an entry; `AlertDialog` shows it and keeps the
 * typed text in its own state. An answer takes the entry off the stack, which lets the host pick
 * the next one, and then calls the button's handler.
 */
import { useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, TextInput } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { FIELD_FONT_SIZE, scale } from '../../common/designSystem/scale';
import { ButtonRow } from '../../common/modals/ButtonRow';
import { Modal } from '../../common/modals/Modal';
import { TapCatcher } from '../../common/modals/TapCatcher';
import { tr } from '../../localisation/tr';
import type { AlertButton } from '../../platform/alert';
import { alertStack, type OpenAlert } from '../../platform/alert/alertStack';

/** The card's sides, and those around it. */
const AROUND = 100;

/** Shows what `BMAlert` asks where the platform has no such alert. Mounted once, above all else. */
export function AlertHost() {
  // `get` has to return the same array until the stack changes, because React compares snapshots
  // by identity and would otherwise keep rendering. With A, B and C opened in this order and a
  // field in B, the customer sees B, then C, then A.
  const open = useSyncExternalStore(alertStack.subscribe, alertStack.get, alertStack.get);
  // Whoever types is not interrupted: what comes meanwhile waits.
  const alert = open.findLast(({ options }) => options.numOfTextInputs) ?? open.at(-1);
  // The key gives each alert a dialog of its own. Without it, text typed into one alert would
  // still be in state for the next.
  return alert ? <AlertDialog key={alert.id} {...alert} /> : null;
}

function AlertDialog({ id, title, message, buttons, options }: OpenAlert) {
  const [text, setText] = useState(options.defaultValue ?? '');
  // Any count above zero gives one field, and its text is the handler's only argument.
  const hasField = Boolean(options.numOfTextInputs);
  // An alert without buttons gets an OK that has no handler and merely closes it.
  const shown: AlertButton[] = buttons.length > 0 ? buttons : [{ text: tr('common.ok') }];

  // The entry leaves the stack before the handler runs, so a handler that throws does not leave
  // its alert standing. `button` is undefined when a cancelable alert is left without a way out;
  // it then closes and nothing is called.
  const press = (button?: AlertButton) => {
    alertStack.remove(id);
    if (hasField) button?.onPress?.(text);
    else button?.onPress?.();
  };

  /** Escape and the phone's way back mean "cancel"; a single button can only be agreed to. */
  const wayOut = shown.find(({ style }) => style === 'cancel') ?? (shown[1] ? undefined : shown[0]);
  // With Cancel and Delete, leaving presses Cancel. With Yes and No, neither styled as cancel, it
  // does nothing unless `cancelable` is true, which closes the alert without an answer.
  // `cancelable: false` blocks it even when there is a cancel button.
  const leave = () => {
    if (options.cancelable === false) return;
    if (wayOut || options.cancelable) press(wayOut);
  };

  // A tap on the backdrop needs a truthy `cancelable`, while `onRequestClose` also works when it
  // is left out. Submitting the field presses the first button not styled as cancel, so Send in
  // Cancel and Send. Button texts serve as keys and must differ within one alert.
  return (
    <Modal
      visible
      transparent
      animationType="fade"
      onRequestClose={leave}
      aria-label={title || message || undefined}
    >
      <TapCatcher onTap={() => options.cancelable && leave()} style={styles.backdrop}>
        <TapCatcher style={styles.card}>
          <ScrollView style={styles.scroll}>
            {title ? (
              <BMText fontStyle="titleMedium" fontWeight="bold" center beside={AROUND}>
                {title}
              </BMText>
            ) : null}
            {message ? (
              <BMText
                fontStyle="bodyMedium"
                fontWeight="regular"
                fontSize={15}
                color={colors.neutral80}
                center
                style={title ? styles.message : null}
              >
                {message}
              </BMText>
            ) : null}
          </ScrollView>
          {hasField ? (
            <TextInput
              autoFocus
              aria-label={title || message || options.placeholder}
              value={text}
              onChangeText={setText}
              placeholder={options.placeholder}
              placeholderTextColor={colors.neutral60}
              onSubmitEditing={() => press(shown.find(({ style }) => style !== 'cancel'))}
              style={styles.field}
            />
          ) : null}
          <ButtonRow style={[styles.buttons, shown.length > 2 && styles.column]}>
            {shown.map((button) => (
              <Button
                key={button.text}
                type={button.style === 'cancel' ? 'secondary' : 'primary'}
                size="medium"
                title={button.text}
                onPress={() => press(button)}
                style={button.style === 'destructive' && styles.destructive}
              />
            ))}
          </ButtonRow>
        </TapCatcher>
      </TapCatcher>
    </Modal>
  );
}

/**
 * The field and the buttons lie outside the scrolled part, so a long message does not scroll them
 * away. `column` stacks the buttons from the third one on.
 */
const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    padding: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  card: {
    width: '100%',
    maxWidth: scale(340),
    maxHeight: '100%',
    padding: 24,
    borderRadius: 20,
    backgroundColor: colors.white,
  },
  scroll: { flexGrow: 0 },
  message: { marginTop: 8 },
  field: {
    height: scale(44),
    marginTop: 16,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.neutral40,
    fontFamily: 'VeltraSans-Regular',
    fontSize: FIELD_FONT_SIZE,
    color: colors.neutral90,
  },
  buttons: { marginTop: 24 },
  column: { flexDirection: 'column', flexWrap: 'nowrap' },
  destructive: { backgroundColor: colors.destructive70 },
});
