/*
 * Takes designs through a round against a shop kept in memory: open, edit, save, drop the phone's
 * draft, load again and compare. The fake phone's store and the shop's database are shared by the
 * helpers of one `openShop` call, so a test can act through thunks like the app and reach behind
 * them with SQL. Results are compared either as the stored structure, with its frame names evened
 * out, or as the pages in the store, reduced to what the customer made of them. Order matters: a
 * design has an id only once it is saved, and photos can be attached to it only after that.
 */
import { Image } from 'react-native';
import { DESIGNS, type Design } from '../../../../shop/catalogue/designs/designs';
import { addPhoto, attachPhotos } from '../../../../shop/designs/photos';
import { topics } from '../../../../shop/topics';
import { exportCardSpreads } from '../../../design/formats/shortKey/exportPages';
import { generateMugLayouts } from '../../../design/layouts/generateMugLayouts';
import { generateSchemaLayouts } from '../../../design/layouts/generateSchemaLayouts';
import { addImageWithFrameToPage } from '../../../design/structure/pages/addImageWithFrameToPage';
import { updatePageFrameImage } from '../../../design/structure/pages/pageUpdates';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { defaultState } from '../../../design/structure/record/defaultState';
import { getImageFrames, getTextFrames } from '../../../design/structure/record/frames';
import { getUploadItemsFromPages } from '../../../design/structure/record/getUploadItemsFromPages';
import { isRealImage } from '../../../design/structure/record/images';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../../../design/structure/record/storageTypes';
import { notesOf } from '../../../platform/uploader/askGallery';
import {
  isAcrylicPrintTypeId,
  isApparelOrLaterTypeId,
  isCanvasTypeId,
  isLayflatTypeId,
  isMetallicPrintTypeId,
  isMugTypeId,
  isPhotobookTypeId,
  isSpreadDesignTypeId,
  isStudioSelectionTypeId,
} from '../../../products/productTypePredicates';
import * as designStructure from '../../../state/designStructure';
import {
  setPage,
  setPages,
  setTextFieldContent,
  updateFrameTextMap,
} from '../../../state/designStructure';
import * as draft from '../../../state/draft';
import { sortedPhotosSelector } from '../../../state/editorSelectors';
import * as storagePhotoSelection from '../../../state/storagePhotoSelection';
import { addDesignToCartRequest } from '../../cart/cartAddRequests';
import { cartGet } from '../../cart/cartGet';
import { togglePhoto } from '../../photoSelection/togglePhotos';
import { fetchProductTypes } from '../../products/fetchProductTypes';
import { openFakeShop } from '../../testing/openFakeShop';
import { openShopInMemory } from '../../testing/openShopInMemory';
import { addTextFrame } from '../addTextFrame';
import { getPublicDesignV3 } from '../getPublicDesignV3';
import { applyLayoutToCanvas } from '../layoutThunks';
import { openCanvasEditor, openMugEditor, openPosterEditor } from '../opening/openLaidOutEditor';
import { parseProductDesignStructure } from '../parseProductDesignStructure';
import { parseSpreadDesignStructure } from '../parseSpreadDesignStructure';
import { replacePhoto } from '../photoThunks';
import { customerDesignAddRequest } from '../saving/customerDesignRequests';
import { sendDesignToBackend } from '../saving/sendDesignToBackend';
import { loadCustomerDesign } from './loadCustomerDesign';
import { loadPublicDesign } from './loadPublicDesign';

/**
 * The phone's requests are answered directly by the shop's own handlers on its database, with
 * customer 1 logged in. The photo helpers write for the same customer 1, so the two have to change
 * together.
 */
