/*
 * Tests the notes and files in a client's drawer: limits and failures, two people at work on one
 * note, folders, an upload that outlasts a change of client, and notes that belong to
 * appointments. Attachments go up as soon as they are picked, before the note is saved. Their
 * requests to `presign` can therefore be counted, failed or held back apart from the note itself.
 * What must not get lost is checked in the form after each failure, and what must not appear twice
 * is counted in the list at the end.
 */
import type { Page } from '@playwright/test';
import { violations } from '../accessibility.ts';
import { expect, test } from '../harness.ts';
import { choose, content, dropPicture, openClient, panel, picture, showTab } from './clientDrawer.ts';
import { button, qa } from '#journeys/locators.ts';

const text = (page: Page) => page.getByRole('textbox', { name: 'Write a note' });
/**
 * Takes the last input of this name, since a note being edited can bring a second one. All names
 * go in as one selection, which matters for the limit on files.
 */
const attach = (page: Page, ...names: string[]) =>
  page.getByLabel('Attach files').last().setInputFiles(names.map(picture));
/**
 * `numbered(7)` gives 0.png to 6.png and `numbered(4, 7)` goes on with 7.png to 10.png, so no name
 * comes twice.
 */
const numbered = (count: number, from = 0) =>
  Array.from({ length: count }, (_, index) => `${from + index}.png`);
/**
 * Each attached file has one such button, so counting them counts the files.
 */
const attached = (page: Page) => button(page, /^Remove /);

test('ten files at most, only the kinds that are kept, and a failure loses nothing', async ({
  page,
  world,
}) => {
  // Only a POST counts as the start of an upload; other methods logged for the same address are
  // left out.
  const uploads = async () => (await world.log('presign')).filter(({ method }) => method === 'POST').length;
  await openClient(page, '/notes');
  await text(page).fill('Seven views');
  await attach(page, ...numbered(7));
  await expect(attached(page)).toHaveCount(7);

  // 7 and 4 make 11, one too many. The whole selection is refused, not just the eleventh file, as
  // the 7 uploads below show.
  await attach(page, ...numbered(4, 7));
  await expect(page.getByText('You cannot upload more than 10 files for this note.')).toHaveCount(1);
  await attach(page, 'photo.gif');
  await expect(page.getByText('Please use only JPG, JPEG, PNG, PDF or CSV file formats.')).toHaveCount(1);
  // Both refusals come before anything is sent, so neither the four pictures nor the GIF have left
  // a request.
  expect(await uploads()).toBe(7);

  // An upload that fails is reported by its name and leaves the seven others attached, which the
  // loop below confirms.
  await world.rule({ method: 'POST', address: 'presign', status: 500 });
  await attach(page, 'late.png');
  await expect(page.getByText('late.png couldn’t be uploaded.')).toBeVisible();

  for (const failure of [{ status: 500 }, { lost: true }]) {
    await world.rule({ method: 'POST', address: '/notes', ...failure });
    // Proves that this round has really sent something: the message of the round before may still
    // be there and would satisfy the check alone. The wait is set up before the click, so that the
    // request can't slip by.
    const sent = page.waitForRequest(
      (request) => request.method() === 'POST' && request.url().includes('/notes'),
    );
    await button(page, 'Add note').click();
    await sent;
    await expect(page.getByText('The note couldn’t be saved. Please try again.')).toBeVisible();
    await expect(text(page)).toHaveValue('Seven views');
    await expect(attached(page)).toHaveCount(7);
  }
  await button(page, 'Add note').click();
  await expect(text(page)).toHaveValue('');
  await expect(attached(page)).toHaveCount(0);
  await page.reload();
  const note = qa(page, 'note').filter({ hasText: 'Seven views' });
  // One note in spite of three tries. The reload makes sure that it comes from the server and not
  // from what the page remembers.
  await expect(note).toHaveCount(1);

  // The limit includes the files that the stored note already has.
  await choose(page, button(note, /^Actions for/), 'Edit');
  // The stored 7 and these 4 make 11 again. The reload has cleared the earlier message, so the one
  // counted next is new.
  await attach(page, ...numbered(4, 7));
  await expect(page.getByText('You cannot upload more than 10 files for this note.')).toHaveCount(1);
  // Makes room, and leaves 1.png as the first picture, which the viewer has to show at the end.
  await button(page, 'Remove 0.png').click();
  // The drop goes to the field 'Write a note', yet the picture is expected in the `note-editor`.
  await dropPicture(text(page), 'new.png');
  await expect(button(qa(page, 'note-editor'), 'Remove new.png')).toBeVisible();
  await page.getByRole('textbox', { name: 'Edit note' }).fill('Other views');
  await button(page, 'Save').click();
  await button(qa(page, 'note').filter({ hasText: 'Other views' }), 'View image')
    .first()
    .click();
  await expect(
    page.getByRole('dialog', { name: 'Photos' }).getByRole('img', { name: '1.png' }),
  ).toBeVisible();
});

