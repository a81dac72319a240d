/*
 * Draws the live chat as one dialog that stays mounted in two forms: over the whole window, or
 * moved out of sight while a bubble stands for it. A flag in the store chooses the form, and a
 * second one, cleared when the customer agrees to end the chat, removes it altogether. Whatever
 * the full form takes from the app behind it is given back by the same effect. A timer links the
 * two forms: the header's back arrow starts it, and a return to the full form stops it.
 */
import { useEffect, useRef, useState } from 'react';
import { type HostInstance, Keyboard, Platform, Pressable, StyleSheet, View } from 'react-native';
import { coverRest } from '../../common/coverRest';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { ThemeText } from '../../common/theme/ThemeText';
import { useCoveredBottom } from '../../common/useCoveredBottom';
import { useFocusReturn } from '../../common/useFocusReturn';
import { useInsets } from '../../common/useInsets';
import { useLetterScale } from '../../common/useLetterScale';
import { ChatPage } from '../../components/liveChat/ChatPage';
import { MINUTE } from '../../helpers/timeUnits';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { backButton } from '../../platform/backButton';
import type { WebPageHandle } from '../../platform/webPage';
import { liveChatEmbededUrl } from '../../services/support/supportLinks';
import { showChat } from '../../services/supportChat/listenToLiveChatNotifications';
import {
  isFullScreenChatVisibleSelector,
  setIsChatOpened,
  setIsFullScreenChatVisible,
} from '../../state/globalTemporary';
import { useDispatch, useSelector } from '../../state/hooks';
import { MovableView } from './MovableView';

/**
 * How long the chat may stay a bubble before `askToEnd` puts its question.
 */
const REMINDER = 5 * MINUTE;
const DARK = '#042C5C';

/** It fills the window, or goes on in a bubble while people shop. */
export default function OpenChat() {
  const dispatch = useDispatch();
  const isFull = useSelector(isFullScreenChatVisibleSelector);
  const { top } = useInsets();
  const bottom = useCoveredBottom();
  const layer = useRef<HostInstance>(null);
  const page = useRef<WebPageHandle>(null);
  // Set by `goBack`. It lives in a ref because it has to outlast the renders between the two
  // forms.
  const reminder = useRef<ReturnType<typeof setTimeout>>(undefined);

  const giveBack = useFocusReturn(isFull);
  useEffect(() => {
    if (!isFull) return;
    clearTimeout(reminder.current);
    const stop = backButton.onPress(() => {
      dispatch(setIsFullScreenChatVisible(false));
      return true;
    });
    // Refs are set before effects run, so the layer is already there to be handed over.
    const uncover = coverRest(layer.current);
    // Runs when the chat shrinks and also when it is ended while full, so the back button, the
    // covered screens and the focus are released on both ways out.
    return () => {
      stop();
      uncover();
      page.current?.blur();
      Keyboard.dismiss();
      giveBack();
    };
  }, [isFull, dispatch, giveBack]);
  useEffect(() => () => clearTimeout(reminder.current), []);

  // Serves the header's button and the reminder alike. Nothing changes until the customer says
  // yes, and then both flags are cleared, so none is left over from a chat that has gone.
  function askToEnd() {
    const end = () => {
      dispatch(setIsFullScreenChatVisible(false));
      dispatch(setIsChatOpened(false));
    };
    BMAlert(
      '',
      tr('do_you_want_to_end_chat'),
      [
        { text: tr('common.cancel'), style: 'cancel' },
        { text: tr('common.yes'), onPress: end },
      ],
      { cancelable: true },
    );
  }

  // The web page goes back within itself first. Only when it reports no step back, or is not there
  // yet, does the chat shrink. The effect clears the timer only when the chat is full, so this one
  // survives the shrinking.
  function goBack() {
    if (page.current?.goBack()) return;
    dispatch(setIsFullScreenChatVisible(false));
    reminder.current = setTimeout(askToEnd, REMINDER);
  }

  return (
    <>
      <View
        ref={layer}
        aria-hidden={!isFull}
        aria-modal={isFull}
        role="dialog"
        aria-label={tr('my_account.live_chat')}
        accessibilityViewIsModal={isFull}
        importantForAccessibility={isFull ? 'yes' : 'no-hide-descendants'}
        style={[styles.layer, { paddingTop: top, paddingBottom: bottom }, !isFull && away]}
      >
        <View style={styles.header}>
          <Pressable
            role="button"
            aria-label={tr('common.back')}
            testID="live_chat.back"
            onPress={goBack}
            style={styles.back}
          >
            <MaterialIcon name="arrow-back" size={24} color={DARK} />
          </Pressable>
          <Pressable role="button" testID="live_chat.end" onPress={askToEnd} style={styles.end}>
            <ThemeText base bold color={DARK}>
              {tr('end_chat')}
            </ThemeText>
          </Pressable>
        </View>
        <ChatPage ref={page} makeLink={liveChatEmbededUrl} isAboveApp isInSight={isFull} />
      </View>
      {!isFull && <Bubble />}
    </>
  );
}

function Bubble() {
  const dispatch = useDispatch();
  // Browsers take the icon for a letter; the bubble stays as it is.
  const letterScale = useLetterScale();
  const isMoving = useRef(false);
  // The initialiser of `useState` runs once, so the view gets the same function at each render. It
  // touches nothing but a ref and cannot go stale.
  const [onMove] = useState(() => (isBeginning: boolean) => {
    if (isBeginning) isMoving.current = true;
    // A mouse clicks on what it has just moved.
    else
      setTimeout(() => {
        // Cleared by a timer and not at once: a click that comes right after the release still
        // finds `true` and is ignored, while the next one opens the chat.
        isMoving.current = false;
      });
  });
  return (
    <MovableView onMove={onMove} style={styles.bubblePlace}>
      <Pressable
        role="button"
        aria-label={tr('my_account.live_chat')}
        testID="live_chat.bubble"
        onPress={() => {
          if (!isMoving.current) dispatch(showChat());
        }}
        style={styles.bubble}
      >
        <MaterialIcon
          name="chat-bubble"
          size={Platform.OS === 'web' ? 30 / letterScale : 30}
          color="white"
        />
      </Pressable>
    </MovableView>
  );
}

/** Still loaded and as large as before, so that the conversation stands where it stood. */
const away = { visibility: 'hidden', transform: [{ translateX: -10_000 }] } as object;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
  header: { flexDirection: 'row', justifyContent: 'space-between' },
  back: { minWidth: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  end: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
  bubblePlace: { position: 'absolute', right: 10, bottom: 70 },
  bubble: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    backgroundColor: '#6eafea',
  },
});
