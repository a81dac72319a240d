const TABLE = 'values';

/** A table of values under text keys in the browser's IndexedDB. */
export function indexedStore(databaseName: string) {
  let connection: Promise<IDBDatabase> | undefined;

  function connect() {
    connection ??= new Promise<IDBDatabase>((resolve, reject) => {
      const opening = indexedDB.open(databaseName, 1);
      opening.onupgradeneeded = () => opening.result.createObjectStore(TABLE);
      opening.onerror = () => reject(opening.error);
      opening.onsuccess = () => {
        const database = opening.result;
        const forget = () => {
          connection = undefined;
        };
        // The browser closes it when the customer clears the site's data.
        database.onclose = forget;
        database.onversionchange = () => {
          database.close();
          forget();
        };
        resolve(database);
      };
    });
    connection.catch(() => {
      connection = undefined;
    });
    return connection;
  }

  /** Resolves with what `work` returned once all its requests are done and, if it wrote, stored. */
  return async function run<T>(
    mode: IDBTransactionMode,
    work: (table: IDBObjectStore) => T,
  ): Promise<T> {
    const database = await connect();
    return new Promise<T>((resolve, reject) => {
      const transaction = database.transaction(TABLE, mode);
      const answer = work(transaction.objectStore(TABLE));
      transaction.oncomplete = () => resolve(answer);
      transaction.onabort = () => reject(transaction.error ?? new Error('The write was cut off'));
      // Without waiting for the requests' answers: so it also ends when the page is closed meanwhile.
      transaction.commit();
    });
  };
}
