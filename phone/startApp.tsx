import type { ComponentType } from 'react';
import type { Phone } from './phone';

type Library = typeof import('@testing-library/react-native');

const shop = process.env.PHONE_SHOP;

/** Asks the shop beside the app: `ask('POST', '/testing/worlds', { name, from })`. */
export async function ask<T = Record<string, unknown>>(
  method: string,
  path: string,
  body?: object,
  world = 'main',
): Promise<T> {
  const { request } = require('node:http') as typeof import('node:http');
  return new Promise((resolve, reject) => {
    const headers = { 'Content-Type': 'application/json', 'X-World': world };
    const asked = request(`${shop}${path}`, { method, headers }, async (message) => {
      const parts: Buffer[] = [];
      for await (const part of message) parts.push(part);
      resolve(JSON.parse(Buffer.concat(parts).toString()).data);
    });
    asked.on('error', reject);
    asked.end(body && JSON.stringify(body));
  });
}

export const openWorld = (name: string, from = 'empty') =>
  ask('POST', '/testing/worlds', { name, from });

export async function asked(world: string, path: string) {
  const { requests } = await ask<{
    requests: { status: number; bytes: number; body: Record<string, unknown> }[];
  }>('GET', `/testing/requests?path=${encodeURIComponent(path)}`, undefined, world);
  return requests;
}

const timers = new Set<ReturnType<typeof setTimeout>>();
for (const name of ['setTimeout', 'setInterval', 'setImmediate'] as const) {
  const original = globalThis[name] as typeof setTimeout;
  const noted = (...args: Parameters<typeof setTimeout>) => {
    const timer = original(...args);
    timers.add(timer);
    return timer;
  };
  Object.assign(globalThis, { [name]: noted });
}

let current: Phone | undefined;
let runs = 0;

/** The system ends the app without a word. */
export async function endApp() {
  if (current) current.run = 0;
  for (const timer of timers) clearTimeout(timer);
  timers.clear();
}

interface StartOptions {
  /** A page for those who build the app, such as "/kit". */
  workbench?: string;
}

/** Starts the app as the phone does, with all its modules anew. */
export async function startApp(phone: Phone, { workbench }: StartOptions = {}) {
  await endApp();
  jest.resetModules();
  process.env.EXPO_PUBLIC_WORKBENCH = workbench ? '1' : '';
  const [pathname, search = ''] = (workbench ?? '').split('?');
  Object.assign(globalThis, { location: workbench ? { pathname, search } : undefined });
  current = phone;
  const { installPhone } = require('./installPhone') as typeof import('./installPhone');
  installPhone(phone, ++runs);
  const { AppRegistry } = require('react-native') as typeof import('react-native');
  let Root: ComponentType | undefined;
  jest.spyOn(AppRegistry, 'registerComponent').mockImplementation((name, getRoot) => {
    // The phones' projects, which Expo makes, ask for this one.
    if (name === 'main') Root = getRoot() as ComponentType;
    return name;
  });
  require('../app/start/index');
  const library = require('@testing-library/react-native/pure') as Library;
  const { createElement } = require('react') as typeof import('react');
  if (!Root) throw new Error('The app registered no "main"');
  await library.render(createElement(Root));
  // From here on the app draws when it wants to, as on a phone.
  globalThis.IS_REACT_ACT_ENVIRONMENT = false;
  return library;
}

/** Tells all views their size, as the phone does once they are drawn. */
export async function layOut({ screen, fireEvent }: Library, width = 390, height = 844) {
  const layout = { x: 0, y: 0, width, height };
  for (const view of screen.container.queryAll(({ props }) => !!props.onLayout)) {
    await fireEvent(view, 'layout', { nativeEvent: { layout }, persist() {} });
  }
}

/** What a customer can read. */
export function read({ screen }: Library) {
  const texts: string[] = [];
  const walk = (node: unknown) => {
    if (typeof node === 'string') texts.push(node);
    else if (Array.isArray(node)) node.forEach(walk);
    else if (node && typeof node === 'object') walk((node as { children: unknown }).children);
  };
  walk(screen.toJSON());
  return texts.join(' | ');
}

/** Android's back button. */
export function pressBack() {
  const { DeviceEventEmitter } = require('react-native') as typeof import('react-native');
  DeviceEventEmitter.emit('hardwareBackPress');
}

/** A message of the shop, in the shape in which each system's own half hands it over. */
export function pressNotification(data: Record<string, string>) {
  const { join } = require('node:path') as typeof import('node:path');
  const folder = join(require.resolve('expo-notifications/package.json'), '../build');
  const { Platform } = require('react-native') as typeof import('react-native');
  const isIos = Platform.OS === 'ios';
  const request = {
    identifier: 'one',
    content: { title: 'News', data: isIos ? null : data },
    trigger: { type: 'push', ...(isIos ? { payload: data } : { remoteMessage: { data } }) },
  };
  require(`${folder}/NotificationsEmitterModule`).default.emit('onDidReceiveNotificationResponse', {
    actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
    notification: { date: Date.now(), request },
  });
}
