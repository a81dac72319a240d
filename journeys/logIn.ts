import type { Page } from '@playwright/test';

/** Anna, by a short cut: `login.spec.ts` goes the customers' way. */
export async function logIn(page: Page) {
  await page.goto('/design');
  await page.getByRole('button', { name: 'Log in', exact: true }).tap();
  await page.getByText('anna@example.com', { exact: true }).waitFor();
}
