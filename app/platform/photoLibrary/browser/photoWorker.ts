import { delay } from '../../../delay';

const SCRIPT = '/photo-worker.js';
const LONGEST_START = 10_000;

/** Only pages that came over https or from this machine may have one. */
const workers = (): ServiceWorkerContainer | undefined => navigator.serviceWorker;

const controlled = (container: ServiceWorkerContainer) =>
  new Promise<void>((resolve) => {
    if (container.controller) resolve();
    else container.addEventListener('controllerchange', () => resolve(), { once: true });
  });

/** Who never adds a photo has no worker. Resolves when the addresses of added photos are answered. */
export async function startPhotoWorker() {
  const container = workers();
  if (!container) throw new Error('This page may not keep photos');
  const registration = await container.register(SCRIPT);
  if (!container.controller) registration.active?.postMessage('claim');
  // Should it take longer, the photos are kept all the same, and seen after a reload.
  await Promise.race([controlled(container), delay(LONGEST_START)]);
}

/** A page that was reloaded without its cache also comes without its worker. */
export async function wakePhotoWorker() {
  const registration = await workers()?.getRegistration();
  if (registration?.active && !workers()?.controller) registration.active.postMessage('claim');
}
