/*
 * Opens the team list of two salons, each in a page of its own that stays open. Requests and rows
 * are recorded once the first display has settled; the search is timed afterwards, by turns, on
 * the lists that are already loaded.
 */
import type { Measurement } from '../scripts/bench.ts';
import { countCommits, openStage, sideBySide } from '../scripts/stage.ts';

// A team of 120 beside one of 13.

export default async function team(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function listOf(salon: string) {
    const { page, time } = await stage.visit({ salon });
    const rows = page.getByRole('table', { name: 'Team members' }).locator('tbody').getByRole('row');
    const search = page.getByRole('searchbox', { name: 'Search' });
    const commits = await countCommits(page);
    // Counts each request once, because the frame repeats some.
    const asked = new Set<string>();
    page.on('request', (request) => {
      // The body is part of the key, since different GraphQL queries can share one address.
      const question = `${request.url()} ${request.postData()}`;
      if (/\/(api|graphql|services)\b/.test(question) && !/unread|notification/i.test(question))
        asked.add(question);
    });
    await page.goto('/team');
    await rows.first().waitFor();
    // Rows and requests are read only after React has come to rest, not in the middle of loading.
    await commits.rest();
    const opened = { requests: asked.size, rows: await rows.count() };

    // Ends with the letter's arrival in the address. Clearing the field is not timed, but it must
    // finish, so that the next run starts from the unfiltered list.
    async function keystroke() {
      const spent = await time(async () => {
        await search.press('a');
        await page.waitForURL(/team-query=a/);
      });
      await search.fill('');
      await page.waitForURL((url) => !url.search.includes('team-query'));
      return spent;
    }
    return { opened, keystroke };
  }

  const [large, small] = [await listOf('big team'), await listOf('main')];
  return [
    {
      what: 'Requests of opening the team, 120 beside 13',
      unit: 'requests',
      value: large.opened.requests,
      baseline: small.opened.requests,
      limit: 1,
    },
    { what: 'Of 120 team members, in the page', unit: 'rows', value: large.opened.rows, limit: 50 },
    {
      what: 'A keystroke in the team’s search, 120 beside 13',
      unit: 'ms',
      limit: 1.5,
      ...(await sideBySide(large.keystroke, small.keystroke, 15)),
    },
  ];
}
