/*
 * Plays customers' journeys through the whole app, on a made phone and against a shop that answers
 * requests. Each test opens a world of the shop, makes a phone that belongs to it and starts the
 * app, either at its beginning or at a workbench path that leads straight to a screen. It then
 * presses and types by test id, label or visible text. What came of it is read from the screen,
 * from the phone's own records such as its log and alerts, and from the requests that asked finds
 * for that world. The world has to be open before the app starts, and the app is ended after each
 * test.
 */
import { Platform } from 'react-native';
import { takePhotos } from './native/photos';
import { makePhone } from './phone';
import {
  asked,
  endApp,
  layOut,
  openWorld,
  pressBack,
  pressNotification,
  read,
  startApp,
} from './startApp';

const os = Platform.OS as 'android' | 'ios';
/**
 * For waits that may include the start of the app or the loading of a screen. Waits without it
 * keep the shorter default.
 */
const SOON = { timeout: 120_000 };

afterEach(endApp);

test('a newcomer passes the intro and is asked about notifications', async () => {
  // The system is part of the name, so that the runs for Android and iOS do not share a world.
  const world = `newcomer-${os}`;
  await openWorld(world);
  // The language decides which texts are looked for below: French here, English where a test names
  // none.
  const phone = makePhone({ os, world, language: 'fr-BE', country: 'BE' });
  const { screen, waitFor, fireEvent } = await startApp(phone);
  await waitFor(() => screen.getByText('Imprimez vos souvenirs depuis votre téléphone'), SOON);
  for (const slide of ['next', 'next', 'start_now']) {
    await fireEvent.press(screen.getByTestId(`intro.${slide}`));
  }
  await fireEvent.press(await waitFor(() => screen.getByTestId('allow_notifications.allow')));
  await waitFor(() => screen.getByText('Albums photo'), SOON);
  expect(phone.push).toBe('granted');

  if (os === 'android') {
    // With the intro behind the customer, back has to leave the app from the shop, and exactly
    // once, rather than return to a slide. iPhones have no such button.
    pressBack();
    expect(phone.log.filter((line) => line === 'exit')).toHaveLength(1);
  }
});

test('a newcomer registers in the intro and goes on into the shop', async () => {
  const world = `registers-${os}`;
  await openWorld(world);
  const phone = makePhone({ os, world });
  const { screen, waitFor, fireEvent } = await startApp(phone);
  // Waits before it presses, because each press may lead to a screen that is not there yet.
  const press = async (id: string) =>
    fireEvent.press(await waitFor(() => screen.getByTestId(id), SOON));
  for (const slide of ['next', 'next', 'sign_in']) await press(`intro.${slide}`);
  await press('login.create_account');
  await waitFor(() => screen.getByTestId('create_account.sign_up'), SOON);
  // The keys are the ends of the test ids: first_name fills create_account.first_name.
  const fields = {
    first_name: 'Anna',
    last_name: 'Jansen',
    email: 'anna@example.com',
    password: 'holiday7',
    repeat_password: 'holiday7',
  };
  for (const [name, text] of Object.entries(fields)) {
    await fireEvent.changeText(screen.getByTestId(`create_account.${name}`), text);
  }
  await press('create_account.sign_up');
  await press('allow_notifications.allow');
  await waitFor(() => screen.getByText('Photo books'), SOON);
  const [registration] = await asked(world, '/api/auth/v2/register');
  expect(registration).toMatchObject({ status: 200, body: { mobileDevice: 'mobile' } });
});

test('photos of the phone are chosen and reach the shop', async () => {
  const world = `photos-${os}`;
  await openWorld(world);
  const phone = makePhone({ os, world, photos: takePhotos(os, 12) });
  // Its album has no name, which hides no other.
  phone.photos[1]!.album = null;
  // One failing download is set for each photo on iOS, and all three chosen ones still have to
  // arrive.
  if (os === 'ios') for (const photo of phone.photos) photo.failingDownloads = 1;
  const app = await startApp(phone, { workbench: '/screens/SelectPhotoAlbum?book=80' });
  const { screen, waitFor, fireEvent } = app;
  await fireEvent.press(await waitFor(() => screen.getByTestId('LocalPhotosScreen'), SOON));
  await waitFor(() => screen.getByText('03 July 2026'), SOON);
  // The photos are looked for only after this, as a list without a size may not draw its rows.
  await layOut(app);
  // The id is not unique: several photos carry it, and the text of the next button holds only if
  // there are exactly three.
  for (const photo of screen.getAllByTestId('local_image_0')) await fireEvent.press(photo);
  await fireEvent.press(screen.getByText('Add 3 photos'));
  // The alert must have come before its button can be pressed through the phone's list.
  await waitFor(() => expect(phone.alerts).toHaveLength(1));
  phone.alerts[0]!.press('Selection order');
  await waitFor(
    async () => {
      const uploads = await asked(world, '/api/customer/gallery/v1/upload');
      // This also holds while nothing was sent yet, so the count below is what keeps the wait
      // going.
      expect(uploads.every(({ status }) => status === 200)).toBe(true);
      // One that is under way while its book is first saved goes twice, with a longer note.
      const photos = new Set(uploads.map(({ bytes }) => Math.round(bytes / 1000)));
      expect(photos.size).toBe(3);
    },
    { ...SOON, interval: 500 },
  );
  // No photo may still be decoded at the end. On iOS there was one at a time at most, on Android
  // none at all.
  expect(phone.decoded).toEqual({ now: 0, most: os === 'ios' ? 1 : 0 });
});

