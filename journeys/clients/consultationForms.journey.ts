/*
 * Journeys through consultation forms: building and activating them, filling them in at the desk,
 * in client mode or by a mailed link, signing, and reading the answers back. The small helpers
 * above the tests press the same buttons in the same order, and a test adds what is special to it.
 * Many steps wait for a dialog to close before the next press, because the page and its dialogs
 * share button names. The world supplies failures, the request log and the outbox, with which
 * tests prove that something was sent once or not at all.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '../accessibility.ts';
import { openFreeDay, pickClient, pickService, pressSlot, save } from '../appointments/booking.ts';
import { fingerOf } from '../finger.ts';
import { expect, test } from '../harness.ts';
import { qa } from '../locators.ts';

/**
 * When the page and a dialog both have a button of this name, the later one in the document is
 * taken, which is the dialog's. Pressing Activate twice thus opens the dialog and then confirms
 * it. The exact name keeps Sign apart from Sign out.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
/**
 * Question labels of one section, in document order, so a list passed to toHaveText checks order
 * and number too. The exact name keeps Skin apart from Copy of Skin.
 */
const labels = (page: Page, name: string) =>
  page.getByRole('region', { name, exact: true }).locator('[data-qa=question-label]');
const FORM = '/setup/forms/form';

/**
 * The name is matched as a part of the button's label. An empty name therefore fits every actions
 * button, and the first one on the page is used.
 */
async function act(page: Page, name: string, action: string) {
  await page
    .getByRole('button', { name: `Actions for ${name}` })
    .first()
    .click();
  await page.getByRole('menuitem', { name: action, exact: true }).click();
}

async function addSection(page: Page, name: string) {
  await button(page, 'Custom section').click();
  await page.getByLabel('Section title').fill(name);
  await button(page, 'Apply').click();
}

/**
 * Fills the options into fields the dialog already shows and adds none, so no more can be passed
 * than there are fields; callers pass two or none.
 */
async function addQuestion(page: Page, type: string, label: string, options: string[] = []) {
  await button(page, 'Add a question').click();
  await page.getByLabel('Answer type').selectOption(type);
  // The field is called Question or Text, depending on the answer type.
  await page.getByRole('textbox', { name: /^(Question|Text)$/ }).fill(label);
  for (const [index, option] of options.entries())
    await page.getByRole('textbox', { name: `Option ${index + 1}` }).fill(option);
  await button(page, 'Apply').click();
  // The dialog has the same name as the button that opens it, so the next call could press too
  // early if this didn't wait.
  await expect(dialog(page, 'Add a question')).toBeHidden();
}

/**
 * Stops with the form chosen for client 5000001; pressing Fill out is left to the caller.
 */
async function openQuestionnaire(page: Page) {
  await page.goto('/clients/form-selection?customerId=5000001');
  await page.getByRole('radio', { name: /New client questionnaire/ }).check();
}

/**
 * Answers just enough to get past the required questions. The signature is still missing, and
 * optional questions stay open, which is why callers go on to press Complete anyway.
 */
async function answerRequired(page: Page) {
  await page.getByText('No', { exact: true }).click();
  await page.getByRole('radio', { name: 'Dry' }).check();
  await page.getByRole('checkbox', { name: /true and complete/ }).check();
}

/**
 * Fetches the signature from inside the page and returns its source as text, so that the stored
 * picture itself can be checked and not just that an image is shown.
 */
const storedPicture = (page: Page) =>
  page
    .getByRole('img', { name: 'signature' })
    .evaluate(async (image: HTMLImageElement) => (await fetch(image.src)).text());

// At the top level of the file this holds for each test below, also for the phone group, which
// adds its own settings.
test.use({ isFirstVisit: true });

