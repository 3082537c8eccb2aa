// Where a client passes on a link to friends.
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { bookingPath } from '#sandbox/engines/visits/bookingPath.ts';
import { button, heading, line, section, sitePage } from './sitePage.ts';

/** The last word of its path. */
export const FRIENDS = 'friends';

/** What the loyalty program gives to a friend, and to whoever brings them. */
export function rewardsForBoth({ loyaltySettings, rewardTemplates }: Tables, businessId: string) {
  const program = loyaltySettings.get(businessId);
  const isRunning = program?.status === 'ACTIVE' && program.referralsStatus === 'ACTIVE';
  const read = (ids: readonly (string | null)[]) =>
    isRunning ? ids.flatMap((id) => rewardTemplates.get(id) ?? []) : [];
  return [read([program?.refereeTemplateId ?? null]), read(program?.referrerTemplateIds ?? [])] as const;
}

const namesOf = (rewards: readonly RewardTemplate[]) => rewards.map(({ name }) => name).join(', ');

export function friendRewards(tables: Tables, businessId: string): string[] {
  const [theirs, yours] = rewardsForBoth(tables, businessId).map(namesOf) as [string, string];
  return [
    theirs && `For your friend: ${theirs}`,
    yours && `For you, after your friend’s first visit: ${yours}`,
  ].filter((line) => line !== '');
}

/** Without a key it is a preview, as in a test mail. */
export function friendPage({ tables, addressOf }: Visit, business: Business, key: string | null) {
  const link = addressOf(bookingPath(business, { friend: key }));
  const program = tables.loyaltySettings.get(business.id);
  const words = encodeURIComponent(`I go to ${business.name}. Book your first visit here: ${link}`);
  const ways = [
    button(`https://wa.me/?text=${words}`, 'WhatsApp', 'Share on WhatsApp'),
    button(`sms:?&body=${words}`, 'Text message', 'Share by text message'),
    button(`mailto:?subject=${encodeURIComponent(business.name)}&body=${words}`, 'Email', 'Share by email'),
  ];
  return sitePage(
    business.name,
    [
      heading('Bring a friend'),
      line(`Share your link with friends who might like ${business.name}.`),
      ...friendRewards(tables, business.id).map((reward) => line(reward)),
      `<p><label>Your link<input readonly value="${escapeHtml(link)}"></label></p>`,
      `<div class="times">${ways.join('')}</div>`,
      section('Terms', line(program?.status === 'ACTIVE' && program.terms)),
    ].join('\n'),
  );
}