test('own photos are there whatever the customer allows, with or without a date and a named album', async () => {
  const world = `some-photos-${os}`;
  await openWorld(world);
  const photos = takePhotos(os, 12);
  if (os === 'android') {
    // As a messenger leaves it, and beside all folders.
    const came = { creationTime: null, modificationTime: new Date(2026, 6, 5, 12).getTime() };
    // Without a creation time only the other date can place this photo. Months count from 0, so 6
    // is July and the photo belongs under 5 July.
    Object.assign(photos[0]!, came);
    photos[1]!.album = null;
  }
  const phone = makePhone({ os, world, photos, photoAccess: 'limited' });
  const app = await startApp(phone, { workbench: '/screens/SelectPhotoAlbum?book=80' });
  const { screen, waitFor, fireEvent } = app;
  await fireEvent.press(await waitFor(() => screen.getByTestId('LocalPhotosScreen'), SOON));
  await waitFor(() => screen.getByText('03 July 2026'), SOON);
  await layOut(app);
  // Takes the two digits in front of each heading's month, in the order in which they are read:
  // "05 July 2026" gives 05.
  const days = read(app).match(/\d\d(?= July 2026)/g);
  // Newest day first. The extra day on Android is the photo without a creation time, which must be
  // neither lost nor put elsewhere.
  expect(days).toEqual(os === 'android' ? ['05', '03', '02', '01'] : ['03', '02', '01']);
});

test('asks for photos once, and shows them as soon as they are allowed in the settings', async () => {
  const world = `asks-${os}`;
  await openWorld(world);
  const phone = makePhone({ os, world, photos: takePhotos(os, 12), photoAccess: 'none' });
  const workbench = '/screens/SelectPhotoAlbum?book=80';
  const { screen, waitFor, fireEvent } = await startApp(phone, { workbench });
  const choose = async () => fireEvent.press(screen.getByTestId('LocalPhotosScreen'));
  // Tried again until the button exists. Once it is found it is pressed, and the waiting ends.
  await waitFor(choose, SOON);
  const needed = /^(Brightmoor needs permission|Please enable)/;
  await waitFor(() => screen.getAllByText(needed));
  // The permission changes while the app is in the background, as it does in the settings. The app
  // has to notice on its return, without another press.
  phone.leaveApp();
  phone.photoAccess = 'limited';
  phone.returnToApp();
  await waitFor(() => expect(screen.queryByText(needed)).toBeNull());
  await choose();
  await waitFor(() => screen.getByText('03 July 2026'));
  // Counted after the second choice, so it shows that the system's question did not come up again.
  expect(phone.log.filter((line) => line === 'photos.request')).toHaveLength(1);
});

test('a phone without photos says so', async () => {
  const world = `no-photos-${os}`;
  await openWorld(world);
  const workbench = '/screens/SelectPhotoAlbum?book=80';
  const { screen, waitFor, fireEvent } = await startApp(makePhone({ os, world }), { workbench });
  const isReady = { accessibilityState: { disabled: false } };
  // The button can be there before it is enabled, and a press would then do nothing. A failed
  // expectation makes waitFor try again.
  const button = await waitFor(() => {
    const found = screen.getByTestId('LocalPhotosScreen');
    expect(found.props).toMatchObject(isReady);
    return found;
  }, SOON);
  await fireEvent.press(button);
  await waitFor(() => screen.getByText(/^No photos available/), SOON);
});