test('a form is built, activated, filled in, signed and read as it was answered', async ({ page }) => {
  // Triples the time limit, as this one test goes through the whole life of a form.
  test.slow();
  await page.goto('/setup/forms');
  await button(page, 'Add').click();
  await button(page, 'Personal information').click();
  await button(page, 'Try out the questions').click();
  await expect(page.getByRole('textbox', { name: 'First name' })).toBeInViewport({ ratio: 1 });
  await button(page, 'Apply').click();
  await addSection(page, 'Health');
  // The type is part of the label, so the answers below can find their field: shortAnswer becomes
  // Q shortAnswer.
  for (const type of [
    'shortAnswer',
    'longAnswer',
    'singleCheckbox',
    'yesOrNo',
    'dateTime',
    'email',
    'phone',
    'noAnswer',
  ])
    await addQuestion(page, type, `Q ${type}`);
  await addQuestion(page, 'radio', 'Blood', ['A+', 'A-']);
  await addQuestion(page, 'dropdown', 'Q dropdown', ['Да', 'Нет']);
  await addQuestion(page, 'multipleCheckbox', 'Q many', ['One', 'Two']);
  expect(await violations(page)).toEqual([]);
  await button(page, 'Preview').click();
  // The preview shows one section at a time; Blood is in the second, after the personal
  // information.
  await button(page, 'Next').click();
  await expect(page.getByRole('radio', { name: 'A-' })).toBeVisible();
  await button(page, 'Done').click();
  await button(page, 'Continue').click();
  await page.getByLabel('Form name').fill('Health check');
  await button(page, 'Save').click();
  await expect(page.getByText('Inactive')).toBeVisible();
  await button(page, 'Activate').click();
  // With this box ticked, activating the form also asks for it on existing appointments. That is
  // where the requests in the next step come from, since the test makes none itself.
  await expect(page.getByRole('checkbox', { name: /already booked/ })).toBeChecked();
  await button(page, 'Activate').click();
  await button(page, 'Done').click();

  await page.getByRole('button', { name: /^To be completed/ }).click();
  await expect(page.locator('[data-qa=form-request]').first()).toContainText('Appointment on');
  await expect(page.locator('[data-qa=statistic-completed]')).toHaveText('0');
  await act(page, '', 'Fill out');
  // Markup typed as an answer has to come back as the same plain text in the list of answers, and
  // escaped in the printed page.
  const hostile = '<img src=x onerror=alert(1)>';
  await page.getByLabel('Q shortAnswer').fill(hostile);
  await page.getByLabel('Q longAnswer').fill('Long');
  await page.getByLabel('Q singleCheckbox').check();
  await page.getByText('Yes', { exact: true }).click();
  await page.getByLabel('Q dateTime').fill('2001-02-03');
  await page.getByLabel('Q email').fill('a@example.com');
  await page.getByRole('textbox', { name: /Q phone/ }).fill('7700900123');
  await page.getByRole('radio', { name: 'A-' }).check();
  await page.getByLabel('Q dropdown').selectOption({ label: 'Нет' });
  await page.getByRole('checkbox', { name: 'Two' }).check();
  // These belong to the personal information section. Without the exact name, Email would also
  // match Q email.
  for (const [name, value] of [
    ['Birthday', '1990-01-01'],
    ['Email', 'b@example.com'],
    ['Mobile number', '7700900124'],
  ])
    await page.getByLabel(name!, { exact: true }).fill(value!);
  await button(page, 'Add signature').click();
  await page.getByLabel('Full name').fill('Ёлка Smith');
  await button(page, 'Sign').click();
  await expect(dialog(page, 'Add signature')).toBeHidden();
  // The pattern covers the whole picture and allows a single path and no text element: the typed
  // name is stored as a drawn outline and needs no font to be shown again.
  expect(await storedPicture(page)).toMatch(/^<svg viewBox="0 0 656 140"[^>]*><path [^>]*\/><\/svg>$/);
  await button(page, 'Complete').click();
  await expect(page.locator('[data-qa=statistic-completed]')).toHaveText('1');

  // Removes A-, the very option that was chosen in the completed form. The answers read further
  // down must still say A-, because a later edit may not change what was answered.
  await button(page, 'Edit').click();
  await act(page, 'Blood', 'Edit');
  await button(page, 'Remove option 2').click();
  await button(page, 'Apply').click();
  await button(page, 'Continue').click();
  await button(page, 'Save').click();
  await page.getByRole('button', { name: /^Completed/ }).click();
  await expect(page.locator('[data-qa=form-request]')).toHaveCount(1);
  await page.locator('[data-qa=form-request]').click();
  // After a reload the answers can't come from what the page still had in memory.
  await page.reload();
  // Ten answers for eleven questions, in the order in which the questions were added, since
  // noAnswer has nothing to show. The phone number was typed without a country code and reads back
  // with +44.
  await expect(
    page.getByRole('region').or(page.locator('section')).filter({ hasText: 'Blood' }).locator('dd'),
  ).toHaveText([
    hostile,
    'Long',
    'Checked',
    'Yes',
    /February/,
    'a@example.com',
    '+447700900123',
    'A-',
    'Нет',
    'Two',
  ]);
  await page.getByRole('img', { name: 'signature' }).scrollIntoViewIfNeeded();
  expect(await violations(page)).toEqual([]);
  // The watch starts before Print is pressed and is awaited only afterwards. It takes the markup
  // at the moment the frame is added to the body, so it doesn't matter how long the frame stays.
  const printed = page.evaluate(
    () =>
      new Promise((resolve) =>
        new MutationObserver(() => {
          const frame = document.querySelector('iframe');
          if (frame) resolve(frame.srcdoc);
        }).observe(document.body, { childList: true }),
      ),
  );
  await button(page, 'Print').click();
  expect(await printed).toContain('&lt;img src=x onerror=alert(1)&gt;');
});

