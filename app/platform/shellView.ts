import type { ComponentType } from 'react';
import { requireNativeComponent, UIManager } from 'react-native';

/** A view that the app's native shell may bring, else the one made of the app's own parts. */
export const shellView = <P extends object>(name: string, own: ComponentType<P>) =>
  UIManager.hasViewManagerConfig(name) ? (requireNativeComponent(name) as ComponentType<P>) : own;
