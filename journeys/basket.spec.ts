/*
 * Changes a guest's basket in many ways and checks that the screen agrees with the shop. The first
 * test compares the sum after the changes, the second opens items in the preview and the editor,
 * and the third delays, loses or refuses the shop's answers. followTotal listens to the answers of
 * the cart and hands back a check to be called once a change is made, while reach brings items of
 * the long list into view before they are used.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './world';

test.use({ locale: 'en-GB' });

const CART = '/api/customer/cart/v1';

/**
 * Of several visible buttons with the same name, the last in document order is taken. For a
 * pattern, exact has no effect.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
const press = (page: Page, name: string) => button(page, name).tap();

/** The list holds only those items that are in view, and some around them. */
async function reach(page: Page, id: string, step = 250): Promise<Locator> {
  const element = page.getByTestId(id);
  // Tries again as a whole: while the item is not in the document, each round scrolls one step
  // further. A negative step searches upwards.
  await expect(async () => {
    if (!(await element.count())) {
      // A wheel event goes to whatever is under the pointer, so the pointer has to be over the
      // list first.
      await page.mouse.move(200, 400);
      await page.mouse.wheel(0, step);
    }
    // The item may change just then.
    await element.scrollIntoViewIfNeeded({ timeout: 1000 });
  }).toPass();
  return element;
}

/** Hears what the shop says that the products cost, and compares it with the screen at rest. */
function followTotal(page: Page) {
  // Until the first answer arrives the expected text is "£NaN", so the check keeps waiting instead
  // of passing on an old sum.
  let charged = Number.NaN;
  page.on('response', async (response) => {
    if (!response.url().endsWith(`${CART}/get`)) return;
    // An answer that is no JSON, or has no data, leaves the last known sum in place.
    const { data } = await response.json().catch(() => ({}));
    if (data) charged = data.totals.productTotal;
  });
  const total = page.getByTestId(/^cart\.totals\.productTotal_(discounted|full)$/).last();
  // Each try reads both the screen and the latest charged sum, so either may still change while it
  // waits. A sum of 59.5 is expected as "£59.50".
  return () =>
    expect(async () => expect(await total.innerText()).toBe(`£${charged.toFixed(2)}`)).toPass();
}

async function openBasket(page: Page) {
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByTestId('BasketTab').tap();
  await expect(page.getByTestId('basket.item.0.title')).toBeVisible();
}

