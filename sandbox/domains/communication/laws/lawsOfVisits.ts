// Whoever is concerned by a change of a visit hears of it: clients and the team.
import { momentOf } from '#sandbox/laws/numbers.ts';
import { OWNER, type Salon } from '#sandbox/laws/Salon.ts';
import { isOpen, lineIn, type Visit } from './diary.ts';
import { has } from './readers.ts';
import { HOUR, type LawGroup, type Reading } from './reading.ts';
import { plain, short, names } from './texts.ts';

/**
 * These laws keep nothing from one step to the next: they compare the visits before and after a
 * step with the messages and notices that came of it. Where an older message matters, it is looked
 * up among the stored messages of the client.
 */
export function lawsOfVisits({ tables, nameOf }: Salon, reading: Reading): LawGroup {
  const { gets, heirOf, isOfTeam, now } = reading;

  return {
    always: {
      *'whoever is concerned is told at once'({ did, due, rows, clientOf, after }) {
        /** Two visits at the same time are thanked for once. */
        const isThanked = (client: string, { id, at }: Visit) =>
          tables
            .clientMessagesOf(client)
            .some(
              ({ type, appointmentId }) =>
                type === 'THANK_YOU' &&
                (appointmentId === id || after.diary.get(appointmentId ?? '')?.at === at),
            );
        for (const { client: id, type, visit } of due) {
          const client = clientOf(id);
          // A visit that repeats from now on is new, or has changed.
          const types = type === 'CONFIRMATION' && visit.isSeries ? [type, 'RESCHEDULE'] : [type];
          // Thanks may have gone out in an earlier step, so they are sought among all messages of
          // the client. Anything else has to be among the rows of this step, where the beginning
          // of the type is enough.
          const isTold =
            type === 'THANK_YOU'
              ? isThanked(id, visit)
              : rows.some((row) => row.clientId === id && types.some((one) => row.type.startsWith(one)));
          // gets is false without a client, so the client in the example is certain to exist.
          if (gets(client, type) && !isTold)
            yield [
              `${did}: no ${type}${visit.isSeries ? ' (series)' : ''}`,
              `${visit.at} of ${visit.client ? '' : 'a friend of '}${client!.firstName}`,
            ];
        }
      },
      *'nobody else is told'({ did, letters, concerned, rows }) {
        // A row of another type, such as a reminder, excuses every letter to the same address in
        // this step.
        const isDue = (to: string) =>
          rows.some(
            (row) => row.to === to && !/^(CONFIRMATION|RESCHEDULE|CANCELLATION|NO_SHOW|THANK)/.test(row.type),
          );
        // Where several readers share an address, it is enough that one of them is concerned.
        for (const { to, subject, kind, text, readers } of letters)
          if (!isDue(to) && !readers.some(({ id }) => concerned.has(heirOf(id))))
            yield [`${did}: ${subject ?? kind}`, `${to} ${short(text)}`];
      },
      *'clients know who will serve them'({ step, did, changed, sent, clientOf }) {
        for (const [was, is] of step.isEnding || step.isVoid ? [] : changed) {
          if (!isOpen(was) || !isOpen(is) || was.client !== is.client || momentOf(is.at) < now()) continue;
          const client = clientOf(is.client);
          // What counts is a person the client has chosen. A line without a counterpart in the
          // changed visit is no change of person.
          const hasOther = was.lines.some((one) => {
            const line = lineIn(is, one);
            return one.isChosen && line && line.who !== one.who;
          });
          // Any message to the client in this step will do, whatever its type.
          if (hasOther && gets(client, 'RESCHEDULE') && !sent.some(({ to }) => has(client, to)))
            yield [did, `${is.at} of ${client!.firstName}`];
        }
      },
      *'the team knows its day'({ step, did, changed, notices }) {
        // Lines that have begun or begin within the next hour are left out, and a visit that isn't
        // open has none. A cancelled visit therefore looks like one whose lines have all gone.
        const linesOf = (visit: Visit | undefined) =>
          isOpen(visit) ? visit.lines.filter(({ at }) => momentOf(at) > now() + HOUR) : [];
        const people = new Set<string | null>();
        // Each pair is read in both directions. When a line goes from one person to another, the
        // first direction finds who has lost it, the second who has got it. A line that just moves
        // in time names the same person twice, which the set reduces to one.
        for (const [was, is] of step.isEnding || step.isVoid ? [] : changed)
          for (const [visit, other] of [
            [was, is],
            [is, was],
          ] as const)
            for (const { line, who, at } of linesOf(visit))
              if (!linesOf(other).some((one) => one.line === line && one.who === who && one.at === at))
                people.add(who);
        for (const id of people)
          if (id && id !== OWNER && !notices.some(({ employeeIds }) => employeeIds.includes(id)))
            yield [did, nameOf(id)];
      },
      *'the team hears of its own visits, and of no others'({ did, before, after, changed, sent, notices }) {
        for (const { type, appointmentId, employeeIds } of notices) {
          // Both states are needed: whoever has lost the visit stands in the earlier one, whoever
          // has got it in the later.
          const theirs = [before, after].flatMap(
            ({ diary }) => diary.get(appointmentId ?? '')?.lines.map(({ who }) => who) ?? [],
          );
          // Without any known lines there is nobody to compare with, so such a notice passes.
          if (/^appointment/.test(type) && theirs.length && employeeIds.some((one) => !theirs.includes(one)))
            yield [`${did}: ${type}`, employeeIds.map(nameOf).join()];
        }
        if (did !== 'a client books online') return;
        const lines = changed.flatMap(([was, is]) => (was ? [] : is!.lines));
        // Somebody with two lines is expected to get one mail, and somebody without an address
        // none.
        const mails = new Set(lines.flatMap(({ who }) => tables.employees.get(who)?.email || []));
        const theirs = [...mails].toSorted().join();
        // Unlike the expected addresses, these keep their duplicates, so a second mail to the same
        // person makes the two lists differ. Both are sorted, as the order of sending doesn't
        // matter.
        const read = sent
          .map(({ to }) => to)
          .filter(isOfTeam)
          .toSorted()
          .join();
        if (theirs !== read) yield [`${did}: the mails`, `${theirs}; told ${read}`];
      },
      *'who was told of something wrong reads that it was'({ did, changed, sent, clientOf }) {
        for (const [was, is] of changed) {
          if (was?.status !== 'NO_SHOW' || !isOpen(is) || !is.client) continue;
          const client = clientOf(is.client);
          const wasTold = tables
            .clientMessagesOf(is.client)
            .some((row) => row.type === 'NO_SHOW' && row.appointmentId === is.id);
          // Silence is a breach just for those who once got the NO_SHOW message about this very
          // visit.
          if (wasTold && !sent.some(({ to }) => has(client, to)))
            yield [did, `${is.at} of ${client?.firstName}`];
        }
      },
      *'what a message says of a visit is so'({ did, rows, visitOf }) {
        const serviceOf = (levelId: string) =>
          tables.services.need(tables.pricingLevels.need(levelId).serviceId);
        for (const row of rows) {
          const visit = visitOf(row);
          const text = plain(row.content);
          const cause = `${did}: ${row.type}`;
          if (!visit) continue;
          const { name: place } = tables.locations.need(visit.place);
          if (!text.includes(place)) yield [`${cause}, where`, `${place} ${short(text)}`];
          // A series has to name its place, which is checked above, but is excused from the times
          // and names below.
          if (visit.isSeries) continue;
          // The start of any one line will do as well as that of the visit.
          if (![visit, ...visit.lines].some(({ at }) => names(text, at)))
            yield [`${cause}, when`, `${visit.at} ${short(text)}`];
          const words = visit.lines.flatMap(({ who, what, at }) => {
            const { firstName, worksUntil } = tables.employees.get(who) ?? {};
            // Dates compare as text. With 2031-05-04 as the last day, a line on that day still
            // needs the name and one on 2031-05-05 doesn't. The service has to be named either
            // way.
            const hasLeft = worksUntil && worksUntil < at.slice(0, 10);
            return [hasLeft ? undefined : firstName, serviceOf(what).name];
          });
          const missing = words.find((name) => name && !text.includes(name));
          if (missing && /CONFIRMATION|REMINDER/.test(row.type))
            yield [`${cause}, what and with whom`, `${missing} ${short(text)}`];
        }
      },
    },
  };
}
