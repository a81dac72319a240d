export interface PageMemory {
  keep(text: string): void;
  /** What was kept last, if the browser has loaded the page anew since. */
  recall(): string | null;
}
