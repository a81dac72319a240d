/*
 * Turns generated photos into a photo book and rearranges it by touch, once with single pages and
 * once with spreads that lie flat. bookOf reduces the visible book to a list that can be compared,
 * and makeStep uses it to see that a change happened and that it outlives a reload. At the end,
 * leave waits for the uploads, and expectAsSaved holds pages against the shop's pictures of the
 * design. The wait for the first save has to begin before any photo is chosen, because its answer
 * names that design.
 */
import type { Page } from '@playwright/test';
import { atRest, type Point, pickUp, touch, undo } from './hand';
import { makePhotos } from './makePhotos';
import { expectAsDrawn } from './placement';
import { expect, test, type World } from './world';

test.use({ locale: 'en-GB' });
// The photos are made, added, drawn and sent, and the book is opened ten times.
test.describe.configure({ timeout: 240_000 });

/**
 * The same number goes into making the photos, into the label of the button that adds them, and
 * into the uploads that are waited for.
 */
const COUNT = 24;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

/** Of a book that lies flat: "3–4". */
type PageNumber = number | string;

const pageAt = (page: Page, number: PageNumber) =>
  page.getByRole('button', { name: `Page ${number}`, exact: true });

/** By page, the photos that it shows, from its top left corner on. */
const bookOf = (page: Page) =>
  page.getByTestId('photobook.grid').evaluate((grid) =>
    [...grid.querySelectorAll('[data-testid^="photobook.page."]')]
      .map((sheet) => {
        // Other images on a sheet, which don't come from the customer's photos, are left out.
        const photos = [...sheet.querySelectorAll('img')]
          .filter(({ src }) => src.includes('/my-photos/'))
          .map((photo) => {
            // Places are counted from the nearest element with a test id and not from the window,
            // so scrolling doesn't change them.
            const frame = photo.closest('[data-testid]')!.getBoundingClientRect();
            const { x, y, width, height } = photo.getBoundingClientRect();
            const place = [x - frame.x, y - frame.y, width, height].map(Math.round);
            // A photo becomes the first eight characters of its file's name and four whole
            // numbers. One called "abcdefgh-1.jpg", 12.4 left of its frame and 240.2 by 160 in
            // size, gives "abcdefgh -12 0 240 160".
            return `${photo.src.replace(/.*my-photos\//, '').slice(0, 8)} ${place.join(' ')}`;
          });
        // The number at the end of the id, less one, goes first, so that the sheets can be put in
        // order whatever their order in the document. Only the first five are kept, so a change
        // further back doesn't show in a comparison.
        return [Number(sheet.getAttribute('data-testid')!.split('.').at(-1)) - 1, photos] as const;
      })
      .sort(([a], [b]) => a - b)
      .slice(0, 5),
  );

async function makeBook(page: Page, folder: string) {
  // The wait stands before the press, or the chooser could open before anyone listens.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Add a folder');
  await (await chooser).setFiles(folder);
  await page.getByRole('button', { name: `Add ${COUNT} photos` }).tap({ timeout: 60_000 });
  await press(page, 'Chronological order');
  await page.getByTestId('bookTitle').fill('Our summer');
  await press(page, 'Next');
}

/** So that the first three rows are on the screen. */
const showPages = async (page: Page) => {
  const grid = page.getByTestId('photobook.grid');
  await grid.locator('[data-testid^="photobook.page."]').first().waitFor();
  // Moves the first page to 110 pixels below the top of the window: if it stands at 410, the grid
  // scrolls by 300.
  await grid.evaluate((view) => {
    const first = view.querySelector('[data-testid^="photobook.page."]')!;
    view.scrollBy(0, first.getBoundingClientRect().y - 110);
  });
  // The places of all the loaded pages are watched until they hold still, since the drags aim at
  // points in the window.
  await atRest(() =>
    grid.locator('[data-testid^="photobook.page."]').evaluateAll((sheets) =>
      sheets.map((sheet) => {
        const { x, y } = sheet.getBoundingClientRect();
        return [x, y];
      }),
    ),
  );
};

const boxOf = async (page: Page, number: PageNumber) => (await pageAt(page, number).boundingBox())!;

