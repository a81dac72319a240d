/*
 * Walks whole customer journeys through the app in a browser, from the first screens to an order
 * that is placed or followed to its parcel. The page does what a customer does, while `world` sets
 * the starting state, moves an order on and tells what the shop was asked. Small helpers find
 * visible elements by test id or name, and the tests chain them in the order of the screens. Each
 * test also makes a reports watcher before it loads the page, calls its `begin` early on, and ends
 * by expecting none of the customer's personal words there.
 */
import type { Locator, Page } from '@playwright/test';
import { answerPopup } from './answerPopup';
import { makePhotos } from './makePhotos';
import { watchReports } from './watchReports';
import { expect, openDelivery, test } from './world';

/** From the first tap to the parcel, on one load of the page, with what people do wrong on the way. */
test.describe.configure({ timeout: 240_000 });
// An action may wait 30 seconds for its element, so a slow screen alone doesn't end a journey.
// Steps that need more or less time pass their own timeout.
test.use({ actionTimeout: 30_000 });

/**
 * Hidden elements with the same test id don't count, here or when a count of 0 is expected. Two
 * visible matches make an action fail instead of picking one of them.
 */
const shown = (page: Page, id: string | RegExp) => page.getByTestId(id).filter({ visible: true });
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/**
 * Each tap waits for its own element, so one list of ids can lead through several screens. A
 * repeated id, like `intro.next` twice, is looked up again for each tap.
 */
async function tap(page: Page, ...ids: string[]) {
  for (const id of ids) await shown(page, id).tap();
}

/** As many people press every button. The second tap doesn't wait for what the first one does. */
async function tapTwice(page: Page, target: Locator) {
  // A trial tap waits until the target is visible, stable and enabled, and scrolls it into view,
  // but presses nothing. Without it the box below could be measured while the target still moves.
  await target.tap({ trial: true });
  const { x, y, width, height } = (await target.boundingBox())!;
  // The middle of the target: a box at x 20 with width 100 is touched at x 70.
  const place = { x: x + width / 2, y: y + height / 2 };
  // Raw touches go over the DevTools protocol, which ties this helper to Chromium.
  const screen = await page.context().newCDPSession(page);
  // A touch that starts names its point; one that ends must carry an empty list, which is why the
  // default is overridden for `touchEnd`.
  const send = (type: 'touchStart' | 'touchEnd', touchPoints = [place]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  // Sends start, end, start, end without awaiting any of them in between. Awaiting the first tap
  // would give the app time to react, and the second would no longer be a hasty one. It lands on
  // the same place, whatever is there by then.
  await Promise.all([1, 2].flatMap(() => [send('touchStart'), send('touchEnd', [])]));
  await screen.detach();
}

async function fill(page: Page, form: string, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) {
    await shown(page, `${form}.${name}`).fill(value);
  }
}

async function fillCard(page: Page, number: string) {
  // The keys are positions among the visible inputs, not names. `Object.entries` gives them back
  // as strings in rising order, hence `Number(at)`. An input shown before these would shift the
  // values by one field.
  const fields = { 0: 'Freya Hall', 1: number, 2: '09', 3: '99', 4: '737' };
  // Inputs are found by position alone, so the form has to be there first; otherwise the inputs of
  // the screen before could be filled.
  await expect(shown(page, 'card_form.submit')).toBeVisible();
  const inputs = page.locator('input:visible');
  for (const [at, value] of Object.entries(fields)) await inputs.nth(Number(at)).fill(value);
}

/** The order that is open has left the house: its parcel is followed on a page beside the app. */
async function followParcel(page: Page, says: string) {
  // The wait for the new page starts together with the tap, because a page that opened before
  // anyone listened would be missed.
  const [parcel] = await Promise.all([
    page.context().waitForEvent('page'),
    shown(page, 'order-details.tracking.0.link').tap(),
  ]);
  await expect(parcel.getByText(says)).toBeVisible();
  await parcel.close();
}

