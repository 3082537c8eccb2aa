/*
 * Drives the form controls of the gallery in a browser and checks both what the fields show and
 * what the form holds. A typical test opens one state of one part with `open`, sends strokes with
 * `keys` to whatever has the focus, and reads the outcome from the field itself or, through
 * `held`, from the JSON that the form prints. Strokes do not wait for the page to react, so
 * several tests await the focus before sending the next ones. The touch tests replace the keyboard
 * with a finger that moves in steps, and the last tests look at accessibility and at the code a
 * page loads.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { boxOf, centerOf, field } from '#journeys/locators.ts';
import { fingerOf } from '#journeys/finger.ts';

/**
 * The state is encoded because its names contain spaces: "Whole form" becomes "Whole%20form".
 * `more` is appended as it is, so it has to begin with "&" and be encoded already, as "&dir=rtl"
 * is.
 */
const open = (page: Page, part: string, state: string, more = '') =>
  page.goto(`/dev/gallery/${part}?bare=1&state=${encodeURIComponent(state)}${more}`);
/**
 * With nothing selected, the start of the selection is the caret. It is read once and without a
 * retry, so the field has to be settled before the call.
 */
const caretOf = (input: Locator) => input.evaluate((element: HTMLInputElement) => element.selectionStart);
/**
 * Returns a polling expectation, not a value: the caller adds a matcher and awaits that. The
 * output is read and parsed anew on each attempt, which leaves the form time to catch up with the
 * last stroke.
 */
const held = (page: Page) =>
  expect.poll(async () => JSON.parse(await page.locator('form > output').innerText()));

