// What the holder of a recurring membership is told: by text, or else by email.
import { asReached } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { stillReaches, tokenFor } from '#sandbox/engines/messages/addresses.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Membership, MembershipRenewal } from '#sandbox/model/memberships.ts';
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { SentMessage } from '#sandbox/world/World.ts';
import { latestPeriodOf, type Period, renewalOf } from '#sandbox/engines/prices/periods.ts';
import { nextOffer } from './renewals.ts';
import type { Author } from '#sandbox/world/author.ts';

type Way = Pick<SentMessage, 'kind' | 'to'>;

/** Nothing for a client who can't be reached, or doesn't want to be. */
export function wayTo(client: Client | undefined): Way | undefined {
  if (!client || client.deletedAt || client.blocked) return undefined;
  const { email, mobileNumber, notifications } = client;
  if (mobileNumber && (notifications.sms || notifications.whatsapp))
    return { kind: 'text', to: mobileNumber };
  return email && notifications.email ? { kind: 'email', to: email } : undefined;
}

/** "every month", as the salon’s pages say it as well. */
export function describeRhythm({ say, span }: Pick<ClientWords, 'say' | 'span'>, period: string): string {
  const [units = '', count] = period.split('_');
  const unit = units.slice(0, -1) as 'day' | 'week' | 'month' | 'year';
  const isWeekly = unit === 'day' && Number(count) % 7 === 0;
  const [number, name] = isWeekly ? [Number(count) / 7, 'week' as const] : [Number(count), unit];
  if (name === 'week') return number === 2 ? say('every 2 weeks') : say('every week');
  if (number > 1) return say('every $1', span(number, name));
  return name === 'year' ? say('every year') : say('every month');
}

/** For pages on which a membership can be bought: price, period and how to end it. Nothing if it ends by itself. */
export function termsForBuyers(template: MembershipTemplate, words: ClientWords): string | undefined {
  const { type, name, price, expirationPeriod } = template;
  if (type !== 'recurring') return undefined;
  return words.say(
    '$1 costs $2 $3. You’ll get a link with which you can renew or cancel it at any time. Nothing more is charged unless you agree.',
    name,
    words.price(price),
    describeRhythm(words, expirationPeriod),
  );
}

/** `link` leads to the page on which the client pays, or cancels. Returns whether the client can be reached. */
export function tellMember(
  { tables, world }: Author,
  renewal: MembershipRenewal,
  period: Membership,
  text: (words: ClientWords, link: string) => string,
): boolean {
  const client = tables.clients.get(period.clientId);
  const way = wayTo(client && asReached(tables, client));
  if (!world || !client || !way) return false;
  const { businessId, name } = period;
  const { token } = tables.membershipRenewals.change(renewal.id, {
    token: tokenFor(way.to, tables.membershipRenewals.need(renewal.id)),
    sentTo: way.to,
  });
  const link = world.addressOf(`/membership/${token}`);
  world.send(client, (words) => ({
    ...way,
    subject: words.say('Your $1 membership', name),
    text: `${words.greet(client.firstName, text(words, link))} ${tables.businesses.need(businessId).name}`,
  }));
  return true;
}

/** Whether the client still has the address that their link went to. */
export const opensMembership = (
  { clients }: Author['tables'],
  period: Membership,
  { sentTo }: MembershipRenewal,
) => stillReaches(clients.get(period.clientId), sentTo);

/** What it costs, until when it is paid, and how to end it: after it was bought, and after each renewal. */
export function tellOfPayment(author: Author, membership: Membership) {
  const { tables } = author;
  const renewal = renewalOf(tables, membership);
  if (!renewal) return;
  const { name, validUntil, price, renewsId, expirationPeriod } = membership as Period;
  const next = nextOffer(tables, membership)?.price ?? price;
  tellMember(author, renewal, membership, (words, link) =>
    renewsId
      ? words.say(
          'thank you for renewing your $1 membership. You’ve paid $2, and it runs until $3. You can cancel it at any time: $4',
          name,
          words.price(price),
          words.date(validUntil),
          link,
        )
      : words.say(
          'your $1 membership runs until $2. It costs $3 $4. Before it ends, we’ll send you a link to renew it. You can cancel it at any time: $5',
          name,
          words.date(validUntil),
          words.price(next),
          describeRhythm(words, expirationPeriod),
          link,
        ),
  );
}

/** Sends the link anew that went to an address which the client no longer has. */
export function sendLostLinks(author: Author, clientId: string) {
  const { tables } = author;
  for (const membership of tables.membershipsOfClient(clientId)) {
    const renewal = renewalOf(tables, membership);
    if (!renewal?.sentTo || latestPeriodOf(tables, renewal) !== membership) continue;
    if (opensMembership(tables, membership, renewal)) continue;
    tellMember(author, renewal, membership, ({ say }, link) =>
      say(
        'here is the page of your $1 membership. You can renew or cancel it there: $2',
        membership.name,
        link,
      ),
    );
  }
}