function openShop() {
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  phone.login({ customerId: 1, roleId: 1 });
  const { store } = phone;
  return {
    store,
    db: shop.db,
    // A function and not a value, since each dispatch may put a new state in the store; a design
    // taken once would still show the pages from before.
    design: () => store.getState().designStructure,
    save: () => store.dispatch(sendDesignToBackend(store.getState().designStructure)),
    /** A photo that is in the customer's gallery already. */
    addPhoto(sourcePhotoId = 'lake') {
      // The size goes both into the shop's row and into the returned photo, and the shop's
      // relative address becomes a full one for the phone. The returned `pid` is the id of the
      // row, which is what `attachPhotos` takes.
      const size = { width: 4000, height: 3000 };
      const url = `/photos/${sourcePhotoId}.jpg`;
      const uri = `http://localhost${url}`;
      const file = { name: 'Lake', url, sourcePictureId: sourcePhotoId, ...size };
      const pid = addPhoto(shop.db, 1, file);
      const storageType = STORAGE_TYPE_BRIGHTMOOR_GALLERY;
      return {
        pid,
        storageType,
        previewUrl: uri,
        sourcePhotoId,
        image: { uri, ...size },
      };
    },
    /** The photos on the pages arrive. */
    receivePhotos(customerDesignId: number) {
      // Stands in for the upload: reads from the pages in the store what would be uploaded, files
      // it in the gallery with the uploader's notes and attaches it to the design. It has to run
      // while the design with the chosen photos is still in the store, thus before that is loaded
      // anew. A name in the notes replaces 'Lake', and the address is built from whichever name
      // results.
      const items = getUploadItemsFromPages(store.getState().designStructure.pages);
      for (const item of Object.values(items)) {
        const notes = { name: 'Lake', ...notesOf({ ...item, priority: 1 }) };
        const file = { width: 4000, height: 3000, url: `/photos/${notes.name}` };
        attachPhotos(shop.db, 1, customerDesignId, [addPhoto(shop.db, 1, { ...notes, ...file })]);
      }
    },
    order(customerDesignId: number) {
      // Sets the order directly in the table, without a request, so the row changes in nothing but
      // its `orderId`.
      const mark = 'UPDATE customerDesigns SET orderId = 9 WHERE customerDesignId = ?';
      shop.db.prepare(mark).run(customerDesignId);
    },
    // The whole row, so that a comparison of two readings notices a change in any column.
    savedAs: (customerDesignId: number) =>
      shop.db
        .prepare('SELECT * FROM customerDesigns WHERE customerDesignId = ?')
        .get(customerDesignId),
    /** Frames without a name get a new one at each save. */
    kept() {
      // Takes the first row without asking for an id, so it suits tests that keep a single design.
      // Names are numbered by first appearance: if `text_frame_81` comes first and
      // `image_frame_40` second, they become `frame 0` and `frame 1` wherever they occur. Two
      // saves thus compare equal if the same frames are referred to in the same places. A type of
      // "mug" is turned into null, so that these two count as the same.
      const row = shop.db.prepare('SELECT structure FROM customerDesigns').get()!;
      const text = String(row.structure);
      const names = [...new Set(text.match(/(?:image|text)_frame_\d+/g))];
      const named = names.reduce((all, name, at) => all.replaceAll(name, `frame ${at}`), text);
      return JSON.parse(named.replaceAll('"type":"mug"', '"type":null'));
    },
  };
}

// One test replaces `Image.getSize`; without this the fake sizes would carry over into the tests
// after it.
afterEach(() => jest.restoreAllMocks());

/**
 * Keeps the first design of each pair of product type and `folded`. Of three designs with type 31,
 * of which only the last is folded, the first and the last remain. The search runs over the whole
 * catalogue, so the indexes on both sides belong to the same list.
 */
const kinds = DESIGNS.filter(
  ({ product: { productTypeId: type }, folded }, index, all) =>
    !isLayflatTypeId(type) &&
    !isApparelOrLaterTypeId(type) &&
    index ===
      all.findIndex((other) => other.product.productTypeId === type && other.folded === folded),
);

