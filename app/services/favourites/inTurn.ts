const underWay = new Map<string, Promise<unknown>>();

/**
 * What is told of one mark goes to the shop one after the other: a heart that is tapped again and again
 * must end there as it ended here.
 */
export function inTurn(sku: string, tell: () => Promise<unknown>): Promise<unknown> {
  const told = (underWay.get(sku) ?? Promise.resolve()).catch(() => {}).then(tell);
  underWay.set(sku, told);
  const end = () => void (underWay.get(sku) === told && underWay.delete(sku));
  told.then(end, end);
  return told;
}