test('sections keep their questions, are dragged, and a lost save leaves one form', async ({
  page,
  world,
}) => {
  await page.goto('/setup/forms/form-templates');
  await button(page, 'Add').click();
  await addSection(page, 'First');
  for (const label of ['a', 'b', 'c']) await addQuestion(page, 'shortAnswer', label);
  // Turns a, c... into the order a, c, b, which the renamed section and its copy both have to show
  // below.
  await act(page, 'c', 'Move up');
  await expect(qa(page, 'said-polite')).toHaveText('c is at position 2 of 3.');
  await act(page, 'First', 'Edit');
  await page.getByLabel('Section title').fill('Skin');
  await page.getByLabel('Section title').press('Enter');
  await act(page, 'Skin', 'Duplicate');
  // The copy is made after the move and the renaming, so it has to carry over the new order, not
  // the one in which the questions were added.
  for (const name of ['Skin', 'Copy of Skin']) await expect(labels(page, name)).toHaveText(['a', 'c', 'b']);

  // Leaves out headings inside the form shown beside the builder, which would otherwise count as
  // sections too.
  const titles = page.locator('section h2:not([data-qa="form-beside"] *)');
  await button(page, 'Reorder Copy of Skin').press('Space');
  await expect(button(page, 'Reorder Copy of Skin')).toHaveAttribute('aria-pressed', 'true');
  // The arrow key is pressed again until the drag has taken it up. A positive vertical shift on
  // Skin shows that it has moved down to make room; only then does Space drop the copy in its
  // place.
  await expect(async () => {
    await page.keyboard.press('ArrowUp');
    await expect(page.getByRole('region', { name: 'Skin', exact: true })).toHaveAttribute(
      'style',
      /translate3d\(0px, [1-9]/,
      { timeout: 500 },
    );
  }).toPass();
  await page.keyboard.press('Space');
  await expect(titles).toHaveText(['Copy of Skin', 'Skin']);
  // A ready-made section is dragged by mouse to the top edge of the first one. The move is split
  // into 8 steps, so that the page sees a movement and not a single jump.
  await button(page, 'Emergency contact').hover();
  await page.mouse.down();
  const first = (await titles.first().boundingBox())!;
  await page.mouse.move(first.x + 80, first.y, { steps: 8 });
  await page.mouse.up();
  // The drop may bring up a dialog, and it may come late. Each round confirms it if it is there
  // and then checks the order; the short time limits leave room for another round.
  await expect(async () => {
    if (await dialog(page, 'Add a section').isVisible()) await button(page, 'Apply').click({ timeout: 500 });
    await expect(titles).toHaveText(['Emergency contact', 'Copy of Skin', 'Skin'], { timeout: 500 });
  }).toPass();

  await button(page, 'Close').click();
  await expect(dialog(page, 'Unsaved changes')).toBeVisible();
  await button(page, 'Keep editing').click();
  await expect(dialog(page, 'Unsaved changes')).toBeHidden();
  await button(page, 'Continue').click();
  await page.getByLabel('Form name').fill('Skin form');
  // The first Save ends in an error, and the same button is pressed again. If that made a second
  // form, the count at the end would be 2 instead of 1.
  await world.rule({ method: 'POST', address: 'builder/definitions', lost: true });
  await button(page, 'Save').click();
  await expect(page.locator('[data-qa=form-error]')).toBeVisible();
  await button(page, 'Save').click();
  await button(page, 'View form').click();
  await button(page, 'Forms').click();
  await expect(page.getByRole('list', { name: 'Forms' }).getByText('Skin form', { exact: true })).toHaveCount(
    1,
  );
});

test('what was typed for a section or a question is only given up when asked', async ({ page }) => {
  await page.goto('/setup/forms/form-templates');
  await button(page, 'Add').click();
  await button(page, 'Custom section').click();
  await page.getByLabel('Section title').fill('Skin');
  // Leaving with a typed title brings up the prompt. Escape closes the prompt and not the dialog
  // under it, so Apply can still add the section.
  await page.goBack();
  const prompt = dialog(page, 'Unsaved changes');
  await prompt.press('Escape');
  await button(page, 'Apply').click();
  await button(page, 'Add a question').click();
  const question = page.getByRole('textbox', { name: 'Question' });
  await question.fill('Allergies?');
  // Escape means two things here: in the field it asks to leave, in the prompt it goes back to the
  // field with the text kept.
  await question.press('Escape');
  await prompt.press('Escape');
  await expect(question).toHaveValue('Allergies?');
  await question.press('Escape');
  // Discarding gives up the question alone; the section applied earlier has to remain.
  await prompt.getByRole('button', { name: 'Discard changes' }).click();
  await expect(dialog(page, 'Add a question')).toBeHidden();
  await expect(page.getByRole('region', { name: 'Skin' })).toBeVisible();
});

test('Back leads one step back while a form is built or filled in, and nothing typed is lost', async ({
  page,
}) => {
  await page.goto('/setup/forms/form-templates');
  await button(page, 'Add').click();
  await addSection(page, 'Skin');
  await addQuestion(page, 'shortAnswer', 'Allergies?');
  await button(page, 'Continue').click();
  const name = page.getByLabel('Form name');
  await name.fill('Skin form');
  await button(page, 'Preview').click();
  await expect(dialog(page, 'Preview')).toBeVisible();
  // Going back closes the preview and leaves the step with the name in place. The next Back leads
  // to the questions, and the unsaved name is kept there as well.
  await page.goBack();
  await expect(dialog(page, 'Preview')).toBeHidden();
  await expect(name).toHaveValue('Skin form');
  await page.goBack();
  await expect(labels(page, 'Skin')).toHaveText(['Allergies?']);
  await expect(page.getByRole('region', { name: 'Preview' })).toContainText('Skin form');
  await button(page, 'Continue').click();
  await expect(name).toHaveValue('Skin form');
  await button(page, 'Save').click();
  await expect(page.getByText('Inactive')).toBeVisible();
  // Once saved, the steps of building are no longer in the way: Back leads to the list of forms.
  await page.goBack();
  await expect(page.getByRole('list', { name: 'Forms' })).toContainText('Skin form');

  await openQuestionnaire(page);
  await button(page, 'Fill out').click();
  // The record says Hannah, so finding Hanna after going back and forward proves that the typed
  // name was kept and not filled in anew. Choosing another form in between must not drop it.
  await page.getByLabel('First name').fill('Hanna');
  await page.goBack();
  await page.getByRole('radio', { name: /Photo consent/ }).check();
  await page.goForward();
  await expect(page.getByLabel('First name')).toHaveValue('Hanna');
});

test('a new request is checked first, outlives failures and is made once', async ({ page, world }) => {
  await openQuestionnaire(page);
  await button(page, 'Fill out').click();
  // Waits until the client's details have been filled in, so that they can't arrive over later
  // steps.
  await expect(page.getByLabel('First name')).not.toBeEmpty();
  await button(page, 'Complete').click();
  await expect(page.getByText('This field is required').first()).toBeInViewport();
  expect(await violations(page)).toEqual([]);
  await answerRequired(page);
  await button(page, 'Complete').click();
  await expect(page.getByText('This form needs a signature.')).toBeVisible();
  // Two refused attempts, one for missing answers and one for the missing signature, must not have
  // sent a single POST.
  expect((await world.log('/consultation-forms/')).filter(({ method }) => method === 'POST')).toEqual([]);

  await button(page, 'Add signature').click();
  // A character that can't be drawn is refused and named in the message, while the Arabic name
  // below is accepted.
  await page.getByLabel('Full name').fill('Li 李');
  await button(page, 'Sign').click();
  await expect(page.getByText('“李” can’t be used in a typed signature.')).toBeVisible();
  await page.getByLabel('Full name').fill('ليلى حسن');
  // The first attempt to store the signature is refused. The name is still in the field, so Enter
  // alone is enough to try again.
  await world.rule({ method: 'POST', address: '/storage', status: 403 });
  await button(page, 'Sign').click();
  await expect(page.getByText('The signature couldn’t be saved.')).toBeVisible();
  await page.getByLabel('Full name').press('Enter');
  await expect(dialog(page, 'Add signature')).toBeHidden();

  // The question about unanswered fields has to come up without a network, and Go back leaves it
  // before the connection returns.
  await page.context().setOffline(true);
  await button(page, 'Complete').click();
  await expect(page.getByRole('dialog', { name: /ha(s|ve)n’t been answered/ })).toBeVisible();
  await button(page, 'Go back').click();
  await page.context().setOffline(false);

  // Three rounds: a server error, a lost request and one that goes through. Each begins by
  // checking that the answers and the signature have survived the round before.
  for (const failure of [{ status: 500 }, { lost: true }, undefined]) {
    await expect(page.getByRole('radio', { name: 'Dry' })).toBeChecked();
    await expect(page.getByRole('img', { name: 'signature' })).toBeVisible();
    if (failure) await world.rule({ method: 'POST', address: 'partner-responses', ...failure });
    // The wait has to be set up before the press, or a quick request could be missed. The double
    // click must not send anything twice.
    const sent = page.waitForRequest(/partner-responses/);
    await button(page, 'Complete').dblclick();
    await button(page, 'Complete anyway').click();
    // Settles for a failed request too, in which case the response is null.
    await (await sent).response();
    await expect(button(page, 'Complete anyway')).toBeHidden();
  }
  await expect(page).toHaveURL(/form-templates/);
  // The answers were sent in three rounds, but the request they belong to may be created only
  // once.
  expect((await world.log('/requests')).filter(({ method }) => method === 'POST')).toHaveLength(1);
});

test.describe('on a phone', () => {
  test.use({
    viewport: { width: 360, height: 740 },
    contextOptions: { hasTouch: true },
  });

  test('client mode shows only the form, which is signed by finger', async ({ page }) => {
    // A second tab of the same browser context shares its session. When client mode begins in the
    // first tab, this one has to switch to the form as well.
    const other = await page.context().newPage();
    await other.goto('/clients/list');
    await expect(other.locator('main')).toBeVisible();
    await page.goto(`${FORM}/5000001/details?requests=toBeCompleted`);
    await act(page, '', 'Client mode');
    await expect(page.getByLabel('First name')).not.toBeEmpty();
    await expect(other.getByLabel('First name')).not.toBeEmpty();
    await page.reload();
    await page.getByLabel('First name').waitFor();
    // Set after the reload, which would have wiped the attribute. In the dark theme the signature
    // is inverted by a filter when it is shown.
    await page.evaluate(() => document.documentElement.setAttribute('data-theme', 'dark'));
    await answerRequired(page);
    await button(page, 'Add signature').tap();
    await button(page, 'Draw').tap();
    // An empty box can't be signed; the message asks for a drawing first.
    await button(page, 'Sign').tap();
    await expect(page.getByText('Draw your signature in the box first.')).toBeVisible();
    const pad = page.locator('[data-qa=signature-pad]');
    const { x, y } = (await pad.boundingBox())!;
    const finger = await fingerOf(page);
    // A zigzag from left to right: step 0 is at x + 30, y + 100, step 1 at x + 55, y + 20, and
    // step 7 at x + 205, y + 20.
    const stroke = (step: number) => ({ x: x + 30 + step * 25, y: y + (step % 2 ? 20 : 100) });
    await finger.down(stroke(0));
    for (let step = 1; step < 8; step++) await finger.move(stroke(step));
    // If the finger lifts while still moving, the browser takes it for a fling, and the next tap only stops the
    // scrolling.
    await page.waitForTimeout(150);
    await finger.up();
    // Had the strokes scrolled the page, the box would now be somewhere else.
    expect(await pad.boundingBox()).toMatchObject({ x, y });
    await button(page, 'Sign').tap();
    await expect(dialog(page, 'Add signature')).toBeHidden();
    expect(await storedPicture(page)).toContain('viewBox="0 0 656 140"');
    await expect(page.getByRole('img', { name: 'signature' })).toHaveCSS('filter', 'invert(1)');
    await button(page, 'Complete').tap();
    await button(page, 'Complete anyway').tap();
    await expect(page.getByText('Thank you')).toBeVisible();
    // In client mode neither the shortcut nor going back may lead to the rest of the program. The
    // way out ends with signing out.
    await page.keyboard.press('Control+k');
    await expect(page.locator('nav, a, input')).toHaveCount(0);
    await page.evaluate(() => history.back());
    await button(page, 'Leave client mode').tap();
    await expect(page).toHaveURL(/client-mode/);
    await button(page, 'Sign out').tap();
    await expect(page).toHaveURL(/sign-in/);
  });

  test('a form is built and put in order by finger', async ({ page }) => {
    await page.goto(`${FORM}/create`);
    await button(page, 'Emergency contact').tap();
    await button(page, 'Apply').tap();
    await button(page, 'Custom section').tap();
    await page.getByLabel('Section title').fill('Own');
    await button(page, 'Apply').tap();
    await button(page, 'Add a question').tap();
    await page.getByLabel('Answer type').selectOption('radio');
    await page.getByRole('textbox', { name: 'Question' }).fill('Blood');
    await page.getByRole('textbox', { name: 'Option 1' }).fill('A+');
    // Differs from A+ by a leading space and a small letter, and still counts as the same option.
    await page.getByRole('textbox', { name: 'Option 2' }).fill(' a+');
    await button(page, 'Apply').tap();
    await expect(page.getByText('This option already exists')).toBeVisible();
    await page.getByRole('textbox', { name: 'Option 2' }).fill('A-');
    await button(page, 'Apply').tap();
    await button(page, 'Actions for Own').tap();
    await page.getByRole('menuitem', { name: 'Move up' }).tap();
    await expect(page.locator('section h2')).toHaveText(['Own', 'Emergency contact']);
    await button(page, 'Continue').tap();
    // "Save" stands where "Continue" did: without a press elsewhere it would be the second half of a double tap.
    await page.getByLabel('Form name').tap();
    await page.getByLabel('Form name').fill('By finger');
    await button(page, 'Save').tap();
    await expect(page.getByText('Inactive')).toBeVisible();
  });
});

test('a form is built, activated, filled in and signed by keys alone', async ({ page }) => {
  // Tabs on from wherever the focus is, 40 times at most, and not at all if the target already has
  // it. The check at the end fails the test if the target can't be reached by keyboard.
  async function reach(target: Locator) {
    await target.waitFor();
    for (let tabs = 0; tabs < 40 && !(await target.evaluate((element) => element.matches(':focus'))); tabs++)
      await page.keyboard.press('Tab');
    await expect(target).toBeFocused();
  }
  const press = (name: string) => reach(button(page, name)).then(() => page.keyboard.press('Enter'));
  // A line break at the end of the text is typed as Enter, which submits the field's dialog or
  // step.
  const enter = (name: string, text: string) =>
    reach(page.getByRole('textbox', { name })).then(() => page.keyboard.type(text));

  await page.goto(`${FORM}/create`);
  await press('Custom section');
  await enter('Section title', 'Own\n');
  await expect(dialog(page, 'Add a section')).toBeHidden();
  await press('Add a question');
  await enter('Question', 'Why?\n');
  await expect(dialog(page, 'Add a question')).toBeHidden();
  await press('Continue');
  await enter('Form name', 'By keys\n');
  await press('Activate');
  // The page and the dialog both have an Activate button. Without this wait the second press could
  // land on the page's button again.
  await dialog(page, 'Activate By keys?').waitFor();
  await press('Activate');
  await press('Done');

  await page.goto('/clients/form-selection');
  await reach(page.getByRole('radio', { name: /By keys/ }));
  await page.keyboard.press('Space');
  await press('Fill out');
  await enter('Why?', 'Because');
  await press('Add signature');
  await enter('Full name', 'Jiří\n');
  await expect(dialog(page, 'Add signature')).toBeHidden();
  await press('Complete');
  await expect(page.getByText('Form completed')).toBeVisible();
});

test('what a client record lacks is not made up', async ({ page }) => {
  // Changes the real answer for this one client on its way to the page. The pattern ends after the
  // number, so addresses below the client's own are left alone.
  await page.route(/\/customers\/5000001(\?|$)/, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    Object.assign(json.data.attributes, {
      gender: null,
      'birthday-day': 3,
      'birthday-month': 2,
      'birthday-year': null,
    });
    await route.fulfill({ response, json });
  });
  await openQuestionnaire(page);
  await button(page, 'Fill out').click();
  await expect(page.getByLabel('First name')).toHaveValue('Hannah');
  // A missing gender becomes the choice not to say, and a birthday of 3 February without a year
  // stays blank, as a date field would need an invented year.
  await expect(page.getByLabel('Gender')).toHaveValue('no_share');
  await expect(page.getByLabel('Birthday')).toHaveValue('');
});

