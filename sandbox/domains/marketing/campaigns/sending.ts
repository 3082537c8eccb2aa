// What a business may send, and what it costs nothing to send.
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import { CAMPAIGN_CHANNEL as CHANNEL, type NumberVerification } from '#src/marketing/wire.ts';

/** Elsewhere a business asks for text messages by mail. */
const COUNTRIES_WITH_TEXTS = ['GB', 'US', 'AU', 'DE', 'ES', 'FR'];
/** There the number that sends is the business's own, and is checked with the first message. */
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

/** Free e-mails come anew with each month of the business's calendar. A campaign takes its own when it is ordered. */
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
