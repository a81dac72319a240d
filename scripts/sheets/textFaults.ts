/**
 * Runs in the page: names each text that is cut, covers another, or leaves the screen. Whole words
 * end in an ellipsis only where a name is too long for its two lines: those are named, too.
 */
export function textFaults(): string[] {
  const faults = new Set<string>();
  const { clientWidth, clientHeight } = document.documentElement;

  const texts = [...document.querySelectorAll<HTMLElement>('[dir="auto"], input, textarea')].filter(
    (text) =>
      text.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
      !text.closest('[aria-hidden="true"], [inert]'),
  );

  /** What a customer sees of it: what clips or scrolls around it cuts away the rest. */
  function seen(text: HTMLElement) {
    let { left, top, right, bottom } = text.getBoundingClientRect();
    let isCut = false;
    for (let box = text.parentElement; box; box = box.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(box);
      if (overflowX === 'visible' && overflowY === 'visible') continue;
      const place = box.getBoundingClientRect();
      const scrolls =
        box.scrollHeight > box.clientHeight + 1 && /auto|scroll/.test(overflowY)
          ? true
          : box.scrollWidth > box.clientWidth + 1 && /auto|scroll/.test(overflowX);
      if (!scrolls && right > left && bottom > top)
        isCut ||=
          left < place.left - 1 ||
          right > place.right + 1 ||
          top < place.top - 1 ||
          bottom > place.bottom + 1;
      left = Math.max(left, place.left);
      right = Math.min(right, place.right);
      top = Math.max(top, place.top);
      bottom = Math.min(bottom, place.bottom);
      if (scrolls && (right <= left || bottom <= top)) return undefined;
    }
    return { left, top, right, bottom, isCut };
  }

  /** What scrolls with the text. A bar above it covers it by design. */
  function scrollerOf({ parentElement }: HTMLElement) {
    let box = parentElement;
    while (box && !/auto|scroll/.test(getComputedStyle(box).overflowY)) box = box.parentElement;
    return box;
  }

  const places: { scroller: HTMLElement | null; words: string; box: DOMRect[] }[] = [];
  for (const text of texts) {
    const words = (text.textContent || (text as HTMLInputElement).value || '').trim().slice(0, 60);
    if (!words) continue;
    const place = seen(text);
    if (!place || place.bottom <= 0 || place.top >= clientHeight) continue;
    // An icon's font draws beyond its line.
    const isIcon = /[\uE000-\uF8FF]|[\u{F0000}-\u{FFFFF}]/u.test(words);
    if (isIcon) continue;
    if (
      place.isCut ||
      text.scrollWidth > text.clientWidth + 1 ||
      text.scrollHeight > text.clientHeight + 3
    )
      if (getComputedStyle(text).display !== 'inline') faults.add(`cut: ${words}`);
    if (place.right > clientWidth + 1 || place.left < -1) faults.add(`beyond the edge: ${words}`);

    const range = document.createRange();
    range.selectNodeContents(text);
    const middle = document.elementFromPoint(
      (place.left + place.right) / 2,
      (place.top + place.bottom) / 2,
    );
    // What lies under a sheet or a bar covers nothing that is seen.
    const isOnTop = middle && (text.contains(middle) || middle.contains(text));
    if (
      isOnTop &&
      !text.querySelector('[dir="auto"]') &&
      !text.parentElement?.closest('[dir="auto"]')
    )
      places.push({ scroller: scrollerOf(text), words, box: [...range.getClientRects()] });
  }

  const meet = (a: DOMRect, b: DOMRect) =>
    Math.min(a.right, b.right) - Math.max(a.left, b.left) > 3 &&
    Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top) > 5;
  places.forEach((one, index) => {
    for (const other of places.slice(index + 1))
      if (one.scroller === other.scroller && one.box.some((a) => other.box.some((b) => meet(a, b))))
        faults.add(`overlap: ${one.words} / ${other.words}`);
  });
  return [...faults];
}
