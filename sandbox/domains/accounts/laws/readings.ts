// Who has been told what: by an answer, an open page, a key of their own, or a mail.
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Step } from '#sandbox/laws/Step.ts';
import type { Person } from './Attempt.ts';
import { type Member, memberFor } from './rightsNeeded.ts';

type Reader = Pick<Person, 'name' | 'employeeId'> & Partial<Person>;

export interface Reading {
  who: Reader;
  member: Member | undefined;
  did: string;
  text: string;
  /** What they have typed themselves. */
  sent?: string;
}

export function readingsIn({ world, tables, nameOf }: Salon) {
  let mailsRead = world.outbox.length;

  return ({ did, attempt, heard, key }: Step): Reading[] => {
    const readings: (Omit<Reading, 'member'> & { member?: Member | undefined })[] = [];
    if (attempt && attempt.status < 400) readings.push({ ...attempt, did });
    if (heard) readings.push({ ...heard, did });
    if (key) readings.push({ who: key.who, text: key.text, did: key.what });
    const mails = attempt?.mails ?? world.outbox.slice(mailsRead);
    if (!attempt) mailsRead = world.outbox.length;
    for (const { to = '', subject = '', text = '', html = '' } of mails) {
      // Colleagues read what is mailed to them, and whoever has typed an address what is mailed there.
      const id = /^zqe(\d+)@/.exec(to)?.[1];
      const typist = to.startsWith('mine@') ? attempt?.who : undefined;
      const who = id ? { name: nameOf(id), employeeId: id } : typist;
      if (who)
        readings.push({
          who,
          did: `the mail “${subject || text.slice(0, 30)}”`,
          text: `${subject} ${text} ${html}`.replaceAll(to, ''),
        });
    }
    return readings.map((one) => ({
      ...one,
      member: 'member' in one ? one.member : memberFor(tables, one.who),
    }));
  };
}
