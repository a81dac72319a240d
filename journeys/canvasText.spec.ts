/*
 * Edits a text on the canvas and judges the result by the picture that is drawn of it. The address
 * of that picture carries the text's markup in its query, and textOf reads font, size, colour and
 * lines back out of it. The tests change one thing at a time and poll until a picture with that
 * change has loaded; one of them cuts the network in between.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './world';

/** What the picture of a text on the page was drawn from. */
async function textOf(page: Page, index = 0) {
  const frame = page.getByTestId(`text.input.${index}`);
  const addresses = await frame
    .locator('img')
    .evaluateAll((images) =>
      images
        .filter((image) => (image as HTMLImageElement).naturalWidth > 1)
        .map((image) => (image as HTMLImageElement).src),
    );
  // The last loaded picture counts. "none:" is a valid address without a query, so new URL does
  // not throw when there is no picture.
  const markup = new URL(addresses.at(-1) ?? 'none:').searchParams.get('text') ?? '';
  const [, font, size, color] =
    /font-family: ([^,]*),.*?font-size: (\d+)pt; color: (#\w+)/.exec(markup) ?? [];
  // Each paragraph is one line, stripped of its inner tags: "<p>Thank <b>you</b></p>" becomes
  // "Thank you".
  const lines = [...markup.matchAll(/<p\b.*?<\/p>/g)].map(([line]) => line.replace(/<[^>]*>/g, ''));
  return { font, size: Number(size), color, lines };
}

/**
 * Pulls one element onto another with raw touch events, in 12 steps of about 16 ms. The share runs
 * from 0 to 1 along the straight line, so step 3 stands at a quarter of the way. The target must
 * have turned fully opaque before the finger leaves.
 */
async function drag(page: Page, from: string, to: string) {
  const middle = async (testId: string) => {
    const box = (await page.getByTestId(testId).boundingBox())!;
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  };
  const [start, end] = [await middle(from), await middle(to)];
  const touch = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', share: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints:
        type === 'touchEnd'
          ? []
          : [
              {
                x: start.x + (end.x - start.x) * share,
                y: start.y + (end.y - start.y) * share,
              },
            ],
    });
  await send('touchStart', 0);
  for (let step = 1; step <= 12; step++) {
    await send('touchMove', step / 12);
    await page.waitForTimeout(16);
  }
  await expect(page.getByTestId(to)).toHaveCSS('opacity', '1');
  // One sees what one throws away.
  const seen = await page.evaluate(
    ({ x, y }) =>
      document.elementFromPoint(x, y)?.closest('[data-testid]')?.getAttribute('data-testid'),
    end,
  );
  expect(seen).toBe(from);
  // A finger that leaves while it moves starts a throw, and the browser takes the next tap for its end.
  await page.waitForTimeout(150);
  await send('touchEnd', 1);
}

test('a text is typed, styled and thrown away, and each step is undone', async ({ page }) => {
  await page.goto('/canvas/text');
  const text = page.getByTestId('text.input.0');
  const undo = page.getByTestId('undo');
  // Compares only the fields that are given, so each step checks its own change.
  const shows = (change: Record<string, unknown>) =>
    expect.poll(() => textOf(page)).toMatchObject(change);
  await shows({ lines: ['Thank you'] });
  // Kept whole, because every undo is measured against it and the last one against all four
  // fields.
  const before = await textOf(page);

  await text.tap();
  await page.getByTestId('editor.edit_text').tap();
  // Letters beyond ASCII, an emoji and line breaks all have to survive the way through the
  // address.
  const typed = ['Sommer auf Ærø 🎉', 'mit Oma', 'und Opa'];
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill(typed.join('\n'));
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  await shows({ lines: typed });
  await undo.tap();
  await shows({ lines: ['Thank you'] });

  await page.getByTestId('editor.text_font').tap();
  await page.getByTestId('font.AbrilFatface-Regular').tap();
  await shows({ font: 'AbrilFatface-Regular' });
  await undo.tap();
  await shows({ font: before.font });

  await page.getByTestId('editor.text_size').tap();
  const slider = (await page.getByTestId('editor.font_size').boundingBox())!;
  await page.touchscreen.tap(slider.x + slider.width * 0.1, slider.y + slider.height / 2);
  await expect.poll(async () => (await textOf(page)).size).toBeLessThan(before.size);
  await undo.tap();
  await shows({ size: before.size });

  await page.getByTestId('editor.text_color').tap();
  await page.getByTestId('color.#eb5f6b').tap();
  await shows({ color: '#eb5f6b' });
  await undo.tap();
  await shows({ color: before.color });

  await drag(page, 'text.input.0', 'bin');
  // The texts are numbered anew when one goes, so it is number 1 that disappears although number 0
  // was thrown away.
  await expect(page.getByTestId('text.input.1')).toHaveCount(0);
  await undo.tap();
  await expect(page.getByTestId('text.input.1')).toHaveCount(1);
  await shows(before);
});

test('a text typed in a tunnel shows at once, and its picture comes when the tunnel ends', async ({
  page,
  context,
}) => {
  // As in the editor: pictures alone.
  await page.goto('/canvas/text?pictures');
  const text = page.getByTestId('text.input.0');
  await expect.poll(async () => (await textOf(page)).lines).toEqual(['Thank you']);
  await text.tap();
  await page.getByTestId('editor.edit_text').tap();

  // The first picture has loaded and the text field is open by now; only the new picture has to be
  // fetched without a network.
  await context.setOffline(true);
  const typed = 'Written in the dark, far below the mountain';
  await page.getByTestId('card_editor.edit_text_modal.text_input').fill(typed);
  await page.getByTestId('card_editor.edit_text_modal_apply').tap();
  const standIn = text.getByText(typed);
  await expect(standIn).toBeVisible();
  // Long after the last attempt to fetch the picture.
  await page.waitForTimeout(9000);
  await expect(standIn).toBeVisible();

  await context.setOffline(false);
  // Nobody touches the page after the network returns, so the picture has to be fetched again
  // without a tap.
  await expect.poll(async () => (await textOf(page)).lines).toEqual([typed]);
  await expect(standIn).toHaveCount(0);
});
