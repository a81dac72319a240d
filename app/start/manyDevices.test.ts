/*
 * Plays random sequences of customer actions on one to three simulated screens against a simulated
 * shop, and collects the seeds whose play breaks a rule about designs. makeTemplates builds the
 * starting designs through the app's own editors, then play runs one seed at a time from them.
 * Each edit writes a mark such as "D3 v12" into a text frame, and the same mark is read back from
 * stores, request bodies and database rows to tell which version lies where. Versions point to
 * their parents, so the final checks can follow branches made on different devices. Faked timers
 * must be on before play starts, since its waits only let that time pass.
 */
import { addAddress } from '../../shop/accounts/addresses';
import { addCustomer } from '../../shop/accounts/customers';
import { makeToken } from '../../shop/outside/tokens';
import { storeCard } from '../../shop/payments/storedCards';
import { generateSchemaLayouts } from '../design/layouts/generateSchemaLayouts';
import type { DesignStructure, PageLayout } from '../design/structure/record/DesignStructure';
import { awaitsPhotos } from '../design/structure/record/images';
import { isSavedInShop } from '../design/structure/record/saveStamps';
import { makeDice, seeds } from '../helpers/testing/plays';
import { HOUR, MINUTE, SECOND } from '../helpers/timeUnits';
import { tr } from '../localisation/tr';
import { finish as finishSoon, pass } from '../services/testing/fakeTime';
import { productItemSelector } from '../state/appLandingSelectors';
import { type Device, makePhoto, openDevices, type RunningApp } from './testing/openDevices';

const START = 1_800_000_000_000;
const STEPS = 25;
/**
 * Compared with a design's productTypeId in edit, where it decides whose layouts may be applied to
 * a mug.
 */
const MUG = 127;
const LAYFLAT = 106;
/** What was done in the last moments is gone when a phone ends the app without a word. */
const NOT_STORED_YET = 450;

/**
 * The twenty minutes lie well above the longest waits set further down: five minutes for an upload
 * and five for the payment's sheet.
 */
const finish = (work: Promise<unknown>) => finishSoon(work, 20 * MINUTE);

/** What the app asks whoever places an order. */
const CHANGED = tr('changed_elsewhere.title');
/**
 * Both titles are compared with those of the app's alerts in order, so they must come from the
 * same translations as the alerts themselves.
 */
const MISSING = tr('photos_elsewhere.title');

/**
 * The position matters: the customer at index 0 of people logs in with the first service, the one
 * at index 1 with the second. logIn looks the service up by that index.
 */
const SERVICES = ['google', 'facebook'] as const;

/** On which devices the app runs; two of one browser are tabs. */
const KINDS = {
  'a phone': ['phone'],
  'two phones': ['phone', 'tablet'],
  'two tabs': ['browser', 'browser'],
  'a phone and two tabs': ['phone', 'browser', 'browser'],
};

type Design = Partial<DesignStructure>;
interface Template {
  design: Design;
  layouts: PageLayout[];
}

/** What every kind of editor begins with. */
async function makeTemplates() {
  // A fixed seed gives this device the same dice in each run, so a play's outcome hangs on its own
  // seed and not on how the templates came about.
  const { addDevice, close } = openDevices(makeDice(1));
  const app = addDevice().start();
  const { store, ...inside } = app.inside;
  const { dispatch, getState } = store;
  // Lets the faked time run until the work is done, then returns the work itself, so that callers
  // get its result, or its failure.
  const told = async <Result>(work: Promise<Result>) => {
    await finish(work);
    return work;
  };
  await pass(5 * SECOND);
  await told(dispatch(inside.fetchProductTypes()));
  const templates: Record<string, Template> = {};
  // draftId and lastModified are left out so that a design begun from the template is not taken
  // for the draft it was copied from. The layouts are those in the editor at the moment of the
  // call, hence the calls right after an editor was opened. They are used for the two mugs alone.
  const take = (name: string, { draftId, lastModified, ...design }: Design) => {
    templates[name] = { design, layouts: getState().editor.layouts ?? [] };
  };

  await told(
    dispatch(
      inside.loadPublicDesign({
        encPublicDesignId: 'wedding-arch-portrait-sage',
        categoryId: 620,
        quantity: 1,
      }),
    ),
  );
  take('card', getState().designStructure);

  const [bookFormat] = Object.values((await told(inside.getPhotobookPaperFormats())) ?? {});
  const photos = [1, 2, 3, 4].map(makePhoto);
  const book = await told(
    inside.createPhotobookFromPhotos(photos as never, bookFormat as never, { coverTitle: 'Title' }),
  );
  // The ids sit inside the book's format here and are copied to the top level, where open and edit
  // read productTypeId from a design.
  const { formatObject } = book.format!;
  take('book', {
    ...book,
    encPublicDesignId: formatObject!.public_design_id,
    categoryId: formatObject!.category_id,
    productTypeId: formatObject!.product_type_id,
  } as Design);

  const [layflatFormat] = Object.values((await told(inside.getLayflat())) ?? {});
  const layflat = await told(
    inside.createLayflatBookFromPhotos(photos as never, layflatFormat as never, {
      coverTitle: 'Title',
    }),
  );
  take('layflat book', { ...layflat, productTypeId: LAYFLAT } as Design);

  const [oldMug] = Object.values((await told(inside.getMugPaperFormats())) ?? {});
  await told(dispatch(inside.openMugEditor(oldMug as never)));
  take('older mug', getState().designStructure);

  const productId = 2581;
  const { abstractProduct } = (await told(inside.abstractProductGet(productId))) as never as {
    abstractProduct: { products: { productId: number; internalUid: string }[] };
  };
  const { internalUid } = abstractProduct.products.find((each) => each.productId === productId)!;
  dispatch(inside.setAbstractProduct(abstractProduct as never));
  await told(
    dispatch(inside.openEditorFromDesign({ internalUid, productId, abstractProduct } as never)),
  );
  const [page] = getState().designStructure.pages;
  const item = productItemSelector(getState());
  // This mug's layouts are computed from its opened page instead of being taken from the editor's
  // state, and replace what take has stored. The page and the item must therefore be read after
  // the editor has opened.
  const { layouts } = generateSchemaLayouts(page!.format, page!, MUG, undefined, item);
  take('mug', getState().designStructure);
  templates.mug!.layouts = layouts;
  close();
  return templates;
}

