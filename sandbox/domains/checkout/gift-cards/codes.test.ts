/*
 * Checks that a gift card's code is shown in full only to people who may see it. The same card is
 * fetched by id and through a client's list: the manager gets 200 and the code, the stylist 403
 * and a masked code.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

test('a code is as good as money: counting up the cards, or their owners, gives none away', async () => {
  const { ask, control } = await openWorld();
  const { giftCardId, clientId, code } = (await control('seed')).cases['a gift card of 50'];
  const root = '/services/gift-cards';
  const codeSeenBy = async (person: string) => {
    await control('session', { person });
    const { status } = await ask(`${root}/gift-cards/${giftCardId}`);
    const { data } = await (await ask(`${root}/customers/${clientId}/gift-cards`)).json();
    return [status, data.find(({ id }: { id: string }) => id === giftCardId)?.attributes.code];
  };
  expect(await codeSeenBy('manager')).toEqual([200, code]);
  expect(await codeSeenBy('stylist')).toEqual([403, `•••• ${code.slice(-4)}`]);
});
