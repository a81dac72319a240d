/*
 * Builds the action that announces a shown screen, comparing the navigation stack with the one
 * remembered from the call before.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { getStackRoutes } from '../../navigation/NavigationService';

export interface ScreenAction extends UnknownAction {
  type: 'Navigation/NAVIGATE' | 'Navigation/BACK' | 'Navigation/RESTORE';
  routeName: string;
}

export const isScreenAction = (action: unknown): action is ScreenAction =>
  /^Navigation\/(NAVIGATE|BACK|RESTORE)$/.test(String((action as UnknownAction).type));

let earlierStack: string[] = [];

/** Tells the watchers which screen the customer sees now, and whether they came back to it. */
export function screenShown(routeName: string): ScreenAction {
  const stack = getStackRoutes().map(({ key }) => key);
  // Going from [a, b] to [a] is a return. A shorter stack whose top key is new, such as [c],
  // counts as moving on.
  const isBack = stack.length < earlierStack.length && earlierStack.includes(stack.at(-1) ?? '');
  earlierStack = stack;
  return { type: isBack ? 'Navigation/BACK' : 'Navigation/NAVIGATE', routeName };
}
