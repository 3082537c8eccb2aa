/*
 * Measures the inbox in pairs of browser windows. `salonOf` builds a window with its own request
 * log and returns functions that open something and resolve to the time spent. `compare` builds a
 * large and a usual window, gives the same function of both to `sideBySide`, and adds a row for
 * time and one for requests. The page that the second comparison returns is used once more, to
 * type a letter and count the messages that React drew again.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

// The client inbox: with many conversations beside few, a long one beside a short one, and what a letter costs.

export default async function clientInbox(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function salonOf(conversations: number, messages: number) {
    const { page, time } = await stage.visit({ counts: { clients: 5100, conversations, messages } });
    const asked: string[] = [];
    page.on('request', (request) => {
      // A preflight `OPTIONS` request is left out, so that a call to another origin counts once.
      const isData = ['fetch', 'xhr'].includes(request.resourceType()) && request.method() !== 'OPTIONS';
      if (isData && !/locales|analytics/.test(request.url())) asked.push(request.url());
    });
    const rows = page.locator('[data-qa=conversation-row]');
    const bubbles = page.locator('[data-qa=message]');
    const seen = { requests: 0 };

    // Wraps an opening so that the log holds only what was asked for while it ran. The array is
    // emptied, not replaced, because the listener above pushes into the same one. `seen.requests`
    // is overwritten by each run, so it ends as the count of the last.
    const counted = (open: () => Promise<void>) => async () => {
      asked.length = 0;
      const spent = await time(open);
      seen.requests = asked.length;
      return spent;
    };
    const enter = counted(async () => {
      await page.getByRole('link', { name: /^Quorvel Connect/ }).click();
      // `nth` counts from 0, so this waits for the twentieth row. A window needs at least 20
      // conversations.
      await rows.nth(19).waitFor({ timeout: 120_000 });
    });
    // Needs the inbox to be open, since it closes it first. Closing happens outside `enter`, and
    // so outside the measured time.
    const openInbox = async () => {
      await page.getByRole('button', { name: 'Close', exact: true }).click();
      await page.getByRole('link', { name: /^Quorvel Connect/ }).waitFor();
      return enter();
    };
    const openLong = counted(async () => {
      await rows.nth(10).click();
      // The twenty-first message has to be there, which a conversation of 30 still satisfies.
      await bubbles.nth(20).waitFor();
    });
    // Moves to the first conversation, so that the next `openLong` has to switch conversations
    // again.
    const leave = async () => {
      await rows.nth(0).click();
      await page.getByText('Perfect, thank you').last().waitFor();
    };
    const openAgain = async () => {
      const spent = await openLong();
      await leave();
      return spent;
    };
    // One untimed round of both openings: it leaves the inbox open, as `openInbox` and `openAgain`
    // require, and keeps the cost of a first visit out of the comparison.
    await page.goto('/clients/list');
    await enter();
    await openAgain();
    return { page, seen, openInbox, openAgain };
  }

  const measurements: Measurement[] = [];
  async function compare(
    what: string,
    open: 'openInbox' | 'openAgain',
    conversations: number,
    messages: number,
  ) {
    // Code that has run often is fast: both windows are new.
    const [large, usual] = [await salonOf(conversations, messages), await salonOf(60, 30)];
    const times = await sideBySide(large[open], usual[open], 21);
    measurements.push(
      { what: `Opening, ${what}`, unit: 'ms', limit: 1.2, ...times },
      { what: `Requests, ${what}`, unit: 'requests', value: large.seen.requests, limit: usual.seen.requests },
    );
    return usual.page;
  }
  await compare('5,000 conversations beside 60', 'openInbox', 5000, 30);
  const page = await compare('10,000 messages beside 30', 'openAgain', 60, 10_000);

  const drawn = await page.locator('[data-qa=message]').evaluateAll(async (bubbles) => {
    // React hands an element new properties each time it draws it.
    const propsOf = (element: Element) =>
      Object.entries(element).find(([name]) => name.startsWith('__reactProps'))?.[1] as unknown;
    // Only the identity of each properties object matters here: a different object after the
    // letter means that the message was drawn again.
    const before = bubbles.map(propsOf);
    const field = document.querySelector<HTMLTextAreaElement>('[data-qa=composer] textarea')!;
    field.focus();
    // Inserts the letter through the browser's editing, which fires an input event. Assigning
    // `value` would fire none, and React would not notice.
    document.execCommand('insertText', false, 'a');
    await new Promise((resolve) => setTimeout(resolve, 300));
    // Without this check a failure would look like a perfect result: properties that were not
    // found are `undefined` before and after, compare as equal, and count as 0.
    if (field.value !== 'a' || before.some((props) => !props)) throw new Error('Nothing was typed or drawn.');
    return bubbles.filter((bubble, index) => propsOf(bubble) !== before[index]).length;
  });
  return [
    ...measurements,
    { what: 'Messages drawn again by a letter', unit: 'messages', value: drawn, limit: 0 },
  ];
}
