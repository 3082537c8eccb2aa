// Nobody gets what they don't want, and each text is paid for once.
import { momentOf, timeOf } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { isOpen } from './diary.ts';
import { cleanAddress } from './readers.ts';
import { DAY, type LawGroup, type Reading } from './reading.ts';
import type { News } from './settings.ts';

/**
 * Matches only the beginning of a type. `LOYAL_` needs its underscore right there, so types that
 * begin with `LOYALTY_` count only if POINTS or REWARDS follows.
 */
const ADVERTISING = /^(BIRTHDAY|REMINDER_TO_REBOOK|LAPSED|LOYAL_|WELCOME|MILESTONE|LOYALTY_(POINTS|REWARDS))/;
const WAYS = { EMAIL: 'email', SMS: 'sms', WHATSAPP: 'whatsapp' } as const;

/**
 * Each law is a generator that yields a pair for each breach, what caused it and whom or what it
 * concerns; a law that yields nothing holds.
 */
export function lawsOfAdvertising({ tables, today }: Salon, reading: Reading): LawGroup {
  const { adsTo, begin, clientNow, gets, news, now, settingOf, sinceRule } = reading;
  // Greetings from before `begin` don't count. A greeting that has just gone out does, which is
  // why one law below objects only to more than one, while the evening's law objects to none.
  const greetingsOf = (clientId: string) =>
    tables
      .clientMessagesOf(clientId)
      .filter(({ type, createdAt }) => type === 'BIRTHDAY' && Date.parse(createdAt) >= begin).length;
  /** Undefined for each who wants no advertising. */
  const addressesOf = (ids: readonly string[], way: News['way']) =>
    ids.map((id) => {
      // Addresses are cleaned so that they can be compared with those of sent messages. Refusals
      // stay in the list as undefined, because `wanted` relies on each address having the same
      // index as its client.
      const to = adsTo(clientNow(id), way);
      return to ? cleanAddress(to) : undefined;
    });

  return {
    always: {
      // Holds for messages of each type, not just advertising. A client who can't be found counts
      // as not wanting the message.
      *'nobody is written to in a way that they don’t want'({ did, rows, clientOf }) {
        for (const { clientId, type, channel } of rows)
          if (!clientOf(clientId)?.notifications[WAYS[channel]])
            yield [`${did}: ${type} by ${channel}`, clientOf(clientId)?.firstName ?? clientId];
      },
      *'who refuses advertising gets none, and who gets some has a way out'({ did, rows }) {
        for (const { type, clientId, channel, content, name, to } of rows) {
          if (!ADVERTISING.test(type)) continue;
          if (!adsTo(tables.clients.get(clientId), WAYS[channel])) yield [`${did}: ${type}`, `${name} ${to}`];
          if (typeof content === 'string' && channel === 'EMAIL' && !content.includes('/unsubscribe/'))
            yield [`${type} without a way out`, name];
        }
      },
      *'nobody is asked back who is coming, welcomed who has been here, or congratulated twice'({
        rows,
        after,
      }) {
        for (const { type, clientId, name } of rows) {
          // A function, so that the diary is searched only for the types that ask people back.
          const isComing = () =>
            [...after.diary.values()].some(
              (visit) => visit.client === clientId && isOpen(visit) && momentOf(visit.at) > now(),
            );
          // The welcome comes days after the first visit. Whoever was here again meanwhile gets it, too.
          const firstDays = now() - Number(settingOf(type)?.daysAfterFirstAppointment ?? 0) * DAY;
          // Counts days, not visits: two completed visits on one date are one. With a setting of 3
          // days, a visit completed yesterday is left out, so it can't make a welcome look wrong.
          const countVisitDays = () =>
            new Set(
              tables.appointmentsOfClient(clientId).flatMap(({ id, status }) => {
                const [first] = tables.bookingsOf(id);
                const at = first && momentOf(`${first.date}T${timeOf(first.startInSeconds)}`);
                return first && status === 'COMPLETED' && at !== undefined && at <= firstDays
                  ? [first.date]
                  : [];
              }),
            ).size;
          if (
            (/REBOOK|LAPSED/.test(type) && isComing()) ||
            (type.startsWith('WELCOME') && countVisitDays() > 1) ||
            (type === 'BIRTHDAY' && greetingsOf(clientId) > 1)
          )
            yield [type, name];
        }
      },
      *'news reach each who wants them once, and are paid for as often'({ step, did, sent }) {
        if (step.news) {
          const { chosen, way } = step.news;
          // Taken when the news goes out, so that `wanted` reflects who accepted advertising at
          // that moment.
          const all = addressesOf(chosen, way);
          // Two who share an address may get one message for both.
          const wanted = chosen.filter(
            (_, at) => all[at] && all.indexOf(all[at]) === all.lastIndexOf(all[at]),
          );
          // The list outlives this check, so messages that go out during later steps are still
          // credited to the news that caused them.
          news.push({ ...step.news, did, wanted, got: [] });
        }
        // Messages are matched by the news text inside the subject or body, so two pending news
        // items need texts that don't contain each other.
        for (const { text, got } of news)
          for (const message of sent)
            if (`${message.subject} ${message.text}`.includes(text)) got.push(cleanAddress(message.to));

        // News is judged once time has moved on and something has arrived; with nothing received
        // it gets a minute. Sent at 0 and unheard, it stays open at 30,000 ms and is judged at
        // 61,000. The filter returns a new array, so removing entries inside the loop skips none.
        for (const one of news.filter(({ at, got }) => at < now() - (got.length ? 0 : 60_000))) {
          news.splice(news.indexOf(one), 1);
          // Without a `paidFor` the number received stands in for it, and the comparison of prices
          // below can't fail.
          const { did: cause, way, chosen, wanted, got, paidFor = got.length } = one;
          // Addresses are worked out anew, so somebody who has refused advertising since then
          // isn't reported as missed.
          const missed = addressesOf(wanted, way).filter((to) => to && !got.includes(to));
          const others = got.filter((to) => !addressesOf(chosen, way).includes(to));
          if (missed.length || others.length || new Set(got).size < got.length)
            yield [cause, `missed ${missed.join()}, others ${others.join()}`];
          if (paidFor !== got.length)
            yield [`${cause}: the price`, `${paidFor} paid for, ${got.length} sent`];
        }
      },
      *'each text that goes out is paid for, once'({ did, before, after, rows }) {
        // Whatever isn't an email counts as a text, WhatsApp included.
        const texts = rows.filter(({ channel }) => channel !== 'EMAIL').length;
        const paid = after.textsPaidFor - before.textsPaidFor;
        // Each month has free texts.
        if (paid !== texts && !today().endsWith('-01')) yield [did, `${texts} sent, ${paid} paid for`];
      },
    },
    evenings: {
      *'a birthday is greeted on its day'({ date }) {
        // Looks ahead by the configured days, also across the end of a month: with 3 days, the
        // evening of 30 March checks birthdays on 2 April.
        const { day, month } = Temporal.PlainDate.from(date).add({
          days: Number(settingOf('BIRTHDAY')?.daysBeforeBirthday ?? 0),
        });
        // A rule that is newer than eight days isn't judged yet.
        if (sinceRule('BIRTHDAY') < 8 * DAY) return;
        for (const one of tables.clientsOf(SALON)) {
          // The year is ignored, so a birthday on 29 February is looked for only in leap years.
          const isToday = one.birthday?.day === day && one.birthday.month === month;
          if (isToday && adsTo(one, 'email') && gets(one, 'BIRTHDAY') && !greetingsOf(one.id))
            yield [date, one.firstName];
        }
      },
    },
  };
}
