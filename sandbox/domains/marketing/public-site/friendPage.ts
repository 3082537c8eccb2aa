// Where a client passes on a link to friends.
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import { button, heading, line, section, sitePage } from './sitePage.ts';

/** The last word of its path. */
export const FRIENDS = 'friends';

/** What the loyalty program gives to a friend, and to whoever brings them. */
export function rewardsForBoth({ loyaltySettings, rewardTemplates }: Tables, businessId: string) {
  // The program has two switches, and rewards count only while both its own status and that of the
  // referrals are ACTIVE. Otherwise read returns an empty list, whatever templates are entered. A
  // template that no longer exists is left out.
  const program = loyaltySettings.get(businessId);
  const isRunning = program?.status === 'ACTIVE' && program.referralsStatus === 'ACTIVE';
  const read = (ids: readonly (string | null)[]) =>
    isRunning ? ids.flatMap((id) => rewardTemplates.get(id) ?? []) : [];
  // The friend's side holds one reward at most, the other side as many as the program names. The
  // order matters: friendRewards takes them apart by position.
  return [read([program?.refereeTemplateId ?? null]), read(program?.referrerTemplateIds ?? [])] as const;
}

const namesOf = (rewards: readonly RewardTemplate[]) => rewards.map(({ name }) => name).join(', ');

export function friendRewards(tables: Tables, businessId: string, { say }: Pick<PageWords, 'say'>): string[] {
  // The cast restores the pair that map widens to an array. Without rewards namesOf gives an empty
  // string, which skips the sentence below and is then filtered out.
  const [theirs, yours] = rewardsForBoth(tables, businessId).map(namesOf) as [string, string];
  return [
    theirs && say('For your friend: $1', theirs),
    yours && say('For you, after your friend’s first visit: $1', yours),
  ].filter((line) => line !== '');
}

/** Without a key it is a preview, as in a test mail. */
export function friendPage(visit: Visit, business: Business, key: string | null) {
  const { tables, addressOf } = visit;
  const words = pageWords(visit, business.id);
  const { say } = words;
  const link = addressOf(bookingPath(business, { friend: key }));
  const program = tables.loyaltySettings.get(business.id);
  // The whole sentence is encoded, link included, because it becomes one parameter of the three
  // addresses below. An unencoded & in the link would end the message there.
  const text = encodeURIComponent(say('I go to $1. Book your first visit here: $2', business.name, link));
  const ways = [
    button(`https://wa.me/?text=${text}`, 'WhatsApp', say('Share on WhatsApp')),
    button(`sms:?&body=${text}`, say('Text message'), say('Share by text message')),
    button(
      `mailto:?subject=${encodeURIComponent(business.name)}&body=${text}`,
      say('Email'),
      say('Share by email'),
    ),
  ];
  // The terms depend on the program's status alone, whereas the reward lines also need running
  // referrals.
  return sitePage(
    words,
    business.name,
    [
      heading(say('Bring a friend')),
      line(say('Share your link with friends who might like $1.', business.name)),
      ...friendRewards(tables, business.id, words).map((reward) => line(reward)),
      `<p><label>${say('Your link')}<input readonly value="${escapeHtml(link)}"></label></p>`,
      `<div class="times">${ways.join('')}</div>`,
      section(say('Terms'), line(program?.status === 'ACTIVE' && program.terms)),
    ].join('\n'),
  );
}
