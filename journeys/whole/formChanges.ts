// What somebody changes in a form, and how it reads once the form is opened again.
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { button, chooseAction, dialog, field } from '#journeys/settings/settingsPage.ts';
import type { Change, SharedEditor } from './twoWindows.ts';

export const types = (label: string, value: string): Change => ({
  make: (page) => field(page, label).fill(value),
  stands: (page) => expect(field(page, label)).toHaveValue(value),
});

export const chooses = (label: string, option: string): Change => ({
  make: (page) => field(page, label).selectOption({ label: option }),
  stands: (page) => expect(field(page, label).locator('option:checked')).toHaveText(option),
});

/** A switch, a box or one of several choices. */
export const sets = (
  role: 'switch' | 'checkbox' | 'radio',
  name: string,
  checked = true,
  place: (page: Page) => ReturnType<typeof dialog> = dialog,
): Change => {
  const control = (page: Page) => place(page).getByRole(role, { name, exact: true }).first();
  return {
    make: (page) => control(page).setChecked(checked),
    stands: (page) => expect(control(page)).toBeChecked({ checked }),
  };
};

/** For an editor with one field: two people who make the same change aren't asked. */
export const alike = (change: Change): [Change, Change] => [change, change];

/** Opens the editor of a row in a settings list. */
export const edits =
  (address: string, name: string, action = 'Edit') =>
  async (page: Page) => {
    await page.goto(address);
    await chooseAction(page, name, action);
    await expect(dialog(page)).toBeVisible();
  };

/** Most editors are one dialog, which closes once it is saved. */
export const inDialog: Pick<SharedEditor, 'save' | 'isSaved'> = {
  save: (page) => button(page, 'Save').click(),
  isSaved: (page) => expect(page.locator('[role=dialog]')).toHaveCount(0),
};