// The first entry of each pair is only there for the title, where it fills in `%s`, and for the
// expected public design id.
test.each(kinds.map((design) => [design.id, design] as const))(
  '%s stays what it is when it is saved and opened again',
  async (id, { product: { productTypeId, productId } }) => {
    const { store, design, save, kept } = openShop();
    await store.dispatch(fetchProductTypes());
    // Mugs, canvases, acrylic and metallic prints start in the editor that lays them out from a
    // product; the others start from a public design. Both ways have to end with pages in the
    // store.
    if (isMugTypeId(productTypeId))
      await store.dispatch(openMugEditor({ productId, productTypeId }));
    else if (isCanvasTypeId(productTypeId)) await store.dispatch(openCanvasEditor({ productId }));
    else if (isAcrylicPrintTypeId(productTypeId) || isMetallicPrintTypeId(productTypeId))
      await store.dispatch(openPosterEditor({ productId, productTypeId }));
    else
      await store.dispatch(
        loadPublicDesign({ encPublicDesignId: id, categoryId: 620, quantity: 1 }),
      );
    // Without pages the comparisons below would set one empty list against another and pass.
    expect(design().pages.length).toBeGreaterThan(0);
    store.dispatch(setTextFieldContent(0, 0, 'Us two'));

    const { customerDesignId } = (await save())!;
    // Reads the store at each call; `written` keeps the result from before the reload, to be held
    // against a second call after it.
    const texts = () => design().pages.map((page) => page.frameTextMap.map((text) => text.content));
    const written = texts();
    const made = kept();
    // The draft goes first, so that the texts compared below have to come from the shop's copy.
    store.dispatch(draft.clear());
    await store.dispatch(
      loadCustomerDesign({ customerDesignId, reorder: false, quantity: 1, productTypeId }),
    );
    expect(texts()).toEqual(written);
    expect(design()).toMatchObject({ customerDesignId, productTypeId, encPublicDesignId: id });

    // Saved again without an edit, so a difference from `made` comes from reading and writing
    // alone.
    await save();
    const first = kept();
    // Only the captions of a book's sample photos are added.
    if (!isPhotobookTypeId(productTypeId)) expect(first).toEqual(made);
    // A second round has to leave the structure as the first one did. This holds for photo books
    // too: what the first round added to them may not be added once more.
    await store.dispatch(
      loadCustomerDesign({ customerDesignId, reorder: false, quantity: 1, productTypeId }),
    );
    await save();
    expect(kept()).toEqual(first);
  },
);

/**
 * Two designs are of one kind if both parts agree: '31 false' and '31 true' are two kinds.
 */
const kindOf = ({ product, folded }: Design) => `${product.productTypeId} ${folded}`;
// Where there are both, customers fill the empty ones; art is sold as it is.
const allKinds = [...DESIGNS]
  .sort((a, b) => Number(a.readyMade) - Number(b.readyMade))
  .filter(
    (design, index, all) => index === all.findIndex((other) => kindOf(other) === kindOf(design)),
  );

/** Opens a new design of that kind, as the app does. */
async function begin({ store }: ReturnType<typeof openShop>, { id, product, isSpread }: Design) {
  // The order of the cases counts. Mugs and canvases that are laid out by the app leave first,
  // then whatever else is not made of spreads is loaded by its public id. Only designs of spreads,
  // and no canvas that passed the second check, reach the parsing at the end.
  const { productTypeId, productId, categoryId } = product;
  if (isMugTypeId(productTypeId) && !isSpread) {
    return store.dispatch(openMugEditor({ productId, productTypeId }));
  }
  if (isCanvasTypeId(productTypeId) && !isStudioSelectionTypeId(productTypeId)) {
    return store.dispatch(openCanvasEditor({ productId }));
  }
  if (!isSpread) return store.dispatch(loadPublicDesign({ encPublicDesignId: id, quantity: 1 }));
  // A design of spreads is fetched and parsed here instead of being loaded by a thunk. Layflat
  // books have a parser of their own, which needs just the document and the product.
  const { designStructure: document } = await getPublicDesignV3(id);
  const read = isLayflatTypeId(productTypeId)
    ? await parseSpreadDesignStructure(document, productId)
    : await parseProductDesignStructure({ ...product, designStructure: document });
  // Spread last, so that the ids of the catalogue win over what the parser returns, while the
  // default state fills in whatever neither of them sets.
  const own = { productTypeId, productId, categoryId, encPublicDesignId: id };
  store.dispatch(designStructure.setData({ ...defaultState, ...read, ...own }));
}

