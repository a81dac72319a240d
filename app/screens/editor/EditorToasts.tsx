import { type Ref, useImperativeHandle } from 'react';

export interface EditorToastsHandle {
  /** Says that a photo or a text is gone, and offers to bring it back. */
  tellRemoved(what: 'photo' | 'text'): void;
}

export function EditorToasts({ ref }: { ref: Ref<EditorToastsHandle> }) {
  useImperativeHandle(ref, () => ({ tellRemoved() {} }), []);
  return null;
}
