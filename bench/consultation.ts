/*
 * Compares typing in a long form with typing in a short one, first in the builder and then while
 * filling it out. `salonOf` opens the details of a form and takes its requests and rows there; the
 * functions it returns then move the same window on. Their order matters: `openBuilder` before
 * `inBuilder`, `openFilling` before `inFilling`, and `signing` at the end.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

// A form of 100 questions beside one of 10, and one with 50,000 requests beside one with 300.

const ROUNDS = 41;
const TEXT = 'sensitive skin';

export default async function consultation(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function salonOf(formQuestions: number, formRequests: number) {
    const { page, time } = await stage.visit({ counts: { formQuestions, formRequests } });
    const asked: string[] = [];
    page.on('request', (request) => request.method() === 'GET' && asked.push(request.url()));
    // The patterns carry no `g` flag, with which `test` would remember a position from one address
    // to the next.
    const count = (part: RegExp) => asked.filter((address) => part.test(address)).length;
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
    // `fill` replaces what the last round typed, so the text does not grow. The result is per key:
    // 140 ms for the 14 characters of `TEXT` gives 10.
    const typing = async (name: string) => {
      await page.getByRole('textbox', { name, exact: true }).fill('a');
      return (await time(() => page.keyboard.type(TEXT))) / TEXT.length;
    };

    await page.goto('/setup/forms/form/5000001/details');
    const rows = page.locator('[data-qa=form-request]');
    await rows.first().waitFor();
    return {
      requests: count(/consultation-forms\//),
      rows: await rows.count(),
      // A function, unlike the two values above, because it has to count what was loaded up to the
      // moment it is called, builder and filling included.
      signing: () => count(/amiri|didot|vibes|parisienne|textToPaths|SignatureDialog/),
      async openBuilder() {
        await page.goto('/setup/forms/form/5000003/edit');
        await press('Actions for Question 2');
        await page.getByRole('menuitem', { name: 'Edit' }).click();
      },
      async openFilling() {
        // Playwright dismisses a dialog if nobody listens. Accepting lets the window leave the
        // builder, where text has been typed, if the page asks first.
        page.on('dialog', (question) => void question.accept());
        await page.goto('/clients/form-selection');
        await page.getByRole('radio', { name: /Long form/ }).check();
        await press('Fill out');
      },
      inBuilder: () => typing('Question'),
      inFilling: () => typing('Question 2 *'),
    };
  }

  const [large, small] = [await salonOf(100, 50_000), await salonOf(10, 300)];
  await Promise.all([large.openBuilder(), small.openBuilder()]);
  const building = await sideBySide(large.inBuilder, small.inBuilder, ROUNDS);
  await Promise.all([large.openFilling(), small.openFilling()]);
  const filling = await sideBySide(large.inFilling, small.inFilling, ROUNDS);
  return [
    { what: 'A key in the builder, 100 questions beside 10', unit: 'ms', limit: 1.5, ...building },
    { what: 'A key in filling, 100 questions beside 10', unit: 'ms', limit: 1.5, ...filling },
    {
      what: 'Requests of a form with 50,000 answers',
      unit: 'requests',
      value: large.requests,
      limit: small.requests,
    },
    { what: 'Its rows in the page', unit: 'rows', value: large.rows, limit: small.rows },
    { what: 'Signature fonts and code loaded unasked', unit: 'files', value: large.signing(), limit: 0 },
  ];
}
