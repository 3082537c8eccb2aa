/*
 * Takes the PIN switching settings through their whole life: setting up in a wizard, previewing
 * the lock screen, switching off and on again, and refusing people without the right. The wizard
 * goes from the lock screen to the team members to a summary, and its choices are written only by
 * Save at the end. The steps for locking, unlocking and reading PINs are shared with the account
 * journeys. Tests that need PINs from the start switch them on through the world before opening a
 * page.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import {
  keypad,
  listPins,
  lock,
  openShared,
  pinOf,
  switchPinsOn,
  unlock,
} from '#journeys/accounts/pinSteps.ts';
import { signInAs } from '#journeys/accounts/signInSteps.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

const CARD = '/setup/team/pin-switching';
/**
 * The name matches in part, so 'Amara' finds Amara Osei, and the same helper also reaches the box
 * 'Select all'.
 */
const member = (page: Page, name: string) => page.getByRole('checkbox', { name });
const search = (page: Page) => page.getByRole('searchbox', { name: 'Search' });

// Registers the same test once for a wide page and once for a phone; the width in the title keeps
// the two apart.
for (const width of [1280, 360]) {
  test.describe(`at ${width} px`, () => {
    test.use({ viewport: { width, height: 740 } });

    test('somebody has to be chosen; the choice survives a search and a failed save', async ({
      page,
      world,
    }) => {
      await page.goto(`${CARD}/lock-screen`);
      await page.getByRole('radio', { name: 'Dark' }).check();
      expect(await violations(page)).toEqual([]);
      await button(page, 'Continue').click();
      await expect(member(page, 'Amara')).toBeVisible();
      await button(page, 'Continue').click();
      await expect(page.getByText('Please select at least one team member')).toBeVisible();

      await search(page).fill('amara');
      await expect(member(page, 'Tomasz')).toBeHidden();
      await member(page, 'Amara').check();
      await search(page).fill('tomasz');
      await expect(member(page, 'Amara')).toBeHidden();
      // With a search typed in, this ticks only the rows found, here Tomasz. Together with Amara,
      // who is hidden at this moment, that makes 2, and Jun stays unticked.
      await member(page, 'Select all').check();
      await search(page).fill('');
      await expect(member(page, 'Amara')).toBeChecked();
      await expect(member(page, 'Jun')).not.toBeChecked();
      await expect(page.getByText('2 team members selected')).toBeVisible();
      expect(await violations(page)).toEqual([]);
      await button(page, 'Continue').click();

      await world.rule({ operation: 'pinSwitchingWorkspaceConfigurationUpdate', status: 500 });
      await button(page, 'Save').click();
      await expect(page.getByText('Could not update pin switching settings.')).toBeVisible();
      // After the failure the summary still shows both choices, so a second press on Save is
      // enough.
      await expect(page.getByText('2 team members', { exact: true })).toBeVisible();
      await expect(page.getByText('Dark', { exact: true })).toBeVisible();
      await expect(page.getByText('PIN switching is on')).toBeHidden();
      await button(page, 'Save').click();
      await expect(page.getByText('PIN switching is on')).toBeVisible();
      // Asks the world and not the page: exactly the two chosen people have a PIN.
      expect((await listPins(world)).map(({ name }) => name)).toEqual(['Amara Osei', 'Tomasz Lis']);
    });
  });
}

test('of 120 members and their owner, 50 are in the page at first, and again after a change of order', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'big team' });
  await page.goto(`${CARD}/team-members`);
  const rows = page.locator('tbody tr');
  await expect(rows).toHaveCount(50);
  // Bringing the last row into view adds the next rows: 50, then 100, then the remaining 21 of
  // 121. A new order starts again at 50.
  await rows.last().scrollIntoViewIfNeeded();
  await expect(rows).toHaveCount(100);
  await rows.last().scrollIntoViewIfNeeded();
  await expect(rows).toHaveCount(121);
  await button(page, 'Created').click();
  await expect(rows).toHaveCount(50);
});