test('a design is there again after the system has ended the app', async () => {
  const world = `design-${os}`;
  await openWorld(world);
  const phone = makePhone({ os, world });
  const { screen, waitFor, fireEvent } = await startApp(phone, { workbench: '/design' });
  await fireEvent.press(await waitFor(() => screen.getByText('Photo book'), SOON));
  const text = await waitFor(() => screen.getByLabelText('Text 1'), SOON);
  await fireEvent.changeText(text, 'Our summer by the sea');
  phone.leaveApp();
  // Real time for the app to store the design after it was left, before it is started anew.
  await new Promise((resolve) => setTimeout(resolve, 300));

  // The same phone is used again: what it has stored is all that links this start to the first.
  const again = await startApp(phone, { workbench: '/design' });
  await again.waitFor(() => again.screen.getAllByText('Our summer by the sea'), SOON);
});

test('an order is shown, and its receipt opens in the phone’s browser', async () => {
  const world = `receipt-${os}`;
  const { orderIds } = (await openWorld(world, 'customer-with-orders')) as { orderIds: number[] };
  const phone = makePhone({ os, world });
  // The first start only logs in. The second one uses the same phone and so finds the customer
  // logged in.
  const login = await startApp(phone, { workbench: '/design' });
  await login.fireEvent.press(await login.waitFor(() => login.screen.getByText('Log in'), SOON));
  await login.waitFor(() => login.screen.getByText('anna@example.com'), SOON);

  const order = `/screens/OrderDetails?orderId=${orderIds[0]}`;
  const { screen, waitFor, fireEvent } = await startApp(phone, { workbench: order });
  const receipt = 'order-details.download-receipt-button';
  await fireEvent.press(await waitFor(() => screen.getByTestId(receipt), SOON));
  // This shop is not encrypted: it gets no login.
  const opened = /^open http:.*\/account\/receipt\?orderId=\d+&locale=en-GB$/;
  // The log holds other lines too, and the address of the shop may vary, so one line that fits the
  // pattern is enough.
  await waitFor(() => expect(phone.log).toContainEqual(expect.stringMatching(opened)));
});

test('a pressed notification opens its link and is reported', async () => {
  const world = `press-${os}`;
  await openWorld(world);
  const phone = makePhone({ os, world });
  const { screen, waitFor } = await startApp(phone);
  // The notification is pressed only once the app is up and shows its intro.
  await waitFor(() => screen.getByTestId('intro.skip'), SOON);
  pressNotification({ id: 'n7', deeplink: 'brightmoor://basket' });
  await waitFor(() => expect(phone.log).toContain('open brightmoor://basket'));
  // Only one with an id is reported.
  await waitFor(async () => expect(await asked(world, '/push/opened')).not.toEqual([]));
});

test('a page of the web that does not come is asked for again, and the way back leads through its pages', async () => {
  const world = `help-${os}`;
  await openWorld(world);
  const phone = makePhone({ os, world });
  const { screen, waitFor, fireEvent } = await startApp(phone, { workbench: '/screens/Faq' });
  // Gives undefined when there is no web view, so the same call serves to check that it is there
  // and that it is gone.
  const findPage = () => screen.container.queryAll(({ type }) => type === 'RNCWebView')[0];
  // No page is really loaded: the test sends the events of the native view itself. With canGoBack
  // it tells the app whether the page has a history of its own.
  const happens = (event: string, canGoBack = false) => {
    const url = 'https://help.example/';
    const nativeEvent = { url, canGoBack, loading: false, title: '', description: '', code: -1 };
    return fireEvent(findPage()!, event, {
      nativeEvent,
      // Handlers may call these two methods of a real event, and would throw without them.
      persist() {},
      isDefaultPrevented: () => true,
    });
  };
  await waitFor(() => expect(findPage()).toBeTruthy(), SOON);
  await happens('loadingError');
  await fireEvent.press(await waitFor(() => screen.getByText('Try again')));

  await waitFor(() => expect(findPage()).toBeTruthy());
  await happens('loadingFinish', true);
  // The system ends its process to save memory, and the view stays blank.
  await happens(os === 'ios' ? 'contentProcessDidTerminate' : 'renderProcessGone');
  // Checked without waiting: the blank view has to be gone as soon as the event was handled.
  expect(findPage()).toBeUndefined();
  await fireEvent.press(await waitFor(() => screen.getByText('Try again')));
  await waitFor(() => expect(findPage()).toBeTruthy());
  await happens('loadingFinish', true);
  expect(screen.queryByTestId('loadingScreenSpinnerWrapper')).toBeNull();
  await fireEvent.press(screen.getByTestId('common.Back'));
  // The page had a history, so the first way back stays on this screen. The next event reports
  // that none is left, and the second way back then closes it.
  expect(findPage()).toBeTruthy();
  await happens('loadingFinish');
  await fireEvent.press(screen.getByTestId('common.Back'));
  await waitFor(() => expect(findPage()).toBeUndefined());
});
