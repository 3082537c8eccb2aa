/*
 * Drives the package editor and the resource editor through their gallery pages and checks what a
 * save produces, what shows when an editor is opened again, and what is left after a failure.
 * Tests open an editor with the buttons of the gallery page, fill it section by section, and read
 * the outcome from the `output` element, the resource groups or the calendar. The `world` fixture
 * fails requests, holds them back, loses their answers and lists what was sent. Steps inside a
 * test build on what earlier steps saved, so their order can't be changed freely.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { field } from '#journeys/locators.ts';
import { preview, section } from './menuPage.ts';

/**
 * An exact name is also case-sensitive, which keeps the gallery's "add" apart from the editor's
 * "Add". Where dialogs are stacked, several buttons can share a name, and the last one in the
 * document is taken.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

/**
 * Expects an open package editor. The first "Apply" closes the choice of items, the second the
 * benefit itself, whose count is set to 3.
 */
async function addBenefit(page: Page, type: 'Services' | 'Products', name: string) {
  await press(page, 'Add benefit');
  await page.getByRole('radio', { name: type }).check();
  await press(page, 'Continue');
  await preview(page, `Included ${type.toLowerCase()}`).click();
  await page.getByRole('checkbox', { name, exact: true }).check();
  await press(page, 'Apply');
  await page.getByLabel(/^Number of/).fill('3');
  await press(page, 'Apply');
  // Without this wait, the caller's next press could still find buttons of the dialog that is
  // closing.
  await expect(page.getByRole('dialog', { name: 'Add benefit' })).toBeHidden();
}

test.describe('packages', () => {
  test.beforeEach(({ page }) => page.goto('/dev/gallery/package-editor?bare=1'));

  // Three stages on one page: a package is saved, a customized copy is made from it with other
  // values, and the package is opened again to see that the copy changed nothing in it.
  test('a package shows all that was saved, and customizing it leaves it alone', async ({ page }) => {
    await press(page, 'add');
    await field(page, 'Package name').fill('Spring care');
    await preview(page, 'Theme').click();
    await press(page, 'Pink Rich color');
    await press(page, 'Apply');
    await press(page, 'Add category');
    await field(page, 'Category name').fill('Seasonal');
    await press(page, 'Add');
    await addBenefit(page, 'Services', 'Restyle');
    await addBenefit(page, 'Products', 'Calm shampoo, 250 ml');
    await field(page, 'Price').fill('180');
    await field(page, 'Valid for').fill('6');
    await page.getByLabel('Period').selectOption('Months');
    expect(await violations(page)).toEqual([]);
    await section(page, 'Settings').click();
    await page.getByLabel('Tax rate').selectOption({ label: 'VAT (20%)' });
    await press(page, 'Save');
    await expect(page.locator('output')).toContainText('"mode":"add"');
    await expect(page).not.toHaveURL(/section/);

    await press(page, 'add-custom-from-template');
    await expect(page.getByRole('dialog', { name: 'Customize package' })).toBeVisible();
    await field(page, 'Price').fill('99');
    // The services benefit was added first, so this removes it and leaves the products. That is
    // why the list below has to begin with "Unlimited products".
    await page.getByRole('button', { name: 'Remove benefit' }).first().click();
    await press(page, 'Edit benefit');
    await page.getByRole('checkbox', { name: 'Unlimited' }).check();
    await press(page, 'Apply');
    await expect(page.getByRole('list', { name: 'Benefits' })).toHaveText(
      /^Unlimited products1 selected product/,
    );
    // The copy gets an id of its own, 5000006, and still names 5000005 as the package it was made
    // from.
    await press(page, 'Save');
    await expect(page.locator('output')).toContainText(
      '"templateId":"5000006","originalTemplateId":"5000005"',
    );

    // These are the values of the first save: 180 comes back as "180.00", not the copy's 99, and
    // both benefits are there with their count of 3.
    await press(page, 'edit');
    await expect(field(page, 'Package name')).toHaveValue('Spring care');
    await expect(field(page, 'Price')).toHaveValue('180.00');
    await expect(field(page, 'Valid for')).toHaveValue('6');
    await expect(page.getByLabel('Period')).toHaveValue('months');
    await expect(page.getByLabel('Category').locator('option:checked')).toHaveText('Seasonal');
    await expect(page.getByText('Pink Rich color')).toBeVisible();
    await expect(page.getByRole('list', { name: 'Benefits' })).toHaveText(
      /3 sessionsRestyle.*3 products1 selected/,
    );
    await section(page, 'Settings').click();
    // The tax rate is read right after the reload with no step in between, so the editor has to
    // come back open, and in the same section.
    await page.reload();
    await expect(page.getByLabel('Tax rate').locator('option:checked')).toHaveText('VAT (20%)');
  });

  test('a wrong validity or no benefit sends nothing and marks the section', async ({ page, world }) => {
    await press(page, 'duplicate');
    // A locator is looked up anew at each use, so this one finds the section only while its name
    // tells of errors.
    const mark = section(page, 'Has errors in Basic details');
    // The two values lie just outside the range of 1 to 999.
    for (const validity of ['0', '1000']) {
      await field(page, 'Valid for').fill(validity);
      // Saving from another section has to lead back to the faulty one: the message must be
      // visible there, and the next round fills the field without opening its section.
      await section(page, 'Settings').click();
      await press(page, 'Save');
      await expect(page.getByText('Enter a number from 1 to 999')).toBeVisible();
      await expect(mark).toBeVisible();
    }
    await field(page, 'Valid for').fill('2');
    // The mark goes as soon as the value is valid, before any further save.
    await expect(mark).toBeHidden();
    await press(page, 'Remove benefit');
    await press(page, 'Save');
    await expect(page.getByText('Add at least one benefit')).toBeVisible();
    await expect(mark).toBeVisible();
    expect(await world.log('packages_createPackageTemplate')).toEqual([]);
  });

  test.describe('when things fail', () => {
    test('taxes can be read again, and a lost save leaves one package', async ({ page, world }) => {
      // Set before the editor opens, so that the first read of the taxes fails. The rule isn't
      // lifted afterwards: "Try again" is expected to get a good answer.
      await world.rule({ address: 'tax-rates', status: 500 });
      await press(page, 'duplicate');
      await section(page, 'Settings').click();
      await expect(page.getByText('Could not load taxes')).toBeVisible();
      await press(page, 'Try again');
      await page.getByLabel('Tax rate').selectOption({ label: 'VAT (20%)' });

      await world.rule({ operation: 'packages_createPackageTemplate', lost: true });
      await press(page, 'Save');
      await expect(page.getByText('The package couldn’t be saved. Please try again.')).toBeVisible();
      await press(page, 'Save');
      // The first test shows the ids that follow each other, 5000005 and then 5000006. Finding
      // 5000005 after two presses of "Save" means that the second press made no second package.
      await expect(page.locator('output')).toContainText('"templateId":"5000005"');
    });
  });
});

