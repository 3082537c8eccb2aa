/*
 * Times the opening of the team's chat in two salons of very different size, and notes the
 * requests of each opening. Both pages are opened once before the comparison, and every later run
 * closes the chat first, so the runs begin alike. The usual salon's page is then used again, to
 * count the messages that React redraws after one typed letter.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

// The team's chat: many channels and a long one beside few and a short one, and what a letter costs.

export default async function teamChat(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function salonOf(counts: Record<string, number>) {
    const { page, time } = await stage.visit({ counts });
    const asked: string[] = [];
    page.on('request', (request) => {
      // Preflight requests are left out, as they would count a single question twice.
      const isData = ['fetch', 'xhr'].includes(request.resourceType()) && request.method() !== 'OPTIONS';
      if (isData && request.url().includes('/team-chat/')) asked.push(request.url());
    });
    const way = page.getByRole('link', { name: /^Quorvel Connect/ });
    const chat = page
      .getByRole('navigation', { name: 'Client and team messages' })
      .getByRole('link', { name: 'Team' });
    const messages = page.locator('[data-qa=team-message]');
    const seen = { requests: 0 };

    async function open() {
      await way.click();
      await chat.waitFor({ timeout: 120_000 });
      // Emptied once the link to the team's chat is there, so what was fetched on the way to it
      // isn't counted.
      asked.length = 0;
      const spent = await time(async () => {
        await chat.click();
        // Index 20 is the 21st message, which even the salon with 50 messages can show.
        await messages.nth(20).waitFor();
      });
      seen.requests = asked.length;
      return spent;
    }
    /** Leaving the page resets the chat. */
    async function openAgain() {
      await page.getByRole('button', { name: 'Close', exact: true }).click();
      return open();
    }
    await page.goto('/clients/list');
    await open();
    return { page, seen, openAgain };
  }

  // Code that has run often is fast: both windows are new.
  const large = await salonOf({ teamChannels: 500, teamMessages: 20_000 });
  const usual = await salonOf({ teamMessages: 50 });
  const times = await sideBySide(large.openAgain, usual.openAgain, 21);

  const drawn = await usual.page.locator('[data-qa=team-message]').evaluateAll(async (messages) => {
    // React hands an element new properties each time it draws it.
    const propsOf = (element: Element) =>
      Object.entries(element).find(([name]) => name.startsWith('__reactProps'))?.[1] as unknown;
    // Kept to compare by identity: an element that wasn't drawn again still holds the same object.
    const before = messages.map(propsOf);
    const field = document.querySelector<HTMLTextAreaElement>('[data-qa=team-composer] textarea')!;
    field.focus();
    // Inserts the letter as typing would, with an input event that React hears. Assigning the
    // value would raise none.
    document.execCommand('insertText', false, 'a');
    // Leaves time for a late redraw before the properties are compared.
    await new Promise((resolve) => setTimeout(resolve, 300));
    // Guards the zero below. If React's key were not found, both sides would be undefined and
    // equal, and each message would pass as untouched.
    if (field.value !== 'a' || before.some((props) => !props)) throw new Error('Nothing was typed or drawn.');
    return messages.filter((message, index) => propsOf(message) !== before[index]).length;
  });
  return [
    { what: 'Opening, 500 channels and 20,000 messages beside 12 and 50', unit: 'ms', limit: 1.2, ...times },
    {
      what: 'Requests, 500 channels and 20,000 messages beside 12 and 50',
      unit: 'requests',
      value: large.seen.requests,
      limit: usual.seen.requests,
    },
    { what: 'Team messages drawn again by a letter', unit: 'messages', value: drawn, limit: 0 },
  ];
}
