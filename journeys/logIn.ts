import type { Page } from '@playwright/test';

/** Anna, by a short cut: `login.spec.ts` goes the customers' way. */
export async function logIn(page: Page) {
  await page.goto('/session');
  await page.getByText(/^guest \d+/).waitFor();
  await page.getByTestId('session.login').tap();
  await page.getByText('customer anna@example.com').waitFor();
}
