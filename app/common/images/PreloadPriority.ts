/**
 * Three levels as strings, so that a logged value reads as its word.
 */
export enum PreloadPriority {
  LOW = 'low',
  MEDIUM = 'medium',
  HIGH = 'high',
}
