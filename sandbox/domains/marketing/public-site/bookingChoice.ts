// What a client has answered so far. Each answer is in the address.
import { describeOffer, hasEnded, offerLeft, offerWith } from '#sandbox/engines/rewards/giveOffer.ts';
import type { OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Business } from '#sandbox/model/business.ts';
import { readDay, toSeconds } from '#sandbox/world/wallClock.ts';

export const MOST_PEOPLE = 3;

export const ANYBODY = 'anybody';

const KEPT = [
  'location',
  'services',
  'addOns',
  'staff',
  'people',
  'date',
  'from',
  'time',
  'wait',
  'channel',
  'qrcode',
  'code',
  'friend',
  'offer',
] as const;

export type Answers = Partial<Record<(typeof KEPT)[number], string | null>>;

export function readAnswers({ query }: RestRequest): Answers {
  // Strangers write addresses, too.
  for (const day of [query.get('date'), query.get('from')]) if (day) readDay(day);
  return Object.fromEntries(KEPT.map((name) => [name, query.get(name)]));
}

export const sayPeople = (count: number, { say }: Pick<PageWords, 'say'>) =>
  count === 1 ? say('1 person') : say('$1 people', count);

export const startIn = ({ time }: Answers) => toSeconds(`${time}:00`);

export const namesOf = (chosen: readonly OnlineOffer[]) => chosen.map(({ name }) => name).join(' + ');

/** What a link's offer takes off a service. It is shown beside each price. */
export function offerOn({ request, business, answers, words }: Choice, levelId: string) {
  const offer = offerWith(request.tables, business.id, answers.offer);
  if (!offer || hasEnded(request.world, offer) || !offerLeft(request.tables, undefined, offer))
    return undefined;
  const { template } = offer;
  const isIncluded = template.pricingLevelIds?.includes(levelId) ?? true;
  return isIncluded && words.say('$1 with your offer', describeOffer(template, words));
}

export interface Choice {
  request: RestRequest;
  business: Business;
  answers: Answers;
  words: PageWords;
  /** The client has pressed "Book". */
  isSent: boolean;
  /** The same page with other answers. */
  go: (changes: Answers) => string;
}
