// Each reads what is meant for them, in their language, and once.
import type { Salon } from '#sandbox/laws/Salon.ts';
import { has } from './readers.ts';
import { HOUR, type LawGroup, type Reading, REMINDERS } from './reading.ts';
import { isInOtherLanguage, linksOf, short, withoutLinks } from './texts.ts';

export function lawsOfWording(_salon: Salon, { now, ownerOf, isTypedFor }: Reading): LawGroup {
  const lastRead = new Map<string, number>();
  const lastBooked = new Map<string, number>();
  const lastMove = new Map<string, string>();

  return {
    always: {
      *'a message greets whoever has its address'({ did, letters, rows, clientOf }) {
        for (const { to, subject, text, readers } of letters) {
          const [, greeted] = /^([^\s:,،]+(?: [^\s:,،]+)?)[,،] /.exec(text) ?? [];
          // “Danke, dass …” greets nobody.
          const isName = greeted && greeted !== 'Danke';
          if (isName && !readers.some(({ firstName }) => text.includes(firstName)))
            yield [`${did}: ${subject}`, `${to} ${short(text)}`];
        }
        for (const { clientId, appointmentId, to, type } of rows)
          if (!has(clientOf(clientId), to) && !isTypedFor(appointmentId, to))
            yield [`${did}: ${type} to a former address`, to];
      },
      *'everybody reads their own language'({ did, letters }) {
        for (const letter of letters) {
          const { subject, text, readers, isNews } = letter;
          // What is said in a conversation is in the language of those who talk.
          const isTalk = linksOf(letter).some((link) => ownerOf(link)?.path === 'client-messages');
          if (readers.length > 1 || isNews || isTalk) continue;
          const language = readers[0]!.languageCode?.slice(0, 2) ?? 'en';
          if (isInOtherLanguage(withoutLinks(text), language))
            yield [`${language}: ${subject}`, `${did}: ${short(text)}`];
        }
      },
      *'nobody reads the same twice on one day'({ did, letters, rows }) {
        for (const { to, subject, kind, text, isNews } of letters) {
          const key = `${to} ${text.replace(/https?:\S+/g, (link) => ownerOf(link)?.client ?? '')}`;
          const earlier = lastRead.get(key) ?? 0;
          lastRead.set(key, now());
          // The same time may be booked and canceled twice.
          const isNewAgain = (lastBooked.get(to) ?? 0) > earlier;
          // A visit may come back to a time that it had before.
          const isMove = rows.some((row) => row.to === to && row.type === 'RESCHEDULE');
          const isMovedBack = isMove && lastMove.get(to) !== key;
          if (isMove) lastMove.set(to, key);
          // Two reminders may say the same, hours apart. Another law looks for those that come twice.
          const isReminder = rows.some((row) => row.to === to && row.type in REMINDERS);
          if (
            now() - earlier < 12 * HOUR &&
            kind !== 'code' &&
            !isNews &&
            !isNewAgain &&
            !isMovedBack &&
            !isReminder
          )
            yield [`${did}: ${subject ?? kind}`, `${to} ${short(text)}`];
        }
        for (const { to, type } of rows) if (type === 'CONFIRMATION') lastBooked.set(to, now());
      },
    },
  };
}
