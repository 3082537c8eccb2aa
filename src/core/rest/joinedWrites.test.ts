// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { isWrittenAgain, nameJoinedRead, noteOutdated, writeJoined } from './joinedWrites.ts';
import { noteSources } from './openReads.ts';

const OUTDATED = new Response(null, { status: 412 });

/** A server that refuses the first writes. Gives what each write was joined with. */
async function save(refusals: number) {
  const sent: string[] = [];
  let reads = 0;
  const read = async () => noteSources(['services:1', `@${++reads}`]);
  const result = await writeJoined(read, async () => {
    sent.push(nameJoinedRead('/api/services?__pid=5').split('__madeFrom=')[1]!);
    if (sent.length > refusals) return 'saved';
    noteOutdated(OUTDATED);
    throw new Error(isWrittenAgain() ? 'hidden' : 'shown');
  }).catch(({ message }: Error) => message);
  return { result, sent: sent.map(decodeURIComponent).map(decodeURIComponent) };
}

test('a write that was overtaken is joined again, and the last refusal is shown', async () => {
  expect(await save(1)).toEqual({ result: 'saved', sent: ['services:1 @1', 'services:1 @2'] });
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
