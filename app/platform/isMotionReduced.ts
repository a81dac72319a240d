import { useReducedMotion } from 'react-native-reanimated';

/** Somebody asked for less motion: what would fly or glide is there at once. Phones say it at the start. */
export const isMotionReduced: () => boolean = useReducedMotion;
