/*
 * Records how a salon's talk about leaving the marketplace ended, and carries out what was chosen.
 * All answers are checked before anything is written. An accepted offer adds a fee promotion,
 * going offline closes the chosen locations, and every outcome leaves a talk behind.
 */
import { noteEvent, setOnline } from '#sandbox/domains/marketing/online-profiles/profiles.ts';
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import {
  ONLINE_BOOKING_RESOURCE as TYPE,
  RETENTION_OUTCOME as OUTCOME,
  RETENTION_REASONS,
  type RetentionAnswers,
} from '#src/marketing/wire.ts';
import { isPossiblePhoneNumber } from '#src/localisation/phones/phoneNumberHelper.ts';
import { offerFor } from './offer.ts';

const LONGEST_NOTE = 1000;

export default restDomain({
  /** The wizard's last step: the only one that changes anything. */
  'POST /marketplace-retention-outcomes': (visit) => {
    visit.demand('ONLINE_BOOKING');
    const { world, tables, workspace, employee, body } = visit;
    const sent = attributesOf<RetentionAnswers>(body);
    const { outcome, reason, phoneNumber } = sent;
    if (!outcome || !Object.values(OUTCOME).includes(outcome)) throw refusedField('outcome');
    if (!reason || !RETENTION_REASONS.includes(reason)) throw refusedField('reason');
    // A missing note is read as empty, which only the message outcome refuses.
    const note = readText(sent.note ?? '', 'note', LONGEST_NOTE);
    if (outcome === OUTCOME.MESSAGE && !note) throw refusedField('note', 'blank');
    if (outcome === OUTCOME.CALL && !isPossiblePhoneNumber(phoneNumber ?? ''))
      throw refusedField('phoneNumber');
    // Repeated ids are dropped first, so that one location isn't noted twice. Each must be visible
    // to the person.
    const locations = [...new Set(sent.locationIds ?? [])].map((id) => visibleLocation(visit, String(id)));
    if (!locations.length) throw refusedField('locationIds', 'blank');

    // One instant serves the promotion and the talk, so their times agree exactly.
    const now = world.clock.now();
    if (outcome === OUTCOME.OFFER_ACCEPTED) {
      const offer = offerFor(tables, workspace.id);
      // Once a promotion exists there is no offer, and this is refused before anything has been
      // stored.
      if (!offer) throw new Refusal(409, 'This offer has already been used.');
      // Months need a calendar and so a time zone: three months from 30 November end on the last
      // day of February, at the same local time.
      const until = now.toZonedDateTimeISO(workspace.timeZone).add({ months: offer.durationInMonths });
      tables.feePromotions.add({
        id: tables.feePromotions.newId(workspace.id),
        businessId: workspace.id,
        newClientFeePercentage: offer.newClientFeePercentage,
        from: now.toString(),
        until: until.toInstant().toString(),
      });
      for (const location of locations) noteEvent(visit, location, 'offer_accepted');
      world.publish({
        table: 'marketplaceProfiles',
        businessId: workspace.id,
        ids: locations.map(({ id }) => id),
      });
    }
    // Locations that are already offline are passed over by `setOnline` and get no second event.
    if (outcome === OUTCOME.OFFLINE) for (const location of locations) setOnline(visit, location, false);
    // Kept for every outcome, with the phone number as it was sent, even where no call was asked
    // for.
    const talk = tables.retentionTalks.add({
      outcome,
      reason,
      note,
      phoneNumber,
      id: tables.retentionTalks.newId(workspace.id),
      businessId: workspace.id,
      locationIds: locations.map(({ id }) => id),
      at: now.toString(),
      employeeId: employee.id,
    });
    return jsonApi(resource(TYPE.RETENTION, { id: talk.id, outcome }), {}, 201);
  },
});
