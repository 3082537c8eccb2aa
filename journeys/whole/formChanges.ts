// What somebody changes in a form, and how it reads once the form is opened again.
import type { Locator, Page } from '@playwright/test';
import { preview, section } from '#journeys/catalog/menuPage.ts';
import { expect } from '#journeys/harness.ts';
import { pickEntry } from '#journeys/locators.ts';
import { button, chooseAction, dialog, field } from '#journeys/settings/settingsPage.ts';
import type { Change, PartBehind, SharedEditor } from './twoWindows.ts';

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

/** Opens a section of an editor, and waits for something in it. */
export const inSection = (title: string, shown: (page: Page) => Locator) => async (page: Page) => {
  await section(page, title).click();
  await expect(shown(page).first()).toBeVisible();
};

/** A field that opens a list to choose from. */
export const inPicker = (label: string): PartBehind => ({
  async open(page) {
    await preview(page, label).click();
    await expect(topView(page).getByRole('searchbox')).toBeVisible();
    await expect(topView(page).locator('[type=checkbox], [type=radio]').first()).toBeVisible();
  },
  apply: (page) => button(page, 'Apply').click(),
});

/** Goes to a step of a wizard: back to the first one, and on from there, until it is found. */
export const toStep = (step: string) => async (page: Page) => {
  const title = dialog(page).getByRole('heading', { level: 1 }).last();
  for (const way of ['Back', 'Continue'])
    while ((await title.textContent()) !== step && (await button(page, way).isVisible())) {
      const before = (await title.textContent())!;
      await button(page, way).click();
      await expect(title).not.toHaveText(before);
    }
  await expect(title).toHaveText(step);
};

/** Adds an address and an emergency contact to a person. */
export async function addContacts(page: Page) {
  await button(page, 'Add address').click();
  await page.getByRole('combobox', { name: 'Street address' }).fill('baker');
  await page.getByRole('option', { name: /48 Baker Street/ }).click();
  await button(page, 'Add emergency contact').click();
}

/**
 * Fills in whatever is still empty and takes any text, with one that also passes as a VAT number. What has a value
 * keeps it, since the record may be found by it.
 */
export async function fillGaps(form: Locator) {
  const texts = form.locator('input[type=text]:not([inputmode], [role]):read-write, textarea:read-write');
  for (const [place, field] of (await texts.all()).entries())
    if ((await field.isVisible()) && !(await field.inputValue())) await field.fill(`GB${123456700 + place}`);
}

/** A number that is still allowed where the given one is: most limits are upper ones. */
function otherNumber(text: string) {
  const number = Number(text.replaceAll(/[^\d.]/g, ''));
  return String(number > 1 ? number - 1 : text ? number + 1 : 5);
}

/** What a field gets that is still empty. The text also passes as a VAT number. */
const FILLINGS = { text: 'GB123456700', tel: '7700900123', email: 'ann@mail.example' };

/**
 * Gives a field another value. Returns how to take back a choice, which may decide about other fields. "All" changes
 * the boxes below it, which aren't what they were then.
 */
async function changeField(control: Locator, wasChosen: boolean) {
  const { kind, value, other } = await control.evaluate((element: HTMLElement, isBefore) => {
    if (element.matches(':disabled, [readonly], [aria-disabled=true]')) return { kind: 'none' };
    if (element instanceof HTMLSelectElement) {
      const options = [...element.options].filter((one) => one.selected || (one.value && !one.disabled));
      const chosen = options.findIndex(({ selected }) => selected);
      const next = options[chosen + 1] ?? options[chosen - 1];
      return next ? { kind: 'select', value: element.value, other: next.value } : { kind: 'none' };
    }
    const { type, inputMode, checked, value: text } = element as HTMLInputElement;
    if (element.matches('[role=switch], [type=checkbox], [type=radio]'))
      return { kind: (checked ?? isBefore) === isBefore ? 'press' : 'none' };
    if (!element.matches('input:not([role]), textarea')) return { kind: 'none' };
    return { kind: inputMode || type.replace('textarea', 'text'), value: text };
  }, wasChosen);
  if (kind === 'select') {
    await control.selectOption(other!);
    return () => control.selectOption(value!);
  }
  if (kind === 'press') {
    const before = await control.evaluateHandle((element: HTMLInputElement) => {
      const group = `[type=radio][name="${CSS.escape(element.name)}"]:checked`;
      const chosen = element.type === 'radio' ? document.querySelector<HTMLElement>(group) : element;
      element.click();
      return chosen;
    });
    return () => before.evaluate((element) => element?.click());
  }
  if (/^(number|numeric|decimal)$/.test(kind)) await control.fill(otherNumber(value!));
  // What has a value keeps it, since the record may be found by it.
  else if (kind in FILLINGS && !value) await control.fill(FILLINGS[kind as 'text']);
  return undefined;
}

