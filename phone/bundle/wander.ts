/**
 * A customer who wanders over fifty screens at random, while the connection comes and goes:
 * `npx node phone/bundle/wander.ts android <bundle.js> <seed>`. No screen throws, and each comes to rest.
 */
import { makeDice } from '../../app/helpers/testing/plays.ts';
import { takePhotos } from '../native/photos.ts';
import openShop from '../openShop.ts';
import { makePhone } from '../phone.ts';
import { intro } from '../way.ts';
import { openBundle } from './openBundle.ts';

const SCREENS = 50;

const [os, file, seed] = process.argv.slice(2) as ['android' | 'ios', string, string];
/**
 * The dice take their seed from the command line, and pick and step draw from the same ones.
 */
const dice = makeDice(Number(seed));
/**
 * The list must not be empty, as there would be no entry to return.
 */
const pick = <T>(list: readonly T[]) => list[dice(list.length)]!;

await openShop();
const phone = makePhone({ os, world: 'main', photos: takePhotos(os, 12) });
const app = await openBundle(file, phone);
const { views, clock, begin } = app;

function connect(isOnline: boolean) {
  begin(isOnline ? 'the connection is back' : 'the connection is gone');
  phone.isOnline = isOnline;
  app.emit('netInfo.networkStatusDidChange', {
    type: isOnline ? 'wifi' : 'none',
    isConnected: isOnline,
    isInternetReachable: null,
    details: isOnline ? { isConnectionExpensive: false } : null,
  });
}

async function step() {
  // An open alert is answered before anything else is tried, and the step ends there.
  const [alert] = phone.alerts;
  if (alert) {
    const button = pick(alert.buttons);
    begin(`${button} of "${alert.title}"`);
    return alert.press(button);
  }
  // Rolls below 5 cut the connection, rolls below 20 bring it back, so the phone is offline for
  // shorter stretches than online.
  if (dice(100) < (phone.isOnline ? 5 : 20)) return connect(!phone.isOnline);
  const chance = dice(100);
  if (chance < 10) {
    begin('back');
    return app.goBack();
  }
  const usable = views.usable();
  // Rolls from 10 to 29 open a screen directly. So does any higher roll when nothing can be used,
  // which keeps pick from an empty list.
  if (chance < 30 || usable.length === 0) {
    const screen = pick(app.screens);
    begin(screen);
    return app.openScreen(screen);
  }
  const { label, use } = pick(usable);
  // The name is set before the press, so that what fails during it is logged under this label.
  begin(`"${label}" on ${app.shownRoute()}`);
  use();
}

try {
  for (const button of intro) {
    views.press(button);
    await clock.pass(2000);
  }
  // Only a step that ends on another route counts, so there can be far more steps than screens.
  // The first failure ends the walk.
  for (let count = 0; count < SCREENS && app.failures.length === 0; ) {
    const before = app.shownRoute();
    await step();
    await clock.pass(2000);
    await app.checkRest();
    if (app.shownRoute() !== before) count++;
  }
} catch (error) {
  // Recorded rather than thrown, so that end still prints its sums and exits with 1.
  app.fail(error);
}
app.end();
