import type { OtherTabs } from './types';

export type * from './types';

/** A phone runs the app once. */
export const openOtherTabs = <Message>(_topic: string): OtherTabs<Message> => ({
  tell() {},
  listen() {},
});

export const atWork = <Result>(_name: string, work: () => Promise<Result>) => work();

export const inTurn = <Result>(
  _name: string,
  work: (isShared: boolean) => Promise<Result>,
  _longestWait?: number,
) => work(false);

export const isAnyAtWork = async (_name: string) => false;
