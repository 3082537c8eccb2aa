// What a salon knows of a client, and a stranger must not learn.
import { openWith, write } from '#sandbox/engines/conversations/writing.ts';
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { newClient } from '#sandbox/model/clients.ts';
import { storeFile } from '#sandbox/storage/storage.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import type { Salon } from './openSalon.ts';

/** Anybody can know these of her. */
export const HER = { firstName: 'Hannah', mobileNumber: '+44 7700 900555' };
/**
 * The desk may change her number to this one and back, so herRecord looks under both.
 */
export const HER_NEXT_NUMBER = '+44 7700 900556';
/**
 * Her record has this id if writeHerDown made it. If a booking came first, the record has another
 * id, and herRecord finds it by number and first name.
 */
const ID = '5900001';
/**
 * Stands as the sender of what the team writes, as the one who records her consent at the desk,
 * and as the employee on her shared file.
 */
export const OWNER = '5000001';
const EARLIER = '2026-02-01T09:00:00Z';

/**
 * The id is fixed, so this may run once in a world. The first meeting calls it only if herRecord
 * finds nothing, and with null, as the desk has not asked for an email.
 */
export const writeHerDown = ({ tables }: Salon, email: string | null) =>
  tables.clients.add(
    newClient({
      ...HER,
      id: ID,
      businessId: SALON,
      lastName: 'Smith',
      email,
      createdAt: '2026-01-01T09:00:00Z',
    }),
  );

/** Her record as the desk finds it: somebody else may have been first to type her number. */
export const herRecord = ({ tables }: Salon) =>
  tables.clients.get(ID) ??
  [HER.mobileNumber, HER_NEXT_NUMBER]
    .flatMap((number) => tables.clientsWithNumber(SALON, number))
    .find(({ firstName }) => firstName === HER.firstName);

/**
 * A row without a business has null here and is left out.
 */
const ofSalon = ({ businessId }: { businessId: string | null }) => businessId === SALON;

/** What she holds was another client's, so that the diary and the ids of all records stay the same. */
export const SECRETS: Record<string, (salon: Salon, clientId: string) => void> = {
  'her surname': ({ tables }, id) => tables.clients.change(id, { lastName: 'Geheimnis' }),
  'past visits'({ world, tables }, clientId) {
    // The date in UTC, as text like 2026-03-19. Dates in this form sort as text in the order of
    // time, so a plain < compares them below.
    const today = world.clock.now().toString().slice(0, 10);
    // Visits of a group stay where they are, and so do those that came through a channel or have
    // no client. Each booking must lie before today: one from today is enough to leave the visit
    // out.
    const past = tables.appointments
      .where((one) => ofSalon(one) && one.status === 'COMPLETED' && one.clientId !== null && !one.channel)
      .filter(({ id, groupId }) => !groupId && tables.bookingsOf(id).every(({ date }) => date < today));
    // Takes the last six at most. The sale moves together with its visit, or the two would name
    // different clients.
    for (const { id, saleId } of past.slice(-6)) {
      tables.appointments.change(id, { clientId });
      if (saleId) tables.sales.change(saleId, { clientId });
    }
  },
  'visits before the salon had a computer': ({ tables }, id) =>
    tables.clients.change(id, { wasClientBefore: true }),
  'a membership'({ tables }, clientId) {
    const held = tables.memberships.find(ofSalon)!;
    // The membership is tied to the same service that the desk and the online bookings use, so it
    // bears on visits that the moves really make.
    const pricingLevelIds = [tables.pricingLevels.find(({ name }) => name === 'Fringe trim')!.id];
    // Started before the days that are played and without an end, so it doesn't run out however
    // far the clock is moved.
    const valid = {
      status: 'ACTIVE',
      startsOn: '2026-01-01',
      validUntil: null,
      renewsId: undefined,
    } as const;
    tables.memberships.change(held.id, { ...valid, clientId, pricingLevelIds, sessions: null });
  },
  'gift cards'({ tables }, clientId) {
    // Both fields must change: a card has a client and an owner, and standingOf counts a row as
    // hers by either one.
    for (const { id } of tables.giftCards.where(ofSalon).slice(0, 2))
      tables.giftCards.change(id, { clientId, ownerId: clientId });
  },
  rewards({ tables }, clientId) {
    // Whatever could mark the reward as ended, expired or used up in a sale is cleared, as the row
    // had a life with another client.
    for (const { id } of tables.rewards.where(ofSalon).slice(0, 3))
      tables.rewards.change(id, { clientId, endedAt: undefined, expiresAt: null, saleIds: [] });
  },
  points({ tables }, clientId) {
    // Entries that take points away are left out before the first twelve are taken, so what she
    // gets adds up to more than nothing.
    const earned = tables.pointsEntries.where((one) => ofSalon(one) && one.points > 0);
    for (const { id } of earned.slice(0, 12)) tables.pointsEntries.change(id, { clientId });
  },
  notes({ tables }, clientId) {
    for (const { id } of tables.clientNotes.where(ofSalon).slice(0, 2))
      tables.clientNotes.change(id, { clientId });
  },
  'a card': ({ tables }, clientId) => {
    const visa = { brand: 'visa', last4: '4242', expMonth: 4, expYear: 2031 };
    // Added and not taken from another client, unlike the rows above. The id is fixed, so it is
    // the same in each run.
    tables.cardsOnFile.add({ ...visa, id: 'her card', businessId: SALON, clientId, createdAt: EARLIER });
  },
  'marketing consent': ({ world }, id) =>
    changeMarketingConsent(world, id, { email: true, sms: true }, OWNER),
  'a “no” to marketing'({ world }, id) {
    // The order matters: she agrees first and then takes it back, so the last word is no. The
    // author is null here, while the desk's consent above names the owner.
    for (const agrees of [true, false])
      changeMarketingConsent(world, id, { email: agrees, sms: agrees }, null);
  },
  'a conversation'({ world }, id) {
    const conversation = openWith(world, { id, businessId: SALON });
    // The question goes first, so the conversation ends with the team's answer.
    for (const [senderType, text] of [
      [SENDER_TYPE.CLIENT, 'her question'],
      [SENDER_TYPE.TEAM, 'the answer to her'],
    ] as const) {
      // Only the team's message names a sender by id.
      const senderId = senderType === SENDER_TYPE.TEAM ? OWNER : null;
      write(world, conversation, { senderType, senderId, body: { type: MESSAGE_BODY_TYPE.CONTENT, text } });
    }
  },
  'a birthday': ({ tables }, id) =>
    tables.clients.change(id, { birthday: { day: 20, month: 4, year: 1985 } }),
  tags: ({ tables }, id) =>
    tables.clients.change(id, { tagIds: tables.clientTagsOf(SALON).map((tag) => tag.id) }),
  'a friend who has brought her': ({ tables }, id) =>
    tables.clients.change(id, { referrerId: tables.clientsOf(SALON)[0]!.id }),
  'a shared file'({ tables }, clientId) {
    // One byte is enough, as the file only has to exist. The row below takes the id that storing
    // it returns, which ties the two together.
    const plan = { businessId: SALON, name: 'her plan.pdf', type: 'application/pdf', bytes: Buffer.alloc(1) };
    const { id } = storeFile(tables, plan);
    const place = { employeeId: OWNER, noteId: null, folderId: null };
    tables.clientFiles.add({ ...place, id, businessId: SALON, clientId, visible: true, savedAt: EARLIER });
  },
  'her language': ({ tables }, id) => tables.clients.change(id, { languageCode: 'de' }),
};
