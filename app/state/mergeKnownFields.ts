/** Reducer case that takes over the payload's fields which the state has; others are ignored. */
export function mergeKnownFields<S extends object>(state: S, { payload }: { payload: Partial<S> }) {
  for (const field of Object.keys(payload) as (keyof S)[]) {
    if (field in state) state[field] = payload[field]!;
  }
}