test.describe('in Britain', () => {
  test.use({ locale: 'en-GB' });

  test('a newcomer makes a book of eighty holiday photos, registers, pays, and follows the order', async ({
    page,
    world,
  }, info) => {
    const reports = watchReports(page, world);
    // Not awaited here: the photos can be made while the first screens are tapped through, and
    // only `setFiles` waits for them.
    const photos = makePhotos(info.outputPath('Holiday'), 80);
    await page.goto('/');
    await tap(page, 'intro.next', 'intro.next', 'intro.start_now');
    await reports.begin();
    await page.getByText('Photo books', { exact: true }).first().tap();
    await page.getByRole('button', { name: 'Landscape 28 x 21 cm' }).tap();
    // What home has promised.
    await expect(shown(page, 'product_details.price')).toContainText('40% OFF');
    await tap(page, 'product_details.create_single_book', 'LocalPhotosScreen');
    // Listening begins before the tap, as the chooser's event isn't repeated for a late listener.
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Add a folder').tap();
    await (await chooser).setFiles(await photos);
    await expect(button(page, 'Add 80 photos')).toBeVisible({ timeout: 60_000 });

    // Were those the right ones? Back from the title, and on with the same.
    const choose = async () => {
      const order = button(page, 'Chronological order');
      // Eighty uploads begin: on a busy machine the first tap may get lost.
      await expect(async () => {
        // A new round first looks whether the question about the order has come after all, and
        // taps the button again only if it hasn't. The short timeouts keep a round to about eight
        // seconds; with the usual 30 for the tap, one lost round would cost far more.
        if (!(await order.isVisible())) await shown(page, 'addPhotosButton').tap({ timeout: 3000 });
        await expect(order).toBeVisible({ timeout: 5000 });
      }).toPass();
      await order.tap();
      await expect(shown(page, 'bookTitle')).toBeVisible();
    };
    // Registered before the first choice and awaited before going back, so that the second choice
    // meets a design the shop has already answered for.
    const saved = page.waitForResponse(/customer\/design\/v\d\/add/);
    await choose();
    await saved;
    await page.goBack();
    await choose();
    await shown(page, 'bookTitle').fill('Our summer in the north');
    await tapTwice(page, button(page, 'Next'));
    await button(page, 'Close').tap();
    await tapTwice(page, shown(page, 'view_book.add_to_basket'));
    await expect(shown(page, 'basket.item.0.title')).toHaveText('Photo book');
    // The basket's price is kept as text and compared again after registration and address, so the
    // test fixes no amount but demands that neither step changes it.
    const price = await shown(page, 'basket.item.0.price_discounted').innerText();

    await tap(page, 'basket.order_now_enabled', 'login.create_account');
    await fill(page, 'create_account', {
      first_name: 'Freya',
      last_name: 'Lindqvist',
      email: 'freya@post.example',
      password: 'summer26north',
      repeat_password: 'summer26north',
    });
    await tapTwice(page, shown(page, 'create_account.sign_up'));
    await expect(shown(page, 'address.lastName')).toHaveValue('Lindqvist');
    // Leaves the address form and comes back by the basket. No login is expected this time, and
    // the names aren't typed again, so the form has to bring them itself.
    await page.goBack();
    await tap(page, 'basket.order_now_enabled');
    await fill(page, 'address', {
      addressLine1: '14 Harbour Lane',
      city: 'Whitby',
      zip: 'YO21 3PU',
    });
    await tapTwice(page, shown(page, 'common.done_icon'));
    await expect(shown(page, 'cart.totals.total_discounted')).toHaveText(price);
    // The order waits for the last photo.
    await shown(page, 'common.place_order_enabled').tap({ timeout: 120_000 });
    await fillCard(page, '5555555555554444');
    await tapTwice(page, shown(page, 'card_form.submit'));
    await openDelivery(page);
    await expect(shown(page, 'order-details.status')).toHaveText('To be printed');

    // The order moves on in the shop while the customer still looks at it; the new status is then
    // expected in the list, reached afresh through the account.
    await world.order(1, 'order_dispatched');
    await tap(page, 'common.Back');
    await tap(page, 'MyAccountTab', 'my_account.my_orders');
    await expect(shown(page, 'my-orders.element.0.status')).toHaveText('Dispatched');
    await tap(page, 'my-orders.element.0');
    await followParcel(page, 'Your parcel is on its way.');
    await tap(page, 'common.Back', 'common.Back');
    await tap(page, 'DraftsTab');
    // Neither the ordered book nor a twin from going back or from a double tap may remain as a
    // draft.
    await expect(shown(page, 'drafts.empty.title')).toBeVisible();
    const codes = await world.asked('/api/customer/cart/v1/voucher/add');
    // The basket is visited more than once, yet this code may be sent only once. Other codes are
    // left out of the count.
    expect(codes.filter(({ body }) => body.code === 'BOOKS40')).toHaveLength(1);
    // The card number stands here bare and in part with a space, because digits in groups of four
    // don't contain the ungrouped number.
    await reports.expectNothingOf(
      'Freya',
      'Lindqvist',
      'post.example',
      'Harbour',
      'Whitby',
      'YO21',
      'in the north',
      'summer26north',
      '5555555555554444',
      '5555 5555',
    );
  });

  test('a member orders last year’s Christmas card again, with a new photo', async ({
    page,
    world,
  }) => {
    await world.start('member-with-christmas-cards');
    const reports = watchReports(page, world);
    await page.goto('/');
    await tap(page, 'intro.next', 'intro.next', 'intro.sign_in');
    await reports.begin();
    // `fill` replaces what a field holds, so the second attempt needs no clearing. The error of
    // the first is awaited before it, which keeps the two answers apart.
    const logIn = async (enter_password: string) => {
      await fill(page, 'login', { enter_email: 'anna@example.com', enter_password });
      await page.keyboard.press('Enter');
    };
    await logIn('holiday8');
    await expect(shown(page, 'login.form_error')).toBeVisible();
    await logIn('holiday7');
    await tap(page, 'MyAccountTab', 'my_account.my_orders', 'my-orders.element.0');
    await tapTwice(page, button(page, 'Reorder: First snow'));

    // The crop of last year's photo shows what to do with it.
    await tap(page, 'photo.input.0', 'crop.delete', 'photo.input.0', 'LocalPhotosScreen');
    await shown(page, 'local_image_0').first().tap();
    // The preview is opened only once the new photo is in its place on the card.
    await expect(shown(page, 'photo.input.0').locator('img')).toBeVisible();
    await tap(page, 'editor.header.preview');
    await expect(shown(page, 'cardPreview.next')).toBeVisible();
    await page.goBack();
    await tap(page, 'editor.header.preview');
    await expect(page.locator('#pagesContainer img[src*="Merry"]')).toBeVisible();
    await tap(page, 'cardPreview.next');
    await tap(page, 'choose_paper.next_enabled');
    await expect(shown(page, 'choose_envelope.next_enabled')).toBeVisible();
    await page.goBack();
    await tap(page, 'choose_paper.next_enabled');
    await tapTwice(page, shown(page, 'choose_envelope.next_enabled'));

    await tap(page, 'bmplus_store_credits_modal.close');
    await expect(shown(page, 'basket.item.0.quantity')).toContainText('40 Items');
    // An absence is true at once on an empty screen, so it is asked after item 0 has shown. A
    // second item would come from one of the double taps or from going back.
    await expect(shown(page, 'basket.item.1.title')).toHaveCount(0);
    await tap(page, 'basket.order_now_enabled');
    const placeOrder = shown(page, 'common.place_order_enabled');
    // The proposals may come just under the finger: people press again.
    await expect(async () => {
      // Presses until the button is gone. `toPass` has no time limit of its own by default, so
      // only the timeout of the test ends the rounds.
      await tapTwice(page, placeOrder);
      await expect(placeOrder).toBeHidden({ timeout: 5000 });
    }).toPass();
    await openDelivery(page);
    await expect(shown(page, 'order-details.element.0.quantity-price')).toContainText('40');
    await reports.expectNothingOf('anna@', 'Peeters', 'Markt', 'Antwerpen', 'holiday7', 'holiday8');
  });

  test('a link from a letter leads a guest to a poster, and on to its parcel', async ({
    page,
    world,
  }) => {
    const reports = watchReports(page, world);
    // The query carries the customer's email, so it is in the page's address from the start;
    // `anna@` is among the words the reports must not hold.
    await page.goto(
      '/gb/design/poster-gallery-30-stone?cid=318&voucher=WALLS30&email=anna@example.com',
    );
    await button(page, 'Use code').tap();
    await reports.begin();
    await expect(shown(page, 'view_design_family.personalize')).toBeVisible();
    await tap(page, 'view_design_family.personalize');
    await shown(page, 'card_input_field_0_0').fill('SKYE');
    await shown(page, 'card_input_field_0_1').fill('with Moira');
    await tap(page, 'cardTextFields_apply', 'photo.input.0', 'LocalPhotosScreen');
    await shown(page, 'local_image_0').first().tap();
    await expect(shown(page, 'photo.input.0').locator('img')).toBeVisible();
    // Looked at, and left for later: frames are offered once they are known.
    await page.getByRole('tab', { name: 'Frames' }).tap();
    await expect(page.getByRole('radio', { name: 'Frame: Black' })).toBeVisible();
    await tap(page, 'editor.header.preview', 'cardPreview.next');
    // The editor's tab offers a radio of the same name, so the filter for visible ones picks that
    // of the present screen.
    await page.getByRole('radio', { name: 'Frame: Black' }).filter({ visible: true }).tap();
    await button(page, 'Next').tap();
    await expect(shown(page, 'basket.item.0.frame')).toContainText('Frame: Black');

    // Another account than the first that comes to mind.
    await tap(page, 'basket.order_now_enabled');
    // A cancelled popup must leave the login screen in use: the error shows, and the next provider
    // can be tapped on the same screen.
    await answerPopup(shown(page, 'login.sign_in_with_fb'), 'Cancel');
    await expect(shown(page, 'login.form_error')).toHaveText('Login was cancelled');
    await answerPopup(shown(page, 'login.sign_in_with_google'), 'Continue as Anna');
    await fill(page, 'address', { addressLine1: '3 Mill Row', city: 'Leith', zip: 'EH6 6AA' });
    await tap(page, 'common.done_icon', 'common.place_order_enabled');
    await fillCard(page, '4111111111111111');
    await tap(page, 'card_form.submit');
    await openDelivery(page);
    await world.order(1, 'order_dispatched');
    await tap(page, 'common.Back');
    await tap(page, 'MyAccountTab', 'my_account.my_orders', 'my-orders.element.0');
    await followParcel(page, 'Your parcel is on its way.');
    await reports.expectNothingOf(
      'anna@',
      'Jansen',
      'Moira',
      'Mill Row',
      'Leith',
      'EH6 6AA',
      '4111111111111111',
      '4111 1111',
    );
  });
});

