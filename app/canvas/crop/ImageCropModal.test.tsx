/*
 * Runs the crop modal with its gesture view replaced by a stub that draws nothing and keeps the
 * callback for the end of a gesture. A test calls that callback as `slide`, presses the dialog's
 * buttons by test id, and reads the page that reached `onCrop`. `slide` sets React state, so it is
 * called within `act`, and only after a render has filled it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../design/structure/record/frames';
import { bookFormat, makeBook } from '../../design/structure/testing/makeBook';
import { remoteConfig } from '../../platform/remoteConfig';
import { openShopWith } from '../../services/testing/openShopWith';
import { ImageCropModal, type ImageCropModalProps } from './ImageCropModal';
import type { ImageCropViewProps } from './ImageCropView';

let slide: NonNullable<ImageCropViewProps['onGestureEnd']>;
jest.mock('./ImageCropView', () => ({
  ImageCropView({ onGestureEnd }: ImageCropViewProps) {
    // Taken again at each render, so `slide` is the handler that knows the newest page.
    slide = onGestureEnd!;
    return null;
  },
}));

/**
 * Centred over the frame of 100 by 100: 25 hang over at the left and right, 10 above and below.
 */
const position = { left: -25, top: -10, width: 150, height: 120, rotationAngle: 0 };
/**
 * The frames use the images crosswise: frame 1 shows image 0. Mixing up the two indexes would hand
 * back 'a' instead of 'b'.
 */
const page = {
  type: 'inner',
  format: { visible_width: 200, visible_height: 200, bleed: 3 },
  layout: {
    frames: [
      { left: 0, top: 0, width: 20, height: 20 },
      { left: 50, top: 50, width: 100, height: 100 },
    ],
  },
  images: [{ uri: 'b', width: 1500, height: 1200 }, { uri: 'a' }],
  frameImageMap: [
    { imageIdx: 1, position: null },
    { imageIdx: 0, position },
  ],
  frameTextMap: [],
  backgroundColor: '#ffffff',
} as unknown as PageRecord;

const onCrop = jest.fn();
const onRequestClose = jest.fn();
const draw = (props: Partial<ImageCropModalProps> = {}) => (
  <ImageCropModal
    pageData={page}
    imageFrameIndex={1}
    visible
    onCrop={onCrop}
    onRequestClose={onRequestClose}
    {...props}
  />
);
const press = (name: string) => fireEvent.click(screen.getByTestId(`crop.${name}`));
const cropped = () => onCrop.mock.lastCall?.[0] as PageRecord;

beforeEach(() => {
  jest.clearAllMocks();
  openShopWith({});
});

test('what was slid and turned is handed back when confirmed, and forgotten when not', () => {
  const { rerender } = render(draw());
  press('done');
  expect(cropped()).toMatchObject({
    images: [{ uri: 'b' }],
    frameImageMap: [{ imageIdx: 0, position }],
  });

  act(() => slide(-50, -20, 150, 120));
  press('rotate');
  press('cancel');
  expect(onCrop).toHaveBeenCalledTimes(1);
  expect(onRequestClose).toHaveBeenCalledTimes(2);
  // Hiding unmounts the dialog. Its state would otherwise outlive this, as the page passed in is
  // still equal.
  rerender(draw({ visible: false }));
  rerender(draw());
  press('done');
  expect(cropped().frameImageMap[0]!.position).toEqual(position);

  // The photo's middle is at (25, 40), which is (-25, -10) from the frame's middle. A quarter turn
  // clockwise makes that (10, -25), so the middle moves to (60, 25), and a photo of 120 by 150
  // starts at (0, -50).
  act(() => slide(-50, -20, 150, 120));
  press('rotate');
  press('done');
  expect(cropped().frameImageMap[0]!.position).toEqual({
    left: 0,
    top: -50,
    width: 120,
    height: 150,
    rotationAngle: 90,
  });
});

test('a photo that is zoomed too far is reported until it is smaller again', () => {
  remoteConfig.setDefaults({ low_dpi_warning: 'enabled', low_dpi_warning_products: '136' });
  // 1500 pixels over 150 mm are 254 dpi, above the 200 asked for; stretched to 300 mm they are
  // 127.
  render(draw({ productTypeId: 136, resolutionRequirements: { dpi: { min: 200 } } }));
  expect(screen.queryByTestId('crop.low_dpi')).toBeNull();
  act(() => slide(-50, -50, 300, 240));
  press('low_dpi');
  fireEvent.click(screen.getByText('Got it'));
  expect(screen.queryByText('Got it')).toBeNull();
  act(() => slide(-25, -10, 150, 120));
  expect(screen.queryByTestId('crop.low_dpi')).toBeNull();
});

test('a book lays its page out anew for a turned photo', () => {
  const [, , inner] = makeBook([1]).pages;
  const book = { pageData: inner, imageFrameIndex: 0, isPhotobook: true, format: bookFormat };
  render(draw(book));
  // Half as large again, with the photo's left edge in sight.
  const { width, height } = inner!.frameImageMap[0]!.position!;
  act(() => slide(0, -height / 4, 1.5 * width, 1.5 * height));
  press('rotate');
  press('done');
  const [before, after] = [inner, cropped()].map((each) => getImageFrames(each)[0]!);
  expect(before!.width).toBeGreaterThan(before!.height);
  expect(after!.width).toBeLessThan(after!.height);
  // The left edge in sight becomes the top edge, hence top 0. The photo is 1.5 frames wide, so a
  // quarter of a frame hangs over on each side: 0.25 / 1.5 is 1/6.
  const turned = cropped().frameImageMap[0]!.position!;
  expect(turned).toMatchObject({ rotationAngle: 90, top: 0 });
  expect([turned.width / after!.width, turned.left / turned.width]).toEqual([
    expect.closeTo(1.5),
    expect.closeTo(-1 / 6),
  ]);
});

// The page has two image frames, so index 7 finds none; the dialog must still close.
test('without a photo to crop there is nothing to hand back', () => {
  render(draw({ imageFrameIndex: 7 }));
  press('done');
  expect(onCrop).not.toHaveBeenCalled();
  expect(onRequestClose).toHaveBeenCalled();
});