test('in an appointment a form is kept as a draft, taken up again, deleted and sent anew', async ({
  page,
  world,
}) => {
  // The control call has no type of its own for the seed, so the cast names just the part used
  // here.
  const { cases } = (await world.control('seed')) as { cases: Record<string, { bookingIds: string[] }> };
  await page.goto(`/calendar/drawer/appointments/${cases['add-ons, a note and forms']!.bookingIds[0]}`);
  // Looked up afresh each time it is used, so the same locator follows the form through draft,
  // deletion and the new request.
  const row = page.locator('[data-qa=form-request]').filter({ hasText: 'Photo consent' });
  await act(page, 'Photo consent', 'Fill out');
  await page.getByLabel('Where shouldn’t we').fill('Online');
  await button(page, 'Save draft').click();
  await expect(row).toContainText('Draft');
  await act(page, 'Photo consent', 'Fill out');
  await expect(page.getByLabel('Where shouldn’t we')).toHaveValue('Online');
  await button(page, 'Close').click();
  await act(page, 'Photo consent', 'Delete');
  await button(page, 'Delete').click();
  await expect(row).toBeHidden();

  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Add a form' }).click();
  await page.getByRole('radio', { name: /Photo consent/ }).check();
  await button(page, 'Send to client').click();
  await expect(row).toContainText('To be completed');
  // The list has to match in length too: one mail for the form that was sent, none for the draft
  // or the deletion.
  expect(await world.outbox()).toMatchObject([{ subject: 'Please complete “Photo consent”' }]);
});

