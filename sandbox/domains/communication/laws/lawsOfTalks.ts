// What clients and the salon say to each other reaches the other side, and is done.
import type { Salon } from '#sandbox/laws/Salon.ts';
import { has } from './readers.ts';
import { HOUR, type LawGroup, type Reading } from './reading.ts';
import { linksOf, names, short } from './texts.ts';

/** What the assistant says once something is done. */
const AGREED = [
  [/has been cancell?ed/, 'CANCELLATION'],
  [/^All done/, 'RESCHEDULE'],
  [/^You’re booked(,|:)/, 'CONFIRMATION'],
] as const;

/**
 * Two of these laws reach over several steps: promised and written hold what is still open. An
 * entry leaves once it is settled or reported, so that one promise or one message is reported
 * once.
 */
export function lawsOfTalks({ tables }: Salon, reading: Reading): LawGroup {
  const { clientNow, heirOf, now, ownerOf } = reading;
  /** Who waits for an answer, and since which step. */
  const promised = new Map<string, string>();
  const written: { id: string; cause: string; at: number }[] = [];
  const lastInChat = new Map<string | undefined, number>();

  return {
    always: {
      *'what is agreed with the assistant is in the calendar, and nothing else'({ step, did, due }) {
        if (!step.agreed) return;
        const { client, text } = step.agreed;
        const { email, mobileNumber } = clientNow(client) ?? {};
        // Whoever shares an address may speak for the other: a mother for her son.
        const isTheirs = (id: string) =>
          id === client || [email, mobileNumber].some((address) => has(clientNow(id), address));
        const done = due.filter(({ visit }) => visit.client && isTheirs(visit.client));
        // Two changes give a text such as CANCELLATION,CONFIRMATION, which equals no single kind,
        // so whatever is done beyond the agreement is reported too.
        const kinds = done.map(({ type }) => type).join();
        const agreed = AGREED.find(([words]) => words.test(text))?.[1];
        // If nothing was agreed, kinds has to be empty. The time is looked at after the kinds have
        // matched, and that match is what guarantees that done[0] exists.
        if (kinds !== (agreed ?? '') || (agreed && !names(text, done[0]!.visit.at)))
          yield [`${did}: ${agreed ?? 'nothing'} agreed, ${kinds || 'nothing'} done`, short(text)];
      },
      *'who is promised an answer waits where somebody sees it'({ step, did }) {
        if (step.awaits) promised.set(step.awaits, did);
        for (const [id, promise] of promised) {
          const client = clientNow(id);
          const talks = tables.conversationsOfClient(heirOf(id)!);
          const isAnswered = step.writesTo && heirOf(id) === heirOf(step.writesTo);
          // A promise is settled by a message to the client, by the end of their record, by a talk
          // that is LEADING, or by a step that has read one of their talks.
          const isDone =
            isAnswered ||
            !client ||
            client.deletedAt ||
            talks.some((one) => one.receptionistStatus === 'LEADING' || one.id === step.hasRead);
          const isSeen = talks.some(({ status, unreadCount }) => status === 'OPEN' && unreadCount > 0);
          if (!isDone && !isSeen) yield [promise === did ? did : `${promise}, then ${did}`, client.firstName];
          // A promise that nobody can see is dropped right after its report. One that is seen but
          // not settled stays and is looked at again in the next step.
          if (isDone || !isSeen) promised.delete(id);
        }
      },
      *'what the team writes reaches the client'({ step, did, sent }) {
        // Whoever is in the chat reads it there.
        if (step.isInChat) lastInChat.set(heirOf(step.isInChat), now());
        if (step.writesTo) written.push({ id: step.writesTo, cause: did, at: now() });
        // What is written within minutes may go out together.
        for (const one of [...written]) {
          const client = clientNow(one.id);
          const { email, mobileNumber } = client ?? {};
          // At the moment of writing any message to the client counts. Later it has to carry a
          // link to the conversation, as unrelated messages may go out in between.
          const isSent = sent.some(
            (message) =>
              has(client, message.to) &&
              (one.at === now() ||
                linksOf(message).some((link) => ownerOf(link)?.path === 'client-messages')),
          );
          const isLate = now() - one.at > HOUR / 4;
          // After a quarter of an hour the entry goes, whether or not it is reported below. The
          // loop runs over a copy because of this removal.
          if (isSent || isLate) written.splice(written.indexOf(one), 1);
          // In the chat at 10:00 and written to at 10:10 counts as reading, written to at 10:20
          // doesn't. Whoever came into the chat after the message counts too, as the difference is
          // then negative.
          const isReading = one.at - (lastInChat.get(heirOf(one.id)) ?? 0) < HOUR / 4;
          if (!isSent && isLate && (email || mobileNumber) && !isReading)
            yield [one.cause, `${email} ${mobileNumber}`];
        }
      },
      *'an answer reaches the place of the visit'({ did, rows, sent, visitOf }) {
        for (const row of rows) {
          const email = tables.locations.get(visitOf(row)?.place)?.email;
          // Row and mail are matched by address and subject. Without such a mail, or without an
          // address of the place, there is nothing to compare.
          const mail = sent.find(
            ({ kind, to, subject }) => kind === 'email' && to === row.to && subject === row.subject,
          );
          if (email && mail && row.type !== 'CANCELLATION' && mail.replyTo !== email)
            yield [`${did}: ${row.type}`, `${mail.replyTo}, ${email}`];
        }
      },
    },
  };
}
