import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Modal as PlatformModal, UIManager } from 'react-native';
import { VirtualizedListContextResetter } from 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext';
import { useLatest } from '../../helpers/useLatest';
import { backButton } from '../../platform/backButton';
import { domElementOf } from '../../platform/domElementOf';
import { useFocusReturn } from '../useFocusReturn';
import type { ModalOptions } from './ModalOptions';
import { SoonTaps } from './SoonTaps';
import { silenceBehind } from './silenceBehind';
import { useCountAbove } from './turns';
import { useIsInFront } from './useIsInFront';

/** What the customer sees first, and not a button's words. */
const FIRST_WORDS = ['[role="heading"]', '[dir="auto"]:not([role="button"] *)'];

/** A dialog from its first drawing on: react-native-web 0.21.4 calls it one only once it has slid in. */
const AS_DIALOG = { accessibilityRole: 'dialog' } as object;

// Where the focus goes when a dialog closes is up to `useFocusReturn`: react-native-web 0.21.4 gives it back to
// the opener also from the field that was tapped meanwhile, and takes the opener out of the keyboard's reach.
const manager = UIManager as unknown as { focus: (element: HTMLElement) => void };
const { focus } = manager;
manager.focus = (element) => {
  if (element.matches('input, textarea') || element.querySelector('[role="dialog"]'))
    focus(element);
};

/** From the first to the one in front. */
const openModals: (() => void)[] = [];
// react-native-web 0.21.4 hears the key only once a modal has come to rest.
document.addEventListener('keyup', ({ key }) => {
  if (key === 'Escape') openModals.at(-1)?.();
});

/** The browser's "back" would leave the screen below, and the modal open above the next one. */
export function Modal({
  visible: isWanted = true,
  onRequestClose,
  onDismiss,
  takesFingersAtOnce = false,
  successor,
  children,
  ...modal
}: ModalOptions) {
  const visible = useIsInFront() && isWanted;
  const [wasOpened, setWasOpened] = useState(visible);
  if (visible && !wasOpened) setWasOpened(true);
  useCountAbove(visible);
  const latest = useLatest(onRequestClose);
  const dialog = useRef(null);

  useEffect(() => {
    if (!visible) return;
    const close = () => latest.current?.();
    openModals.push(close);
    const letGo = backButton.onPress(() => {
      close();
      return true;
    });
    return () => {
      openModals.splice(openModals.indexOf(close), 1);
      letGo();
    };
  }, [visible]);

  const giveBack = useFocusReturn(visible, successor);

  // Before the focus goes back, which what is silent doesn't take.
  useLayoutEffect(
    () => (visible ? silenceBehind(domElementOf(dialog.current)) : undefined),
    [visible],
  );

  const hasName = Boolean(modal['aria-label']);
  useLayoutEffect(() => {
    const box = domElementOf(dialog.current);
    if (!box || hasName) return;
    const words = FIRST_WORDS.map((each) => box.querySelector(each)?.textContent).find(Boolean);
    if (words) box.setAttribute('aria-label', words);
  });

  // Each leaves a box of its own in the page as soon as it is drawn, also closed (react-native-web 0.21.4).
  if (!wasOpened) return null;
  return (
    <PlatformModal
      {...AS_DIALOG}
      {...modal}
      ref={dialog}
      visible={visible}
      onDismiss={() => {
        giveBack();
        onDismiss?.();
      }}
    >
      {/* As on phones: or a list in it, opened from a row of another list, doesn't scroll (react-native-web 0.21.4). */}
      <VirtualizedListContextResetter>{children}</VirtualizedListContextResetter>
      {!takesFingersAtOnce && <SoonTaps />}
    </PlatformModal>
  );
}