/** What the customer made of a page, in the words of both formats. */
const contentOf = ({
  type,
  format: { visible_width: width, visible_height: height, bleed = 0 },
  layout,
  frameTextMap,
  frameImageMap,
  images,
}: PageRecord) => ({
  // What the app lays out itself is measured with its bleed.
  sheet: [width, height].map((side) => side + (/cover|inner/.test(type) ? 2 * bleed : 0)),
  texts: getTextFrames({ layout }).map(({ left, top, width, height }, index) => {
    // The nth text frame of the layout belongs to the nth entry of `frameTextMap`; a frame without
    // an entry makes this throw.
    const { content, fontFamily, fontSize, color, lineHeight, horizontalAlignment } =
      frameTextMap[index]!;
    const look = { fontFamily, fontSize, color, lineHeight, horizontalAlignment };
    // A missing list of formatting counts as an empty one, so the two don't differ in the
    // comparison.
    const { textFormatting = [] } = frameTextMap[index]!;
    return { left, top, width, height, content, ...look, textFormatting };
  }),
  photos: getImageFrames({ layout }).map(({ left, top, width, height }, index) => {
    // Frames and entries pair up by index here as well. A frame without an entry, or one that
    // points to no image, looks up index -1 and gets an empty object, so it is compared as well
    // instead of failing.
    const { imageIdx, position } = frameImageMap[index] ?? {};
    const { isSample, spi } = images[imageIdx ?? -1] ?? {};
    // Of a sample photo only the frame is compared, not which photo it is or how it lies. The id
    // is made a string, so that 7 and '7' are equal.
    return { left, top, width, height, ...(!isSample && { photo: String(spi), position }) };
  }),
});

test.each(allKinds.map((design) => [design.id, design] as const))(
  '%s: all that the customer made is there when it is opened again',
  async (id, kind) => {
    const shop = openShop();
    const { store, design, save } = shop;
    const { productTypeId } = kind.product;
    await store.dispatch(fetchProductTypes());
    await begin(shop, kind);

    const isLayflat = isLayflatTypeId(productTypeId);
    // Designs of spreads are tested with an unturned photo, the others with one turned by 90
    // degrees.
    const rotationAngle = isSpreadDesignTypeId(productTypeId) ? 0 : 90;
    // Negative offsets put the photo's corner outside its frame, so a position that falls back to
    // the frame's own corner would be noticed.
    const position = { left: -31, top: -17, width: 600, height: 450, rotationAngle };
    const photo = shop.addPhoto();
    // In a layflat book page 3 gets a photo too, so that pages behind blank ones have to find
    // their place again.
    for (const index of isLayflat ? [0, 3] : [0]) {
      // The photo goes in first: the position is then set on the page read anew from the store,
      // which has the new photo in frame 0.
      store.dispatch(replacePhoto(index, 0, photo));
      const page = updatePageFrameImage(design().pages[index]!, 0, { position });
      store.dispatch(setPage(index, page));
    }
    const look = { fontSize: 33, color: '#12ab34', horizontalAlignment: 'right' };
    for (const index of isLayflat ? [0, 5] : [0]) {
      store.dispatch(addTextFrame(index));
      // The added text is the last entry, whatever number of texts the design brought along.
      const text = design().pages[index]!.frameTextMap.length - 1;
      // A line break, an ampersand and quotes are characters that text formats such as XML or JSON
      // have to escape, so they show whether writing and reading undo each other.
      const content = 'Best dad\n& "us"';
      store.dispatch(updateFrameTextMap(index, text, { ...look, content, textFormatting: [1] }));
    }
    // Belongs to the design and not to a page, so `contentOf` doesn't see it; it is checked on its
    // own after loading.
    const frame = { posterBindingProductId: 3021 };
    store.dispatch(designStructure.setData(frame));
    // Holds the pages as they are before saving; the loaded ones are compared with these.
    const { pages } = design();
    const { customerDesignId } = (await save())!;

    store.dispatch(draft.clear());
    const load = { customerDesignId, reorder: false, quantity: 1, productTypeId };
    await store.dispatch(loadCustomerDesign(load));
    // A layflat book is kept without its blank spreads.
    const kept = isLayflat ? [0, 3, 5, pages.length - 1].map((index) => pages[index]!) : pages;
    // For a layflat book four pages are expected: 0, 3 and 5, which were given a photo or a text,
    // and the last one. The other kinds have to return with the same number of pages.
    expect(design().pages.map(contentOf)).toEqual(kept.map(contentOf));
    expect(design()).toMatchObject({ encPublicDesignId: id, ...frame });

    // Once ordered it stays as it is: what is ordered again is a design of its own.
    shop.order(customerDesignId);
    // The row is read after the order is set, so the later comparison covers the `orderId` as
    // well.
    const ordered = shop.savedAs(customerDesignId);
    store.dispatch(draft.clear());
    await store.dispatch(loadCustomerDesign({ ...load, reorder: true, quantity: 3 }));
    expect(design().pages.map(contentOf)).toEqual(kept.map(contentOf));
    // Loaded with `reorder`, the same pages have to be saved under a new id, while the ordered row
    // keeps its content.
    const again = (await save())!;
    expect(again.customerDesignId).not.toBe(customerDesignId);
    expect(shop.savedAs(customerDesignId)).toEqual(ordered);
    await addDesignToCartRequest(again.customerDesignId, 3);
    await store.dispatch(cartGet());
    // The cart is read back from the shop, so its first item shows that the new design, not the
    // ordered one, was put in with quantity 3.
    const [item] = store.getState().cart.carts.flatMap(({ items }) => items);
    const { productId } = design();
    const copy = { customerDesignId: again.customerDesignId, quantity: 3 };
    expect(item).toMatchObject({ ...copy, productTypeId, productId });
  },
);

