/*
 * Follows templates from the shop's answer to the pages made of them: how they are asked for and
 * kept, how their pictures are fetched ahead, and how a layflat book, a photo book and a calendar
 * page are filled from them. The shop's own catalogue supplies the designs, so the converters work
 * on whole documents. Two variables at the top let a test change the A/B tests or the spread
 * document, and stored answers are removed after each test.
 */
import { waitFor } from '@testing-library/react';
import { DESIGNS } from '../../../shop/catalogue/designs/designs';
import {
  getPublicSpreadDesign,
  getPublicDesign as serve,
} from '../../../shop/catalogue/getPublicDesign';
import { TEXT_FORMATTING } from '../../design/formats/formatConstants';
import { convertCalendarDesign } from '../../design/formats/shortKey/convertCalendarDesign';
import { convertPublicDesignPages } from '../../design/formats/shortKey/convertPublicDesignPages';
import type { SpreadDocument } from '../../design/formats/spread/SpreadDocument';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { defaultState } from '../../design/structure/record/defaultState';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { keyStore } from '../../platform/keyStore';
import { pictures } from '../../platform/pictures';
import { initAbTests } from '../configuration/abTests';
import { openShopWith } from '../testing/openShopWith';
import { changePhotobookPageCount, WRONG_PAGE_COUNT_MESSAGE } from './changePhotobookPageCount';
import { fetchTemplatePage, fetchTemplatePageFromDesignStructure } from './fetchTemplatePage';
import { getPublicDesign, preloadDesign } from './getPublicDesign';
import { getPublicDesignV3 } from './getPublicDesignV3';
import { parseSpreadDesignStructure } from './parseSpreadDesignStructure';
import { reloadOriginalCalendarPage } from './reloadOriginalCalendarPage';

const SHOP = { origin: 'http://localhost', locale: 'en-XX' };
const designOfType = (type: number) =>
  DESIGNS.find(({ product }) => product.productTypeId === type)!;
const layflat = designOfType(106);
const { product } = layflat;

/**
 * Both variables are read when a request is answered, not when the shop is opened, so a test may
 * set them halfway through.
 */
let abTests: { name: string; value: string }[] = [];
let changeDocument = (_document: SpreadDocument) => {};
const openShop = () =>
  openShopWith({
    configurationAbTestList: () => ({ abTests }),
    publicDesignGet: ({ query }) => serve(query.encPublicDesignId!, SHOP) ?? {},
    publicDesignGetV3: ({ query }) => {
      // A request without a page count gets a document for 28 pages.
      const pageCount = Number(query.pageCount ?? 28);
      const design = getPublicSpreadDesign(query.encPublicDesignId!, SHOP, pageCount);
      // The change is made on the document about to be served, so the code under test meets it as
      // the shop's own answer.
      if (design) changeDocument(design.designStructure as never);
      return design ?? {};
    },
    paperFormat: () => ({
      items: [{ ...product, encPublicDesignId: layflat.id, name: 'Layflat' }],
    }),
  });

// Templates are kept in the key store. Without this, a later test would get the answer of an
// earlier one, and its count of requests would be wrong.
afterEach(async () => {
  jest.restoreAllMocks();
  changeDocument = () => {};
  await keyStore.removeMany(await keyStore.keys());
});

test('ids and dates from outside cannot change the question to the shop', async () => {
  const shop = openShop();
  // The characters &, =, # and + have a meaning in a query. Put in unescaped, this id would add a
  // page count of its own; it must arrive as one value, unchanged.
  const id = 'a&pageCount=99#+ é';
  await getPublicDesign(id, '2027-01-01&x=1');
  await getPublicDesignV3(id, 40);
  expect(shop.asked('publicDesignGet')[0]!.query).toEqual({
    encPublicDesignId: id,
    calendarStartDate: '2027-01-01&x=1',
    allowSpotFinish: 'false',
    allowTrim: 'false',
  });
  expect(shop.asked('publicDesignGetV3')[0]!.query).toEqual({
    encPublicDesignId: id,
    pageCount: '40',
  });
});

test('a template is asked for once a day, and anew when other finishes may be offered', async () => {
  const shop = openShop();
  const { id } = designOfType(5);
  await getPublicDesign(id);
  // This second call is answered from what was kept, which is why the count below stays at 1.
  await getPublicDesign(id);
  expect(shop.asked('publicDesignGet')).toHaveLength(1);
  // With trimming switched on, the question to the shop is a different one, so the template kept
  // for the old question no longer serves.
  abTests = [{ name: 'trim', value: 'On' }];
  await initAbTests();
  await getPublicDesign(id);
  expect(shop.asked('publicDesignGet')[1]!.query).toMatchObject({ allowTrim: 'true' });
});

