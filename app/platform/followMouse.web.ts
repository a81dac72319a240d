import { isMotionReduced } from './isMotionReduced';

/** A press that moves less is a click. */
const SLOP = 8;
const SWIPE = 30;

const scrolls = (box: Element, way: 'down' | 'sideways') => {
  const isLarger =
    way === 'down' ? box.scrollHeight > box.clientHeight : box.scrollWidth > box.clientWidth;
  const { overflowX, overflowY } = getComputedStyle(box);
  return isLarger && /auto|scroll/.test(way === 'down' ? overflowY : overflowX);
};

function findList(from: unknown, way: 'down' | 'sideways') {
  let box = from instanceof Element ? from : null;
  while (box && !scrolls(box, way)) box = box.parentElement;
  return box;
}

/** What lies in the middle of the column, at this height. */
const atHeight = (y: number) =>
  document.elementFromPoint(document.documentElement.clientWidth / 2, y);

/** The wheel turns beside the shop's column, too, and strips where nothing else could turn. */
function turn({
  target,
  clientY,
  deltaX,
  deltaY,
  shiftKey,
  ctrlKey,
  defaultPrevented,
}: WheelEvent) {
  if (defaultPrevented || ctrlKey) return;
  if (target === document.documentElement) {
    findList(atHeight(clientY), 'down')?.scrollBy({ top: deltaY, behavior: 'instant' });
  } else if (!deltaX && !shiftKey && !findList(target, 'down')) {
    findList(target, 'sideways')?.scrollBy({ left: deltaY, behavior: 'instant' });
  }
}

/** Keys scroll before anything has the focus. */
function scrollByKey({ key, target }: KeyboardEvent) {
  const by = { ArrowDown: 0.1, ArrowUp: -0.1, PageDown: 0.9, PageUp: -0.9 }[key];
  if (!by || target !== document.body) return;
  const list = findList(atHeight(innerHeight / 2), 'down');
  list?.scrollBy({ top: by * innerHeight, behavior: 'instant' });
}

/** On a page that scrolls, the wheel is the page's: strips on it are pulled, as with a finger. */
function pull({ target, button, pointerType, clientX: start }: PointerEvent) {
  if (pointerType !== 'mouse' || button !== 0) return;
  const strip = findList(target, 'sideways') as HTMLElement | null;
  if (!strip || !findList(strip, 'down')) return;
  const from = strip.scrollLeft;
  const snapping = strip.style.scrollSnapType;
  const held = new AbortController();
  const { signal } = held;
  let isPulled = false;
  const move = ({ clientX }: PointerEvent) => {
    isPulled ||= Math.abs(start - clientX) >= SLOP;
    if (!isPulled) return;
    // Else it jumps from slide to slide.
    strip.style.scrollSnapType = 'none';
    strip.scrollLeft = from + start - clientX;
  };
  const letGo = ({ clientX }: PointerEvent) => {
    held.abort();
    if (!isPulled) return;
    strip.style.scrollSnapType = snapping;
    const by = start - clientX;
    const onwards = Math.abs(by) > SWIPE ? Math.sign(by) * SWIPE : 0;
    strip.scrollBy({ left: onwards, behavior: isMotionReduced() ? 'instant' : 'smooth' });
    const skipClick = (event: Event) => event.stopPropagation();
    addEventListener('click', skipClick, true);
    setTimeout(() => removeEventListener('click', skipClick, true));
  };
  // No picture is dragged out, and no words are marked.
  const refuse = (event: Event) => event.preventDefault();
  addEventListener('dragstart', refuse, { signal });
  addEventListener('selectstart', refuse, { signal });
  addEventListener('pointermove', move, { signal });
  addEventListener('pointerup', letGo, { signal });
  addEventListener('pointercancel', letGo, { signal });
}

/** A file that is dropped here would take the shop's place in the window. */
function refuseFile(event: DragEvent) {
  if (!event.dataTransfer?.types.includes('Files')) return;
  event.preventDefault();
  event.dataTransfer.dropEffect = 'none';
}

/** Lists have no scrollbars, and a mouse can't swipe. */
export function followMouse() {
  if (!matchMedia('(hover: hover) and (pointer: fine)').matches) return;
  addEventListener('wheel', turn, { passive: true });
  addEventListener('keydown', scrollByKey);
  addEventListener('pointerdown', pull);
  addEventListener('dragover', refuseFile);
}
