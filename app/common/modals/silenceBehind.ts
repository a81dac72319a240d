/** The page's own children in which dialogs are open. */
const open: Element[] = [];

function silence() {
  const parts = [...document.body.children];
  const front = parts.findLastIndex((part) => open.includes(part));
  parts.forEach((part, index) => {
    // What is announced stands there, too.
    if (!part.matches('[role="status"], [role="alert"]'))
      part.toggleAttribute('inert', index < front);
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
  silence();
  return () => {
    open.splice(open.indexOf(part), 1);
    silence();
  };
}