/** "{Tab}" is a key, everything else is typed. */
async function keys(page: Page, script: string) {
  // A match is either a name in braces or the run of text up to the next brace, so exactly one of
  // the two groups is set and `text!` holds. "Ana{Tab}31" gives the text "Ana", the key Tab and
  // the text "31". An empty script has no match and presses nothing, which the tables with ''
  // below rely on. A literal "{" cannot be typed this way.
  for (const [, key, text] of script.matchAll(/\{(.+?)\}|([^{]+)/g)) {
    await (key ? page.keyboard.press(key) : page.keyboard.type(text!));
  }
}

test('a whole form is filled by keyboard alone', async ({ page }) => {
  await open(page, 'form-structure', 'Whole form');
  await field(page, 'Name').focus();
  // The doubled Tab passes a stop that lies between the email and the digits of the phone number.
  // The last Tab and Enter press what reveals the password, hence the type "text" expected next.
  await keys(
    page,
    'Ana{Tab}ana@mail.example{Tab}{Tab}415 555 0132{Tab}31{Tab}Feb{Tab}1990{Tab}secret{Tab}{Enter}',
  );
  await expect(field(page, 'Password')).toHaveAttribute('type', 'text');
  await keys(page, '{Tab}Early{Tab}Elif{Tab}Sty{Tab}{Enter}');
  // The arrow that follows must reach the open list, so the focus on its option is awaited first.
  // One step down from here is the "soho" expected below.
  await expect(page.getByRole('option', { name: 'Marylebone' })).toBeFocused();
  await keys(page, '{ArrowDown}{Enter}');
  await expect(page.getByRole('combobox', { name: 'Location' })).toBeFocused();
  // The comma counts as a decimal separator: "14,5" is held as "14.50", and "10" as "10.00".
  await keys(
    page,
    '{Tab}sha{ArrowDown}{Enter}{Tab}{Tab}{Enter}{Tab}14,5{Tab}10{Tab}{Enter}{Tab}{Tab}{Tab}{Enter}',
  );
  // ArrowDown in the calendar moves by a week, so the 26th in `start` means that the focus began
  // on the 19th.
  await keys(
    page,
    '{Tab}{Tab}50{Tab}{ArrowRight}{Tab}{Tab}{Shift+ArrowLeft}{Tab}{Tab}{Tab}{ArrowDown}{Enter}',
  );

  // `toEqual` compares the whole object, so a field that is left out or added fails here too. The
  // amounts are held as strings with two decimals, while `hours` and the parts of the birthday are
  // numbers.
  await held(page).toEqual({
    name: 'Ana',
    email: 'ana@mail.example',
    phone: '+14155550132',
    birthday: { day: 31, month: 2, year: 1990 },
    password: 'secret',
    note: 'Early',
    search: 'Elif',
    role: 'stylist',
    location: 'soho',
    services: ['shave'],
    access: 'Full',
    rate: '14.50',
    commission: { type: 'FIXED', number: '10.00' },
    days: '4',
    bonus: '50.00',
    hours: 31,
    color: '#8450f3',
    start: '2026-03-26',
  });
  // The birthday consists of several inputs; pressing its label has to lead to the first of them.
  await page.getByText('Date of birth').click();
  await expect(page.getByPlaceholder('Day')).toBeFocused();
});

test('a late error leaves the typing alone, is told with its field and can be scrolled to', async ({
  page,
}) => {
  await open(page, 'form-structure', 'Whole form');
  const name = field(page, 'Name');
  await name.focus();
  // The arrow puts the caret at 2, between "n" and "a". At the end, 3, a field that was rewritten
  // or focused anew could pass the caret check below by chance.
  await keys(page, 'Ana{Enter}{ArrowLeft}');
  await page.clock.fastForward(3000);

  await expect(name).toHaveAccessibleDescription('Somebody has this name already');
  await expect(name).toHaveAttribute('aria-invalid', 'true');
  await expect(name).toBeFocused();
  await expect(name).toHaveValue('Ana');
  expect(await caretOf(name)).toBe(2);

  // Scrolls away from the name first, so that scrolling to the error has a way to go.
  await page.getByRole('grid').scrollIntoViewIfNeeded();
  await page.locator('.hasError').evaluate((anchor) => anchor.scrollIntoView());
  const save = await boxOf(page.getByRole('button', { name: 'Save' }));
  // Being in the viewport is not enough: the top of the label has to lie below the lower edge of
  // Save, so that the button does not cover it.
  expect((await boxOf(page.locator('label').first())).y).toBeGreaterThan(save.y + save.height);
});

test('rows are columns below 768 px', async ({ page }) => {
  await open(page, 'form-structure', 'Whole form');
  // The two widths are the neighbours on both sides of the breakpoint, so a limit that is off by
  // one pixel fails.
  for (const [width, isRow] of [
    [767, false],
    [768, true],
  ] as const) {
    await page.setViewportSize({ width, height: 900 });
    const [name, email] = [await boxOf(field(page, 'Name')), await boxOf(field(page, 'Email'))];
    // Fields side by side share their top edge, while stacked ones differ in it.
    expect(name.y === email.y, `${width} px`).toBe(isRow);
  }
});

test('an amount takes what can become a number, and keeps its caret', async ({ page }) => {
  await open(page, 'number-field', 'Amount');
  const amount = field(page, 'Empty');
  await expect(amount).toHaveAttribute('inputmode', 'decimal');
  // The columns are what is typed, what shows while the field has the focus, and what stays after
  // leaving it. In ".+a7" the point becomes "0.", "+" and "a" are refused and 7 follows, giving
  // "0.7", then "0.70". In "12.345" the third decimal is refused.
  for (const [typed, shown, left] of [
    ['1,5', '1.5', '1.50'],
    ['12.345', '12.34', '12.34'],
    ['.+a7', '0.7', '0.70'],
    ['', '', '0.00'],
  ] as const) {
    await amount.clear();
    await keys(page, typed);
    await expect(amount).toHaveValue(shown);
    await amount.blur();
    await expect(amount).toHaveValue(left);
  }
  await amount.fill('125');
  // Two steps left from the end of "125" put the caret at 1. The refused "x" must not move it, and
  // the comma then goes in at that place: "1.25", caret at 2.
  await keys(page, '{ArrowLeft}{ArrowLeft}x');
  expect(await caretOf(amount)).toBe(1);
  await keys(page, ',');
  await expect(amount).toHaveValue('1.25');
  expect(await caretOf(amount)).toBe(2);

  await open(page, 'number-field', 'Kept as a number');
  const optional = field(page, 'May stay empty');
  // Typed key by key, the text passes through "1." and "1.0", which are both the number 1. A field
  // that redrew itself from its number would lose the point or the zero on the way.
  await optional.pressSequentially('1.05');
  await expect(optional).toHaveValue('1.05');
  await optional.clear();
  await optional.blur();
  await expect(optional).toHaveValue('');
});

test('a stepper lets numbers be typed key by key', async ({ page }) => {
  await open(page, 'number-field', 'Stepper rules');
  const increase = page.getByRole('button', { name: 'Increase' });
  // Limits apply on leaving the field, not while typing: "25" begins with a 2, which is below 10
  // but must be allowed to stand until the 5 comes. Left alone, "2" is raised to 10, and "15" is
  // lowered to 10 where that is the maximum. The order of the rows matters, because the checks
  // after the loop start from the values it leaves.
  for (const [name, typed, left] of [
    ['Two decimals', '1.05', '1.05'],
    ['Two decimals', '', ''],
    ['Two decimals', '1.5', '1.50'],
    ['From 10', '25', '25'],
    ['From 10', '2', '10'],
    ['Up to 10', '15', '10'],
  ] as const) {
    await field(page, name).clear();
    await keys(page, typed);
    await field(page, name).blur();
    await expect(field(page, name), typed).toHaveValue(left);
  }
  await expect(increase.last()).toBeDisabled();
  // The loop left "Two decimals" at 1.50, so one step gives 2.50.
  await increase.first().click();
  await expect(field(page, 'Two decimals')).toHaveValue('2.50');
});

test('the large input is as wide as its text', async ({ page }) => {
  await open(page, 'number-field', 'Loud');
  const tip = field(page, 'Tip');
  // Long, short and empty: without a value the width has to follow the placeholder, which is what
  // gets measured then.
  for (const text of ['1111.50', '1', '']) {
    await tip.fill(text);
    const spare = await tip.evaluate(async (input: HTMLInputElement) => {
      // Before the fonts are loaded, the text would be measured in a fallback font.
      await document.fonts.ready;
      const { font, letterSpacing } = getComputedStyle(input);
      // A canvas knows nothing of the page's styles, so the font and the letter spacing of the
      // input are handed to it before measuring.
      const pen = Object.assign(document.createElement('canvas').getContext('2d')!, { font, letterSpacing });
      return input.getBoundingClientRect().width - pen.measureText(input.value || input.placeholder).width;
    });
    expect(Math.abs(spare), text).toBeLessThanOrEqual(1);
  }
  await tip.blur();
  await expect(tip).toHaveValue('');
});

test('a text area grows with its text and shrinks to its minimum', async ({ page }) => {
  await open(page, 'text-field', 'Text area');
  const area = field(page, 'Filled');
  // Nine line breaks make ten lines, the last one empty.
  await area.fill('line\n'.repeat(9));
  await expect(area).toHaveCSS('height', '224px');
  await area.clear();
  await expect(area).toHaveCSS('height', '96px');
});

test('a select in a modal skips what is disabled, chooses once and closes alone', async ({ page }) => {
  await open(page, 'form-structure', 'In a modal');
  await page.getByRole('button', { name: 'Add a service charge' }).click();
  const select = page.getByRole('combobox', { name: 'Tax rate' });
  const option = (name: string) => page.getByRole('option', { name });
  await select.press('Enter');
  await expect(option('No tax')).toBeFocused();
  await keys(page, '{ArrowDown}');
  await expect(option('Reduced 5%')).toBeFocused();
  // Home goes back to the first option, so typing "red" really has to move the focus to find
  // "Reduced 5%" again.
  await keys(page, '{Home}red');
  await expect(option('Reduced 5%')).toBeFocused();
  expect(await violations(page)).toEqual([]);
  await keys(page, '{Enter}');
  await expect(select).toBeFocused();
  // The output lists the choices one after another, so a choice reported twice would read
  // "reduced, reduced".
  await expect(page.locator('output')).toHaveText('reduced');

  await select.click();
  await expect(option('Reduced 5%')).toBeFocused();
  await keys(page, '{Escape}');
  // Escape must close the list alone. The select still having the focus shows that the modal
  // around it stayed open.
  await expect(page.getByRole('listbox')).toHaveCount(0);
  await expect(select).toBeFocused();
  await select.click();
  await option('Standard').click();
  await expect(page.locator('output')).toHaveText('reduced, standard');
});

test('the multi-select adds and removes', async ({ page }) => {
  await open(page, 'form-structure', 'Whole form');
  await page.getByRole('combobox', { name: 'Services' }).click();
  await page.getByRole('option', { name: 'Shave' }).click();
  // The focus is still in the field after the first choice, so the typing filters the list at
  // once.
  await keys(page, 'hair{ArrowDown}{Enter}');
  await held(page).toMatchObject({ services: ['shave', 'cut'] });
  expect(await violations(page)).toEqual([]);
  // Tab reaches the button that removes the first service, "shave". Backspace, further down, takes
  // away the one that is left.
  await keys(page, '{Tab}{Enter}');
  await held(page).toMatchObject({ services: ['cut'] });
  await keys(page, '{Backspace}');
  await held(page).toMatchObject({ services: [] });
});

test('a pasted phone number chooses its country; another country keeps the digits', async ({ page }) => {
  await open(page, 'form-structure', 'Whole form');
  const mobile = field(page, 'Mobile');
  const country = page.getByRole('button', { name: 'Country code' });
  await expect(mobile).toHaveAttribute('type', 'tel');
  // The name field serves as the source of the clipboard, so that the number arrives by a real
  // paste and not by `fill`.
  await field(page, 'Name').fill('+44 (0)7700 900123');
  await keys(page, '{ControlOrMeta+a}{ControlOrMeta+c}');
  await mobile.fill('12');
  // The paste replaces the "12" that was there, and the "(0)" is dropped from the number.
  await keys(page, '{ControlOrMeta+v}');
  await expect(country).toHaveText('Country code: United Kingdom +44');
  await held(page).toMatchObject({ phone: '+447700900123' });

  await country.click();
  await expect(page.getByPlaceholder('Search countries')).toBeFocused();
  await keys(page, 'czech');
  // A list with one pattern also demands that exactly one option is left.
  await expect(page.getByRole('listbox').getByRole('option')).toHaveText([/\+420/]);
  expect(await violations(page)).toEqual([]);
  await keys(page, '{Enter}');
  await held(page).toMatchObject({ phone: '+4207700900123' });

  await mobile.clear();
  // Typing a country prefix works like pasting one, and the zero after "+49" is dropped here as
  // well.
  await keys(page, '+49 0171 234');
  await held(page).toMatchObject({ phone: '+49171234' });
});

// One zone is 14 hours ahead of UTC, the other 7 or 8 behind. A day that was converted through UTC
// on its way would slip to a neighbour in one of them.
for (const timezoneId of ['Pacific/Kiritimati', 'America/Los_Angeles']) {
  test.describe(timezoneId, () => {
    test.use({ contextOptions: { timezoneId } });

    test('the calendar gives the day that was pressed', async ({ page }) => {
      await open(page, 'calendar', 'One day');
      const days = page.getByRole('grid').getByRole('button');
      const day = (name: string) => page.getByRole('button', { name: `${name}, 2026` });
      // The grid shows whole weeks from Monday to Sunday, so March 2026 is framed by days of
      // February and April.
      await expect(days.first()).toHaveAccessibleName(/February 23/);
      await expect(days.last()).toHaveAccessibleName(/April 5/);
      await expect(day('March 19')).toHaveAttribute('aria-current', 'date');

      await day('March 24').press('ArrowRight');
      await expect(day('March 25')).toBeFocused();
      await keys(page, '{Enter}');
      await expect(page.locator('output')).toHaveText('2026-03-24');
      await day('March 29').click();
      await expect(page.locator('output')).toHaveText('2026-03-29');
      // A week after March 29 is April 5, so the focus leaves the month and the grid has to turn
      // the page with it.
      await keys(page, '{ArrowDown}');
      await expect(page.getByRole('grid', { name: 'April 2026' })).toBeVisible();
      await expect(day('April 5')).toBeFocused();
    });
  });
}

test.describe('by finger', () => {
  test.use({ viewport: { width: 390, height: 500 }, contextOptions: { hasTouch: true, isMobile: true } });

  // Both distances are in pixels from the centre of `from`; negative ones go left and up. The way
  // is split into quarters, so the page receives a movement and not a single jump.
  async function swipe(page: Page, from: Locator, right: number, down: number) {
    const finger = await fingerOf(page);
    const { x, y } = await centerOf(from);
    await finger.down({ x, y });
    for (const share of [0.25, 0.5, 0.75, 1])
      await finger.move({ x: x + right * share, y: y + down * share });
    await finger.up();
  }

  test('a range moves and the page stays', async ({ page }) => {
    await open(page, 'slider', 'States');
    const levels = page.getByRole('group', { name: 'Levels' });
    await expect(levels).toContainText('A - C');
    const before = await boxOf(levels);
    // The finger starts on the element two levels above the slider. It also moves 100 px up, which
    // would scroll the page if the range did not keep the gesture to itself; the unchanged box
    // shows that it did.
    await swipe(page, levels.getByRole('slider', { name: 'To' }).locator('../..'), -160, -100);
    await expect(levels).toContainText('A - B');
    expect(await boxOf(levels)).toEqual(before);
  });

  test('the hue bar keeps its ends from right to left', async ({ page }) => {
    await open(page, 'color-picker', 'With a field', '&dir=rtl');
    const hue = page.getByRole('slider', { name: 'Hue' });
    // Cyan has the hue 180, half of 360. Red has the hue 0, which lies at the right end when the
    // direction is right to left.
    for (const [hex, place] of [
      ['#00ffff', '50%'],
      ['#ff0000', '100%'],
    ] as const) {
      await field(page, 'Hex code').fill(hex);
      await expect(hue).toHaveAttribute('style', new RegExp(`left: ${place}`));
    }
    await swipe(page, hue, -300, -100);
    // 360 is the same red as 0 but the opposite end of the bar, so the handle must stay at the
    // left and not jump back.
    await expect(hue).toHaveAttribute('aria-valuenow', '360');
    await expect(hue).toHaveAttribute('style', /left: 0%/);
  });
});

for (const part of [
  'text-field',
  'number-field',
  'select',
  'autocomplete-multi-select',
  'phone-number-field',
  'date-of-birth-field',
  'text-field-preview',
  'calendar',
  'slider',
  'color-picker',
]) {
  test(`${part} puts nothing in the way of assistive technology`, async ({ page }) => {
    await page.goto(`/dev/gallery/${part}?bare=1`);
    // A page that has not drawn anything yet would have no violations, so the first section is
    // awaited.
    await expect(page.locator('main > section').first()).toBeVisible();
    expect(await violations(page)).toEqual([]);
  });
}

test('text fields bring no code of the heavier fields', async ({ page }) => {
  // Has to start before the page opens, or the code loaded on opening would be missed.
  const readCode = followLoadedCode(page);
  await open(page, 'text-field', 'Search');
  const search = page.getByRole('searchbox', { name: 'Search clients' });
  await page.getByRole('button', { name: 'Clear' }).first().click();
  await expect(search).toHaveValue('');
  await expect(search).toBeFocused();

  const code = await readCode();
  const isLoaded = (mark: string) => code.includes(mark);
  const marks = [
    'DesignSystem.TextField',
    'DesignSystem.Calendar',
    'DesignSystem.Slider',
    'mi-col__',
    'DesignSystem.PhoneNumberField',
  ];
  // Finding the first mark proves that the search works at all; without it, an empty result would
  // pass for the wrong reason.
  expect(marks.filter(isLoaded)).toEqual(['DesignSystem.TextField']);
});
