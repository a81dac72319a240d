import { delay } from '../../../helpers/delay';

const SCRIPT = '/photo-worker.js';
const LONGEST_START = 10_000;

/** Only pages that came over https or from this machine may have one. */
const container: ServiceWorkerContainer | undefined = navigator.serviceWorker;

/** Should it take longer, photos are kept and listed all the same, and seen after a reload. */
async function takeOver(registration: ServiceWorkerRegistration) {
  if (!container || container.controller) return;
  const taken = new Promise((resolve) => {
    container.addEventListener('controllerchange', resolve, { once: true });
  });
  registration.active?.postMessage('claim');
  await Promise.race([taken, delay(LONGEST_START)]);
}

/** Who never adds a photo has no worker. Resolves when the addresses of added photos are answered. */
export async function startPhotoWorker() {
  if (!container) throw new Error('This page may not keep photos');
  await takeOver(await container.register(SCRIPT));
}

/** A page that was reloaded without its cache also comes without its worker. */
export async function wakePhotoWorker() {
  const registration = await container?.getRegistration();
  if (registration?.active) await takeOver(registration);
}