test.describe('resources', () => {
  test.beforeEach(({ page }) => page.goto('/dev/gallery/resource-editor?bare=1'));

  // Leaves the editor in its location step with Marylebone chosen. Callers who need the name or
  // the type again go back to "Basic details" first.
  async function startResource(page: Page, name: string, type: string) {
    await press(page, 'Add resource');
    await field(page, 'Resource name').fill(name);
    await preview(page, 'Resource type').click();
    await page.getByRole('radio', { name: type }).check();
    await press(page, 'Apply');
    await press(page, 'Next: choose a location');
    await page.getByRole('combobox', { name: 'Location' }).click();
    await page.getByRole('option', { name: 'Marylebone' }).click();
  }

  test('a resource of a new type is free in its own hours', async ({ page, world }) => {
    await startResource(page, 'Loft', 'Sauna');
    await section(page, 'Basic details').click();
    await preview(page, 'Resource type').click();
    await press(page, 'New type');
    await field(page, 'Type name').fill('Room: large');
    await page.getByRole('radio', { name: 'Bed', exact: true }).check();
    await press(page, 'Create type');
    await expect(page.getByRole('dialog').last()).toContainText('Room: large');
    expect(await violations(page)).toEqual([]);

    // The hold has to be in place before the section opens and asks for the hours. Until it is
    // released, no day may be shown, not even an empty one.
    const release = await world.hold({ address: 'working-hours-ranges' });
    await section(page, 'Availability').click();
    await page.getByRole('radio', { name: 'Custom hours' }).check();
    await expect(page.getByRole('group', { name: 'Thursdays' })).toBeHidden();
    await release();
    await expect(page.getByRole('group', { name: 'Thursdays' })).toContainText('11 hours');
    await press(page, 'Edit Thursdays');
    // The first range becomes 09:00 to 12:30, which is 3.5 hours. The added one starts at 13:00
    // and runs to the end of the day, 11 hours more, hence 14 hours and 30 minutes.
    await page.getByLabel('End time').selectOption('12:30');
    await press(page, 'Add time range');
    await page.getByLabel('End time').last().selectOption('End of day');
    await press(page, 'Apply');
    await expect(page.getByRole('group', { name: 'Thursdays' })).toContainText('14 hours, 30 minutes');
    await press(page, 'Copy');
    await expect(page.getByRole('group', { name: 'Mondays' })).toContainText('14 hours, 30 minutes');
    await section(page, 'Services').click();
    await preview(page, 'Services that use this resource').click();
    await page.getByRole('checkbox', { name: 'Restyle' }).check();
    await press(page, 'Apply');
    await press(page, 'Save');
    await expect(page.getByText('Loft (Room: large)')).toBeVisible();

    await page.getByRole('group', { name: 'Loft' }).getByRole('button', { name: 'edit' }).click();
    await section(page, 'Services').click();
    await expect(page.getByRole('dialog')).toContainText('Restyle');

    await press(page, 'Close');
    // The wait starts before the calendar is opened, or the answer could pass unnoticed. The
    // request is known by its body, and one without a body doesn't count.
    const hours = page.waitForResponse(
      (answer) => answer.request().postData()?.includes('resourceScheduleDays') ?? false,
    );
    // 19 March 2026 is a Thursday, the day whose hours were edited above.
    await page.goto(
      '/calendar?view=day&date=2026-03-19&location_id=5000001&calendar_selected_resources=r-5000007',
    );
    await expect(page.getByText('Loft').first()).toBeVisible();
    // The end of the day is kept as 23:59:59, so the range stays within its own date.
    expect((await (await hours).json()).data.resourceScheduleDays[0].timeRanges).toMatchObject([
      { startTime: '09:00:00', endTime: '12:30:00' },
      { startTime: '13:00:00', endTime: '23:59:59' },
    ]);
    expect(await world.log('createResource')).toHaveLength(1);
  });

  test.describe('when a save fails', () => {
    test('a name that is taken or a lost answer keeps the form, and one resource comes of it', async ({
      page,
      world,
    }) => {
      await startResource(page, 'Room 1', 'Treatment rooms');
      await section(page, 'Basic details').click();
      await press(page, 'Save');
      await expect(page.getByText('Resource with this name already exists')).toBeVisible();
      await expect(field(page, 'Resource name')).toHaveValue('Room 1');

      // The form is still open with what was typed, so a new name is enough to try again.
      await field(page, 'Resource name').fill('Room 3');
      await world.rule({ operation: 'createResource', lost: true });
      await press(page, 'Save');
      await expect(page.getByText('Failed to create resource')).toBeVisible();
      await press(page, 'Save');
      // A second group would mean that the retry made a second resource. The closed dialog shows
      // that the retry wasn't refused because the name was already taken by the first attempt.
      await expect(page.getByRole('group', { name: 'Room 3' })).toHaveCount(1);
      await expect(page.getByRole('dialog', { name: 'New resource' })).toBeHidden();
    });
  });

  test('on a phone the sections are tabs, and keys alone save a copy', async ({ page }) => {
    await page.setViewportSize({ width: 360, height: 740 });
    await page
      .getByRole('group', { name: 'Room 1' })
      .getByRole('button', { name: 'duplicate' })
      .press('Enter');
    // The arrow has to show the next section by itself, with no Enter. The arrow back then brings
    // the name field into view, where Enter submits the form.
    await page.getByRole('tab', { name: 'Basic details' }).press('ArrowRight');
    await expect(page.getByRole('combobox', { name: 'Location' })).toHaveText('Marylebone');
    await page.keyboard.press('ArrowLeft');
    await field(page, 'Resource name').press('Enter');
    await expect(page.getByText('Copy of Room 1 (Treatment rooms)')).toBeVisible();
  });
});

