/*
 * Follows one gift card through a share and back, using a cart's payment methods to see whether it
 * is offered to its buyer. It is offered at first, not after it goes to a friend's address, and
 * again once it is sent to the buyer's own. That last address is in capitals, so the match has to
 * ignore case.
 */
import { expect, test } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';

test('a gift card that was sent to a friend isn’t spent for its buyer, until it is sent back to them', async () => {
  const { ask, send, cases, cart } = await openSalon();
  const { giftCardId, clientId } = cases['a gift card of 50']!;
  const { buyer } = await send(`{ buyer: Customers_customer(id: ${clientId}) { email } }`);
  async function share(recipientEmail: string) {
    const body = { data: { attributes: { recipientEmail } } };
    const answer = await ask(`/services/gift-cards/gift-cards/${giftCardId}/share`, { method: 'POST', body });
    expect(answer.ok).toBe(true);
  }
  async function offered() {
    const { paymentMethods } = await cart(['Fringe trim'], clientId);
    const cards = paymentMethods.find(({ type }) => type === 'GIFT_CARD')!.metadata;
    return cards && 'giftCards' in cards ? cards.giftCards.map(({ id }) => id) : [];
  }
  expect(await offered()).toContain(giftCardId);
  await share('friend@mail.example');
  expect(await offered()).not.toContain(giftCardId);
  await share(buyer.email.toUpperCase());
  expect(await offered()).toContain(giftCardId);
});
