/*
 * Checks `joinedWrite` in a world where a colleague has saved a client after it was read.
 * `afterColleague` sets up that order and hands out writes that still name the old read. A write
 * that touches the client must vanish completely, one that touches only a tag must stay.
 */
import { expect, test } from 'vitest';
import { Footprint, withFootprint } from '#sandbox/world/footprint.ts';
import { World } from '#sandbox/world/World.ts';
import { noContent, Refusal } from './answers.ts';
import { joinedWrite } from './joinedWrite.ts';

/** Somebody reads a client, a colleague changes them, and then these writes name what was read. */
function afterColleague() {
  const world = new World('test');
  const { clients, clientTags } = world.tables;
  const [{ id }, tag] = [clients.all()[0]!, clientTags.all()[0]!];
  // The revision has to be named before the colleague's change. Named afterwards, it would include
  // that change, and no write would count as overtaken.
  const read = `clients:${id} ${world.revisions.nameRead()}`;
  clients.change(id, { firstName: 'Colleague' });
  // Gives just the status, whether `joinedWrite` resolves with an answer or rejects with a
  // `Refusal`.
  const write = (work: () => void) =>
    withFootprint(new Footprint(false, read), () =>
      joinedWrite(world, () => {
        work();
        return noContent();
      }),
    ).then(
      ({ status }) => status,
      ({ status }: Refusal) => status,
    );
  const rename = () => void clients.change(id, { firstName: 'Own' });
  const tagAgain = (name: string) => void clientTags.change(tag.id, { name });
  const names = () => [clients.get(id)!.firstName, clientTags.get(tag.id)!.name];
  return { write, rename, tagAgain, names, tagName: tag.name };
}

test('a write that a colleague has overtaken is refused as a whole', async () => {
  const { write, rename, tagAgain, names, tagName } = afterColleague();
  // The tag comes first, so that there is already a change to take back when the rename reaches
  // the overtaken table.
  const both = () => {
    tagAgain('New');
    rename();
  };
  expect([await write(both), names()]).toEqual([412, ['Colleague', tagName]]);
  // The 422 may only be a consequence of what the colleague saved, so `joinedWrite` replaces it
  // with 412, even though this write changes nothing.
  const refused = () => {
    throw new Refusal(422, 'This client has another name.');
  };
  expect(await write(refused), 'refused because of the colleague’s change').toBe(412);
});

test('what has nothing to do with the colleague’s change gets through', async () => {
  const { write, tagAgain, names } = afterColleague();
  expect([await write(() => tagAgain('New')), names()]).toEqual([204, ['Colleague', 'New']]);
});