test('five reminders a day go out, and an expired request offers nothing', async ({ page, world }) => {
  await page.goto(`${FORM}/5000001/details?requests=toBeCompleted`);
  world.expectFailure('422 PUT /services/consultation-forms/request-reminders/:id');
  // The sixth reminder is one too many and is answered with 422. Waiting until the log holds as
  // many PUTs as rounds keeps the presses from overtaking one another.
  for (let count = 1; count <= 6; count++) {
    await act(page, '', 'Send reminder');
    await button(page, 'Send reminder').click();
    await expect
      .poll(
        async () => (await world.log('request-reminders')).filter(({ method }) => method === 'PUT').length,
      )
      .toBe(count);
  }
  await expect(page.getByText('You can only send 5 consultation form reminders a day')).toBeVisible();
  // Six were asked for, five were mailed: the refused one must not leave a mail behind.
  expect(await world.outbox()).toHaveLength(5);
  await page.getByRole('button', { name: /^Expired/ }).click();
  await expect(page.locator('[data-qa=form-request]').first()).toContainText('Expired');
  await expect(page.getByRole('button', { name: /^Actions for/ })).toHaveCount(0);
  expect(await violations(page)).toEqual([]);
});

test('a client fills in the form on their own phone by the link in the mail, and the desk sees it', async ({
  page,
  world,
  openAs,
}) => {
  await page.goto(`${FORM}/5000001/details?requests=toBeCompleted`);
  const completed = page.locator('[data-qa=statistic-completed]');
  // The number so far depends on the seed, so the test compares with it and expects one more. The
  // desk's page isn't reloaded, so it has to pick up the change by itself.
  const before = Number(await completed.textContent());
  await act(page, '', 'Send reminder');
  await button(page, 'Send reminder').click();
  await expect.poll(world.outbox).toHaveLength(1);
  // Takes the first address in the mail, up to the next space or line break.
  const [link] = /http\S+/.exec((await world.outbox())[0]!.text)!;

  // A window with nobody signed in, as on the client's own phone.
  const phone = await openAs(null);
  await phone.setViewportSize({ width: 390, height: 844 });
  await phone.goto(link);
  await expect(phone.getByLabel('First name')).not.toBeEmpty();
  expect(await violations(phone)).toEqual([]);
  await answerRequired(phone);
  await button(phone, 'Add signature').click();
  await phone.getByLabel('Full name').fill('Hannah');
  await button(phone, 'Sign').click();
  await expect(dialog(phone, 'Add signature')).toBeHidden();
  await button(phone, 'Complete').click();
  await button(phone, 'Complete anyway').click();
  await expect(phone.getByText('Fern & Fold has received your answers.')).toBeVisible();
  await expect(completed).toHaveText(`${before + 1}`);
  // A link that has been used shows the thanks again and offers nothing to type or press.
  await phone.goto(link);
  await expect(phone.getByText('Thank you')).toBeVisible();
  await expect(phone.locator('nav, a, input, button')).toHaveCount(0);
});

