import type { ComponentType } from 'react';

/** There is no native shell in the browser. */
export const shellView = <P extends object>(_name: string, own: ComponentType<P>) => own;
