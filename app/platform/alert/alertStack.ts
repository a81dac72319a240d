import type { AlertButton, AlertOptions } from './types';

export interface OpenAlert {
  id: number;
  title: string;
  message: string | null;
  buttons: AlertButton[];
  options: AlertOptions;
}

let open: readonly OpenAlert[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function set(next: readonly OpenAlert[]) {
  open = next;
  for (const listener of listeners) listener();
}

/**
 * The alerts that the app draws itself, because the platform has none (browser) or none with a
 * text field (Android). Any code may add one; `AlertHost`, at the root of the app, shows the newest.
 */
export const alertStack = {
  get: () => open,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
  push: (alert: Omit<OpenAlert, 'id'>) => set([...open, { ...alert, id: ++lastId }]),
  remove: (id: number) => set(open.filter((alert) => alert.id !== id)),
};
