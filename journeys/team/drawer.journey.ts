/*
 * Opens a team member's drawer from the team list, from the calendar and by its address, and
 * checks what it shows and where it leads. The part that is open stands in the address, so going
 * back from the form finds it again. Further tests change the person from within the drawer and
 * from a colleague's page, and look at it without the right to see pay.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field } from '#journeys/locators.ts';

const CALLUM = '5000007';
const drawer = (page: Page, name = 'Callum Reid') => page.getByRole('dialog', { name, exact: true });
const section = (page: Page, name: string) => drawer(page).getByRole('region', { name, exact: true });

// Declares one test per width, as the parts are reached differently on a desktop and on a phone.
for (const width of [1280, 360])
  test(`at ${width} px a row of the team leads to the person, and from each part to its fields`, async ({
    page,
  }) => {
    await page.setViewportSize({ width, height: 740 });
    await page.goto('/team');
    await page.getByText('Callum Reid').click();
    // The parts are buttons on the wide screen and tabs on the narrow one, with the same names.
    const part = (name: string) => drawer(page).getByRole(width > 500 ? 'button' : 'tab', { name });
    await part('Personal details').click();
    await expect(section(page, 'Personal details')).toContainText('callum@fern-and-fold.example');
    expect(await violations(page)).toEqual([]);

    await part('Services and calendar').click();
    await expect(page).toHaveURL(`/team/drawer/team-member/${CALLUM}/services`);
    await expect(section(page, 'Services and calendar')).toContainText('Marylebone');
    await button(section(page, 'Services and calendar'), 'Edit').click();
    // Other parameters may stand before the section, so the pattern leaves room between "?" and
    // "section".
    await expect(page).toHaveURL(new RegExp(`/team/${CALLUM}/edit\\?.*section=services`));
    await expect(page.getByRole('dialog', { name: 'Edit team member' })).toContainText('Shaves');
    await page.goBack();
    await expect(section(page, 'Services and calendar')).toBeVisible();
  });

test('what can be done for a person is asked over their drawer, which stays', async ({ page }) => {
  await page.goto(`/team/drawer/team-member/${CALLUM}/services`);
  await button(drawer(page), 'Actions').click();
  await page.getByRole('menuitem', { name: 'Edit permission role' }).click();
  const question = page.getByRole('dialog', { name: 'Edit permission role' });
  await question.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Manager' }).click();
  await button(question, 'Save').click();
  // The question has to be gone before the drawer is used again, since it lies on top.
  await expect(question).toBeHidden();
  await expect(section(page, 'Services and calendar')).toBeVisible();
  await drawer(page).getByRole('button', { name: 'Permission role' }).click();
  await expect(section(page, 'Permission role')).toContainText('Manager');
  await button(drawer(page), 'Close').click();
  await expect(page).toHaveURL('/team');
});

test('an open drawer follows what a colleague changes', async ({ page, openAs }) => {
  await page.goto(`/calendar/drawer/team-member/${CALLUM}`);
  await expect(drawer(page)).toBeVisible();
  // The manager works in a page of their own; the first page isn't touched or reloaded, so the new
  // title has to reach it by itself.
  const hers = await openAs('manager');
  await hers.goto(`/team/${CALLUM}/edit`);
  await field(hers, 'Job title').fill('Head barber');
  await button(hers, 'Save').click();
  await expect(drawer(page)).toContainText('Head barber');
});

test.describe('without the right to see pay', () => {
  test.use({ person: 'manager' });
  test('there is none', async ({ page }) => {
    await page.goto(`/team/drawer/team-member/${CALLUM}/compensation`);
    // The address asks for pay, and the drawer shows its overview instead. Waiting for that first
    // keeps the count of zero below from passing on a drawer that is still empty.
    await expect(section(page, 'Overview')).toBeVisible();
    await expect(drawer(page).getByText('Wages and timesheets')).toHaveCount(0);
  });
});