test('what the team has saved for a client opens on her phone with the code from her mailbox, and not without', async ({
  page,
  world,
  openAs,
}) => {
  await page.goto(`${FORM}/5000001/details?requests=toBeCompleted`);
  await act(page, '', 'Send reminder');
  await button(page, 'Send reminder').click();
  await expect.poll(world.outbox).toHaveLength(1);
  const [link] = /http\S+/.exec((await world.outbox())[0]!.text)!;
  // The draft is what makes the difference to the test before: with answers saved by the team, the
  // link alone no longer opens the form and a code is asked for.
  await act(page, '', 'Fill out');
  await page.getByRole('radio', { name: 'Dry' }).check();
  await button(page, 'Save draft').click();
  await expect(page.getByText('Draft saved')).toBeVisible();

  const phone = await openAs(null);
  await phone.setViewportSize({ width: 390, height: 844 });
  await phone.goto(link);
  await button(phone, 'Send code').click();
  const field = phone.getByLabel('Verification code');
  await expect(field).toBeFocused();
  expect(await violations(phone)).toEqual([]);
  // The code is in the latest mail, as the reminder came before it. The focused field above shows
  // that the page is ready for it.
  const [code] = /\d{6}/.exec((await world.outbox()).at(-1)!.text)!;
  world.expectFailure('422 POST /services/consultation-forms/client-forms/:id/:id/proof');
  // Picks a wrong code that is sure to differ: 000000, or 111111 should that be the right one.
  await field.fill(code === '000000' ? '111111' : '000000');
  await expect(phone.getByText('This code is incorrect.')).toBeVisible();
  // Filling in the sixth digit is enough; no button is pressed. After the reload the form opens
  // without asking again.
  await field.fill(code!);
  await expect(phone.getByRole('radio', { name: 'Dry' })).toBeChecked();
  await phone.reload();
  await expect(phone.getByRole('radio', { name: 'Dry' })).toBeChecked();
});

