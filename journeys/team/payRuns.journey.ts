/*
 * Takes pay runs from choosing a location to the finalized payment, with failures, lost answers
 * and a second window on the way, and then follows an agreement until a stylist can take her own
 * payments. Most pay run tests start with openFinalStep and go on with next. Failures are arranged
 * with world.rule just before the press they should hit, and the retry afterwards works without
 * lifting the rule. Sums and names are read from table rows through rowOf, which matches any row
 * containing the text.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { passSecondFactor } from '#journeys/accounts/accountSteps.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, offeredLocation } from '#journeys/locators.ts';
import { fillAddress, fillBankAccount, fillPerson } from '#journeys/payment-processing/verificationSteps.ts';
import { dialog, field } from '#journeys/settings/settingsPage.ts';

const next = (page: Page) => button(page, 'Continue').click();
const rowOf = (page: Page, name: string) => page.getByRole('row').filter({ hasText: name });

/**
 * Ends at the list of people, not at the last button. From here one Continue leads to the ways of
 * paying and a second one to “Finalize pay run”, which is why callers press next twice.
 */
async function openFinalStep(page: Page) {
  await page.goto('/team/pay-runs/overview');
  await button(page, 'New pay run').click();
  await offeredLocation(page, 'Marylebone').click();
  await next(page);
  await expect(rowOf(page, 'Amara Osei')).toBeVisible();
}

test('a pay run whose periods couldn’t be loaded waits for them', async ({ page, world }) => {
  await page.goto('/team/pay-runs/overview');
  await expect(rowOf(page, 'Amara Osei')).toBeVisible();
  // Set only after the overview has loaded, so that its loading cannot use up the one failure
  // meant for the new pay run.
  await world.rule({ operation: 'payPeriods', status: 500 });
  await button(page, 'New pay run').click();
  await offeredLocation(page, 'Marylebone').click();
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(button(page, 'Continue')).toBeDisabled();
  await button(page, 'Retry').click();
  await next(page);
  await expect(rowOf(page, 'Amara Osei')).toBeVisible();
});

