import type { Locator } from '@playwright/test';

/** Presses what makes a service ask something on a page of its own, and gives it that answer. */
export async function answerPopup(button: Locator, choice: string) {
  const [popup] = await Promise.all([button.page().waitForEvent('popup'), button.tap()]);
  // Until it has closed, the app waits for it, and opens no other.
  await Promise.all([
    popup.waitForEvent('close'),
    popup.getByRole('link', { name: choice }).click(),
  ]);
}
