/** A screen's code, or the title that the shop gives it, may come a moment later. */
const LOOKS = [100, 400, 1000, 3000];

/** Whoever sees the screen needs no focus on its heading, and would lose the keyboard of their phone. */
let isByFinger = true;
const note = (event: Event) => {
  isByFinger = event.type === 'pointerdown';
};
addEventListener('pointerdown', note, true);
addEventListener('keydown', note, true);
// Screen readers press with neither.
addEventListener('click', (event) => event.detail === 0 && note(event), true);

/** Of the screen in front, also while a dialog lies above it. */
const isInFront = (element: Element) => {
  const silenced = element.closest('[inert], [aria-hidden="true"], [aria-modal="true"]');
  return (
    !silenced || (silenced.parentElement === document.body && !silenced.matches('[aria-modal]'))
  );
};

const findHeading = () =>
  [...document.querySelectorAll<HTMLElement>('[role="heading"]')].find(
    (each) => each.textContent && each.getClientRects().length > 0 && isInFront(each),
  );

let timers: ReturnType<typeof setTimeout>[] = [];

/** Another screen is in front: its heading is the page's title, and the first that is read by ear. */
export function tellScreen() {
  for (const timer of timers) clearTimeout(timer);
  const isByEar = !isByFinger;
  timers = LOOKS.map((wait) =>
    setTimeout(() => {
      const heading = findHeading();
      const name = heading?.textContent;
      document.title = name ? `${name} – Brightmoor` : 'Brightmoor';
      if (!heading || !isByEar || document.activeElement !== document.body) return;
      heading.tabIndex = -1;
      heading.style.outline = 'none';
      heading.focus({ preventScroll: true });
    }, wait),
  );
}
