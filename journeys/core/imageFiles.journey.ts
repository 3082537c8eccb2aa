/*
 * Checks how the gallery's page for image files limits picked photos and saves an export. Photos
 * are made inside the page by pick, which gives all files of one call the same size, and each new
 * pick replaces the accepted list of the one before.
 */
import { readFile } from 'node:fs/promises';
import { expect, test } from '#journeys/harness.ts';

test('picked photos are checked by number and size', async ({ page }) => {
  await page.goto('/dev/gallery/image-files');
  const pick = (names: string[], size = 1) =>
    page.getByLabel('Photos', { exact: true }).evaluate(
      (input: HTMLInputElement, picked) => {
        // An input takes its files only as a FileList, which a script can build with a
        // DataTransfer.
        const transfer = new DataTransfer();
        for (const name of picked.names) transfer.items.add(new File([new Uint8Array(picked.size)], name));
        input.files = transfer.files;
        // Setting files from a script fires no event, so the page would not notice the new choice.
        input.dispatchEvent(new Event('change', { bubbles: true }));
      },
      { names, size },
    );
  const accepted = page.getByRole('list', { name: 'Accepted' }).getByRole('listitem');

  await pick(['1.png', '2.png', '3.png', '4.png', '5.png']);
  await expect(page.getByText('Maximum 3 photos uploaded')).toBeVisible();
  await expect(accepted).toHaveText(['1.png', '2.png', '3.png']);
  // The limit is 25 × 1024 × 1024 = 26,214,400 bytes: exactly that much is accepted, one byte more
  // is not. The ending in capitals must pass, too.
  await pick(['photo.PNG'], 26_214_400);
  await expect(accepted).toHaveText(['photo.PNG']);
  await pick(['photo.PNG'], 26_214_401);
  await expect(page.getByText('Please use images with a size below 25 MB.')).toBeVisible();
  await expect(accepted).toHaveCount(0);
});

test('an export lands among the downloads', async ({ page }) => {
  await page.goto('/dev/gallery/image-files');
  // Waiting begins before the click, as a download that starts at once would otherwise be missed.
  const saving = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Export' }).click();
  const download = await saving;
  expect(download.suggestedFilename()).toMatch(/^exported_file_2026-03-\d\d-\d+-\d\d-\d\d-[ap]m/);
  expect(await readFile(await download.path(), 'utf8')).toBe('Name,Visits\nHelen,12\n');
});
