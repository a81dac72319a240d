/** Where a mug's pictures lie: on the side that a left or a right hand sees, or all around. */
export enum MugLayoutType {
  SINGLE_LEFT = 0,
  SINGLE_RIGHT = 1,
  WRAP_AROUND = 2,
}

const BEGINNINGS: [string, MugLayoutType][] = [
  ['left_handed_mug', MugLayoutType.SINGLE_LEFT],
  ['right_handed_mug', MugLayoutType.SINGLE_RIGHT],
  ['wrap_around_mug', MugLayoutType.WRAP_AROUND],
];

export const getLayoutTypeFromName = (name: string | null | undefined) =>
  name
    ? BEGINNINGS.find(([beginning]) => name.startsWith(beginning))?.[1]
    : MugLayoutType.WRAP_AROUND;

export const getMugLayoutType = (layout: { name?: string | null } | null | undefined) =>
  getLayoutTypeFromName(layout?.name);