/** Each edit makes one, and writes its number into the design. */
interface Version {
  /**
   * Counted over the whole play and not per design, so the number alone identifies a version.
   */
  id: number;
  /** The one that the customer had before them. */
  parent?: number;
  /**
   * The result of contentOf just after the edit; checkDesigns expects exactly this string when the
   * design is opened again.
   */
  content: string;
  /**
   * The running app and not the screen: after a restart the screen has another app, and what the
   * earlier one made is judged by how that one ended.
   */
  by: RunningApp;
  at: number;
  /** It may be gone: the phone ended the app at once, or somebody deleted the design elsewhere. */
  isShaky?: boolean;
  /**
   * Set once the app reports a deletion, and cleared again when the customer orders the design or
   * the app ends before the deletion counts as stored.
   */
  deletedAt?: number;
  isPrinted?: boolean;
  /** It was deleted before its device had heard that the shop has it: there, it still is to be sent. */
  mayReturn?: boolean;
}

interface Work {
  /** A customer, or the device on which a guest has begun it. */
  owner: number | Device;
  /**
   * A tree rather than a list: two devices that edit the same version give it two successors.
   */
  versions: Version[];
  /** Photos that were still on their way then arrive nowhere. */
  isDeleted?: boolean;
}

/**
 * Without the g flag the expression keeps no position between calls, so it can be shared by exec
 * and test. "D3 v12" gives the name D3 and the id 12.
 */
const MARK = /(D\d+) v(\d+)/;
const markIn = (text: string) => {
  const [, name, id] = MARK.exec(text) ?? [];
  return name ? { name, id: Number(id) } : undefined;
};
/**
 * Joins the texts of all pages and takes the first mark among them. A missing design, or one
 * without a mark, gives undefined.
 */
const markOf = (design: Design | null | undefined) =>
  markIn(
    (design?.pages ?? [])
      .flatMap(({ frameTextMap }) => frameTextMap.map(({ content }) => content))
      .join(),
  );

/** The photos and own texts that a customer sees. */
const contentOf = ({ pages = [] }: Design) =>
  pages
    .flatMap(({ frameImageMap, frameTextMap, images }) => [
      ...frameImageMap.map(
        ({ imageIdx }) => /photo-\d+/.exec(JSON.stringify(images[imageIdx ?? -1] ?? ''))?.[0],
      ),
      ...frameTextMap.map(({ content }) => /^(D\d+ v|note )\d+$/.exec(content ?? '')?.[0]),
    ])
    .filter(Boolean)
    .sort()
    .join();

/**
 * Tells a broken rule from an unexpected error: play reports the message of the first and the
 * stack of the second.
 */
class Fault extends Error {}

/**
 * Draws its choices from one seeded dice, so the number and order of the rolls are part of a
 * seed's meaning: an added roll changes what follows it. Failures are returned with the log, not
 * thrown, so that the test can go on with the next seed.
 */