test.describe('in Sweden, on a small phone', () => {
  test.use({ locale: 'sv-SE', viewport: { width: 320, height: 568 } });

  test('a card with foil is sent while the network comes and goes', async ({
    page,
    context,
    world,
  }) => {
    const reports = watchReports(page, world);
    let loaded = '';
    // Gathers the addresses of requests whose bodies have arrived, from before the first load on.
    // A screen counts as loaded once its name is found between a slash and a hyphen, as in
    // `/Basket-`. This matters because nothing can be fetched in the tunnel.
    page.on('requestfinished', (request) => {
      loaded += request.url();
    });
    // The network is back as soon as `work` ends, so the work itself has to wait for the message
    // that shows the failure; both uses end that way or with its OK.
    const inTunnel = async (work: () => Promise<unknown>) => {
      await context.setOffline(true);
      await work();
      await context.setOffline(false);
    };
    await page.goto('/');
    await tap(page, 'intro.skip');
    await reports.begin();
    await page.getByText('Kort', { exact: true }).tap();
    await page.getByText('Tackkort', { exact: true }).tap();
    await page.getByRole('button', { name: 'Meadow, ' }).tap();
    await tap(page, 'view_design_family.personalize');
    await shown(page, 'card_input_field_0_1').fill('Kram från Astrid och Nils');
    await tap(page, 'cardTextFields_apply', 'photo.input.0', 'LocalPhotosScreen');
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Lägg till bilder').tap();
    await (await chooser).setFiles('shop/pictures/photos/cabin.jpg');
    await expect(shown(page, 'photo.input.0').locator('img')).toBeVisible();
    // People take longer: by then the app has loaded its other screens.
    await expect
      .poll(() => ['CardPreview', 'Basket'].filter((name) => !loaded.includes(`/${name}-`)))
      .toEqual([]);
    // The photo can't be sent, nor the card be saved.
    await inTunnel(async () => {
      await page.getByRole('tab', { name: 'Folie' }).tap();
      await page.getByRole('radio', { name: 'Guldfolie' }).tap();
      await button(page, 'Tack').tap();
      await tap(page, 'editor.edit_text');
      await shown(page, 'card_editor.edit_text_modal.text_input').fill('Tack för en underbar dag!');
      await tap(page, 'card_editor.edit_text_modal_apply', 'card_editor.edit_text_apply');
      await tap(page, 'editor.header.preview', 'cardPreview.next');
      await expect(page.getByText('Din design sparas i utkast')).toBeVisible();
      await button(page, 'OK').tap();
    });

    // The card waits among the drafts, with all that was done to it in the tunnel.
    await tap(page, 'DraftsTab', 'draft_item_0');
    await tap(page, 'editor.header.preview', 'cardPreview.next', 'choose_envelope.next_enabled');
    // The foil was chosen without a network, so its name in the basket shows that the draft kept
    // the choice.
    await expect(shown(page, 'basket.item.0.description')).toContainText('Guld');
    // The failed save and the later one must not make two cards of it.
    await expect(shown(page, 'basket.item.1.title')).toHaveCount(0);
    await tap(page, 'basket.order_now_enabled');
    await answerPopup(shown(page, 'login.sign_in_with_google'), 'Continue as Anna');
    await fill(page, 'address', { addressLine1: 'Storgatan 5', city: 'Uppsala', zip: '753 31' });
    await tap(page, 'common.done_icon', 'common.place_order_enabled');
    await fillCard(page, '5555555555554444');
    await inTunnel(async () => {
      await tap(page, 'card_form.submit');
      await expect(page.getByText('Tillfälligt anslutningsproblem')).toBeVisible();
    });
    // After the failed payment the order is placed again and the card form filled from the start.
    await button(page, 'OK').tap();
    await tap(page, 'common.place_order_enabled');
    await fillCard(page, '5555555555554444');
    await tap(page, 'card_form.submit');
    await openDelivery(page);
    await expect(shown(page, 'order-details.status')).toBeVisible();
    await reports.expectNothingOf(
      'anna@',
      'Jansen',
      'Astrid',
      'underbar',
      'Storgatan',
      'Uppsala',
      '753 31',
      '5555555555554444',
      '5555 5555',
    );
  });
});