test('the pictures of a template are fetched ahead, the last page first', async () => {
  openShop();
  // Nothing is to be loaded here; the spy only records which pictures are asked for.
  const preload = jest.spyOn(pictures, 'preload').mockImplementation(() => {});
  const design = DESIGNS.find(({ folded }) => folded)!;
  preloadDesign(design.id);
  await waitFor(() => expect(preload).toHaveBeenCalled());
  const [sources] = preload.mock.calls[0]!;
  const { pages } = convertPublicDesignPages(serve(design.id, SHOP)!.structure as never, true);
  // The first page is pictured by its background if it has one, and otherwise by its first image.
  const first = pages[0]!.backgroundImages?.[0]?.image ?? pages[0]!.images[0]!;
  // The first page's picture stands at the end of the list and has high priority.
  expect(sources.at(-1)).toEqual({ uri: first.previewUrl, priority: 'high' });
});

describe('a new page of a layflat book', () => {
  test('comes from the template, with two empty frames', async () => {
    const shop = openShop();
    const page = await fetchTemplatePage(layflat.id, 20, 5);
    expect(page).toMatchObject({ type: 'inner', isTemplate: true, layoutSchemaName: '3' });
    expect(getImageFrames(page)).toHaveLength(2);
    expect(page.images.every(({ isSample }) => isSample)).toBe(true);
    // So few pages are what the template has anyway.
    expect(shop.asked('publicDesignGetV3')[0]!.query).toEqual({ encPublicDesignId: layflat.id });
  });

  test('cannot be had when the template has none', async () => {
    openShop();
    // The document keeps its spreads, but none of them is marked as a template any more.
    changeDocument = ({ spreads }) => {
      for (const spread of spreads) spread.isTemplate = false;
    };
    // The two ways in differ when there is no template: the first rejects, while the one that
    // takes a design resolves with undefined.
    await expect(fetchTemplatePage(layflat.id, 28, 5)).rejects.toThrow('no template');
    const design = { ...defaultState, encPublicDesignId: layflat.id };
    expect(await fetchTemplatePageFromDesignStructure(design)).toBeUndefined();
  });
});

describe('a photo book that gets more pages', () => {
  // How much wider the shop's new cover is than the old one.
  const WIDER = 6;

  // Opens a book with exactly `pageCount` page records: the cover, the last page and, between
  // them, the first inner page repeated. For 19 that makes 1 + 17 + 1.
  async function openBook(pageCount: number): Promise<DesignStructure> {
    const { designStructure } = await getPublicDesignV3(layflat.id);
    const fields = (await parseSpreadDesignStructure(designStructure, product.productId))!;
    const [cover, ...rest] = fields.pages as [PageRecord, ...PageRecord[]];
    // The repeated pages are one and the same object, which is enough here, since the tests only
    // check that they are kept.
    const inner = Array.from({ length: pageCount - 2 }, () => rest[0]!);
    const photo = { uri: 'file:///me.jpg', width: 30, height: 20, spi: 'me' };
    // The title lies 4 in from the left, and its width is the cover's less 8, so 4 are left on the
    // right as well.
    const frame = { left: 4, top: 9, width: cover.format.visible_width - 8, height: 20 };
    // The cover gets what a customer may have changed: a colour, a title with its formatting, and
    // a photo. Its layout has no name, so it counts as laid out by hand.
    const dressed: PageRecord = {
      ...cover,
      backgroundColor: '#123456',
      isTitleShownOnSpine: true,
      layout: { frames: [{ type: 'text', uuid: 'title', ...frame }, ...getImageFrames(cover)] },
      frameTextMap: [{ content: 'Us', textFormatting: [TEXT_FORMATTING.BOLD], lineHeight: 110 }],
      // The photo of the first frame does not stand first.
      images: [{ isSample: true, uri: '' }, photo],
      frameImageMap: [{ ...cover.frameImageMap[0]!, imageIdx: 1 }],
    };
    return { ...defaultState, ...fields, pages: [dressed, ...inner, rest.at(-1)!] };
  }

  test('gets a wider cover that looks like the old one, and keeps its pages', async () => {
    const shop = openShop();
    const design = await openBook(19);
    // Set only after the book is open, so that the old cover keeps its width and just the next
    // document is wider.
    changeDocument = ({ spreads }) => {
      spreads[0]!.pages[0]!.groups!.content![0]!.width += WIDER;
    };
    const changed = await changePhotobookPageCount(design);
    // Opening the book was the first request, so the one for the new page count stands at index 1.
    // The 19 page records count as 32 pages.
    expect(shop.asked('publicDesignGetV3')[1]!.query.pageCount).toBe('32');
    expect(changed.pageCount).toBe(32);
    expect(changed.pages.slice(1)).toEqual(design.pages.slice(1));
    // Equal content isn't enough: an inner page has to stay the same object.
    expect(changed.pages[1]).toBe(design.pages[1]);

    const [cover] = changed.pages as [PageRecord];
    const [old] = design.pages as [PageRecord];
    expect(cover.format.visible_width).toBe(old.format.visible_width + WIDER);
    const [title] = getTextFrames(cover);
    // With an old width W, the title ran from 4 to W - 4. On the new cover it starts at 5 and is W
    // + 6 - 10 wide, which again leaves the same margin, now 5, on both sides.
    expect(title).toMatchObject({ left: 5, top: 9, width: old.format.visible_width + WIDER - 10 });
    // The photo that the first frame shows has moved to the front of the images, so the frame now
    // points to index 0 instead of 1 and still shows the same photo.
    expect(cover).toMatchObject({
      backgroundColor: '#123456',
      isTitleShownOnSpine: true,
      frameTextMap: old.frameTextMap,
      frameImageMap: [{ imageIdx: 0 }],
      images: [old.images[1], old.images[0]],
    });
  });

  test('lays a cover out anew that wears one of the layouts', async () => {
    openShop();
    const design = await openBook(19);
    const [cover] = design.pages as [PageRecord];
    // The name is what sets this cover apart from the one before: with it, the layout is made anew
    // for the new width instead of having its frames adjusted.
    const named = { ...cover, layout: { ...cover.layout!, name: '2' } };
    changeDocument = ({ spreads }) => {
      spreads[0]!.pages[0]!.groups!.content![0]!.width += WIDER;
    };
    const { pages } = await changePhotobookPageCount({
      ...design,
      pages: [named, ...design.pages.slice(1)],
    });
    // The new layout covers the bleed on both sides too, so it is wider than the visible page by
    // twice the bleed.
    const { visible_width: width, bleed = 0 } = pages[0]!.format;
    expect(pages[0]!.layout).toMatchObject({ name: '2', width: width + 2 * bleed });
    // The photo may change its place among the images, but it must not get lost.
    expect(pages[0]!.images.some(({ uri }) => uri === 'file:///me.jpg')).toBe(true);
  });

  test('refuses a number that cannot be bound, before it asks', async () => {
    const shop = openShop();
    const design = await openBook(18);
    await expect(changePhotobookPageCount(design)).rejects.toThrow(WRONG_PAGE_COUNT_MESSAGE);
    // The one request is that of opening the book: the refusal comes before a second is sent.
    expect(shop.asked('publicDesignGetV3')).toHaveLength(1);
  });
});

