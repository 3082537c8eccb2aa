// For tests: opens a conversation as the client does, with the code that goes to the address where they got the link.
import type { SentMessage } from '#sandbox/world/World.ts';

/** "https://…/client-messages/TOKEN?…" becomes "https://…/client-messages/TOKEN/state?…" */
export const partOf = (link: string, part: string) => link.replace(/(?=\?|$)/, `/${part}`);

export const showCode = (link: string, code: string, cookie = '') =>
  fetch(partOf(link, 'proof'), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Cookie: cookie },
    body: JSON.stringify({ code }),
  });

export const codeIn = (outbox: readonly SentMessage[]) =>
  /\d{6}/.exec(outbox.findLast(({ kind }) => kind === 'code')?.text ?? '')?.[0] ?? '';

/** Returns the cookie of the browser that may read from now on. */
export async function openChat(link: string, readOutbox: () => Promise<readonly SentMessage[]>) {
  await fetch(partOf(link, 'code'), { method: 'POST' });
  const proven = await showCode(link, codeIn(await readOutbox()));
  return proven.headers.get('set-cookie')?.split(';')[0] ?? '';
}
