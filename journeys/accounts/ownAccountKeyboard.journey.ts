/*
 * Changes personal details and deletes an account with keys alone, on a viewport 360 pixels wide.
 * Each stage is first awaited by a heading or control, then checked as a whole by `walk`, and then
 * operated through `tabTo`, which moves to a control and can press a key there. That order
 * matters, because `walk` examines only what is on the page when it runs.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { codeField, emailField, latestCode, passwordField } from './signInSteps.ts';
import { button, heading } from '#journeys/locators.ts';

test.use({ viewport: { width: 360, height: 740 }, person: 'stylist' });

/** Tab reaches every control, and nothing is wider than the phone. */
async function walk(scope: Locator) {
  expect(await missedByTab(scope)).toEqual([]);
  // `scrollWidth` includes content that overflows the element, so it catches a child that is too
  // wide even when the element's own box fits. The callback runs in the page, where `innerWidth`
  // is the viewport's width, here 360.
  expect(await scope.evaluate((root) => root.scrollWidth <= innerWidth)).toBe(true);
}

test('personal details are changed by keyboard, without the code of profile or sync', async ({ page }) => {
  // Started before the first goto, so that no script is loaded unobserved. The result is read at
  // the end, after the form has been used.
  const readCode = followLoadedCode(page);
  await page.goto('/user-account/personal-details');
  await expect(heading(page, 'Which info can be edited?')).toBeVisible();
  await walk(page.getByRole('main'));

  const edit = page.getByRole('link', { name: 'Edit' });
  await tabTo(edit, 'Enter');
  const firstName = page.getByRole('textbox', { name: 'First name' });
  await expect(firstName).toBeVisible();
  await walk(page.getByRole('dialog'));
  // Selects the present name, so that typing replaces it.
  await tabTo(firstName, 'ControlOrMeta+a');
  await page.keyboard.type('Ama');
  await tabTo(button(page, 'Save'), 'Enter');
  await expect(page.getByRole('dialog')).toBeHidden();
  // The new name is the beginning of the old one, so a plain "Ama" would already match "Amara".
  // The lookahead passes only once "Ama" stands without "ra" after it.
  await expect(page.getByRole('main')).toContainText(/Ama(?!ra)/);
  await expect(edit).toBeFocused();

  // Finds files by what they contain: the name of a shared chunk says nothing.
  const code = await readCode();
  // Gives the check below its meaning: if no code had been collected, `match` would return null
  // there too.
  expect(code).toContain('profile-update-requests');
  expect(
    code.match(
      /calendar-sync-settings|quorvelPartners\.calendarSync|ProfessionalProfiles_\w*(portfolio|instagram)/gi,
    ),
  ).toBeNull();
});

test('from security to the deleted account by keyboard', async ({ page, world }) => {
  world.expectFailure('422 POST /api/user-account-delete-requests');
  // A locator is resolved anew at each use, so this means whichever dialog is last in the document
  // at that moment, even after one step has replaced another.
  const dialog = page.getByRole('dialog').last();
  async function step(title: string) {
    await expect(heading(page, title)).toBeVisible();
    await walk(dialog);
  }
  await page.goto('/user-account/security');
  await expect(button(page, 'Connect')).toBeVisible();
  await walk(page.getByRole('main'));
  await tabTo(button(page, 'Delete account'), 'Enter');
  await step('Delete account?');
  await tabTo(dialog.getByRole('button', { name: 'Delete' }), 'Enter');

  await step('Why do you want to delete your account?');
  await tabTo(page.getByRole('radio').first(), 'Space');
  await tabTo(page.getByRole('textbox'));
  await page.keyboard.type('Moving abroad');
  await tabTo(button(page, 'Continue'), 'Enter');

  await step('What you’ll lose');
  await expect(page.getByRole('checkbox')).toHaveCount(2);
  for (const box of await page.getByRole('checkbox').all()) await tabTo(box, 'Space');
  await tabTo(button(page, 'Continue'), 'Enter');

  await step('Confirm deletion');
  await tabTo(emailField(page));
  await page.keyboard.type('amara@fern-and-fold.example');
  await tabTo(passwordField(page));
  // The newline at the end is typed as Enter and submits the form; the code below is sent the same
  // way.
  await page.keyboard.type('amara-demo\n');

  const code = page.getByRole('dialog', { name: 'Confirm it’s you' });
  await expect(code.getByRole('button', { name: /Email/ })).toBeVisible();
  await walk(code);
  await tabTo(code.getByRole('button', { name: /Email/ }), 'Enter');
  await tabTo(codeField(page));
  await page.keyboard.type(`${await latestCode(world)}\n`);

  await step('Your account has been deleted');
  await tabTo(button(page, 'Done'), 'Enter');
  await expect(page).toHaveURL('/users/sign-in');
});
