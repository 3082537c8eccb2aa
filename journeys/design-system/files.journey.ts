/*
 * Checks how the file uploader of the gallery takes drops, drags, the file picker and uploads.
 * `drop` and `file` make up the input: the first dispatches a drop built inside the page, the
 * second describes a file by its name and size. The upload test also stops the page's clock, so
 * that it can look at uploads while they are running.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';

/** Drops files of these names; without any, a text. */
async function drop(target: Locator, ...names: string[]) {
  // A DataTransfer exists only in the browser, so it is built there and passed on as a handle.
  const dataTransfer = await target.page().evaluateHandle((fileNames) => {
    const carried = new DataTransfer();
    for (const name of fileNames) carried.items.add(new File(['x'], name));
    if (!fileNames.length) carried.setData('text/plain', 'Hello');
    return carried;
  }, names);
  await target.dispatchEvent('drop', { dataTransfer });
}

/**
 * The content is zero bytes; the name and the size are what the tests depend on.
 */
const file = (name: string, bytes: number) => ({
  name,
  mimeType: 'application/pdf',
  buffer: Buffer.alloc(bytes),
});

test('a drop is reported once and whole; at the edge of the page only where that is asked for', async ({
  page,
}) => {
  await page.goto('/dev/gallery/file-uploader?bare=1');
  const [zone, anywhere] = [page.getByText('Reported:').first(), page.getByText('Reported:').last()];
  // Dropped text must not be reported. The later texts show exactly one report, with the three
  // files of one drop joined in it.
  await drop(page.getByLabel('Price list'));
  await drop(page.locator('body'), 'edge.csv');
  await expect(anywhere).toHaveText('Reported: edge.csv');
  await drop(page.getByLabel('Client list'));
  await drop(page.getByLabel('Client list'), 'a.png', 'b.png', 'c.png');
  await expect(zone).toHaveText('Reported: a.png + b.png + c.png');
});

test('the title stays while a drag passes from element to element', async ({ page }) => {
  await page.goto('/dev/gallery/file-uploader?bare=1&state=Uploading');
  const [main, input] = [page.getByRole('main'), page.getByLabel('Client files')];
  await input.dispatchEvent('dragenter');
  await input.dispatchEvent('dragover');
  // A browser announces the element entered before the one left. After two enters and one leave
  // the drag is still over the page, so the title may go only with the second leave.
  await main.dispatchEvent('dragenter');
  await input.dispatchEvent('dragleave');
  await expect(page.getByText('Drop to upload')).toBeVisible();
  await main.dispatchEvent('dragleave');
  await expect(page.getByText('Drag files here')).toBeVisible();
});

test('Enter opens the picker, the action does not', async ({ page }) => {
  let pickers = 0;
  page.on('filechooser', () => pickers++);
  await page.goto('/dev/gallery/file-uploader?bare=1&state=With an action');
  await page.getByRole('button', { name: 'Template' }).click();
  await expect(page.getByText('Reported: template')).toBeVisible();
  await page.keyboard.press('Shift+Tab');
  await expect(page.locator('label')).toHaveCSS('outline-style', 'solid');
  // Neither the action nor moving the focus has opened a picker; the count is checked before Enter
  // raises it to 1.
  expect(pickers).toBe(0);
  await page.keyboard.press('Enter');
  await expect.poll(() => pickers).toBe(1);
});

test('files run to their rows; one that failed can be removed and chosen again', async ({ page }) => {
  await page.goto('/dev/gallery/file-uploader?bare=1&state=Uploading');
  const input = page.getByLabel('Client files');
  await expect(input).toBeEnabled();
  // With the clock paused, the uploads stand still until the test moves the time on.
  await page.clock.pauseAt('2026-03-19T12:00:00Z');
  // The last file is one byte over 5 MB and is turned down at once, so two progress bars are left.
  await input.setInputFiles([file('consent.pdf', 2000), file('empty.pdf', 0), file('huge.pdf', 5_000_001)]);
  await expect(input).toHaveAccessibleDescription('huge.pdf is larger than 5 MB');
  await expect(page.getByRole('progressbar')).toHaveCount(2);
  await page.clock.runFor(1100);
  await expect(page.getByText('The file is empty')).toBeVisible();
  // This needs exactly one bar: the empty file has failed by now, while the other is still on its
  // way.
  await expect(page.getByRole('progressbar')).toHaveAccessibleName('consent.pdf');
  await page.clock.resume();
  await expect(page.getByRole('progressbar')).toHaveCount(0);

  await page.getByRole('button', { name: 'Remove empty.pdf' }).click();
  await expect(page.locator('[data-qa=file-name]')).toHaveText(['consent.pdf']);
  // A browser reports no change when the same file is chosen again in an input that still holds
  // it, so the input must be emptied.
  await expect(input).toHaveValue('');
  await input.setInputFiles(file('empty.pdf', 0));
  await expect(page.locator('[data-qa=file-name]')).toHaveText(['consent.pdf', 'empty.pdf']);
});

test('a long name is cut clear of the corner button', async ({ page }) => {
  await page.goto('/dev/gallery/file-uploader?bare=1');
  const buttonIn = (name: string) => page.getByRole('region', { name }).getByRole('button').first();
  const name = (await page.getByText('ConsultationConsultation').boundingBox())!;
  expect(name.x + name.width).toBeLessThan((await buttonIn('Rows').boundingBox())!.x);
  // A negative distance puts the button over the edge of its row, a positive one inside the image.
  await expect(buttonIn('Rows')).toHaveCSS('right', '-8px');
  await expect(buttonIn('Images')).toHaveCSS('right', '8px');
});
