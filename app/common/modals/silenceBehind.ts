/** The page's own children in which dialogs are open. */
const open: Element[] = [];
/** Those that have held one. */
const known = new WeakSet<Element>();

function silence() {
  const parts = [...document.body.children];
  const front = parts.findLastIndex((part) => open.includes(part));
  parts.forEach((part, index) => {
    // What is announced stands there, too.
    if (part.matches('[role="status"], [role="alert"]')) return;
    // What slides away would draw back the focus that a press gives to another, and the press be lost
    // (react-native-web 0.21.4).
    const isLeaving = known.has(part) && !open.includes(part);
    part.toggleAttribute('inert', index < front || isLeaving);
  });
}

/**
 * Until the function that it returns is called, screen readers find nothing but this dialog: many
 * don't know `aria-modal`.
 */
export function silenceBehind(dialog: Element | null) {
  const part = dialog?.closest('body > *');
  if (!part) return undefined;
  open.push(part);
  known.add(part);
  silence();
  return () => {
    open.splice(open.indexOf(part), 1);
    silence();
  };
}
