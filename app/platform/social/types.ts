/** The social network's login and its app events. */
export interface Social {
  logOut(): void;
  setUserId(id: string): void;
  logEvent(name: string, valueToSum: number, params: Record<string, unknown>): void;
}
