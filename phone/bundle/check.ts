/**
 * Opens every screen of the app in a phone's bundle: `npx node phone/bundle/check.ts android <bundle.js>`.
 */

import { isCode } from '../isCode.ts';
import { takePhotos } from '../native/photos.ts';
import openShop from '../openShop.ts';
import { makePhone } from '../phone.ts';
import { giveWay, intro, pressedThere } from '../way.ts';
import { openBundle } from './openBundle.ts';

const [os, file] = process.argv.slice(2) as ['android' | 'ios', string];
/**
 * Taken out early, as `becomePhone` deletes the global `console`.
 */
const { log } = console;
const isWrittenDown = Boolean(process.env.HEAR);

await openShop();
const app = await openBundle(file, makePhone({ os, world: 'main', photos: takePhotos(os, 12) }));
const { views, clock, fail } = app;

async function press(buttons: string[] = []) {
  for (const button of buttons) {
    if (!views.press(button)) fail(`"${button}" is not there, but: ${views.read().join(' | ')}`);
    // Two seconds of the app's time, not of ours: the clock runs what falls due in them before the
    // next button is looked for.
    await clock.pass(2000);
    await app.checkRest();
  }
}

/** All is said in words; `HEAR=1` writes it down. */
function listen(name: string) {
  const heard = views.heard();
  if (isWrittenDown) {
    for (const { isControl, ...stop } of heard)
      log(`  ${isControl ? '*' : '-'} ${JSON.stringify(stop)}`);
  }
  for (const { name: said, role } of heard) {
    if (isCode(said)) fail(`A screen reader says "${said}" on ${name}`);
    if (!said) fail(`A ${role || 'stop'} of ${name} has no name for screen readers`);
  }
}

try {
  await press(intro);
  for (const name of app.screens) {
    // These two are not opened by name; the buttons of `intro` were pressed before the loop.
    if (['Intro', 'AllowNotifications'].includes(name)) continue;
    app.begin(name);
    await app.openScreen(name);
    log(`${name}: ${views.read().slice(-8).join(' | ')}`);
    const shown = app.shownRoute();
    // Another route may only show up for the screens listed in `giveWay`.
    if (shown !== name && !giveWay.includes(name)) fail(`${shown} is shown in its place`);
    const [sheet] = views.sheetsOfTabs();
    if (sheet) fail(`${sheet} covers the tab bar`);
    await app.checkRest();
    // Listening comes before the presses, so it hears the screen as it was opened.
    listen(name);
    // A screen without an entry gives undefined, and `press` then falls back to an empty list.
    await press(pressedThere[name]);
  }
} catch (error) {
  // An error ends the round of screens, but is reported, and `app.end()` still runs.
  fail(error);
}
app.end();
