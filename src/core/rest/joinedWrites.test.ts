// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { isWrittenAgain, nameJoinedRead, noteOutdated, writeJoined } from './joinedWrites.ts';
import { noteSources } from './openReads.ts';

/** A server that refuses the first writes. Gives what each write was joined with. */
async function save(refusals: number) {
  const sent: string[] = [];
  let reads = 0;
  // Numbering the reads shows which one each write was joined with. The sources are noted before
  // any `await`, while the read still counts as asking.
  const read = async () => noteSources(['services:1', `@${++reads}`]);
  const result = await writeJoined(read, async () => {
    const url = nameJoinedRead('/api/services?__pid=5');
    sent.push(url.split('__madeFrom=')[1]!);
    // The current write is already in the list, so one refusal means that the first fails and the
    // second is saved.
    if (sent.length > refusals) return 'saved';
    noteOutdated({ status: 412, url });
    // Asked while the write is still running, because it is forgotten as soon as it ends. The last
    // attempt is never marked as outdated, so its error says "shown" and leaves `writeJoined`.
    throw new Error(isWrittenAgain() ? 'hidden' : 'shown');
  }).catch(({ message }: Error) => message);
  // Decoded twice, because each source is encoded by itself and then the joined text once more.
  return { result, sent: sent.map(decodeURIComponent).map(decodeURIComponent) };
}

test('a write that was overtaken is joined again, and the last refusal is shown', async () => {
  expect(await save(1)).toEqual({ result: 'saved', sent: ['services:1 @1', 'services:1 @2'] });
  // Nine refusals are more than the five attempts, so the fifth error gets out.
  const { result, sent } = await save(9);
  expect([result, sent.length]).toEqual(['shown', 5]);
});

test('only our own services hear of it, and only while something is saved', async () => {
  const addresses = ['/api/services?__pid=5', 'https://files.example/upload?key=1'];
  expect(addresses.map(nameJoinedRead)).toEqual(addresses);
  await writeJoined(
    async () => noteSources(['services', '@1']),
    () =>
      expect(addresses.map(nameJoinedRead)).toEqual([expect.stringContaining('__madeFrom'), addresses[1]]),
  );
});

test('of two saves at once, only the refused one is written again, and later writes name neither', async () => {
  const address = '/api/services?__pid=5';
  const lines = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  const sent: string[] = [];
  let reads = 0;
  const saves = lines.map(({ promise }) =>
    writeJoined(
      async () => noteSources(['services', `@${++reads}`]),
      async () => {
        // Named right after its own write was added, so each save gets its own reads although both
        // are running.
        const url = nameJoinedRead(address);
        sent.push(url);
        await promise;
        if (url === sent[0]) noteOutdated({ status: 412, url });
      },
    ),
  );
  await vi.waitFor(() => expect(sent).toHaveLength(2));
  for (const [index, { resolve }] of lines.entries()) {
    resolve();
    await saves[index];
  }
  expect(sent).toHaveLength(3);
  expect(nameJoinedRead(address)).toBe(address);
});
