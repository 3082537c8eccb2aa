// A client's points and rewards in the loyalty program, sent from time to time to those who have earned something
// lately.
import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import type { Span } from '#sandbox/world/everyMinute.ts';
import { isExcludedFromLoyalty } from '#sandbox/engines/loyalty/loyalty.ts';
import { pointsOf, usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { SENDING_FREQUENCY } from '#src/communication/wire.ts';
import { type Due, morningsIn } from '#sandbox/engines/automatedMessages/due.ts';
import { isSwitchedOn, triggerOf } from '#sandbox/engines/automatedMessages/settings.ts';
import { telling } from '#sandbox/engines/automatedMessages/wording.ts';

/**
 * Weekly means Mondays. Every other frequency waits for the first of a month, and unless it is
 * monthly, that month must also leave 1 when divided by 3: January, April, July or October.
 */
const isItsDay = (frequency: string | undefined, { dayOfWeek, day, month }: Temporal.PlainDate) => {
  if (frequency === SENDING_FREQUENCY.WEEKLY) return dayOfWeek === 1;
  return day === 1 && (frequency === SENDING_FREQUENCY.MONTHLY || month % 3 === 1);
};

interface Holding {
  /** "250 points" */
  count: Telling;
  /** When something was last earned. */
  earnedAt: string;
}

/**
 * Both summaries share these steps and differ only in their type and in how a client's holding is
 * read. A client without a holding gets none.
 */
const summariesOf =
  (
    type: 'LOYALTY_POINTS_SUMMARY' | 'LOYALTY_REWARDS_SUMMARY',
    holdingOf: (tables: Tables, client: Client) => Holding | undefined,
  ) =>
  (tables: Tables, business: Business, span: Span): Due[] => {
    const { sendingFrequency, stopSendingAfterInactivityPeriod } = triggerOf(tables, business.id, type);
    const mornings = morningsIn(business, span).filter(({ day }) => isItsDay(sendingFrequency, day));
    // Checked before the clients are read, so that a span without a fitting morning costs no walk
    // through their ledgers.
    if (!mornings.length || !isSwitchedOn(tables, business.id, type)) return [];
    const holdings = tables
      .clientsOf(business.id)
      .filter(({ id }) => !isExcludedFromLoyalty(tables, id))
      .map((client) => ({ client, holding: holdingOf(tables, client) }));
    return mornings.flatMap(({ day, at }) => {
      // The limit is a plain date and is compared as text, so `earnedAt` has to begin with year,
      // month and day as well. With 3 months, the morning of 2026-04-01 reaches back to
      // 2026-01-01, that day included.
      const since = day.subtract({ months: Number(stopSendingAfterInactivityPeriod) }).toString();
      return holdings.flatMap(({ client, holding }) =>
        holding && holding.earnedAt >= since
          ? { at, type, client, text: (words) => telling(type, holding.count(words))(words) }
          : [],
      );
    });
  };

/**
 * Sorts as text, which finds the latest only among moments written in one format.
 */
const latest = (moments: string[]) => moments.toSorted().at(-1) ?? '';

export const pointSummaries = summariesOf('LOYALTY_POINTS_SUMMARY', (tables, { id }) => {
  const points = pointsOf(tables, id);
  // Spending points is no sign of earning, so entries that take points off don't put off the end
  // of the summaries.
  const earned = tables.pointsEntriesOf(id).filter((entry) => entry.points > 0);
  return points > 0
    ? {
        count: ({ say }) => (points === 1 ? say('1 point') : say('$1 points', points)),
        earnedAt: latest(earned.map(({ at }) => at)),
      }
    : undefined;
});

export const rewardSummaries = summariesOf('LOYALTY_REWARDS_SUMMARY', (tables, { id }) => {
  // A reward that is used up counts neither for the number nor for the date.
  const rewards = tables.rewardsOfClient(id).filter((reward) => usesLeftOf(reward) > 0);
  return rewards.length
    ? {
        count: ({ say }) => (rewards.length === 1 ? say('1 reward') : say('$1 rewards', rewards.length)),
        earnedAt: latest(rewards.flatMap(({ grantedAt }) => grantedAt ?? [])),
      }
    : undefined;
});