describe('the own background of a calendar page', () => {
  const { id } = designOfType(52);

  // Gives the third page of a calendar as a customer might have it: its background gone, its
  // photos named by their index, and its own words in the texts. The index 2 must match the one
  // the tests pass to the reload.
  async function openPage(): Promise<PageRecord> {
    const { structure, productTypeId, staticElements } = await getPublicDesign(id);
    const base = { product_type_id: 52, category_id: null, public_design_id: id };
    const { pages } = convertCalendarDesign(structure, productTypeId, staticElements, base);
    const page = pages[2]!;
    return {
      ...page,
      backgroundImages: [],
      images: page.images.map((_image, index) => ({ uri: `${index}`, width: 3, height: 2 })),
      frameTextMap: page.frameTextMap.map((text) => ({ ...text, content: 'mine' })),
    };
  }

  test('comes back around the photos and texts', async () => {
    openShop();
    const page = await openPage();
    // Photos, texts and the assignment of photos to frames have to come through unchanged.
    const { uuid, backgroundImages, ...restored } = await reloadOriginalCalendarPage(id, 2, page);
    expect(restored).toMatchObject({
      images: page.images,
      frameTextMap: page.frameTextMap,
      frameImageMap: page.frameImageMap,
    });
  });

  test('comes with its own frames when the page was laid out otherwise', async () => {
    openShop();
    const page = await openPage();
    const count = getImageFrames(page).length;
    // The text frames stay, but a single image frame takes the place of the template's own, so the
    // page no longer fits the template.
    const frames = [
      ...getTextFrames(page),
      { type: 'image' as const, left: 1, top: 2, width: 5, height: 5 },
    ];
    const changed = { ...page, layout: { ...page.layout!, frames }, images: [page.images[0]!] };
    const restored = await reloadOriginalCalendarPage(id, 2, changed);
    expect(getImageFrames(restored)).toHaveLength(count);
    // The one photo goes into the first frame, and the others get images without an address. With
    // three frames that is '0' followed by two empty ones.
    expect(restored.images.map(({ uri }) => uri)).toEqual(['0', ...Array(count - 1).fill('')]);
  });

  test('stays away when the template cannot be had', async () => {
    openShop();
    const page = await openPage();
    // A page index the calendar doesn't have and an id the shop doesn't know end alike: the very
    // page that was passed in comes back, not a copy, and nothing is thrown.
    expect(await reloadOriginalCalendarPage(id, 99, page)).toBe(page);
    expect(await reloadOriginalCalendarPage('unknown', 2, page)).toBe(page);
  });
});