/**
 * For a page at 100, 200 that is 150 wide and high, the centre is 175, 275, the handle 175, 195
 * and the edge 175, 342.
 */
async function centreOf(page: Page, number: PageNumber): Promise<Point> {
  const { x, y, width, height } = await boxOf(page, number);
  return { x: x + width / 2, y: y + height / 2 };
}
/**
 * Five pixels above the page, and so outside it: what is taken here is the page itself and not a
 * photo on it.
 */
async function handleOf(page: Page, number: PageNumber): Promise<Point> {
  const { x, y, width } = await boxOf(page, number);
  return { x: x + width / 2, y: y - 5 };
}
/**
 * Still inside the page, eight pixels from its lower end.
 */
async function edgeOf(page: Page, number: PageNumber): Promise<Point> {
  const { x, y, width, height } = await boxOf(page, number);
  return { x: x + width / 2, y: y + height - 8 };
}

/** Pages come along at once, photos after a short press. */
async function drag(page: Page, from: Point, to: Point, take = touch) {
  const finger = await take(page, from);
  await finger.moveTo(to);
  await finger.lift();
}

/** Each change shows, and is still there in the draft after a reload at once. */
const makeStep = (page: Page) => async (name: string, work: () => Promise<unknown>) => {
  await showPages(page);
  // Read after scrolling, so that the list before and the list after describe the same part of the
  // book.
  const before = await bookOf(page);
  await work();
  await expect.poll(() => bookOf(page), name).not.toEqual(before);
  // The poll ends at the first difference, which may be in the middle of a movement. What the
  // reload is compared with has to be the final state.
  const book = await atRest(() => bookOf(page));
  await page.goto('/screens/ViewPhotobook?draft=latest');
  await expect.poll(() => bookOf(page), `${name}, after a reload`).toEqual(book);
};

/** What the shop says of the book when it gets it for the first time. */
const waitForSave = (page: Page): Promise<{ encryptedDesignId: string }> =>
  page
    .waitForResponse(/customer\/design\/v\d\/add/)
    .then(async (answer) => (await answer.json()).data);

/** The photos are sent while nobody works on the book, and the book once more after them. */
async function leave(page: Page, world: World) {
  await page.getByTestId('view_book.exit').tap();
  await press(page, 'Exit');
  const uploads = async () => {
    const asked = await world.asked('/api/customer/gallery/v1/upload');
    // Uploads that were refused or cut don't count, and because of repeated ones there may be more
    // than COUNT.
    return asked.filter(({ status }) => status === 200).length;
  };
  await expect.poll(uploads, { timeout: 60_000 }).toBeGreaterThanOrEqual(COUNT);
  await page.goto('/screens/ViewPhotobook?draft=latest');
}

/** Holds pages against those that the shop draws from its own copy: there each has another number. */
async function expectAsSaved(
  page: Page,
  { encryptedDesignId }: { encryptedDesignId: string },
  pictures: Record<PageNumber, number>,
) {
  await showPages(page);
  // Each entry leads from the page's number in the app to the number of the shop's picture.
  for (const [number, picture] of Object.entries(pictures)) {
    const sheet = pageAt(page, number).locator('#pagePreview');
    await sheet.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    // The page has just been scrolled to the middle, and is compared only when it has stopped
    // moving.
    await atRest(() => sheet.boundingBox());
    await expectAsDrawn(sheet, `/s/designs/${encryptedDesignId}/${picture}.jpg?w=700`);
  }
}

