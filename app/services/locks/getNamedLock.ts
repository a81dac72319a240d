function createLock() {
  let locked = false;
  let release: ReturnType<typeof setTimeout> | undefined;

  const lock = {
    /** Whether this call took the lock; after `releaseAfter` milliseconds it frees itself. */
    lock(releaseAfter = 0) {
      if (locked) return false;
      locked = true;
      if (releaseAfter > 0) release = setTimeout(lock.unlock, releaseAfter);
      return true;
    },
    unlock() {
      clearTimeout(release);
      locked = false;
    },
    isLocked: () => locked,
  };
  return lock;
}

const locks = new Map<string, ReturnType<typeof createLock>>();

/** Keeps a second start of the same work out while the first runs. */
export function getNamedLock(name: string) {
  const lock = locks.get(name) ?? createLock();
  locks.set(name, lock);
  return lock;
}
