/*
 * Runs verifications in a fresh test world and reads the mails that come of them. `answer` adds a
 * company, sets what the provider will decide, starts the check and moves the clock past the
 * waiting time. The tests then compare recipient, subject and text.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { addCompany, verify } from './verification.ts';

/** What the provider's answer brings to the mailboxes. */
function answer(outside: string, isSelfEmployed = false, status: 'IN_PROGRESS' | 'VALID' = 'IN_PROGRESS') {
  const world = new World('test');
  const { tables } = world;
  const business = tables.businesses.need(world.home);
  const { id } = addCompany(tables, business, { status });
  const [agreement] = tables.merchantAgreementsOf(business.id);
  // Makes the entity a merchant's, so the mail goes to the colleague in the agreement.
  if (isSelfEmployed) tables.legalEntities.change(id, { merchantId: agreement!.merchantProviderId });
  world.outside.verification = outside;
  verify(world, id);
  // Nobody is told anything while the check is pending.
  expect(world.outbox).toEqual([]);
  world.clock.advance(Temporal.Duration.from({ hours: 3 }));
  // The link's query holds the business's id, so the text is cut before it.
  return world.outbox.map(({ to, subject, text }) => [to, subject, text.split('?')[0]]);
}

const OWNER = 'priya@fern-and-fold.example';
const READABLE = 'We couldn’t read the identity document. Upload a clearer photo.';

test.each([
  [
    'accept',
    'You can now take card payments',
    'The payments provider has accepted your details for Fern & Fold.',
  ],
  ['ask', 'Your verification isn’t complete yet', READABLE],
  ['reject', 'You can’t take card payments', 'The payments provider can’t accept this business.'],
])('if the payments provider decides to %s, the owner hears of it', (outside, subject, text) => {
  const page = 'You’ll find everything here: /quorvel/card-processing';
  expect(answer(outside)).toEqual([[OWNER, subject, `${text} ${page}`]]);
});

test('a self-employed colleague hears of their own account, and the owner of a new bank account', () => {
  const [mail, ...others] = answer('ask', true);
  expect(others).toEqual([]);
  expect(mail).toEqual([
    expect.not.stringContaining(OWNER),
    expect.any(String),
    expect.stringContaining('/team/agreements/'),
  ]);
  // An entity that is verified already has just its bank account checked, which gives another
  // subject.
  expect(answer('accept', false, 'VALID')).toEqual([
    [OWNER, 'Your new bank account is verified', expect.any(String)],
  ]);
});
