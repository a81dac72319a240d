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

const findInFront = (selector: string) =>
  [...document.querySelectorAll<HTMLElement>(selector)].filter(
    (each) => each.getClientRects().length > 0 && isInFront(each),
  );

/**
 * Returns the heading, or the screen around it if more than the back button comes before it: from the heading,
 * the next press of Tab would skip these controls.
 */
function findStart(heading: HTMLElement) {
  const stops = findInFront('a, button, input, [tabindex]').filter(
    ({ tabIndex }) => tabIndex === 0,
  );
  const [first, second] = stops;
  const isBefore = (stop?: Element) =>
    stop && stop.compareDocumentPosition(heading) & Node.DOCUMENT_POSITION_FOLLOWING;
  let start = heading;
  while (isBefore(second) && !start.contains(first!)) start = start.parentElement!;
  return start;
}

let timer: ReturnType<typeof setTimeout> | undefined;

/** Another screen is in front: its heading is the page's title, above all others, and read first by ear. */
export function tellScreen() {
  clearTimeout(timer);
  const openedAt = Date.now();
  let hasMovedOn = isByFinger;
  /** Where the focus was left, at first by what opened the screen. */
  let place = document.activeElement;
  let told: HTMLElement | undefined;

  function look() {
    const heading = findInFront('[role="heading"]').find(({ textContent }) => textContent);
    const name = heading?.textContent;
    document.title = name ? `${name} – Brightmoor` : 'Brightmoor';
    if (heading) heading.ariaLevel = '1';

    const focused = document.activeElement;
    // The browser takes the focus out of a silenced screen only when it draws the next one.
    const isNowhere = !focused || focused.matches('body, [inert] *');
    hasMovedOn ||= isByFinger || (!isNowhere && focused !== place);
    // What comes before the heading may load after it.
    const start =
      heading && !hasMovedOn && (isNowhere || focused === told) ? findStart(heading) : told;
    if (start && start !== told) {
      if (start !== heading) Object.assign(start, { role: 'region', ariaLabel: name });
      start.tabIndex = -1;
      start.style.outline = 'none';
      start.focus({ preventScroll: true });
      place = document.activeElement;
      told = start;
    }
    lookLater();
  }

  // The screen's code, or the title that the shop gives it, takes as long as the network does.
  function lookLater() {
    timer = setTimeout(look, Math.max(100, (Date.now() - openedAt) / 10));
  }
  lookLater();
}
