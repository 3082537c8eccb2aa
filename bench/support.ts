/*
 * Checks two costs of the support chat in one page. First it gathers the scripts that an untouched
 * calendar loads, fetches each again and adds up the size of those containing a text of the help
 * views. Then it starts a chat, fills it over HTTP while the page is elsewhere, reopens it and
 * pages back, noting the largest number of messages present at once.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// Help costs nothing until somebody asks for it, and a long chat stays light.

/** One text from each view: the chat, its drawer, the awards, an announcement, the confetti. */
const ASKED_FOR = /Thanks for chatting with us|Popular articles|Earlier awards|Go to inbox|shapeFromPath/;
const MESSAGES = 1000;

export default async function support(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, world } = await stage.visit();
  // A set, so a script requested twice is weighed once.
  const scripts = new Set<string>();
  page.on('request', (request) => {
    if (request.url().endsWith('.js')) scripts.add(request.url());
  });
  await page.goto('/calendar');
  await page.locator('.timeline-column > a').first().waitFor();
  // Anything that opens automatically does so after some seconds.
  await page.waitForTimeout(6000);
  await page.waitForLoadState('networkidle');
  let unasked = 0;
  for (const address of scripts) {
    const code = await (await page.request.get(address)).body();
    // A file counts with its full size in bytes as soon as one of the texts occurs in it, however
    // small that part is.
    if (ASKED_FOR.test(code.toString())) unasked += code.length / 1000;
  }

  await page.goto('/calendar/drawer/support');
  await page.getByRole('button', { name: 'Start a chat' }).click();
  await page.getByText('How can I help?').first().waitFor();
  // The app is left before the messages are sent, so it doesn't have to handle a thousand arrivals
  // one by one.
  await page.goto('about:blank');
  // The cookie ties these calls from Node to the page's own world. Without a body the call is a
  // GET, with one a POST.
  const desk = (path: string, body?: object) =>
    fetch(`${world.origin}/support-desk/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { Cookie: `sandbox-world=${world.name}`, 'Content-Type': 'application/json' },
      body: body && JSON.stringify(body),
    });
  const { conversations } = (await (await desk('state')).json()) as { conversations: { id: string }[] };
  const { id } = conversations[0]!;
  // Each message is awaited before the next, which keeps their order: number 1000 is the last.
  for (let number = 1; number <= MESSAGES; number++)
    await desk('messages', { id, text: `Message ${number}` });
  await page.goto('/calendar');
  await page.getByRole('button', { name: /^Open support chat/ }).click();
  await page.getByText(`Message ${MESSAGES}`, { exact: true }).waitFor();
  const messages = page.locator('[data-qa=support-message]');
  let most = await messages.count();
  for (let turn = 0; turn < 3; turn++) {
    await page.getByRole('button', { name: 'Earlier messages' }).click();
    most = Math.max(most, await messages.count());
  }
  return [
    { what: 'Code of help and awards that an open calendar loads', unit: 'kB', value: unasked, limit: 0 },
    { what: 'Messages in the page, 1,000 in the chat', unit: 'messages', value: most, limit: 100 },
  ];
}
