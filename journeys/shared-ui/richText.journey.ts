/*
 * Types into the first rich text area of the gallery as a user would and compares the result with
 * the markdown that the page shows for it.
 */
import { expect, test } from '#journeys/harness.ts';

test('a rich text has the formats that were chosen, never those of typed signs, and variables by "@"', async ({
  page,
}) => {
  await page.goto('/dev/gallery/rich-text-area');
  const words = page.getByRole('textbox', { name: 'Paragraph' }).first();
  const written = page.getByText(/^As markdown:/).first();
  const bold = page.getByRole('button', { name: 'Bold' }).first();
  await words.click();
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.type('1 + 1 is **two** ');
  await bold.click();
  await expect(bold).toHaveAttribute('aria-pressed', 'true');
  await page.keyboard.type('for ');
  await bold.click();
  await page.keyboard.type('@');
  await page.getByRole('menuitem', { name: 'First name' }).click();
  // Typed plus signs and asterisks come out escaped, so "two" isn't bold, while "for", typed with
  // Bold pressed, gets bare asterisks. The space after it stays outside the bold part.
  await expect(written).toHaveText(String.raw`As markdown: 1 \+ 1 is \*\*two\*\* **for** -firstName-`);
  await expect(words).toBeFocused();

  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Numbered list' }).first().click();
  await page.keyboard.type('One');
  await expect(words.getByRole('listitem')).toHaveText('One');
  // After two undos, both the typed word and the list around it have to be gone.
  await page.keyboard.press('ControlOrMeta+z');
  await page.keyboard.press('ControlOrMeta+z');
  await expect(words.getByRole('listitem')).toBeHidden();
});
