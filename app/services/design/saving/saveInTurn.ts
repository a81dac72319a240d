/** The last save of each draft that is under way. */
const lines = new Map<string, Promise<unknown>>();

/**
 * One save of a draft at a time: the next one finds the id that the shop gave the design, and does
 * not add it once more.
 */
export function saveInTurn<T>(draftId: string, work: () => Promise<T>): Promise<T> {
  const turn = (lines.get(draftId) ?? Promise.resolve()).then(work, work);
  lines.set(draftId, turn);
  const leave = () => {
    if (lines.get(draftId) === turn) lines.delete(draftId);
  };
  turn.then(leave, leave);
  return turn;
}