test('photos become a book, whose pages and photos find their places by hand', async ({
  page,
  world,
}, info) => {
  // Only begun here and awaited at the very end: the book is saved for the first time somewhere in
  // between.
  const saved = waitForSave(page);
  const folder = await makePhotos(info.outputPath('Summer'), COUNT);
  await page.goto('/');
  await page.getByTestId('intro.skip').tap();
  await page.getByText('Photo books', { exact: true }).first().tap();
  await page.getByTestId('select_softcover').tap();
  await page.getByText('Square 20 x 20 cm').tap();
  await expect(page.getByTestId('product_details.price')).toContainText('30 pages');
  await expect(page.getByText('Estimated shipping')).toBeVisible();
  await page.getByTestId('product_details.create_single_book').tap();
  await page.getByTestId('LocalPhotosScreen').tap();
  await makeBook(page, folder);
  await press(page, 'Close');

  const step = makeStep(page);
  // Taken by its handle, page 2 is carried as a whole on to page 5.
  await step('exchange', async () => drag(page, await handleOf(page, 2), await centreOf(page, 5)));
  await step('swap', async () =>
    drag(page, await centreOf(page, 1), await centreOf(page, 4), pickUp),
  );
  // Dropped at the lower edge and not in the middle, the photo has to join those on page 2 instead
  // of changing places with one.
  await step('join', async () =>
    drag(page, await centreOf(page, 3), await edgeOf(page, 2), pickUp),
  );
  await step('gap', async () => {
    // The photo is taken 30 pixels left of the page's centre. Its goal follows the page in height,
    // but 195 is a fixed place across the window, so the step depends on the window's width.
    const { x, y } = await centreOf(page, 2);
    await drag(page, { x: x - 30, y }, { x: 195, y: y - 115 }, pickUp);
  });
  // The height stays that of page 3; the later x replaces the one from the centre, so the photo is
  // drawn straight to the side.
  await step('out', async () =>
    drag(page, await centreOf(page, 3), { ...(await centreOf(page, 3)), x: 388 }, pickUp),
  );
  await step('add', () => page.getByRole('button', { name: 'Add a page' }).first().tap());
  await step('layout', () => page.getByRole('button', { name: 'Next layout' }).first().tap());

  await showPages(page);
  const before = await bookOf(page);
  await press(page, 'Remove page 3');
  await expect.poll(() => bookOf(page)).not.toEqual(before);
  await undo(page);
  // Undoing has to bring back the very same photos in the same places, not just the number of
  // pages.
  await expect.poll(() => bookOf(page)).toEqual(before);

  await pageAt(page, 3).tap();
  await page.getByRole('tab', { name: 'Layouts' }).tap();
  await page
    .getByTestId(/^layout\.inner-static-layout-2/)
    .first()
    .tap();
  await press(page, 'Apply to all pages');
  await press(page, 'Yes');
  await expect(page.getByText('Layout changed')).toBeVisible();
  // The third of the sheets that bookOf returns, and of it the list of photos: two, as the chosen
  // layout has it.
  await expect.poll(async () => (await bookOf(page))[2]?.[1].length).toBe(2);
  await undo(page);
  await expect.poll(() => bookOf(page)).not.toEqual(before);

  await leave(page, world);
  // The shop's number is two higher than the page's here: page 1 is its picture 3.
  await expectAsSaved(page, await saved, { 1: 3, 4: 6, 5: 7 });
});

test('a book that lies flat gets a spread more and one less', async ({ page, world }, info) => {
  const saved = waitForSave(page);
  const folder = await makePhotos(info.outputPath('Summer'), COUNT);
  await page.goto('/screens/SelectPhotoAlbum?book=106');
  await page.getByTestId('LocalPhotosScreen').tap();
  await makeBook(page, folder);
  await press(page, 'Close');

  const step = makeStep(page);
  const addSpread = () => page.getByRole('button', { name: 'Add a page' }).first().tap();
  await step('a spread more', addSpread);
  await step('a spread less', () => press(page, 'Remove page 5–6'));
  await step('exchange', async () =>
    drag(page, await handleOf(page, '1–2'), await centreOf(page, '5–6')),
  );
  await step('swap', async () => {
    // Both ends lie on the same spread, 80 pixels to either side of its middle: with the centre at
    // 200, from 120 to 280.
    const { x, y } = await centreOf(page, '1–2');
    await drag(page, { x: x - 80, y }, { x: x + 80, y }, pickUp);
  });

  await showPages(page);
  const before = await bookOf(page);
  await press(page, 'Remove page 3–4');
  await expect.poll(() => bookOf(page)).not.toEqual(before);
  await undo(page);
  // A spread that was removed has to come back whole, with the photos of both its pages.
  await expect.poll(() => bookOf(page)).toEqual(before);

  await leave(page, world);
  // A spread is one picture for the shop, so the numbers rise by one from spread to spread: 1–2 is
  // picture 2, and 3–4 is picture 3.
  await expectAsSaved(page, await saved, { '1–2': 2, '3–4': 3 });
});