const mugs = allKinds.filter(({ product }) => isMugTypeId(product.productTypeId));

test.each(mugs.map((design) => [design.id, design] as const))(
  '%s: what was added to it stays in every layout, also when it comes from the shop',
  async (_, kind) => {
    // Answers at once with 400 by 300, the size that the heart below has, so no picture has to be
    // fetched.
    const measure = (_uri: string, tell: (width: number, height: number) => void) => tell(400, 300);
    jest.spyOn(Image, 'getSize').mockImplementation(measure as typeof Image.getSize);
    const shop = openShop();
    const { store, design, save } = shop;
    const { productTypeId } = kind.product;
    await store.dispatch(fetchProductTypes());
    await begin(shop, kind);
    const page = () => design().pages[0]!;
    // Gives the mug's measures for `generateMugLayouts`. A mug made of spreads takes its layouts
    // from the format of its own page instead.
    const sheet = { visibleWidth: 210, visibleHeight: 95, bleed: 3 };
    const { layouts } = isSpreadDesignTypeId(productTypeId)
      ? generateSchemaLayouts(page().format, page(), productTypeId)
      : generateMugLayouts(sheet, productTypeId)!;
    // Exactly one text frame, so text 0 is the layout's own and the text added afterwards gets
    // index 1.
    const withText = layouts.find((layout) => getTextFrames({ layout }).length === 1)!;
    store.dispatch(applyLayoutToCanvas(withText));
    store.dispatch(setTextFieldContent(0, 0, 'Best dad'));
    store.dispatch(addTextFrame(0));
    store.dispatch(setTextFieldContent(0, 1, 'Joe'));
    const image = { uri: 'http://localhost/heart.png', width: 400, height: 300 };
    const heart: SourcePhoto = { type: 'addon', addonId: 7, pid: 7, image };
    const place = { x: 50, y: 50, type: 'addon' as const };
    // The heart has no frame in the layout; it brings its own, just as the added text does. That
    // is what should let both outlast a change of layout.
    store.dispatch(setPage(0, addImageWithFrameToPage(page(), heart, place)));

    const { customerDesignId } = (await save())!;
    store.dispatch(draft.clear());
    await store.dispatch(loadCustomerDesign({ customerDesignId, reorder: false, productTypeId }));
    // Lists the texts of the page and then 'addon' once per added picture. Photos are left out, as
    // `own` looks after those.
    const shown = () => [
      ...page().frameTextMap.map(({ content }) => content),
      ...page().images.flatMap(({ type }) => (type === 'addon' ? type : [])),
    ];
    // The pattern has one alternative for each of the two ways to generate layouts. The layout
    // found has to offer two photo frames, since both photos are put in below.
    const withoutText = layouts.find(({ name }) => /mug_3$|mwa_i2_1/.test(name!))!;
    // `map` also passes the index, which `addPhoto` ignores because it takes a single parameter.
    const photos = ['lake', 'hills'].map(shop.addPhoto);
    attachPhotos(
      shop.db,
      1,
      customerDesignId,
      photos.map(({ pid }) => pid),
    );
    store.dispatch(applyLayoutToCanvas(withoutText));
    for (const [index, photo] of photos.entries()) store.dispatch(replacePhoto(0, index, photo));
    const own = () =>
      page().images.flatMap((image) => (isRealImage(image) ? String(image.spi) : []));
    expect(own()).toEqual(['lake', 'hills']);
    // With one frame that isn't a text, this layout has room for neither the second photo nor
    // 'Best dad'.
    const single = layouts.find(
      ({ frames }) => frames.length === 1 && frames.every(({ type }) => type !== 'text'),
    )!;
    store.dispatch(applyLayoutToCanvas(single));
    // 'Best dad' stood in the layout's own text frame and is out of sight; 'Joe' and the heart
    // were added by the customer and stay.
    expect(shown()).toEqual(['Joe', 'addon']);

    // What it has no room for now comes back on another phone, too.
    await save();
    store.dispatch(draft.clear());
    await store.dispatch(loadCustomerDesign({ customerDesignId, reorder: false, productTypeId }));
    // Saved while only one photo fits, the design shows 'lake' alone after loading. Changing the
    // layout then has to bring back 'hills', and after that 'Best dad', from what was stored
    // besides the visible page.
    expect(own()).toEqual(['lake']);
    store.dispatch(applyLayoutToCanvas(withoutText));
    expect(own()).toEqual(['lake', 'hills']);
    store.dispatch(applyLayoutToCanvas(withText));
    expect(shown()).toEqual(['Best dad', 'Joe', 'addon']);
  },
);

