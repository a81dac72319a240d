/*
 * Checks that `DesignIssueMarkers` follows the store: a coarse photo has no marker until the
 * required resolution arrives, and then its button reports frame and position.
 */
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import type { PageRecord } from '../design/structure/record/DesignStructure';
import { remoteConfig } from '../platform/remoteConfig';
import { openShopWith } from '../services/testing/openShopWith';
import { setLowDpiResolution } from '../state/issuesTracker';
import { DesignIssueMarkers } from './DesignIssueMarkers';

afterEach(() => jest.restoreAllMocks());

test('a marker shows as soon as the shop has told how sharp photos must be', () => {
  // The product type listed here has to be the one passed to the component below.
  remoteConfig.setDefaults({ low_dpi_warning: 'enabled', low_dpi_warning_products: '136' });
  const { store } = openShopWith({});
  // 400 pixels over 100 mm are about 102 dpi, below the 150 that is asked for later.
  const page = {
    type: 'inner',
    format: { visible_width: 200, visible_height: 100, bleed: 3 },
    layout: { frames: [{ left: 23, top: 13, width: 100, height: 60 }] },
    images: [{ uri: 'a', width: 400, height: 300 }],
    frameImageMap: [
      { imageIdx: 0, position: { left: 0, top: 0, width: 100, height: 75, rotationAngle: 0 } },
    ],
    frameTextMap: [],
  } as unknown as PageRecord;
  const onIconPress = jest.fn();
  render(
    <Provider store={store}>
      <DesignIssueMarkers
        pageData={page}
        scale={2}
        productTypeId={136}
        onIconPress={onIconPress}
        showPostponedIssues={false}
      />
    </Provider>,
  );
  expect(screen.queryByRole('button')).toBeNull();

  // `act` lets the redraw finish before the button is looked up.
  act(() => void store.dispatch(setLowDpiResolution({ dpi: { min: 150 } })));
  screen.getByRole('button', { name: /Low quality image/ }).click();
  // Fits a centred icon on a frame at 20 and 10 mm, which is 23 and 13 less the bleed of 3: 40 + 6
  // + 82 = 128 and 20 + 6 + 42 = 68.
  expect(onIconPress).toHaveBeenCalledWith(expect.objectContaining({ frameIndex: 0 }), {
    x: 128,
    y: 68,
  });
});