test('an edited package is changed in place', async ({ page }) => {
  await page.goto('/dev/gallery/package-editor?bare=1');
  await press(page, 'edit');
  await field(page, 'Price').fill('250');
  await press(page, 'Save');
  // The id stays that of the existing package. A package saved as new would have got one from
  // 5000005 on.
  await expect(page.locator('output')).toContainText('"templateId":"5000001"');
  await press(page, 'edit');
  await expect(field(page, 'Price')).toHaveValue('250.00');
});

test('a link that is saved on one resource shows on the other', async ({ page }) => {
  const editLocationOf = async (name: string) => {
    await page.getByRole('group', { name }).getByRole('button', { name: 'edit' }).click();
    await section(page, 'Location').click();
  };
  await page.goto('/dev/gallery/resource-editor?bare=1');
  await editLocationOf('Room 1');
  await page.getByRole('checkbox', { name: 'Link related resources' }).check();
  await page.getByRole('checkbox', { name: 'LED panel' }).check();
  await press(page, 'Save');
  // The dialog has to be gone before the other resource is opened, as the group's button lies on
  // the page behind it.
  await expect(page.getByRole('dialog', { name: 'Edit resource' })).toBeHidden();
  await editLocationOf('LED panel');
  await expect(page.getByRole('checkbox', { name: 'Room 1' })).toBeChecked();
});
