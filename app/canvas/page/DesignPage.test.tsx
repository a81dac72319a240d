/*
 * Renders a page with four photos in editor mode and checks two things: an added picture keeps its
 * higher layer where photos can be moved, and a change to the page redraws only the frames it
 * concerns. The mocked photo component pushes its tag into `drawn` at each render, so this list,
 * emptied before each change, tells which frames were drawn again.
 */
import { act, render, screen } from '@testing-library/react';
import { nextImageZIndex } from '../../design/layouts/createTextFrame';
import {
  updatePageFrameImage,
  updatePageLayoutFrame,
} from '../../design/structure/pages/pageUpdates';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { DesignPage } from './DesignPage';

const drawn: string[] = [];

jest.mock('../../platform/designEditorPhoto', () => ({
  DesignEditorPhoto({ photoTag }: { photoTag: string }) {
    drawn.push(photoTag);
    return <span data-testid={photoTag} />;
  },
}));

const places = [0, 1, 2, 3];
const page = {
  type: 'inner',
  format: { visible_width: 200, visible_height: 200, bleed: 3 },
  layout: {
    frames: places.map((at) => ({ left: 10 + 40 * at, top: 20, width: 30, height: 30 })),
  },
  images: places.map((at) => ({ uri: `/${at}.jpg`, width: 300, height: 300 })),
  frameImageMap: places.map((imageIdx) => ({
    imageIdx,
    position: { left: 0, top: 0, width: 30, height: 30, rotationAngle: 0 },
  })),
  frameTextMap: [],
  backgroundColor: '#ffffff',
} as unknown as PageRecord;

test('what was added stays on the photos of a layout, also where all of them can be moved', () => {
  const [photo, clipArt, ...others] = page.layout!.frames;
  const frames = [photo!, { ...clipArt!, zIndex: nextImageZIndex({ layout: { frames: [] } }) }];
  const layout = { ...page.layout, frames: [...frames, ...others] };
  render(<DesignPage pageData={{ ...page, layout }} scale={2} designEditorMode areImagesMovable />);
  // The layer may be set on any element around the photo, so this climbs to the nearest one with a
  // zIndex other than zero. If there is none, the result is NaN and the comparison fails.
  const layerOf = (at: number) => {
    let element = screen.getByTestId(`frame_0_${at}`) as HTMLElement | null;
    while (element && !Number(element.style.zIndex)) element = element.parentElement;
    return Number(element?.style.zIndex);
  };
  expect(layerOf(1)).toBeGreaterThan(layerOf(0));
});

test.each([
  // What a movable frame shows stays as it is while the frame moves.
  ['movable', true, []],
  ['draggable', false, ['frame_0_2']],
])('of the %s frames, only the changed one is drawn again', (_, areImagesMovable, ofMoved) => {
  const draw = (pageData: PageRecord) => (
    <DesignPage
      pageData={pageData}
      scale={2}
      designEditorMode
      areImagesMovable={areImagesMovable}
      // A host makes its callbacks anew each time.
      onPressPhoto={() => {}}
      onImageFrameChange={() => {}}
    />
  );
  const { rerender } = render(draw(page));
  expect(screen.getByTestId('frame_0_3')).toBeTruthy();
  const changeOf = (change: PageRecord) => {
    // Emptied in place, because the mock keeps pushing into this same array. The Set below then
    // names a frame once, however often it was drawn.
    drawn.length = 0;
    act(() => rerender(draw(change)));
    return [...new Set(drawn)];
  };
  expect(changeOf({ ...page })).toEqual([]);
  const moved = updatePageLayoutFrame(page, 2, { left: 95 });
  expect(changeOf(moved)).toEqual(ofMoved);
  const position = { left: -5, top: 0, width: 40, height: 30, rotationAngle: 0 };
  // Built on `moved`, not on `page`: otherwise frame 2 would go back from 95 to 90 and count as a
  // second change.
  expect(changeOf(updatePageFrameImage(moved, 1, { position }))).toEqual(['frame_0_1']);
});
