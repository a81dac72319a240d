import type { ComponentPropsWithRef } from 'react';
import { TouchableOpacity as PlainTouchable, Platform } from 'react-native';

export interface TouchableOpacityProps
  extends Omit<ComponentPropsWithRef<typeof PlainTouchable>, 'role' | 'accessibilityRole'> {
  /** Android ends the app at a role that it doesn't know. */
  role?: 'button' | 'link' | 'checkbox' | 'radio';
}

/** React Native's own tells phones nothing of its role: to screen readers it is plain text there. */
export const TouchableOpacity = ({ role = 'button', ...props }: TouchableOpacityProps) => (
  <PlainTouchable
    role={role}
    accessibilityRole={Platform.OS === 'web' ? undefined : role}
    {...props}
  />
);