test('a stylist changes only her own notes, and hears when one is gone', async ({ page, openAs, world }) => {
  const stylist = await openAs('stylist');
  await openClient(stylist, '/notes');
  await text(stylist).fill('Mine');
  await button(stylist, 'Add note').click();
  await expect(qa(stylist, 'note')).toHaveCount(2);
  // Two notes are listed but only one has a menu: the one she has just written.
  await expect(button(stylist, /^Actions for Note/)).toHaveCount(1);

  await choose(stylist, button(stylist, /^Actions for Note/), 'Edit');
  const edited = stylist.getByRole('textbox', { name: 'Edit note' });
  // Typed but not saved, so that there is something to lose when the note is deleted on the other
  // page.
  await edited.fill('Mine, and longer');

  await openClient(page, '/notes');
  await choose(page, button(qa(page, 'note').filter({ hasText: 'Mine' }), /^Actions for/), 'Delete');
  await button(page, 'Delete').click();
  await expect(qa(page, 'note')).toHaveCount(1);

  // Saving a note that is gone is answered with a 404. The text must stay in the editor all the
  // same.
  world.expectFailure('404 GET /services/customers/customer-notes/:id');
  await button(stylist, 'Save').click();
  await expect(stylist.getByText('Someone has deleted this note.')).toBeVisible();
  await expect(edited).toHaveValue('Mine, and longer');
  // From within the editor this stores the text as a new note in place of the deleted one.
  await button(qa(stylist, 'note-editor'), 'Add note').click();
  await expect(edited).toBeHidden();
  await expect(qa(stylist, 'note').filter({ hasText: 'Mine, and longer' })).toHaveCount(1);
});

test('files go into folders, are renamed, shown to the client and deleted', async ({ page }) => {
  await openClient(page, '/files');
  await button(page, 'New folder').click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Before');
  await page.keyboard.press('Enter');
  // The new folder is chosen at once, which is why the next upload lands in it.
  await expect(button(page, 'Before')).toHaveAttribute('aria-pressed', 'true');
  // Of the two dots only the last begins the ending. The form therefore offers 'left.side', and
  // 'Left' comes back as 'Left.png'.
  await page.getByLabel('Upload files').setInputFiles([picture('left.side.png')]);
  const file = qa(page, 'client-file');
  await expect(file).toContainText(/left.side.png.*Before/);
  expect(await violations(page, '[role=tabpanel]')).toEqual([]);

  await choose(page, button(file, /^Actions for/), 'Edit');
  await expect(page.getByRole('textbox', { name: 'Name' })).toHaveValue('left.side');
  await page.getByRole('textbox', { name: 'Name' }).fill('Left');
  await page.getByRole('switch', { name: 'Visible to the client' }).check();
  await button(page, 'Save').click();
  await expect(file).toContainText('Left.png');
  await expect(file.getByRole('img', { name: 'Visible to the client' })).toBeVisible();

  // Only the folder goes: its file stays in the list and merely loses the folder's name.
  await button(page, 'Delete folder').click();
  await button(page, 'Delete').click();
  await expect(button(page, 'Before')).toBeHidden();
  await expect(file).not.toContainText('Before');
  await choose(page, button(file, /^Actions for/), 'Delete');
  await button(page, 'Delete').click();
  await expect(content(page).getByText('No files')).toBeVisible();
});

test('a file still on its way stays with its client when another is opened', async ({ page }) => {
  // A gate in the hands of the test: every request to `presign` waits until `arrival.resolve()` is
  // called, then `fallback` passes it on. So the upload is unfinished for as long as the test
  // needs.
  const arrival = Promise.withResolvers<void>();
  await page.route(/presign/, (route) => arrival.promise.then(() => route.fallback()));
  const file = qa(page, 'client-file').filter({ hasText: 'slow.png' });
  async function showFiles() {
    await showTab(page, 'Notes');
    await button(content(page), 'Files').click();
  }
  // From one client's referrals to the client she referred, and back by the button 'Referred by'.
  // This changes the client within the page; a reload would end the upload.
  await openClient(page, '/referrals');
  await qa(page, 'client-row').first().click();
  await expect(button(page, 'Referred by Hannah Weiss')).toBeVisible();
  await showFiles();
  await page.getByLabel('Upload files').setInputFiles([picture('slow.png')]);
  await expect(content(page)).toContainText('slow');
  const theirs = page.url();
  await button(page, 'Referred by Hannah Weiss').click();
  await expect(panel(page).getByRole('heading', { name: 'Hannah Weiss' })).toBeVisible();
  await showFiles();

  // Listens before the gate opens, so the answer can't be missed.
  const kept = page.waitForResponse(
    (answer) => answer.request().method() === 'POST' && answer.url().includes('files'),
  );
  arrival.resolve();
  await kept;
  // Worth something only after the answer, the moment when the file would turn up here if it were
  // filed under the client who is open now.
  await expect(content(page)).not.toContainText('slow');
  await button(panel(page), 'Back').click();
  await expect(page).toHaveURL(theirs);
  await expect(file).toBeVisible();
});

test('the note of an appointment is read here, and taken off it', async ({ page }) => {
  await openClient(page, '/booking-notes');
  const notes = qa(page, 'note');
  await expect(notes.first()).toContainText('Appointment on');
  // `count()` doesn't wait, so the first note had to be awaited above; otherwise this could read
  // 0.
  const count = await notes.count();
  await choose(page, button(notes.first(), /^Actions for/), 'Delete');
  await button(page, 'Delete').click();
  await expect(notes).toHaveCount(count - 1);
  await showTab(page, 'Appointments');
  const visits = qa(page, 'appointment-card');
  await expect(visits.first()).toBeVisible();
  // Regulars have more than one page of them.
  await expect(async () => {
    await visits.last().scrollIntoViewIfNeeded();
    // This count is read once without waiting, so `toPass` repeats the scrolling until enough
    // cards have loaded. Each remaining note marks one appointment, hence the same number as in
    // the list of notes.
    expect(await visits.filter({ hasText: 'Has a note' }).count()).toBe(count - 1);
  }).toPass();
});