const size = { width: 4000, height: 3000 };
/**
 * The ids stay the same and only the address differs, so two such photos can be recognised as one
 * by their ids but not by their address.
 */
const sharedAt = (address: string): SourcePhoto => ({
  storageType: 'instagram',
  pictureId: '1502',
  mediaId: '1502',
  spi: '1502',
  image: { uri: `${address}=w1024`, originalUri: `${address}=d`, ...size },
});

// The third entry is the same photo as it is offered later. Where it is left out, the test uses
// the first photo again.
test.each<[string, SourcePhoto, SourcePhoto?]>([
  ['the phone', { storageType: 'local', image: { uri: 'photos://7/IMG.jpg', ...size } }],
  [
    'a network whose addresses end',
    sharedAt('https://a.example/1'),
    sharedAt('https://b.example/2'),
  ],
])(
  'a photo from %s is chosen once, also in a book that comes from the shop',
  async (_, photo, later = photo) => {
    const { store, design, save, receivePhotos } = openShop();
    await store.dispatch(fetchProductTypes());
    const { id, product } = DESIGNS.find(
      (each) => isPhotobookTypeId(each.product.productTypeId) && !each.isSpread,
    )!;
    await store.dispatch(loadPublicDesign({ encPublicDesignId: id, quantity: 1 }));
    const { productTypeId } = product;
    store.dispatch(replacePhoto(0, 0, photo));
    const position = { left: -31, top: -17, width: 600, height: 450, rotationAngle: 90 };
    store.dispatch(setPage(0, updatePageFrameImage(design().pages[0]!, 0, { position })));
    const { customerDesignId } = (await save())!;
    // Has to come after saving, for the id, and before loading, as it reads the photos from the
    // pages that are still open.
    receivePhotos(customerDesignId);
    store.dispatch(draft.clear());
    const load = { customerDesignId, reorder: false, quantity: 1, productTypeId };
    await store.dispatch(loadCustomerDesign(load));

    // A count of 1 means that the uploaded copy and the chosen photo weren't taken for two uses.
    expect(sortedPhotosSelector(store.getState())[0]).toMatchObject({ count: 1 });
    const chosen = () => store.getState().storagePhotoSelection.photos;
    store.dispatch(storagePhotoSelection.setPhotos(design().photos));
    const before = chosen().length;
    // Toggling takes away a photo that is already chosen and adds one that isn't. One fewer thus
    // shows that the photo was recognised; had it been taken for a new one, there would be one
    // more.
    await store.dispatch(togglePhoto(later));
    expect(chosen()).toHaveLength(before - 1);
    await store.dispatch(togglePhoto(photo));
    expect(chosen()).toHaveLength(before);
  },
);