async function play(seed: number, templates: Record<string, Template>) {
  // Puts the clock back for each play, so the seconds in the log count from its beginning.
  jest.setSystemTime(START);
  const roll = makeDice(seed);
  // An empty list gives undefined; open and remove count on that when there is nothing to choose.
  const pick = <Item>(list: readonly Item[]) => list[roll(list.length)];
  const { world, shop, addDevice, close } = openDevices(roll);
  const { db } = shop;
  const kind = pick(Object.keys(KINDS) as (keyof typeof KINDS)[])!;
  const hasLogins = roll(4) === 0;
  const log: string[] = [];
  const say = (text: string) => log.push(`[${((Date.now() - START) / 1000).toFixed(1)}] ${text}`);
  /** The versions with which the shop was to change a design. */
  const updates: (number | undefined)[] = [];
  /** What it had of a design from when on: a basket shows the version that it knows of. */
  const savedAs = new Map<string, number | undefined>();
  /** The versions that the shop has got without their device hearing of it. */
  const unheard = new Set<number | undefined>();
  // Called with what a device sent and what the shop answered. A design's id comes from the answer
  // if it is there, else from the request. If design 7 is stored with v12 at time 5000, savedAs
  // gets "7 5000" with the value 12, which order looks up later. The version stays in unheard
  // until onHeard gets the same mark.
  world.onAsked = (url, body, answer) => {
    const [, what] = /design\/v\d\/(update|add|remove)$/.exec(url) ?? [];
    // A request without data in its answer has not shown that the shop changed anything, so it
    // leaves the records as they are.
    if (!what || !answer?.data) return;
    const mark = markIn(body);
    const [, id] = /"customerDesignId":(\d+)/.exec(body) ?? [];
    say(`  the shop: ${what} ${id ?? ''} ${mark ? `${mark.name} v${mark.id}` : ''}`);
    const { customerDesignId = id, updatedAt } = answer.data as Partial<Row>;
    savedAs.set(`${customerDesignId} ${updatedAt}`, mark?.id);
    if (what === 'update') updates.push(mark?.id);
    unheard.add(mark?.id);
  };
  world.onHeard = (body) => unheard.delete(markIn(body)?.id);

  const people = ['anna', 'ben'].slice(0, hasLogins ? 2 : 1).map((name, at) => {
    const names = { firstName: name, lastName: 'Peeters', passwordHash: '' };
    const customerId = addCustomer(db, { email: `${name}@example.com`, ...names });
    addAddress(db, customerId, { ...names, countryId: 'GB' });
    // Each service says that it is Anna, and each has another account in the shop.
    db.prepare('INSERT INTO externalLogins VALUES (?, ?, ?)').run(
      SERVICES[at]!,
      'anna',
      customerId,
    );
    storeCard(db, customerId, {
      cardType: 'visa',
      behaviour: 'accepted',
      number: '1111',
      expiryMonth: '12',
      expiryYear: '2099',
    });
    return customerId;
  });

  const devices = new Map<string, Device>();
  // Keyed by name, so both "browser" entries get one device while phone and tablet get their own.
  // The clocks are off by -60 to +59 minutes.
  for (const name of KINDS[kind]) {
    // Nobody's clock is right.
    if (!devices.has(name)) devices.set(name, addDevice((roll(120) - 60) * MINUTE));
  }
  // The index keeps two tabs apart in the log, as "browser 0" and "browser 1". The app is a
  // placeholder until start sets it, so nothing may read a screen's state before that.
  const screens = KINDS[kind].map((name, at) => {
    const device = devices.get(name)!;
    return { name: `${name} ${at}`, device, app: undefined as unknown as RunningApp };
  });
  type Screen = (typeof screens)[number];

  const works = new Map<string, Work>();
  let versions = 0;
  // Starts well above the photos 1 to 4 of the templates. Notes take their numbers from it as
  // well, so no photo or note repeats an earlier one.
  let photos = 100;
  const stateOf = ({ app }: Screen) => app.inside.store.getState();
  const designOf = (screen: Screen) => stateOf(screen).designStructure;
  const dispatchTo = ({ app }: Screen) => app.inside.store.dispatch;
  const customerOf = (screen: Screen) => stateOf(screen).user.user.customerId;
  // A guest has no customer id, so the device stands for the owner, and two tabs of one browser
  // then have the same one.
  const ownerOf = (screen: Screen) => customerOf(screen) ?? screen.device;
  // Empty entries are skipped. The name is undefined for a draft without a mark, which is why open
  // and remove filter by it.
  const draftsOf = (screen: Screen) =>
    Object.entries(stateOf(screen).draft).flatMap(([id, draft]) =>
      draft ? [{ draftId: id, name: markOf(draft.designStructure)?.name, draft }] : [],
    );

  async function start(screen: Screen) {
    screen.app = screen.device.start();
    // Polls the store while the faked time passes and gives up after 101 waits of 200 ms, about 20
    // seconds.
    for (let wait = 0; !stateOf(screen).globalTemporary.isPersistentLoaded; wait += 1) {
      if (wait > 100) throw new Fault('The app does not start');
      await pass(200);
    }
    await pass(600);
  }

  async function logIn(screen: Screen, customerId: number) {
    const { app, device } = screen;
    const service = SERVICES[people.indexOf(customerId)]!;
    const entering = app.inside.externalLogin(makeToken(service, HOUR), service);
    await finish(entering);
    // As long as the shop has not heard of the last logout.
    const isIn = await entering.then(
      () => true,
      () => false,
    );
    // A refused login is accepted while answers get lost or the world is not calm. Otherwise the
    // await below throws the error and the play fails.
    if (!isIn && (world.losesAnswers || !world.isCalm)) return say('  is not let in');
    await entering;
    // The guest's designs go over to the customer only after a login that worked. ownerOf changes
    // at the same moment, and checkOwners would otherwise report them as somebody else's.
    for (const work of works.values()) if (work.owner === device) work.owner = customerId;
    await pass(100);
  }
  async function logOut({ app }: Screen) {
    const { logout, registerGuest, registerGuestLater } = app.inside;
    // The logout is finished before a new guest is registered. The registration is not awaited; if
    // it fails, registerGuestLater takes over while the time passes on.
    await finish(logout(true));
    registerGuest().catch(registerGuestLater);
    await pass(1500);
  }

  /** After an edit: writes a new version's number into the design, and remembers what it is. */
  function note(screen: Screen, before: ReturnType<typeof markOf>, name = before!.name) {
    const { pages } = designOf(screen);
    const isMarked = ({ content }: { content?: string | null }) => MARK.test(content ?? '');
    // Looks for the page that bears the mark. A new design has none, findIndex gives -1, and the
    // first page is taken.
    const page = Math.max(
      0,
      pages.findIndex(({ frameTextMap }) => frameTextMap.some(isMarked)),
    );
    const texts = pages[page]!.frameTextMap;
    // An edited design keeps its mark in the same frame; a new one gets it in the last text frame
    // of the page. If there is no such frame the index is -1, which for an edited design means
    // that its text was lost.
    const at = before ? texts.findIndex(isMarked) : texts.length - 1;
    if (at < 0) throw new Fault(`The text of ${name} is gone`);
    const id = ++versions;
    const { setTextFieldContent } = screen.app.inside.designStructure;
    dispatchTo(screen)(setTextFieldContent(page, at, `${name} v${id}`));
    // Read after the mark was written, so the expected content includes the new version's own
    // number.
    const content = contentOf(designOf(screen));
    const version = { id, parent: before?.id, content, by: screen.app, at: Date.now() };
    works.get(name)!.versions.push(version);
    say(`  ${content}${before ? ` after v${before.id}` : ''}`);
  }

  function begin(screen: Screen) {
    const { inside } = screen.app;
    const dispatch = dispatchTo(screen);
    const form = pick(Object.keys(templates))!;
    dispatch(inside.resetEditorSlices());
    dispatch(inside.designStructure.setData(templates[form]!.design));
    // A mug gets a text frame here because note needs one to write the mark into. The test by
    // substring covers both mugs.
    if (form.includes('mug')) dispatch(inside.addTextFrame(0));
    const name = `D${works.size + 1}`;
    // The entry must exist before note is called, which adds the first version to it. Works are
    // never removed, so their count gives an unused name.
    works.set(name, { owner: ownerOf(screen), versions: [] });
    say(`  begins a ${form}`);
    note(screen, undefined, name);
  }

  const textsOf = (design: Design): string[] => contentOf(design).match(/note \d+/g) ?? [];
  // Rolls 0 to 3 change a photo; on a design with one page, 4 and 5 apply a layout and 6 and 7 add
  // a note while there are fewer than four texts. With the other rolls just the mark changes. A
  // new version is noted in each case, so even an edit without another effect can be followed.
  function edit(screen: Screen) {
    const design = designOf(screen);
    const { pages, productTypeId } = design;
    if (pages.length === 0) return begin(screen);
    const before = markOf(design);
    const { inside } = screen.app;
    const dispatch = dispatchTo(screen);
    const isMug = pages.length === 1;
    const what = roll(10);
    if (what < 4) {
      const photo = makePhoto(++photos) as never;
      const page = isMug ? 0 : roll(pages.length);
      const frames = pages[page]!.frameImageMap.length;
      // With more than four pages a frame is added away from the first two and last two: for 20
      // pages the index runs from 2 to 17.
      if (pages.length > 4) {
        dispatch(inside.addPhotoFrameToExistingPage(2 + roll(pages.length - 4), photo));
      } else if (frames > 0) dispatch(inside.replacePhoto(page, roll(frames), photo));
    } else if (isMug && what < 6) {
      const form = productTypeId === MUG ? 'mug' : 'older mug';
      dispatch(inside.applyLayoutToCanvas(pick(templates[form]!.layouts)!));
    } else if (isMug && what < 8 && pages[0]!.frameTextMap.length < 4) {
      dispatch(inside.addTextFrame(0));
      // The new frame is taken to be the last one, so its index is found after adding it.
      const at = designOf(screen).pages[0]!.frameTextMap.length - 1;
      dispatch(inside.designStructure.setTextFieldContent(0, at, `note ${++photos}`));
    }
    const now = textsOf(designOf(screen));
    // Looks only for notes that were there before and are missing now. Added ones are fine, and
    // the mark is left out because note checks that itself.
    const lost = textsOf(design).filter((text) => !now.includes(text));
    if (lost.length > 0) throw new Fault(`${lost} of ${before?.name} went with a layout`);
    note(screen, before);
  }

  interface Row {
    customerDesignId: number;
    customerId: number;
    productTypeId: number;
    structure: string;
    isComplete: number;
    orderId: number | null;
    updatedAt: number;
  }
  // Reads the table anew at each call, so a result is a picture of that moment. Rows with a mark
  // also get its name and id; for others both stay undefined.
  const rows = () =>
    (db.prepare('SELECT * FROM customerDesigns').all() as unknown as Row[]).map((row) => ({
      ...row,
      ...markIn(row.structure),
    }));

  async function load({ app }: Screen, row: { customerDesignId: number; productTypeId: number }) {
    const { customerDesignId, productTypeId } = row;
    const { store, loadCustomerDesign } = app.inside;
    const loading = store.dispatch(
      loadCustomerDesign({ customerDesignId, reorder: false, productTypeId }),
    );
    await finish(loading);
    // Returning the promise passes a failure on: open swallows it, while checkDesigns lets it end
    // the play.
    return loading;
  }
  /** Opens a design as the list of drafts does. */
  async function open(screen: Screen) {
    const drafts = draftsOf(screen).filter(({ name }) => name);
    const isOnline = screen.device.isOnline();
    // What the list could offer from the shop: finished designs of this customer that are not
    // ordered, and none while the device is offline.
    const known = rows().filter(
      ({ name, customerId, isComplete, orderId }) =>
        isOnline && name && customerId === customerOf(screen) && isComplete && !orderId,
    );
    const draft = pick(drafts);
    const row = pick(known);
    const { customerDesignId, productTypeId } = draft?.draft.designStructure ?? row ?? {};
    say(`  opens ${draft?.name ?? row?.name}`);
    // A design that the shop knows is loaded by its id even if a draft was picked. One without an
    // id exists as a draft alone, so it is put into the editor and then checked for a newer
    // version.
    if (customerDesignId) {
      await load(screen, { customerDesignId, productTypeId: Number(productTypeId) }).catch(
        () => {},
      );
    } else if (draft) {
      dispatchTo(screen)(screen.app.inside.loadDraftToState(draft.draftId));
      await finish(dispatchTo(screen)(screen.app.inside.replaceOvertakenDraft()));
    }
    say(`  shows ${contentOf(designOf(screen))}`);
  }

  async function restart(screen: Screen, isClosed: boolean) {
    // After a proper close all edits count as stored. After a sudden end the last 450 ms are in
    // doubt: for an end at 10,000 the limit is 9,550, so an edit at 9,700 becomes shaky, and a
    // deletion at that time no longer counts.
    const storedUntil = isClosed ? Date.now() : Date.now() - NOT_STORED_YET;
    screen.app.end(isClosed);
    for (const version of [...works.values()].flatMap(({ versions }) => versions)) {
      if (version.by === screen.app && version.at > storedUntil) version.isShaky = true;
      if (version.deletedAt && version.deletedAt > storedUntil) version.deletedAt = undefined;
    }
    await start(screen);
  }

  async function comeBack(screen: Screen) {
    screen.app.show('active');
    // Deliberately not awaited, so that the next step can overlap with it; the catch keeps a
    // failure from becoming an unhandled rejection.
    dispatchTo(screen)(screen.app.inside.replaceOvertakenDraft(true)).catch(() => {}); // as editors do
    await pass(world.isCalm ? SECOND : roll(3000));
  }
  // The screen in the customer's hands. take moves it on, and checkDesigns uses it at the end as a
  // device with a past, next to the new phone.
  let held = screens[0]!;
  /** Somebody goes on at another screen. */
  async function take(screen: Screen) {
    if (screen === held) return;
    const isPutAway = roll(3) > 0;
    // In about one case of three the former screen stays in front, so two apps are active at once.
    if (isPutAway) held.app.show('background');
    await pass(screen.device === held.device ? 700 : 4000);
    held = screen;
    await comeBack(screen);
  }

  async function order(screen: Screen) {
    const { inside, alerts } = screen.app;
    const { dispatch, getState } = inside.store;
    // A guest or an empty editor has nothing to order, and the step passes without effect.
    if (!customerOf(screen) || !designOf(screen).pages.length) return;
    // Whoever buys a design wants it, deleted elsewhere or not.
    const bought = markOf(designOf(screen));
    const version = works.get(bought?.name ?? '')?.versions.find(({ id }) => id === bought?.id);
    if (version) version.deletedAt = undefined;
    const added = dispatch(inside.addToCart({ quantity: 1, options: {} } as never));
    await finish(added);
    const { error } = (await added) ?? {};
    if (error) return say('  not added');
    dispatch(inside.proceedToCheckout());
    await finish(dispatch(inside.chooseCard()));
    // Somebody may go on with it while the order is looked through.
    const other = pick(screens)!;
    if (other !== screen && designOf(other).pages.length > 0) {
      say(`  and meanwhile ${other.name}:`);
      edit(other);
      if (roll(2)) other.app.show('background');
      await pass([SECOND, 8 * SECOND, 65 * SECOND][roll(3)]!);
    }
    // The basket draws this device's copy, unless it knows of a newer one.
    const seen = new Map(
      getState()
        .cart.carts.flatMap(({ items = [] }) => items ?? [])
        .map(({ customerDesignId, designUpdatedAt = 0 }) => {
          const own = draftsOf(screen).find(
            ({ draft }) => draft.designStructure.customerDesignId === customerDesignId,
          )?.draft.designStructure;
          // The own copy is what the basket draws if it was never saved in the shop or was saved
          // no earlier than the basket's version. With an own save at 500 and a basket that knows
          // of 700, the version is looked up in savedAs instead.
          const isShown =
            own && (!isSavedInShop(own) || Number(own.lastSavedToBackendAt) >= designUpdatedAt);
          const stored = savedAs.get(`${customerDesignId} ${designUpdatedAt}`);
          return [customerDesignId, isShown ? markOf(own)?.id : stored];
        }),
    );
    // Taken before the order is placed, so that the loop below judges just the designs that this
    // order has added.
    const before = rows();
    const isOrdered = (id: number) =>
      before.some((row) => row.customerDesignId === id && row.orderId);
    const leaving = new AbortController();
    const press = { left: leaving.signal, onCharge() {} };
    const asked = new Set<string>();
    function answer() {
      // splice empties the list, so an alert is handled once. Other titles are dropped, and a
      // random button is pressed because the rules must hold for either choice.
      for (const { title, buttons } of alerts.splice(0)) {
        if (![CHANGED, MISSING].includes(title)) continue;
        asked.add(title);
        buttons[roll(buttons.length)]?.onPress?.();
      }
    }
    answer(); // the checkout may have asked, too
    // Questions from before the order was placed do not excuse a wrong print, so counting begins
    // afresh here.
    asked.clear();
    const placing = dispatch(inside.placeOrder(getState().cart, press));
    // Without a card, the payment's sheet waits for one.
    const patience = setTimeout(() => leaving.abort(), 5 * MINUTE);
    // Questions come up while placeOrder is still running, so they have to be answered beside it
    // and not after it.
    const answering = setInterval(answer, SECOND);
    await finish(placing);
    // Both timers live on the play's faked clock and would otherwise go off during later steps.
    clearInterval(answering);
    clearTimeout(patience);
    const isAsked = asked.has(CHANGED);
    for (const row of rows()) {
      if (!row.orderId || isOrdered(row.customerDesignId) || !row.name) continue;
      const work = works.get(row.name)!;
      const printed = work.versions.find(({ id }) => id === row.id)!;
      printed.isPrinted = true;
      const shown = seen.get(row.customerDesignId);
      say(`  ${row.name} v${row.id} is printed${isAsked ? ', after a question' : ''}`);
      const gallery = db.prepare('SELECT 1 FROM photos WHERE sourcePictureId = ?');
      const isThere = (photo: string) => !!gallery.get(photo);
      // A structure without photos counts as having them all, since every is true for an empty
      // list.
      const hasAll = (row.structure.match(/photo-\d+/g) ?? []).every(isThere);
      // An incomplete design must not be printed at all; one whose photos are not in the shop may
      // be, but only after the customer was asked.
      if (!row.isComplete || !(hasAll || asked.has(MISSING))) {
        throw new Fault(`${row.name} was printed without its photos`);
      }
      // Without a question about changes, the printed version must be the one that the basket
      // showed. If it is not known what was shown, there is nothing to compare.
      if (shown && shown !== row.id && !isAsked) {
        throw new Fault(`${row.name} was printed as v${row.id}, and v${shown} was seen`);
      }
    }
  }

  async function remove(screen: Screen) {
    const draft = pick(draftsOf(screen).filter(({ name }) => name));
    if (!draft || !screen.device.isOnline()) return;
    const { customerDesignId } = draft.draft.designStructure;
    const { deleteDraftItem } = screen.app.inside;
    const deleting = dispatchTo(screen)(
      deleteDraftItem({ localDraftId: draft.draftId, customerDesignId } as never),
    );
    let isDone = true;
    // Attached before the time runs on, so that a refusal is noted and not left unhandled.
    deleting.catch(() => {
      isDone = false;
    });
    await finish(deleting);
    say(`  ${isDone ? 'deletes' : 'could not delete'} ${draft.name}`);
    const work = works.get(draft.name!)!;
    const { versions } = work;
    // Done even if the deletion failed, because the shop may have carried it out without the
    // device hearing of it. From then on the versions may be there or not.
    work.isDeleted = true;
    for (const version of versions) version.isShaky = true;
    // Walks from the deleted version to the first one by way of the parents. If v5 and v6 both
    // come from v3, deleting v5 marks v5 and v3, while v6 from another device is still wanted.
    // After a failed deletion the loop does not run.
    for (let id = isDone ? markOf(draft.draft.designStructure)?.id : undefined; id; ) {
      const version = versions.find((each) => each.id === id);
      if (version && unheard.has(id)) version.mayReturn = true;
      else if (version) version.deletedAt = Date.now();
      id = version?.parent;
    }
  }

  // The weight says how often a step lies in the hat. These add up to 84, so an edit is drawn in
  // 30 of 84 cases; the four steps for logins bring the sum to 100.
  const steps: [weight: number, name: string, step: (screen: Screen) => unknown][] = [
    [30, 'edit', edit],
    [
      4,
      'save',
      (screen) => dispatchTo(screen)(screen.app.inside.designStructure.requestSaveToBackend()),
    ],
    [20, 'wait', () => pass([200, 700, 3000, 8000, 20_000, 62_000][roll(6)]!)],
    [4, 'connection', ({ device }) => device.goOnline(!device.isOnline())],
    [2, 'begin', begin],
    [6, 'open', open],
    [
      4,
      'look at the drafts',
      async (screen) => {
        const { refreshDrafts, dropDeletedDrafts } = screen.app.inside;
        // Offline these calls may fail, which is no fault of the play, so allSettled swallows the
        // failure. The list is refreshed before deleted drafts are dropped.
        await finish(Promise.allSettled([dispatchTo(screen)(refreshDrafts())]));
        await finish(Promise.allSettled([dispatchTo(screen)(dropDeletedDrafts())]));
      },
    ],
    [
      4,
      'look elsewhere',
      async (screen) => {
        screen.app.show('background');
        await pass(300);
        await comeBack(screen);
      },
    ],
    [
      3,
      'edit, and somebody else, too',
      async (screen) => {
        // Another device is needed here, so with two tabs of one browser a single screen edits.
        const other = screens.find(({ device }) => device !== screen.device);
        const both = other ? [screen, other] : [screen];
        // Both edit before either goes to the background, so that neither hears of the other's
        // change through it and the versions can branch.
        for (const each of both) edit(each);
        for (const each of both) each.app.show('background');
        await pass(300);
        for (const each of both) await comeBack(each);
      },
    ],
    [2, 'close', (screen) => restart(screen, true)],
    [1, 'die', (screen) => restart(screen, false)],
    [3, 'order', order],
    [1, 'delete', remove],
  ];
  // Concerns the access tokens of all devices at once, since the table is not filtered by
  // customer.
  const runOut = () => db.exec("UPDATE tokens SET expiresAt = 0 WHERE kind = 'access'");
  if (hasLogins) {
    steps.push(
      [5, 'log out', (screen) => customerOf(screen) && logOut(screen)],
      [
        8,
        'log in',
        async (screen) => {
          if (customerOf(screen) || !screen.device.isOnline()) return;
          if (roll(2)) {
            // The guest's login has run out, and is being renewed.
            runOut();
            screen.app.show('active');
            await pass(roll(400));
          }
          const customerId = pick(people)!;
          if (roll(3) === 0) {
            say('  the answer gets lost, and the password is looked for again');
            // While this is set, logIn accepts a refusal. It has to be taken back before the later
            // login, which should go by the usual rules.
            world.losesAnswers = true;
            if (roll(2)) begin(screen);
            await pass(roll(3000));
            await logIn(screen, customerId);
            world.losesAnswers = false;
            edit(screen);
            screen.app.show('background');
            await pass(5 * SECOND);
            await comeBack(screen);
          }
          await logIn(screen, customerId);
        },
      ],
      [2, 'login runs out', runOut],
      [1, 'login ends', () => db.exec('DELETE FROM sessions')],
    );
  }
  // Repeats each step as often as its weight, so that an even pick gives the weighted chance.
  const hat = steps.flatMap((step) => Array<typeof step>(step[0]).fill(step));

  function checkOwners() {
    for (const screen of screens) {
      const owner = ownerOf(screen);
      const designs = [
        designOf(screen),
        ...draftsOf(screen).map(({ draft }) => draft.designStructure),
      ];
      // Covers the open design and the drafts. Designs without a known mark are passed over, as no
      // owner was recorded for them.
      for (const design of designs) {
        const work = works.get(markOf(design)?.name ?? '');
        if (work && work.owner !== owner)
          throw new Fault(`${screen.name} shows ${contentOf(design)} of another`);
      }
    }
  }

  async function connect(isOnline: boolean) {
    for (const device of devices.values()) {
      device.goOnline(isOnline);
      await pass(3 * SECOND);
    }
  }
  async function settleAll() {
    world.isCalm = true;
    await connect(true);
    const underWay = world.longestUpload;
    world.longestUpload = 0;
    // New uploads are quick from here on, but one that has already begun may still need the former
    // longest time, which is therefore added to the wait.
    await pass(130 * SECOND + underWay);
    // What the shop refused until now is sent with the next chance.
    for (const isOnline of [false, true]) await connect(isOnline);
    await pass(200 * SECOND);
  }

  /** Whoever takes a new phone finds all that was made, once. */
  async function checkDesigns(name: string, work: Work, inspector: Screen) {
    const { versions, owner, isDeleted } = work;
    const own = rows().filter((row) => row.name === name && row.customerId === owner);
    for (const row of own.filter(({ orderId }) => !orderId)) {
      // The mark in the row tells which version the shop claims to have; its recorded content is
      // then what both viewers must show.
      const made = versions.find(({ id }) => id === row.id)?.content;
      for (const viewer of [inspector, held]) {
        await load(viewer, row);
        const design = designOf(viewer);
        const content = contentOf(design);
        const where = `on the ${viewer.name}`;
        if (content !== made) throw new Fault(`${made} opens as ${content} ${where}`);
        // A deleted design may lack photos, since those still under way at the time had nowhere to
        // go.
        if (awaitsPhotos(design) && !isDeleted) throw new Fault(`${made} lacks photos ${where}`);
      }
    }
    const nextOf = ({ id }: Version) => versions.filter(({ parent }) => parent === id);
    // A version also counts as kept if a later one made from it is kept: with v3, v5 and v8 in a
    // line, a complete row with v8 is enough for all three. The recursion ends because a successor
    // has a higher number.
    const isKept = (version: Version): boolean =>
      version.isPrinted ||
      own.some(({ id, isComplete }) => id === version.id && isComplete) ||
      nextOf(version).some(isKept);
    // The ends of the branches, judged with doubt: if v5 is shaky and the sole successor of v3,
    // both are in the list, as either may be the newest that survived.
    const last = versions.filter((version) => nextOf(version).every(({ isShaky }) => isShaky));
    const there = own.map(({ id, isComplete }) => `v${id}${isComplete ? '' : ' without photos'}`);
    for (const version of last) {
      if (version.isShaky || isKept(version)) continue;
      throw new Fault(`${version.content} is gone, there is ${there.join() || 'nothing'}`);
    }
    const isWanted = (version: Version) =>
      version.mayReturn || (last.includes(version) && !version.deletedAt);
    const wanted = new Set(versions.filter(isWanted).map(({ id }) => id));
    // delete is true only the first time for an id, so of two unordered rows with v8 the second is
    // left over, just like a row that nobody wants.
    const spare = own.filter(({ orderId, id }) => !orderId && !wanted.delete(id!));
    if (spare.length > 0) {
      throw new Fault(`Nobody wants v${spare.map(({ id }) => id)} of ${name}, there is ${there}`);
    }
  }

  try {
    world.isCalm = true;
    for (const screen of screens) await start(screen);
    // Without separate logins everybody is the first customer. A tab that already has the login
    // from its neighbour is skipped.
    for (const screen of screens)
      if (!hasLogins && !customerOf(screen)) await logIn(screen, people[0]!);
    await pass(3 * SECOND);
    begin(held);
    await pass(MINUTE);
    // The other screens open the first design, so that from the start several may work on the same
    // one.
    for (const screen of screens.slice(1)) await open(screen);
    world.isCalm = roll(3) === 0;
    // Every third seed has slow uploads, which gives the other steps time to happen while photos
    // are still on their way.
    if (seed % 3 === 0) world.longestUpload = 5 * MINUTE;
    for (let count = 0; count < STEPS; count++) {
      const screen = pick(screens)!;
      await take(screen);
      const [, name, step] = pick(hat)!;
      say(`${screen.name}: ${name}`);
      await step(screen);
      await pass(100 + roll(900));
      // Checked after each step, so a design shown to the wrong customer is noticed even if a
      // later step would hide it.
      checkOwners();
    }
    say('all is well');
    await settleAll();
    const inspector: Screen = { name: 'new phone', device: addDevice(), app: held.app };
    await start(inspector);
    for (const customerId of people) {
      if (hasLogins) {
        // Drafts wait on a device until their customer is logged in there, so each screen becomes
        // this customer before the shop's rows are judged. Screens that already belong to them are
        // left alone.
        for (const screen of screens) {
          if (customerOf(screen) === customerId) continue;
          if (customerOf(screen)) await logOut(screen);
          checkOwners();
          await logIn(screen, customerId);
        }
        await settleAll();
        checkOwners();
      }
      await logIn(inspector, customerId);
      for (const [name, work] of works) {
        if (work.owner === customerId) await checkDesigns(name, work, inspector);
      }
    }
  } catch (failure) {
    const { message, stack } = failure as Error;
    const isFault = failure instanceof Fault;
    return { kind: `${kind}${hasLogins ? ', logins' : ''}`, fault: isFault ? message : stack, log };
  } finally {
    // Runs after a failure as well, so one play's devices and shop are not left open for the next.
    close();
  }
  return { kind: `${kind}${hasLogins ? ', logins' : ''}`, log };
}

beforeAll(() => jest.useFakeTimers({ now: START }));
afterAll(() => jest.useRealTimers());

test('whatever happens on several devices, all that was made is found, once', async () => {
  const templates = await makeTemplates();
  const plays = seeds(20, 5000);
  // Gathered over all seeds and compared with an empty list at the end, so one run names each seed
  // that failed and not just the first.
  const faults: string[] = [];
  for (const seed of plays) {
    const { kind, fault, log } = await play(seed, templates);
    // Whoever plays one alone wants to know how it came to that.
    const steps = plays.length === 1 ? `\n${log.join('\n')}` : '';
    if (fault) faults.push(`${seed}, ${kind}: ${fault}${steps}`);
  }
  expect(faults).toEqual([]);
}, 3_600_000);
