import type { OtherTabs } from './types';

export type * from './types';

/** A phone runs the app once. */
export const openOtherTabs = <Message>(_topic: string): OtherTabs<Message> => ({
  tell() {},
  listen() {},
});
