// What the journeys through the form of a team member look at and do.
import type { Page } from '@playwright/test';
import { field, qa } from '#journeys/locators.ts';

export const section = (page: Page, key: string) => qa(page, key).click();
export const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
export const summary = (page: Page) => qa(page, 'employee-form-summary');

export const ANN = 'ann@fern-and-fold.example';

export async function typeAnn(page: Page) {
  await field(page, 'First name').fill('Ann');
  await field(page, 'Last name').fill('Bell');
  await field(page, 'Email').fill(ANN);
  await section(page, 'locations');
  await box(page, 'Marylebone').check();
}
