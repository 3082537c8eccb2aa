import { openStage, sideBySide } from '../scripts/stage.ts';

// A letter typed into a mail of 100 blocks, beside one of 10.

export default async function emailBuilder() {
  await using stage = await openStage();

  async function begin(state: string) {
    const { page, time } = await stage.visit();
    await page.goto(`/dev/gallery/email-builder-editor?bare=1&state=${state}`);
    await page.getByText('Line 5', { exact: true }).click();
    await page.getByRole('textbox', { name: 'Paragraph' }).waitFor();
    return () => time(() => page.keyboard.press('a'));
  }
  const long = await begin('A hundred blocks');
  const short = await begin('Ten blocks');
  // The first letters load what later ones need, so a first round isn't measured.
  for (const type of [long, short, long, short]) await type();

  const typing = await sideBySide(long, short, 15);
  return [{ what: 'email builder: a letter in 100 blocks, beside 10', ...typing, limit: 1.3, unit: 'ms' }];
}