test('items are changed, copied, framed and removed, codes are tried: the sum is always the shop’s', async ({
  page,
  world,
}) => {
  await world.start('guest-with-basket');
  // The listener must be there before the basket opens, or the first answer with the sum would go
  // unheard.
  const expectRightTotal = followTotal(page);
  await openBasket(page);
  await expect(page.getByTestId('numberInbasket')).toHaveText('6');
  // Each shows the customer's own design.
  for (const index of [0, 1, 2]) {
    const picture = page.getByTestId(`basket.item.${index}.thumbnail`).locator('img').first();
    await expect(picture).toHaveAttribute('src', /\/s\/designs\//);
    // naturalWidth is 0 until a picture has loaded, so this waits for the image itself and not
    // just for its address.
    await expect
      .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
      .toBeGreaterThan(100);
  }
  await expectRightTotal();

  // Ten cards become fifty, on cotton, without an envelope and then in a better one.
  await page.getByTestId('basket.item.1.quantity').tap();
  await page.getByTestId('quantity.50').tap();
  await expect(page.getByTestId('basket.item.1.quantity')).toContainText('50 Items');
  await expectRightTotal();
  await page.getByTestId('basket.item.1.paper').tap();
  await press(page, 'Edit');
  await page.getByTestId('substrate_option.2').tap();
  await page.getByTestId('choose_paper.next_enabled').tap();
  await expect(page.getByTestId('basket.item.1.paper')).toContainText('Cotton paper');
  await page.getByTestId('basket.item.1.envelope').tap();
  await press(page, 'Remove');
  await expect(page.getByTestId('basket.item.1.envelope')).toContainText('No envelope');
  await page.getByTestId('basket.item.1.envelope').tap();
  await press(page, 'Edit');
  await page.getByTestId('envelopes_option.3').tap();
  await page.getByTestId('choose_envelope.next_enabled').tap();
  await expect(page.getByTestId('basket.item.1.envelope')).toContainText('Lined envelope');
  await expectRightTotal();

  // The poster gets a frame, another one, and none.
  await (await reach(page, 'basket.item.4.add_frame')).tap();
  // The pattern leaves out the option numbered 0. As nth counts from zero, nth(1) is the second of
  // the frames that remain.
  const frames = page.getByTestId(/^editor_tray_frame\.[1-9]/);
  await frames.nth(1).tap();
  await press(page, 'Back');
  const frame = await reach(page, 'basket.item.4.frame');
  await expect(frame).toContainText('Frame: Black');
  await expectRightTotal();
  await frame.tap();
  await press(page, 'Edit');
  await frames.nth(2).tap();
  await press(page, 'Back');
  await expect(await reach(page, 'basket.item.4.frame')).toContainText('Frame: White');
  await frame.tap();
  await press(page, 'Remove');
  // The question has a button of the same name as the one that opened it, so the search is limited
  // to the dialog.
  const question = page.getByRole('dialog', { name: 'Remove the frame' });
  await question.getByRole('button', { name: 'Remove' }).tap();
  await expect(await reach(page, 'basket.item.4.add_frame')).toBeVisible();
  await expectRightTotal();

  // One more canvas, and no poster.
  await (await reach(page, 'basket.item.5.options')).tap();
  await press(page, 'Duplicate');
  await expect(page.getByTestId('numberInbasket')).toHaveText('7');
  // The poster lies above the canvas just used, so the list is searched upwards.
  await (await reach(page, 'basket.item.4.options', -250)).tap();
  await press(page, 'Remove from cart');
  await expect(page.getByTestId('numberInbasket')).toHaveText('6');
  await expectRightTotal();

  // A null answer marks the code that is accepted: no message has to be closed, and the voucher is
  // looked for after the loop. It is typed in small letters and listed in capitals.
  for (const [code, answer] of [
    ['NO-SUCH-CODE', 'This code is not valid.'],
    ['hello15', null],
  ] as const) {
    await (await reach(page, 'basket.have_a_discount_code')).tap();
    await page.getByRole('textbox').fill(code);
    await press(page, 'OK');
    if (!answer) continue;
    await expect(page.getByText(answer)).toBeVisible();
    await press(page, 'OK');
  }
  const voucher = await reach(page, 'voucher.HELLO15.more');
  await expectRightTotal();
  await voucher.tap();
  await press(page, 'Remove');
  await expect(voucher).toBeHidden();
  await expectRightTotal();
});

test('each kind of item is looked at and edited, and shows in the basket what was changed', async ({
  page,
  world,
}) => {
  await world.start('guest-with-basket');
  await openBasket(page);
  const title = page.getByTestId('basket.title');
  async function edit(index: number) {
    await (await reach(page, `basket.item.${index}.options`)).tap();
    await press(page, 'Edit');
    await expect(title).toBeHidden();
    await expect(page.locator('#designEditorPage').first()).toBeVisible();
  }
  async function leave() {
    await press(page, 'Back');
    // The words of the templates are still in them.
    const ignore = button(page, 'Ignore');
    // Leaving leads either straight to the basket or to a question. isVisible does not wait, so
    // one of the two must be on the screen before it is asked.
    await expect(title.or(ignore).filter({ visible: true }).first()).toBeVisible();
    if (await ignore.isVisible()) await ignore.tap();
    await expect(title).toBeVisible();
  }
  // The book has a journey of its own.
  for (const index of [1, 2, 3, 4, 5]) {
    await (await reach(page, `basket.item.${index}.thumbnail`)).tap();
    await expect(title).toBeHidden();
    await press(page, 'Close');
    await expect(title).toBeVisible();

    await edit(index);
    if (index === 1) {
      await page.getByTestId('text.input.0').filter({ visible: true }).first().tap();
      await press(page, 'Edit');
      await page.getByTestId('card_editor.edit_text_modal.text_input').fill('Cheers');
      await page.getByTestId('card_editor.edit_text_modal_apply').tap();
      await page.getByTestId('card_editor.edit_text_apply').tap();
    }
    await leave();
    if (index !== 1) continue;
    // The address of the thumbnail contains the words of the design, so a match shows that the
    // picture was made anew with the changed text.
    const words = page.getByTestId('basket.item.1.thumbnail').locator('img[src*="Cheers"]');
    await expect(words).toHaveCount(1);

    // What costs more does so at once.
    const price = page.getByTestId(/^basket\.item\.1\.price_/).last();
    // Read before the editor opens, because the locator itself would later give the new price.
    const before = await price.textContent();
    await edit(index);
    await page.getByRole('tab', { name: 'Foil' }).tap();
    await page.getByRole('radio', { name: 'Gold foil' }).tap();
    await leave();
    await expect(price).not.toHaveText(before!);
  }
});

test('what is lost on the way to the shop is said, and never shown as done', async ({
  page,
  world,
}) => {
  await world.start('guest-with-basket');
  const expectRightTotal = followTotal(page);
  await openBasket(page);
  await expectRightTotal();
  const quantity = page.getByTestId('basket.item.0.quantity');
  const choose = async (count: number) => {
    await quantity.tap();
    await page.getByTestId(`quantity.${count}`).tap();
  };

  // Late answers: the last wish stays, whatever comes in.
  await world.disturb({ path: `${CART}/*`, late: 'calm' });
  await choose(2);
  await choose(5);
  await expect(quantity).toContainText('5 Items');
  // Collects every text the quantity takes while the held answers come in. The set stays in the
  // page behind a handle, so a value that flashes up between two checks is still caught.
  const shown = await page.evaluateHandle((testId) => {
    const texts = new Set<string | null>();
    new MutationObserver(() => {
      texts.add(document.querySelector(`[data-testid="${testId}"]`)?.textContent ?? null);
    }).observe(document.body, { characterData: true, childList: true, subtree: true });
    return texts;
  }, 'basket.item.0.quantity');
  // Set up before the answers are let go. An earlier answer may still carry the 2, so the wait
  // ends at the one that has the 5.
  const settled = page.waitForResponse(async (answer) => {
    if (!answer.url().endsWith(`${CART}/get`)) return false;
    return (await answer.json()).data.carts[0].items[0].quantity === 5;
  });
  await world.calm();
  await settled;
  await expectRightTotal();
  // One entry, the final text: an old quantity would add a second, and an item that vanished for a
  // moment would add null.
  expect(await shown.evaluate((texts) => [...texts])).toEqual([await quantity.textContent()]);

  // Done, but the answer got lost: there is one copy, not two.
  await world.disturb({ path: `${CART}/item/duplicate`, fail: 'lost', times: 1 });
  await page.getByTestId('basket.item.0.options').tap();
  await press(page, 'Duplicate');
  // Six items and one copy make 7. If the app's repeat of the request were carried out as a new
  // one, there would be 8.
  await expect(page.getByTestId('numberInbasket')).toHaveText('7');
  await expectRightTotal();

  // Refused: the customer reads why, and the basket is as before.
  await world.disturb({
    path: `${CART}/item/quantity/update`,
    refuse: { code: 'TOO_MANY_COPIES', message: 'So many can’t be made.', details: [] },
    times: 3,
  });
  await choose(10);
  await expect(page.getByText('So many can’t be made.')).toBeVisible();
  await press(page, 'OK');
  // The wish for 10 is taken back to the last quantity the shop accepted, not to the one the test
  // began with.
  await expect(quantity).toContainText('5 Items');
  await expectRightTotal();
});
