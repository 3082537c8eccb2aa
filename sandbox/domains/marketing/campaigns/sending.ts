// What a business may send, and what it costs nothing to send.
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import { CAMPAIGN_CHANNEL as CHANNEL, type NumberVerification } from '#src/marketing/wire.ts';

/** In other countries, a business has to ask for text messages by email. */
const COUNTRIES_WITH_TEXTS = ['GB', 'US', 'AU', 'DE', 'ES', 'FR', 'NL'];
/** In these countries a business sends from its own number, which is checked with the first message. */
const COUNTRIES_WITH_OWN_NUMBERS = ['US', 'CA'];
const FREE_EMAILS_A_MONTH = 2000;

export const canSendTexts = ({ countryCode }: Pick<Business, 'countryCode'>) =>
  COUNTRIES_WITH_TEXTS.includes(countryCode);

export function textSettingsOf({ tables, workspace }: Visit) {
  const { id, countryCode } = workspace;
  const hasSentTexts = tables
    .campaignsOf(id)
    .some(
      ({ channel, multichannelSupport, state }) =>
        state !== 'draft' && (channel === CHANNEL.SMS || multichannelSupport),
    );
  const verification: NumberVerification = hasSentTexts ? 'pending' : 'not-verified';
  return {
    smsActivated: canSendTexts(workspace),
    smsEnabled: true,
    smsOptOutMessageForced: true,
    hasAiWriting: true,
    numberVerification: COUNTRIES_WITH_OWN_NUMBERS.includes(countryCode) ? verification : null,
  };
}

/** The free emails for this month, on the business's clock. A campaign uses its share when it is ordered. */
export function allowanceOf({ tables, world, workspace }: Visit) {
  const now = world.clock.now().toZonedDateTimeISO(workspace.timeZone);
  const month = now.with({ day: 1 }).startOfDay();
  const sent = tables
    .campaignsOf(workspace.id)
    .filter(
      ({ channel, state, scheduledAt, approvedAt }) =>
        channel === CHANNEL.EMAIL &&
        state === 'submitted' &&
        Date.parse(approvedAt ?? scheduledAt!) >= month.epochMilliseconds,
    )
    .flatMap(({ id }) => tables.recipientsOfCampaign(id))
    .filter((recipient) => recipient.channel !== CHANNEL.SMS).length;
  return {
    emailCount: Math.max(0, FREE_EMAILS_A_MONTH - sent),
    validUntil: month.add({ months: 1 }).toInstant().toString(),
  };
}