/** Fields by their ids, which stay the same as long as a field is shown. */
const idsIn = (form: Locator) =>
  form
    .locator('input, select, textarea')
    .evaluateAll((fields) => fields.filter((field) => field.checkVisibility()).map(({ id }) => id));

/** Long lists repeat the same row, and leave out those that are scrolled away. */
const MOST_FIELDS = 30;
const MOST_BOXES = 8;

/** The role of each field, and for a choice also its question: the one after it may have choices, too. */
async function rowsIn(form: Locator, names: readonly string[]) {
  const questions = await form
    .getByRole('radio')
    .evaluateAll((radios) => radios.map((radio) => (radio as HTMLInputElement).name));
  return Object.fromEntries(
    names.map((name) => {
      const role = name.split(' ', 1)[0]!;
      return [name, role === 'radio' ? `${role} ${questions.shift()}` : role];
    }),
  );
}

/**
 * Of several choices in a row, the one beside the chosen one; of several boxes, those that are empty, or else the last.
 * Of all other fields, each.
 */
function toChange(fields: Record<string, string>, rows: Record<string, string>, names: readonly string[]) {
  const isChosen = (name: string) => fields[name]!.includes('[checked');
  return names.flatMap((name, index) => {
    const kind = rows[name]!;
    if (!/^(radio|checkbox)/.test(kind)) return name;
    if (rows[names[index - 1]!] === kind) return [];
    const end = names.findIndex((other, place) => place > index && rows[other] !== kind);
    const row = names.slice(index, end < 0 ? undefined : end);
    const chosen = row.findIndex(isChosen);
    if (kind !== 'checkbox') return row[chosen + 1] ?? row[chosen - 1] ?? [];
    const empty = row.filter((one) => !isChosen(one));
    return empty.length > MOST_BOXES ? empty.slice(-1) : empty.length ? empty : row.slice(-1);
  });
}

/**
 * Changes every number, choice, switch and time, and fills in whatever is still empty, also what appears on the way.
 * A choice that would hide other fields is taken back.
 */
export async function changeFields(form: Locator, keeps?: RegExp) {
  const known = new Set<string>();
  for (;;) {
    const fields = await readFields(form);
    const rows = await rowsIn(form, Object.keys(fields));
    const names = Object.keys(fields).filter((name) => !known.has(name));
    if (!names.length || known.size > MOST_FIELDS) return;
    for (const name of names) known.add(name);
    let shown = await idsIn(form);
    for (const name of toChange(fields, rows, names).slice(0, MOST_FIELDS)) {
      if (keeps?.test(name)) continue;
      const [, role, label, twin = 1] = /^(\w+) (".*")(?: (\d+))?$/.exec(name)!;
      const options = { name: JSON.parse(label!) as string, exact: true };
      const control = form.getByRole(role as 'switch', options).nth(Number(twin) - 1);
      if (!(await control.count())) continue;
      const takeBack = await changeField(control, fields[name]!.includes('[checked]'));
      if (!takeBack) continue;
      const after = await idsIn(form);
      if (!shown.every((id) => after.includes(id))) await takeBack();
      shown = await idsIn(form);
    }
  }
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
  let placeholderAt = -1;
  for (const line of (await form.ariaSnapshot()).split('\n')) {
    const [, text] = /- text: (.*)/.exec(line) ?? [];
    // Next to a placeholder, the value has a line of its own.
    if (text && line.indexOf('-') === placeholderAt) values[latest] = `: ${text}`;
    placeholderAt = line.includes('- /placeholder:') ? line.indexOf('-') : -1;
    const [, option] = /- option (".*") \[selected\]/.exec(line) ?? [];
    if (option) values[latest] = option;
    const [, field, value = ''] =
      /- '?((?:textbox|spinbutton|combobox|checkbox|radio|switch) ".*?")(.*)/.exec(line) ?? [];
    if (!field) continue;
    // Every day of a week has a "Start time".
    const twins = Object.keys(values).filter((name) => name.startsWith(field)).length;
    latest = twins ? `${field} ${twins + 1}` : field;
    values[latest] = value;
  }
  return values;
}
