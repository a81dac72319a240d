const TABLE = 'values';
/** Now and then a browser opens none, and says nothing. The app begins without what is stored then. */
const LONGEST_OPENING = 5000;

/** A table of values under text keys in the browser's IndexedDB. */
export function indexedStore(databaseName: string) {
  let connection: Promise<IDBDatabase> | undefined;
  let database: IDBDatabase | undefined;
  /** Waited for in vain, once for all that is asked. Should it open after all, it is used. */
  let isSilent = false;

  function connect() {
    connection ??= new Promise<IDBDatabase>((resolve, reject) => {
      const opening = indexedDB.open(databaseName, 1);
      opening.onupgradeneeded = () => opening.result.createObjectStore(TABLE);
      const timer = setTimeout(() => {
        isSilent = true;
        reject(new Error('The browser opens no database'));
      }, LONGEST_OPENING);
      opening.onerror = () => {
        clearTimeout(timer);
        reject(opening.error);
      };
      opening.onsuccess = () => {
        clearTimeout(timer);
        isSilent = false;
        const opened = opening.result;
        const forget = () => {
          connection = undefined;
          database = undefined;
        };
        // The browser closes it when the customer clears the site's data.
        opened.onclose = forget;
        opened.onversionchange = () => {
          opened.close();
          forget();
        };
        database = opened;
        resolve(opened);
      };
    });
    connection.catch(() => {
      if (!isSilent) connection = undefined;
    });
    return connection;
  }

  /** Resolves with what `work` returned once all its requests are done and, if it wrote, stored. */
  return function run<T>(mode: IDBTransactionMode, work: (table: IDBObjectStore) => T): Promise<T> {
    const begin = (opened: IDBDatabase) =>
      new Promise<T>((resolve, reject) => {
        const transaction = opened.transaction(TABLE, mode);
        const answer = work(transaction.objectStore(TABLE));
        transaction.oncomplete = () => resolve(answer);
        transaction.onabort = () => reject(transaction.error ?? new Error('The write was cut off'));
        // Without waiting for the requests' answers: so it also ends when the page is closed meanwhile.
        transaction.commit();
      });
    // At once where possible: a page that is being closed has no later.
    return database ? begin(database) : connect().then(begin);
  };
}