test.describe('with two windows', () => {
  test('a correction counts wherever the sum stands, and nobody is paid twice', async ({ page, openAs }) => {
    await page.goto('/team/pay-runs');
    // A locator is looked up again at each use, so the same constant gives the old sum here and
    // the corrected one after saving.
    const total = rowOf(page, 'Amara Osei').getByRole('cell').last();
    // The pound sign and commas are removed to get a number: “£412.50” becomes 412.5, and a
    // deduction of 15.50 makes the expected text “£397.00”.
    const before = Number((await total.innerText()).replace(/[£,]/g, ''));
    const after = `£${(before - 15.5).toFixed(2)}`;
    await rowOf(page, 'Amara Osei').click();
    await button(dialog(page), 'Add adjustment').click();
    // The amount is typed on the keyboard without naming a field, so it would go astray if the
    // focus were anywhere else.
    await expect(field(page, 'Adjustment')).toBeFocused();
    await page.keyboard.type('15.50');
    await button(dialog(page), 'Deduct').click();
    await field(page, 'Note').fill('Uniform');
    await expect(dialog(page).getByText(after)).toBeVisible();
    expect(await violations(page, '[role=dialog]')).toEqual([]);
    await button(dialog(page), 'Save').click();
    await expect(total).toHaveText(after);

    const second = await openAs('owner');
    // Both windows are brought to the last button before either presses it, so the second one
    // holds a complete pay run for people the first is about to pay.
    for (const window of [page, second]) {
      await openFinalStep(window);
      await expect(rowOf(window, 'Amara Osei')).toContainText(after);
      // The click goes to the parent of the checkbox, and force skips Playwright’s checks on
      // whether the element can be clicked.
      await rowOf(window, 'Robin Ashe').getByRole('checkbox').locator('..').click({ force: true });
      await expect(window.getByText('Zero to pay for this pay run')).toBeVisible();
      await next(window);
      await next(window);
      await expect(button(window, 'Finalize pay run')).toBeVisible();
    }
    await button(page, 'Finalize pay run').click();
    await expect(rowOf(page, 'Payment to Amara Osei').first()).toContainText(after);
    await expect(rowOf(page, 'Adjustment for Amara Osei')).toContainText('15.50');
    await expect(
      second.getByText('There’s no one to pay').or(button(second, 'Finalize pay run')),
    ).toBeVisible();
    // Nothing was pressed in this window, yet its button has to be off, because everybody in it
    // has been paid by the other.
    await expect(button(second, 'Finalize pay run')).toBeDisabled();

    await page.goto('/team/timesheets');
    await expect(rowOf(page, 'Amara Osei').first()).toContainText('Paid');
  });

  test('a refused pay run keeps every choice, and closing asks first', async ({ page, world }) => {
    await openFinalStep(page);
    // With nobody ticked, Continue must be refused and the list must stay. Afterwards everybody
    // but Tomasz is ticked, a mixed choice that could not be mistaken for a default.
    await page.getByRole('checkbox', { name: 'Pay everyone' }).uncheck();
    await next(page);
    await expect(page.getByText('Please select at least one team member')).toBeVisible();
    await page.getByRole('checkbox', { name: 'Pay everyone' }).check();
    await page.getByRole('checkbox', { name: 'Pay Tomasz Lis' }).uncheck();
    await next(page);
    await next(page);
    await world.rule({ operation: 'finalizePayRun', status: 500 });
    await button(page, 'Finalize pay run').click();
    await expect(page.getByText('The pay run couldn’t be finalized')).toBeVisible();
    // Two steps back undo the two Continue presses and lead to the list of people, where the
    // unticked Tomasz shows that the refusal did not reset the form.
    await button(page, 'Back').click();
    await button(page, 'Back').click();
    await expect(page.getByRole('checkbox', { name: 'Pay Tomasz Lis' })).not.toBeChecked();
    await button(page, 'Close').click();
    await expect(page.getByText('You have unsaved changes')).toBeVisible();
  });

  test('pay leaves the wallet with the owner’s password and a code', async ({ page, world }) => {
    await openFinalStep(page);
    await next(page);
    // Changing one person to the wallet is enough to alter the end: the button that finalizes at
    // once in the other tests now asks for a password first and then for a code.
    await button(page, 'Change how Amara Osei is paid').click();
    await dialog(page).getByRole('radio', { name: 'Wallet transfer' }).check({ force: true });
    await button(dialog(page), 'Apply').click();
    await next(page);
    await button(page, 'Finalize pay run').click();
    await page.getByLabel('Your password').fill('priya');
    await button(page, 'Finalize pay run').click();
    await expect(page.getByText('This password is incorrect')).toBeVisible();
    await page.getByLabel('Your password').fill('priya-demo');
    expect(await violations(page)).toEqual([]);
    await button(page, 'Finalize pay run').click();
    await passSecondFactor(page, world);
    await expect(page.getByText('Pay run finalized')).toBeVisible();
  });

  test('an answer that got lost pays nobody twice', async ({ page, world }) => {
    await openFinalStep(page);
    expect(await violations(page)).toEqual([]);
    await next(page);
    await next(page);
    // To the page a lost answer looks like a refusal, and it shows the same message. The second
    // press must therefore lead to the one pay run and not create another.
    await world.rule({ operation: 'finalizePayRun', lost: true });
    await button(page, 'Finalize pay run').click();
    await expect(page.getByText('The pay run couldn’t be finalized')).toBeVisible();
    await button(page, 'Finalize pay run').click();
    await expect(rowOf(page, 'Payment to Amara Osei').first()).toBeVisible();
    expect(await violations(page)).toEqual([]);
    // Amara can have payments for several periods, so the rows are narrowed down to one of them. A
    // second payment for the same period would make the count two.
    const periods = page.getByRole('row', { name: /Payment to Amara Osei/ }).filter({ hasText: 'Mar 16' });
    await expect(periods).toHaveCount(1);
  });

  test('monthly periods from the 31st are previewed, and a failed save keeps the form', async ({
    page,
    world,
  }) => {
    // The clock is set before the page is opened, so that the preview starts at the turn of the
    // year and runs into a February with 28 days.
    await world.control('clock', { at: '2026-12-28T11:38:00Z' });
    await page.goto('/setup/team/pay-runs');
    await button(page, 'Edit').click();
    await field(page, 'Frequency').selectOption('Monthly');
    await field(page, 'Day of the month when periods start').selectOption('31');
    // A period ends the day before the next one starts. February has no 31st, so its period starts
    // on the 28th: January 31 to February 27 is 1 + 27 = 28 days, and February 28 to March 30 is 1
    // + 30 = 31 days.
    await expect(dialog(page)).toContainText('Jan 31 – Feb 27, 2027 (28 days)');
    await expect(dialog(page)).toContainText('Feb 28 – Mar 30, 2027 (31 days)');
    expect(await violations(page, '[role=dialog]')).toEqual([]);
    await world.rule({ operation: 'updatePayRunSettings', status: 500 });
    await button(page, 'Save').click();
    await expect(page.getByText('Failed to update pay run settings')).toBeVisible();
    // The option was picked by its label, but the field reports its value, hence the capitals.
    await expect(field(page, 'Frequency')).toHaveValue('MONTHLY');
    await button(page, 'Save').click();
    await expect(page.getByText('Settings saved')).toBeVisible();
    await expect(page.getByText('From Jan 31, 2027')).toBeVisible();
  });
});