test('the preview opens and closes; leaving with changes asks first', async ({ page }) => {
  await page.goto(CARD);
  await button(page, 'Set up').click();
  await page.getByRole('switch', { name: 'Lock after checkout' }).check();
  await button(page, 'Preview').click();
  await expect(page.getByText('This is a preview. Any PIN will unlock it.')).toBeVisible();
  // Any digits unlock the preview. The address must stay that of the wizard step, and the Close
  // pressed next is then the wizard’s own.
  await page.keyboard.type('12345');
  await expect(page).toHaveURL(`${CARD}/lock-screen`);

  await button(page, 'Close').click();
  // Cancel keeps the person in the setup with the changed switch; only Leave drops the changes.
  await button(page, 'Cancel').click();
  await expect(page.getByText('Leave the setup?')).toHaveCount(0);
  await expect(page.getByRole('switch', { name: 'Lock after checkout' })).toBeChecked();
  await button(page, 'Close').click();
  await button(page, 'Leave').click();
  await expect(button(page, 'Set up')).toBeVisible();
});

test.describe('switching off and on', () => {
  test('asks first, stays open on a failure, and keeps the PINs', async ({ page, world }) => {
    await switchPinsOn(world);
    // Remembered for the comparison after switching off and on again.
    const pins = await listPins(world);
    await openShared(page, CARD);
    await button(page, 'Edit').click();
    await button(page, 'Continue').click();
    await expect(page.getByText('All 14 team members selected')).toBeVisible();
    // Nothing was changed in the wizard, so it closes without a question and Disable can be
    // pressed at once.
    await button(page, 'Close').click();

    await button(page, 'Disable').click();
    // Limited to the dialog, because the button that opened it has the same name. It is pressed
    // twice, so the dialog must stay open after the failure.
    const confirm = page.getByRole('dialog').getByRole('button', { name: 'Disable' });
    await world.rule({ operation: 'pinSwitchingWorkspaceConfigurationUpdate', status: 500 });
    await confirm.click();
    await expect(page.getByText('Could not update pin switching settings.')).toBeVisible();
    await confirm.click();
    await expect(page.getByText('PIN switching was disabled')).toBeVisible();
    await expect(page.locator('[data-qa=status]')).toHaveText('Off');
    // While the feature is off, the keys must not bring up the keypad.
    await page.keyboard.press('Shift+Control+L');
    await expect(keypad(page)).toBeHidden();

    const before = (await world.log('/heartbeat')).length;
    await button(page, 'Enable').click();
    await expect(page.locator('[data-qa=status]')).toHaveText('On');
    expect(await listPins(world)).toEqual(pins);
    // More than one beyond the earlier count: with 3 before, at least 5 are needed. A single
    // heartbeat after Enable would not show that they go on.
    await expect.poll(async () => (await world.log('/heartbeat')).length).toBeGreaterThan(before + 1);
    await lock(page);
  });
});

test('who switches it off after coming by PIN is warned, signs in, and is back in the settings', async ({
  page,
  world,
}) => {
  await switchPinsOn(world);
  await openShared(page, '/calendar');
  // Changes from one person to the next by PIN, so that the page ends up with Priya, who has not
  // signed in with a password here.
  for (const name of ['Amara', 'Priya']) {
    await lock(page);
    await unlock(page, await pinOf(world, name));
    await openShared(page, CARD);
  }
  await button(page, 'Disable').click();
  const question = page.getByRole('dialog');
  // Announced beforehand: once PINs are off, a session opened by PIN is no longer accepted, and
  // reading the configuration is answered with 401.
  world.expectFailure('401 pinAuthorization_pinSwitchingConfiguration');
  await expect(question).toContainText('You’re signed in with your PIN code');
  await question.getByRole('button', { name: 'Disable' }).click();
  await expect(page).toHaveURL(/sign-in/);
  await expect(page.getByText('PIN switching was disabled')).toBeVisible();
  await signInAs(page, 'priya');
  await expect(page.locator('[data-qa=status]')).toHaveText('Off');
  // The pattern ends with the address, so a step of the wizard would not pass. Nor may the
  // question from before the sign-in open again.
  await expect(page).toHaveURL(new RegExp(`${CARD}$`));
  await expect(question).toHaveCount(0);
});

test.describe('without the right', () => {
  test.use({ person: 'stylist' });

  test('neither card nor wizard opens', async ({ page }) => {
    // The wizard is tried by its own address as well, since hiding the card would not keep anybody
    // from typing it.
    for (const address of [CARD, `${CARD}/lock-screen`]) {
      await page.goto(address);
      await expect(page.getByText(/permission|access/i).first()).toBeVisible();
      await expect(page.getByText('Lock screen')).toBeHidden();
    }
  });
});