test('two photos to which two Android phones gave the same name stay two photos', async () => {
  const { store, design, save, addPhoto, db } = openShop();
  await store.dispatch(fetchProductTypes());
  const { id, product } = DESIGNS.find(
    (each) => isPhotobookTypeId(each.product.productTypeId) && !each.isSpread,
  )!;
  await store.dispatch(loadPublicDesign({ encPublicDesignId: id, quantity: 1 }));
  const photos = ['lake', 'hills'].map(addPhoto);
  const sourcePhotoId = 'content://media/external/images/media/1000001234';
  // Without a condition this changes both rows, so from here on only `pid` and the address tell
  // the photos apart.
  db.prepare('UPDATE photos SET sourcePictureId = ?').run(sourcePhotoId);
  // Indexes of the pages that have images. The two photos go to the first two of these, so the
  // book needs at least that many.
  const places = design().pages.flatMap(({ images }, index) => (images.length > 0 ? index : []));
  for (const [index, photo] of photos.entries()) {
    store.dispatch(replacePhoto(places[index]!, 0, { ...photo, sourcePhotoId }));
  }
  const { customerDesignId } = (await save())!;
  const ids = photos.map(({ pid }) => pid);
  attachPhotos(db, 1, customerDesignId, ids);
  store.dispatch(draft.clear());
  const { productTypeId } = product;
  await store.dispatch(loadCustomerDesign({ customerDesignId, reorder: false, productTypeId }));
  const shown = design().pages.flatMap(({ images }) => images.filter(isRealImage));
  // The order counts: had both pages got the same photo, or each the other's, the list would
  // differ from `ids`.
  expect(shown.map(({ pid }) => pid)).toEqual(ids);
  expect(shown.map(({ uri }) => uri)).toEqual([
    expect.stringContaining('lake'),
    expect.stringContaining('hills'),
  ]);
});

test('labels that were stored as a folded card are read one by one', async () => {
  const { store, design } = openShop();
  const { id, product } = DESIGNS.find(({ product }) => product.productTypeId === 31)!;
  await store.dispatch(loadPublicDesign({ encPublicDesignId: id, quantity: 1 }));
  store.dispatch(setPages(design().pages.slice(0, 3)));
  const names = ['Rose', 'Ida', 'Karim'];
  for (const [index, name] of names.entries()) store.dispatch(setTextFieldContent(index, 0, name));
  const { pages, orientationId, encPublicDesignId } = design();
  const { productTypeId } = product;
  // Writes the three labels in the form of a folded card and sends them with the bare request,
  // since the usual way of saving would choose the form itself.
  const structure = exportCardSpreads(pages, orientationId, true);
  const { customerDesignId } = await customerDesignAddRequest({
    structure,
    encPublicDesignId,
    productTypeId,
  });
  await store.dispatch(loadCustomerDesign({ customerDesignId, reorder: false, productTypeId }));
  // One had taken the other's place.
  expect(design().pages.map(({ frameTextMap }) => frameTextMap[0]?.content)).toEqual([
    'Rose',
    'Karim',
  ]);
  // The width has to be that of a single label; a card's spread read as one page would differ from
  // it.
  const [first] = pages;
  expect(design().pages.map(({ format }) => format.visible_width)).toEqual(
    Array(2).fill(first!.format.visible_width),
  );
});
