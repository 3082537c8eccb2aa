/*
 * Opens the segments page and one segment's audience in a large and a small salon, and compares
 * the time and the size of the answers. Each window has a response listener that collects the
 * bodies of segment operations and counts requests for members. `open` returns the time and leaves
 * the bytes in `counted`, which is read after all rounds.
 */
import type { Measurement } from '../scripts/bench.ts';
import { countCommits, openStage, sideBySide } from '../scripts/stage.ts';

// The segments page and a segment's audience, with 50,000 clients beside 300: only counts may travel.

export default async function clientSegments(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function salonOf(clients: number) {
    const { page, time } = await stage.visit({ counts: { clients } });
    const commits = await countCommits(page);
    const counted = { bytes: 0, memberRequests: 0 };
    let answers: Promise<Buffer>[] = [];
    page.on('response', (response) => {
      // Matches the start of the request body, so an operation counts only if `operationName` is
      // its first key and contains `Segment`.
      if (/^\{"operationName":"\w*Segment/.test(response.request().postData() ?? ''))
        answers.push(response.body());
      // Not reset between rounds: one request for members at any time in the window's life breaks
      // the limit of 0.
      if (/customer-search|\/customers\b/.test(response.url())) counted.memberRequests += 1;
    });
    const segment = page.getByRole('button', { name: 'Loyal clients', exact: true });

    async function open() {
      await page.goto('/setup/clients/client-tags');
      const link = page.getByRole('link', { name: 'Client segments' });
      await link.waitFor();
      // Otherwise a longer wait for the answer would include more of the work that the start has put off.
      await commits.rest();
      // The listener pushes to whatever array the variable holds, so a new one drops the answers
      // that came before the click.
      answers = [];
      const spent = await time(async () => {
        await link.click();
        await segment.click();
        await page.getByText(/^Total audience: \d/).waitFor();
      });
      // The bodies are awaited after the clock has stopped. Each run overwrites the figure, so the
      // last run's bytes are reported.
      counted.bytes = Buffer.concat(await Promise.all(answers)).length;
      return spent;
    }
    return { open, counted };
  }

  const [large, small] = [await salonOf(50_000), await salonOf(300)];
  const times = await sideBySide(large.open, small.open, 9);
  return [
    { what: 'The segments and one audience, 50,000 clients beside 300', unit: 'ms', limit: 1.2, ...times },
    {
      what: 'Their answers, 50,000 clients beside 300',
      unit: 'bytes',
      limit: 1.05,
      value: large.counted.bytes,
      baseline: small.counted.bytes,
    },
    { what: 'Requests for members', unit: 'requests', value: large.counted.memberRequests, limit: 0 },
  ];
}
