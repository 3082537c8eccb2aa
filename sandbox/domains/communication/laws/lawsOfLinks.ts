// The links in messages, and the deposits that clients are asked for by them.
import { protectionsWithLink } from '#sandbox/engines/automatedMessages/requestLinks.ts';
import { momentOf, onClock } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { isOpen } from './diary.ts';
import { has } from './readers.ts';
import { DAY, type LawGroup, type Reading, type SentLink } from './reading.ts';
import { names, plain, short, withoutLinks } from './texts.ts';

/**
 * Whole amounts may go without pence; others need them, with a point or a comma. For 25.00 the
 * text may say 25, 25.00 or 25,00, for 12.50 it has to say 12.50 or 12,50. The lookarounds refuse
 * a digit on either side, so neither 125 nor 250 passes for 25.
 */
const namesAmount = (text: string, amount: string) => {
  const [pounds, pence] = amount.split('.');
  return new RegExp(`(?<!\\d)${pounds}${Number(pence) ? `[.,]${pence}` : '([.,]00)?'}(?!\\d)`).test(text);
};

/** A new link with the same subject ends the earlier one. A conversation goes on at one address only. */
const subjectOf = ({ path, client, visit, form, to }: SentLink) =>
  path === 'client-messages' ? `${path} ${client}` : `${path} ${client} ${visit ?? form} ${to}`;

/**
 * Each law is a generator that yields a pair for whatever breaks it: the cause, then an example.
 * The evening laws go through the links and requests of the reading, and the first of them also
 * drops old links from that shared map.
 */
export function lawsOfLinks({ world, tables }: Salon, reading: Reading): LawGroup {
  const { clientNow, heirOf, isTypedFor, now, links, requests, readDiary } = reading;

  return {
    always: {
      *'a link changes only its own visit'({ step, did, changed }) {
        // A step that doesn't say which visits it may touch is not judged here.
        for (const [was, is] of step.only ? changed : []) {
          const visit = (is ?? was)!;
          if (visit.client && !step.only!.includes(visit.id)) yield [did, visit.at];
        }
      },
    },
    evenings: {
      async *'a link opens what it says, for whoever has its address, and for nobody else'() {
        const visits = readDiary();
        // Later entries overwrite earlier ones, so a subject keeps the link that came last into
        // the map. This has to be built before the loop, which deletes links.
        const newest = new Map([...links].map(([link, sent]) => [subjectOf(sent), link]));
        for (const [link, sent] of links) {
          const { path, client: owner, visit: id, form, to, sentAt } = sent;
          const [client, visit] = [clientNow(owner), visits.get(id ?? '')];
          const isOver = id && (!isOpen(visit) || momentOf(visit.at) < now());
          // The link still goes through the checks below this one time. The deletion comes before
          // the skips, or the links of finished visits would stay in the map.
          if (now() - sentAt > 12 * DAY) links.delete(link);
          if (!client || client.deletedAt || isOver || path === 'pay') continue;
          // A visit that has gone to another client makes this a stranger's link, which must not
          // open. Merged records count as one person, by their heir.
          const isSame = !visit || visit.client === heirOf(owner);
          // One link may serve a series, of which another client has got a part.
          if (visit?.isSeries && !isSame) continue;
          // A redirect isn't followed and isn't ok, so it counts as a link that doesn't open.
          const answer = await fetch(link.replace('/forms/', '/services/consultation-forms/client-forms/'), {
            redirect: 'manual',
          });
          const page = plain(await answer.text());
          const example = `${client.firstName} ${to} ${short(page)}`;
          const isTheirs = (has(client, to) || isTypedFor(id, to)) && isSame;
          // Whoever had another address in between gets a new link with the next message.
          const token = new URL(link).pathname.split('/').at(-1)!;
          const hasLeft = tables.conversationsWithToken(token).some(({ sentTo }) => !sentTo);
          // Being replaced excuses a link that doesn't open, nothing else: one that opens for the
          // wrong reader is reported all the same. A form request that can't be found counts as
          // replaced, like one with any status but not_completed.
          const isReplaced =
            hasLeft ||
            newest.get(subjectOf(sent)) !== link ||
            (form && tables.formRequests.get(form)?.status !== 'not_completed');
          if (!isTheirs && answer.ok)
            yield [
              `/${path} opens after ${has(client, to) ? 'the visit went to somebody else' : 'the address changed'}`,
              example,
            ];
          if (isTheirs && !isReplaced && !answer.ok) yield [`/${path} doesn’t open`, example];
          if (isTheirs && answer.ok && path === 'booked' && visit && !names(page, visit.at))
            yield [`/${path} names another time`, `${visit.at} ${short(page)}`];
        }
      },
      *'who pays ahead has read how much, and by when'() {
        const visits = readDiary();
        for (const [key, request] of requests) {
          const { to, text } = request;
          for (const { id, strategy, depositAmount, autoCancelAt } of protectionsWithLink(tables, key)) {
            const visit = visits.get(id);
            // Once a deposit exists, the visit has begun or the client has another address, the
            // old request need not be right any more.
            const isWaiting =
              isOpen(visit) &&
              momentOf(visit.at) > now() &&
              !visit.isSeries &&
              !tables.depositsOf(id).length &&
              has(tables.clients.get(visit.client), to);
            if (!isWaiting || strategy !== 'DEPOSIT') continue;
            // Links are cut out first, as digits in them could pass for the amount.
            if (!namesAmount(withoutLinks(text), depositAmount))
              yield ['how much', `${depositAmount} ${short(text)}`];
            if (!autoCancelAt || Date.parse(autoCancelAt) < now()) continue;
            // Cut to the minute, such as 2031-05-04T17:30, the form in which the times of visits
            // are compared too.
            const latest = onClock(Temporal.Instant.from(autoCancelAt))
              .toPlainDateTime()
              .toString()
              .slice(0, 16);
            // A new deadline may come with the news of the new time.
            const isTold = world.outbox
              .slice(world.outbox.indexOf(request))
              .some((message) => message.to === to && names(withoutLinks(message.text), latest));
            if (!isTold) yield ['by when', `${latest} ${short(text)}`];
          }
        }
      },
    },
  };
}
