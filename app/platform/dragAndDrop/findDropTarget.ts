import type { Box } from '../../helpers/Box';

export interface TargetPlace extends Box {
  priority: number;
  droppableFrameSize?: number;
}

/** How far inside the point lies: 0 at the nearest edge, 0.5 in the middle; negative outside. */
const getDepth = ({ left, top, width, height }: TargetPlace, x: number, y: number) => {
  const [across, down] = [(x - left) / width, (y - top) / height];
  return Math.min(across, 1 - across, down, 1 - down);
};

/** The target that gets what is dropped at this point of the window. */
export const findDropTarget = <P extends TargetPlace>(places: P[], x: number, y: number) =>
  places
    .filter((place) => {
      const depth = getDepth(place, x, y);
      return depth >= 0 && depth <= (place.droppableFrameSize ?? 2) / 2;
    })
    .reduce<P | undefined>(
      (best, place) => (best && best.priority >= place.priority ? best : place),
      undefined,
    );
