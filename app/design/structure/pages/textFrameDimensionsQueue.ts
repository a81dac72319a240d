import { clearQueue as clearNamedQueue } from './namedQueue';

export const TEXT_FRAME_DIMENSIONS_QUEUE = 'textFrameDimensions';

/** Drops the reports that wait: the design that they speak of is gone. */
export const clearQueue = () => clearNamedQueue(TEXT_FRAME_DIMENSIONS_QUEUE);
