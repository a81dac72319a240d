import { MINUTE, SECOND } from '../../helpers/timeUnits';
import { pass } from '../../services/testing/fakeTime';

// For tests that tap the page of `openBrowser`, on fake timers.

/** Elements of the page, those of the screen in front last. */
export const all = (testId: RegExp) =>
  [...document.querySelectorAll<HTMLElement>('[data-testid]')].filter(({ dataset }) =>
    testId.test(dataset.testid!),
  );
export const find = (name: string) =>
  [...document.querySelectorAll<HTMLElement>('[data-testid], [role="button"]')].findLast(
    (each) =>
      each.dataset.testid === name ||
      (each.getAttribute('aria-label') ?? each.textContent) === name,
  );

/** Known results by an element's tag, classes and styles: computing a style takes long. */
const hidden = new Map<string, boolean>();
function isHidden(element: Element) {
  const look = `${element.tagName} ${element.getAttribute('class')} ${element.getAttribute('style')}`;
  const isKnown = hidden.get(look);
  if (isKnown !== undefined) return isKnown;
  const isNone = getComputedStyle(element).display === 'none';
  hidden.set(look, isNone);
  return isNone;
}

/** Whether the customer sees it: not that of another tab, or below the screen or sheet in front. */
export function isInFront(element: Element | null): boolean {
  for (let each = element; each; each = each.parentElement) {
    if (each.hasAttribute('inert') || each.getAttribute('aria-hidden') === 'true') return false;
    if (isHidden(each)) return false;
  }
  return true;
}

/** The buttons and fields in front that have such a test id, label or text, the last on the page first. */
export const allInFront = (name: RegExp) =>
  [...document.querySelectorAll<HTMLElement>('[data-testid], [role="button"]')]
    .filter((each) =>
      [each.dataset.testid, each.getAttribute('aria-label') ?? each.textContent].some((text) =>
        name.test(text ?? ''),
      ),
    )
    .filter(isInFront)
    .reverse();

let taps = 0;
/** A tap, and the moment in which sheets come or go. */
export async function press(what: string | HTMLElement) {
  const element = typeof what === 'string' ? await until(() => find(what), what) : what;
  const place = { clientX: 100 * ++taps };
  element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, ...place }));
  await endAnimations();
}
export async function endAnimations() {
  await pass(SECOND);
  for (const sheet of document.querySelectorAll('[aria-modal]')) {
    for (let each: Element | null = sheet; each; each = each.parentElement) {
      each.dispatchEvent(new Event('animationend', { bubbles: true }));
    }
  }
  await pass(SECOND);
}

export async function until<Found>(
  look: () => Found | null | undefined | false,
  what: string,
): Promise<Found> {
  for (let waited = 0; waited < MINUTE; waited += 250) {
    const found = look();
    if (found) return found;
    await pass(250);
  }
  throw new Error(`${what} doesn’t come: ${document.body.textContent}`);
}

export function write(field: HTMLElement, text: string) {
  const kind = field instanceof HTMLInputElement ? HTMLInputElement : HTMLTextAreaElement;
  Object.getOwnPropertyDescriptor(kind.prototype, 'value')!.set!.call(field, text);
  field.dispatchEvent(new Event('input', { bubbles: true }));
}