test('a form’s page loads more requests, shows its services and preview, and deactivates', async ({
  page,
}) => {
  await page.goto(`${FORM}/5000001/details`);
  const rows = page.locator('[data-qa=form-request]');
  await expect(rows).toHaveCount(20);
  // Bringing the last row into view loads the rest: 20 rows at first, then 25.
  await rows.last().evaluate((row) => row.scrollIntoView());
  await expect(rows).toHaveCount(25);
  await button(page, '4 services').click();
  await expect(dialog(page, 'Services')).toContainText('Signature facial');
  await expect(dialog(page, 'Services')).not.toContainText('Restyle');
  await page.keyboard.press('Escape');
  await button(page, 'Preview').click();
  await expect(page.getByLabel('First name')).toBeVisible();
  await button(page, 'Done').click();
  await button(page, 'Deactivate').click();
  // Confirmed inside the dialog, whose button has the same name as the one that opened it.
  await dialog(page, 'Deactivate New client questionnaire?')
    .getByRole('button', { name: 'Deactivate' })
    .click();
  await expect(page.getByText('Inactive', { exact: true })).toBeVisible();
});

test('booking a facial asks the client for the questionnaire', async ({ page, world }) => {
  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', 11);
  await pickClient(page, 'Hannah Weiss');
  await pickService(page, 'Express facial');
  await save(page);
  // Mail goes out after the save, so the outbox is polled. It has to hold exactly these two, the
  // booking first and the questionnaire second.
  await expect
    .poll(world.outbox)
    .toMatchObject([
      { subject: 'Your appointment is booked' },
      { subject: 'Please complete “New client questionnaire”' },
    ]);
});
