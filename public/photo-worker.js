/*
 * Answers the addresses of photos that a person added in this browser, from the browser's own
 * database (`app/platform/photoLibrary/browser/photoTable.ts`). Everything else is left to the
 * browser, so the app's files and their updates never pass through here.
 */
const PHOTOS = '/my-photos/';

self.addEventListener('install', (event) => {
  self.skipWaiting();
  try {
    // Browsers that know routes don't even wake this worker for other addresses.
    const others = { not: { urlPattern: new URLPattern({ pathname: `${PHOTOS}*` }) } };
    event.addRoutes({ condition: others, source: 'network' }).catch(() => {});
  } catch {}
});

// The page that has just added its first photos needs them at once.
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('message', (event) => event.waitUntil(self.clients.claim()));

const open = () =>
  new Promise((resolve, reject) => {
    const opening = indexedDB.open('brightmoor-photos');
    // Only the app makes it.
    opening.onupgradeneeded = () => opening.transaction.abort();
    opening.onerror = () => reject(opening.error);
    opening.onsuccess = () => resolve(opening.result);
  });

async function readPicture(key) {
  const database = await open();
  try {
    return await new Promise((resolve, reject) => {
      const reading = database.transaction('pictures').objectStore('pictures').get(key);
      reading.onsuccess = () => resolve(reading.result);
      reading.onerror = () => reject(reading.error);
    });
  } finally {
    database.close();
  }
}

/** Each photo is kept in a few sizes: "<name>@<width>", and "<name>" as it was added. */
async function answer({ pathname, searchParams }) {
  const name = pathname.slice(PHOTOS.length);
  const asked = Number(searchParams.get('w')) || Number.POSITIVE_INFINITY;
  const width = [360, 1440].find((each) => each >= asked);
  const picture = (width && (await readPicture(`${name}@${width}`))) || (await readPicture(name));
  if (!picture) return new Response('There is no such photo in this browser', { status: 404 });
  return new Response(picture, {
    headers: { 'Content-Type': picture.type, 'Cache-Control': 'private, max-age=31536000' },
  });
}

self.addEventListener('fetch', (event) => {
  const url = new URL(event.request.url);
  if (url.origin !== self.location.origin || !url.pathname.startsWith(PHOTOS)) return;
  event.respondWith(answer(url).catch(() => new Response(null, { status: 500 })));
});
