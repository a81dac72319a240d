import type { DesignStructure } from '../../design/structure/record/DesignStructure';

/** Where a page is now. Gives a function that answers -1 once the page is gone. */
export function rememberPage({ pages }: DesignStructure, pageIndex: number) {
  const page = pages[pageIndex];
  return (design: DesignStructure) =>
    design.pages === pages || design.pages[pageIndex]?.uuid === page?.uuid
      ? pageIndex
      : design.pages.findIndex(({ uuid }) => uuid === page?.uuid);
}

/** Where a photo is now: page and frame. The function answers nothing once either is gone. */
export function rememberFrame(design: DesignStructure, pageIndex: number, frameIndex: number) {
  const findPage = rememberPage(design, pageIndex);
  const uriIn = ({ pages }: DesignStructure, page: number, frame: number) =>
    pages[page]?.images[pages[page].frameImageMap[frame]?.imageIdx ?? -1]?.uri;
  const uri = uriIn(design, pageIndex, frameIndex);
  return (current: DesignStructure): { pageIndex: number; frameIndex: number } | undefined => {
    const page = findPage(current);
    if (page < 0) return undefined;
    if (frameIndex < 0 || uriIn(current, page, frameIndex) === uri) {
      return { pageIndex: page, frameIndex };
    }
    const frame = current.pages[page]!.frameImageMap.findIndex(
      (_placement, index) => uriIn(current, page, index) === uri,
    );
    return frame < 0 ? undefined : { pageIndex: page, frameIndex: frame };
  };
}