test('an agreement is signed by the person it names, and everybody sees that at once', async ({
  page,
  world,
  openAs,
}) => {
  await page.goto('/team/5000003/edit?section=merchant-agreement');
  await page.getByRole('switch', { name: 'Take their own payments' }).click();
  await button(page, 'Save').click();
  await expect(page.getByText('Email sent to amara@fern-and-fold.example')).toBeVisible();
  await button(page, 'Done').click();
  // This page is not loaded again from here on. “Signed” and “In effect” further down must appear
  // in it by themselves.
  await page.goto('/team/5000003/edit?section=merchant-agreement');
  await expect(page.getByText('Waiting for signature')).toBeVisible();

  // The newest matching mail is taken, and mails without a subject are passed over.
  const mail = (await world.outbox()).findLast(({ subject }) => subject?.startsWith('Your agreement'))!;
  const address = /https?:\S+/.exec(mail.text)![0];
  const sofia = await openAs('google');
  await sofia.goto(address);
  // Somebody else with the right link must get no further, and either of the two explanations will
  // do.
  await expect(
    sofia.getByText('This agreement couldn’t be found').or(sofia.getByText('for someone else')),
  ).toBeVisible();

  const amara = await openAs('stylist');
  await amara.goto('/calendar');
  // The menu button may go by either name, and first keeps the click unambiguous if both match.
  await button(amara, 'User menu')
    .or(amara.getByRole('button', { name: /AO|Amara/ }))
    .first()
    .click();
  await button(amara, 'View agreement').click();
  await expect(button(amara, 'Sign agreement')).toBeVisible();
  expect(await violations(amara)).toEqual([]);
  await button(amara, 'Sign agreement').click();
  await field(amara, 'Full name').fill('Amara Osei');
  await button(amara, 'Sign').or(button(amara, 'Save')).last().click();
  await expect(amara.getByText('You’ve signed your agreement')).toBeVisible();
  await expect(page.getByText('Signed', { exact: true })).toBeVisible();

  // Her own account: who she is, and where her money goes.
  await button(amara, 'Set up your account').click();
  await amara.getByRole('combobox', { name: 'Type of business' }).selectOption('Sole trader / Freelancer');
  await next(amara);
  await fillAddress(amara, '1 Long Lane');
  await next(amara);
  await fillPerson(amara, { isOwner: true });
  await fillBankAccount(amara);
  await button(amara, 'Submit').click();
  await passSecondFactor(amara, world);
  await expect(amara.getByText('Your details are being checked.')).toBeVisible();
  // Moves the world’s time on by two hours, written as an ISO 8601 duration, after which the check
  // of her details is over. Both open pages and a mail have to report it.
  await world.advance('PT2H');
  await expect(page.getByText('In effect')).toBeVisible();
  await expect(amara.getByText('You can now take your own payments at Fern & Fold.')).toBeVisible();
  const told = (await world.outbox()).find(({ subject }) => subject === 'You can now take card payments');
  expect(told?.to).toBe('amara@fern-and-fold.example');
});

test.describe('as a stylist', () => {
  test.use({ person: 'stylist' });

  test('pay runs are closed, by address as well', async ({ page }) => {
    await page.goto('/team/pay-runs/overview');
    await expect(page.getByRole('heading', { name: 'Pay runs' })).toHaveCount(0);
    // The address of a single drawer is tried as well, since hiding the overview alone would leave
    // this way in.
    await page.goto('/calendar/drawer/pay-run-adjustments/5000001/5000001');
    await expect(page.getByText('You can’t see this')).toBeVisible();
  });
});

test.describe('on the smallest phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('a pay run is put together by keyboard on the smallest screen', async ({ page }) => {
    await page.goto('/team/pay-runs/new/compensation-types?payrun-location-id=5000001');
    await button(page, 'Continue').focus();
    await page.keyboard.press('Enter');
    const amara = page.getByRole('row').filter({ hasText: 'Amara Osei' });
    // The row itself takes the focus and opens the drawer on Enter. Each dialog is closed with
    // Escape before the next key, which would otherwise land in it.
    await amara.focus();
    await page.keyboard.press('Enter');
    const drawer = page.getByRole('dialog', { name: 'Amara Osei' });
    await expect(drawer).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(drawer).toHaveCount(0);
    await page.getByRole('checkbox', { name: 'Pay Amara Osei' }).focus();
    await page.keyboard.press('Space');
    await expect(page.getByRole('checkbox', { name: 'Pay Amara Osei' })).not.toBeChecked();
    // Neither Escape nor Space may have left the step with the list of people.
    await expect(page).toHaveURL(/new\/summary/);
    await button(page, 'Continue').focus();
    await page.keyboard.press('Enter');
    await button(page, 'Change how Tomasz Lis is paid').focus();
    await page.keyboard.press('Enter');
    const ways = page.getByRole('dialog', { name: 'Select pay method' });
    await expect(ways).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(ways).toHaveCount(0);
    await button(page, 'Continue').focus();
    await page.keyboard.press('Enter');
    await button(page, 'Finalize pay run').focus();
    await page.keyboard.press('Enter');
    await expect(page.getByText('Pay run finalized')).toBeVisible();
    // The document may not be wider than the 360 pixels of the screen, or the page would scroll
    // sideways.
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBeLessThanOrEqual(360);
  });
});
