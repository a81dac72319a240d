/**
 * Opens every screen of the app in a phone's bundle: `node phone/bundle/check.ts android <bundle.js>`.
 */
import { takePhotos } from '../native/photos.ts';
import openShop from '../openShop.ts';
import { makePhone } from '../phone.ts';
import { giveWay, intro, pressedThere } from '../way.ts';
import { openBundle } from './openBundle.ts';

const [os, file] = process.argv.slice(2) as ['android' | 'ios', string];
const { log } = console;

await openShop();
const app = await openBundle(file, makePhone({ os, world: 'main', photos: takePhotos(os, 12) }));
const { views, clock, fail } = app;

async function press(buttons: string[] = []) {
  for (const button of buttons) {
    if (!views.press(button)) fail(`"${button}" is not there, but: ${views.read().join(' | ')}`);
    await clock.pass(2000);
    await app.checkRest();
  }
}

try {
  await press(intro);
  for (const name of app.screens) {
    if (['Intro', 'AllowNotifications'].includes(name)) continue;
    app.begin(name);
    await app.openScreen(name);
    log(`${name}: ${views.read().slice(-8).join(' | ')}`);
    const shown = app.shownRoute();
    if (shown !== name && !giveWay.includes(name)) fail(`${shown} is shown in its place`);
    const [sheet] = views.sheetsOfTabs();
    if (sheet) fail(`${sheet} covers the tab bar`);
    await app.checkRest();
    await press(pressedThere[name]);
  }
} catch (error) {
  fail(error);
}
app.end();
