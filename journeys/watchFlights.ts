import type { Page } from '@playwright/test';

/**
 * From this on the page's customer has asked for less motion. The list names what flies or glides all the same.
 */
export async function watchFlights(page: Page) {
  const flights: string[] = [];
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.exposeFunction('reportFlight', (flight: string) => flights.push(flight));
  await page.addInitScript(() => {
    const { reportFlight } = window as unknown as { reportFlight(flight: string): void };
    const report = (what: string, { id, dataset, className }: HTMLElement) =>
      reportFlight(`${what}: ${dataset.testid ?? (id || className)}`);
    const look = ({ type, target }: Event) => {
      const element = target as HTMLElement;
      const isLong = element
        .getAnimations()
        .some(({ effect }) => Number(effect?.getTiming().duration) > 1);
      // What takes time may show it.
      if (isLong && !element.closest('[role="progressbar"]')) report(type, element);
    };
    addEventListener('transitionrun', look, true);
    addEventListener('animationstart', look, true);
    const { scroll } = Element.prototype;
    Element.prototype.scroll = function (this: HTMLElement, ...to: unknown[]) {
      if ((to[0] as ScrollToOptions).behavior === 'smooth') report('scroll', this);
      scroll.apply(this, to as [number, number]);
    };
  });
  return flights;
}
