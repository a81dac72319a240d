/** What a customer sees of the page. Runs in the page: nothing from outside is known here. */
export function lookAtPage() {
  const texts: { fault: 'cut' | 'shortened' | 'overlap'; words: string }[] = [];
  const opened = [...document.querySelectorAll<HTMLElement>('[aria-modal="true"]')].filter((box) =>
    box.checkVisibility({ visibilityProperty: true }),
  );
  // What lies under an open sheet is not looked at.
  const page = opened.at(-1) ?? document.body;
  const isSeen = (box: Element) =>
    box.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    // An icon is hidden by itself, a page that lies below with all that is in it.
    !(box.parentElement ?? box).closest('[inert], [aria-hidden="true"]');
  // A page of the web that is part of a screen brings its own words.
  const isWebPage = !!page.querySelector('iframe');

  interface Sides {
    left: number;
    top: number;
    right: number;
    bottom: number;
  }
  const isIcon = (words: string) => /^[\uE000-\uF8FF\u{F0000}-\u{FFFFF}\s]*$/u.test(words);

  /** The lines of a text, without the air above and below the letters. */
  function linesOf(text: HTMLElement): Sides[] {
    if (text instanceof HTMLInputElement || text instanceof HTMLTextAreaElement)
      return fieldOf(text);
    const lines: Sides[] = [];
    for (const { left, top, right, bottom } of wordsIn(text)) {
      const line = lines.at(-1);
      if (line && line.top === top && line.bottom === bottom) line.right = right;
      else lines.push({ left, top, right, bottom });
    }
    // A glyph has air on all sides.
    const aside = isIcon(text.textContent) ? 0.2 : 0;
    return lines.map(({ left, top, right, bottom }) => ({
      left: left + (right - left) * aside,
      top: top + (bottom - top) * 0.22,
      right: right - (right - left) * aside,
      bottom: bottom - (bottom - top) * 0.2,
    }));
  }

  /** Where each word stands. The blank at a line's end is none: it may stand beyond the box, unseen. */
  function wordsIn(text: HTMLElement) {
    const range = document.createRange();
    const places: DOMRect[] = [];
    const nodes = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
    while (nodes.nextNode()) {
      const node = nodes.currentNode;
      for (const { 0: word, index } of node.textContent!.matchAll(/\S+/g)) {
        range.setStart(node, index);
        range.setEnd(node, index + word.length);
        places.push(...range.getClientRects());
      }
    }
    return places.filter(({ width }) => width > 1);
  }

  /** What a field says: its hint, too, while it is empty. */
  const wordsOf = (field: HTMLInputElement | HTMLTextAreaElement) =>
    field.value || field.placeholder || '';

  /** A field keeps its words to itself: the same ones are measured beside it. */
  function fieldOf(field: HTMLInputElement | HTMLTextAreaElement): Sides[] {
    const style = getComputedStyle(field);
    const copy = document.createElement('span');
    copy.textContent = wordsOf(field);
    // The field's font has grown with the customer's letters already.
    copy.style.cssText = `position:fixed;white-space:pre;font:${style.font};letter-spacing:${style.letterSpacing};text-size-adjust:100% !important`;
    document.body.append(copy);
    const { width } = copy.getBoundingClientRect();
    copy.remove();
    const { left, top, bottom } = field.getBoundingClientRect();
    const start = left + field.clientLeft + Number.parseFloat(style.paddingLeft);
    const isOneLine = field instanceof HTMLInputElement;
    return [
      {
        left: start,
        right: isOneLine ? start + width : start,
        // Its label may stand above the words, within the field.
        top: top + Math.max(3, Number.parseFloat(style.paddingTop)),
        bottom: bottom - Math.max(3, Number.parseFloat(style.paddingBottom)),
      },
    ];
  }

  /** Where a box shows what is in it: a field nothing beside its words. */
  function insideOf(box: HTMLElement): Sides {
    const { left, top, right, bottom } = box.getBoundingClientRect();
    if (!(box instanceof HTMLInputElement)) return { left, top, right, bottom };
    const { paddingLeft, paddingRight } = getComputedStyle(box);
    const start = left + box.clientLeft;
    return {
      left: start + Number.parseFloat(paddingLeft),
      top,
      right: start + box.clientWidth - Number.parseFloat(paddingRight),
      bottom,
    };
  }

  const boxes: { text: HTMLElement; words: string; scroller: Element | null; lines: Sides[] }[] =
    [];
  for (const text of page.querySelectorAll<HTMLElement>('[dir="auto"], input, textarea')) {
    const field = text as HTMLInputElement;
    let words = (text.textContent || wordsOf(field)).trim();
    if (!words || text.parentElement?.closest('[dir="auto"]') || !isSeen(text)) continue;
    if (/checkbox|radio|file|range/.test(field.type ?? '')) continue;

    let lines = linesOf(text);
    let scroller: Element | null = null;
    let isCut = false;
    let isShortened = false;
    for (let box: HTMLElement | null = text; box; box = box.parentElement) {
      const { overflowX, overflowY, textOverflow, webkitLineClamp } = getComputedStyle(box);
      if (overflowX === 'visible' && overflowY === 'visible') continue;
      const place = insideOf(box);
      const scrollsX = /auto|scroll/.test(overflowX) && box.scrollWidth > box.clientWidth + 1;
      const scrollsY = /auto|scroll/.test(overflowY) && box.scrollHeight > box.clientHeight + 1;
      if (!scroller && (scrollsX || scrollsY)) scroller = box;
      const isScrolledHere = (line: Sides) =>
        (!scrollsX || (line.right > place.left && line.left < place.right)) &&
        (!scrollsY || (line.bottom > place.top && line.top < place.bottom));
      lines = lines.filter(isScrolledHere);
      const isBeyond = lines.some(
        (line) =>
          (!scrollsX && (line.left < place.left - 1 || line.right > place.right + 1)) ||
          (!scrollsY && (line.top < place.top - 1 || line.bottom > place.bottom + 1)),
      );
      // What was typed moves with the cursor.
      const isTyped = box === text && !!field.value;
      if (isBeyond && (isTyped || textOverflow === 'ellipsis' || webkitLineClamp !== 'none'))
        isShortened = true;
      else if (isBeyond) isCut = true;
      lines = lines
        .map((line) => ({
          left: Math.max(line.left, place.left),
          right: Math.min(line.right, place.right),
          top: Math.max(line.top, place.top),
          bottom: Math.min(line.bottom, place.bottom),
        }))
        .filter((line) => line.right > line.left && line.bottom > line.top);
    }
    lines = lines.filter(
      (line) =>
        line.right > 0 && line.left < innerWidth && line.bottom > 0 && line.top < innerHeight,
    );
    if (lines.length === 0) continue;
    if (lines.some(({ left, right }) => left < -1 || right > innerWidth + 1)) isCut = true;
    if (isIcon(words)) words = 'an icon';
    if (isCut) texts.push({ fault: 'cut', words });
    else if (isShortened) texts.push({ fault: 'shortened', words });
    boxes.push({ text, words, scroller, lines });
  }

  /** What lies on the line there and paints: not what only takes the finger. */
  function coverOf(text: HTMLElement, x: number, y: number) {
    const top = document.elementFromPoint(x, y);
    if (!top || text.contains(top) || top.contains(text)) return;
    // The finger goes through it, and finds what lies below.
    if (getComputedStyle(text).pointerEvents === 'none') return;
    for (let box: Element | null = top; box && !box.contains(text); box = box.parentElement) {
      const { backgroundColor, backgroundImage } = getComputedStyle(box);
      const [, alpha = '1'] = /rgba\(.*, ([\d.]+)\)/.exec(backgroundColor) ?? [];
      if (Number(alpha) > 0.3 || backgroundImage !== 'none' || box.matches('img, svg, canvas'))
        return box;
    }
  }
  const scrollerOf = (box: Element) => {
    let scroller = box.parentElement;
    while (scroller) {
      const { overflowX, overflowY } = getComputedStyle(scroller);
      if (/auto|scroll/.test(overflowY) && scroller.scrollHeight > scroller.clientHeight + 1) break;
      if (/auto|scroll/.test(overflowX) && scroller.scrollWidth > scroller.clientWidth + 1) break;
      scroller = scroller.parentElement;
    }
    return scroller;
  };

  const meet = (a: Sides, b: Sides) =>
    Math.min(a.right, b.right) - Math.max(a.left, b.left) > 2 &&
    Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top) > 2;
  boxes.forEach(({ text, words, scroller, lines }, index) => {
    for (const other of boxes.slice(index + 1)) {
      // What scrolls goes under a bar by design.
      if (scroller === other.scroller && lines.some((a) => other.lines.some((b) => meet(a, b)))) {
        texts.push({ fault: 'overlap', words: `${words} / ${other.words}` });
      }
    }
    const isCovered = lines.some(({ left, right, top, bottom }) =>
      [left + 2, (left + right) / 2, right - 2].some((x) => {
        const cover = coverOf(text, x, (top + bottom) / 2);
        return cover && scrollerOf(cover) === scroller;
      }),
    );
    if (isCovered) texts.push({ fault: 'overlap', words: `${words} / a picture or button` });
  });

  const isInView = (box: Element, top = 0, bottom = innerHeight) => {
    const place = box.getBoundingClientRect();
    const isAcross = place.right > 0 && place.left < innerWidth && place.width > 0;
    return isAcross && place.bottom > top && place.top < bottom && isSeen(box);
  };
  const pictures = [...page.querySelectorAll('img')].filter((picture) => isInView(picture));
  const isBusy =
    pictures.some((picture) => !picture.complete) ||
    [...page.querySelectorAll('[role="progressbar"]')].some((each) => isInView(each)) ||
    // The app's script, or a screen's, is on its way.
    boxes.length === 0;
  // Between the header and the tabs.
  const content = [...boxes.map(({ text }) => text), ...pictures];
  const isEmpty = !content.some((each) => isInView(each, 60, innerHeight * 0.75));
  return {
    texts,
    isBusy: isBusy && !isWebPage,
    isEmpty: isEmpty && !isWebPage,
    route: (globalThis as { shownRoute?: () => string }).shownRoute?.(),
    looks: JSON.stringify([
      boxes.map(({ words, lines }) => [words, lines.map(({ left, top }) => [left | 0, top | 0])]),
      pictures.map(({ src }) => src),
    ]),
  };
}
