// What somebody changes in a form, and how it reads once the form is opened again.
import type { Locator, Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { pickEntry } from '#journeys/locators.ts';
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

/** A person or a location. */
export const picks = (label: string, name: string): Change => ({
  make: (page) => pickEntry(page, label, name),
  stands: (page) => expect(field(page, label)).toHaveText(name),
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

/** The dialog on top, or else the page. */
export const topView = (page: Page) => page.locator('main, [role=dialog]').filter({ visible: true }).last();

/**
 * Fills in whatever is still empty and takes any text, with one that also passes as a VAT number. What has a value
 * keeps it, since the record may be found by it.
 */
export async function fillGaps(form: Locator) {
  const texts = form.locator('input[type=text]:not([inputmode], [role]):read-write, textarea:read-write');
  for (const [place, field] of (await texts.all()).entries())
    if ((await field.isVisible()) && !(await field.inputValue())) await field.fill(`GB${123456700 + place}`);
}

const TEXTS =
  ':is(input:not([role], [type=radio], [type=checkbox], [type=file], [readonly]), textarea):enabled';

/** Empties every text, and takes back every choice among several. */
export async function emptyFields(form: Locator) {
  const texts = form.locator(`${TEXTS}:not([inert] *)`).filter({ visible: true });
  for (const field of await texts.all()) await field.fill('');
  const choices = form.getByRole('group').getByRole('checkbox', { checked: true, disabled: false });
  // The last one first. "All" is taken back together with it.
  for (let left = await choices.count(); left; left = Math.min(left - 1, await choices.count()))
    await choices.nth(left - 1).uncheck();
}

/** Waits until the focus is in a field that shows an error. */
export const expectFocusAtError = (page: Page) =>
  expect(
    page.locator(
      ':focus[aria-invalid=true], :has(> .hasError) :focus, label:has(.hasError) :focus, :is(fieldset, [role=group], [role=radiogroup]):has(.hasError) :focus',
    ),
  ).toHaveCount(1);

/** The value of each field, by its name as somebody hears it who can't see the form. */
export async function readFields(form: Locator) {
  const values: Record<string, string> = {};
  let latest = '';
  for (const line of (await form.ariaSnapshot()).split('\n')) {
    const [, option] = /- option (".*") \[selected\]/.exec(line) ?? [];
    if (option) values[latest] = option;
    const [, field, value = ''] =
      /- ((?:textbox|spinbutton|combobox|checkbox|radio|switch) ".*?")(.*)/.exec(line) ?? [];
    if (!field) continue;
    // Every day of a week has a "Start time".
    const twins = Object.keys(values).filter((name) => name.startsWith(field)).length;
    latest = twins ? `${field} ${twins + 1}` : field;
    values[latest] = value;
  }
  return values;
}
