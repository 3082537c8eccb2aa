// Which messages a business sends automatically, and over which channels.
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { Reader } from '#sandbox/engines/calendar/companions.ts';
import { hasNothingLeft, offeredBy } from '#sandbox/engines/menu/offMenu.ts';
import type { NotificationSettings } from '#sandbox/model/automatedMessages.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';
import { getMoneyFormat } from '#src/localisation/money/formatMoney.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  CLIENT_NOTIFICATION_TYPE as TYPE,
  MESSAGE_CHANNEL as CHANNEL,
  NOTIFICATION_STATUS as STATUS,
  TEXT_MESSAGE_STRATEGY,
  type ClientNotificationType,
  type MessageChannel,
  type MessageDeal,
  type TriggerSettings,
} from '#src/communication/wire.ts';
import { isMarketing, KINDS } from './kinds.ts';
import { canPay, priceOf } from '#sandbox/engines/platform/messageAccount.ts';

export function triggerOf(tables: Tables, businessId: string, type: ClientNotificationType): TriggerSettings {
  const stored = settingsOf(tables, businessId, type);
  const first = KINDS[type].trigger;
  return Object.fromEntries(
    Object.entries(first).map(([field, value]) => [field, stored[field as keyof TriggerSettings] ?? value]),
  );
}

export const settingsId = (businessId: string, type: ClientNotificationType) => `${businessId}-${type}`;

/** The business's own settings, or the defaults. Text messages cost money, so they are off by default. */
export function settingsOf(
  tables: Tables,
  businessId: string,
  type: ClientNotificationType,
): NotificationSettings {
  const id = settingsId(businessId, type);
  const isOffering =
    type === TYPE.WAITLIST_TIMESLOT_AVAILABLE &&
    tables.waitlistSettingsOf(businessId).waitlistType === 'AUTOMATIC';
  return (
    tables.notificationSettings.get(id) ?? {
      id,
      businessId,
      type,
      status: isOffering || KINDS[type].isOnAtFirst ? STATUS.ENABLED : STATUS.DISABLED,
      channels: [CHANNEL.EMAIL],
      textMessageStrategy: TEXT_MESSAGE_STRATEGY.OR,
      wasEverConfigured: type === TYPE.REMINDER_1,
      ...KINDS[type].trigger,
    }
  );
}

/** Changes what a business has set, and notes since when a new rule says who gets the message. */
export function changeMessage(
  world: World,
  businessId: string,
  type: ClientNotificationType,
  changes: Partial<NotificationSettings>,
) {
  const { tables, clock } = world;
  const ruleNow = () =>
    JSON.stringify([isSwitchedOn(tables, businessId, type), triggerOf(tables, businessId, type)]);
  const before = ruleNow();
  const { id } = tables.notificationSettings.add({ ...settingsOf(tables, businessId, type), ...changes });
  if (ruleNow() !== before) tables.notificationSettings.change(id, { ruleSince: clock.milliseconds });
  world.publish({ table: 'notificationSettings', businessId, ids: [type] });
}

export const enableMessage = (world: World, businessId: string, type: ClientNotificationType) =>
  changeMessage(world, businessId, type, { status: STATUS.ENABLED });

/** There, WhatsApp isn't offered to businesses. */
const COUNTRIES_WITHOUT_WHATSAPP = ['US'];

/** Whether the business uses the feature that a kind of message is about. */
function hasOccasion(tables: Tables, businessId: string, type: ClientNotificationType): boolean {
  const { isAbout } = KINDS[type];
  if (!isAbout) return true;
  if (isAbout === 'cardPayments') return tables.businesses.need(businessId).quorvelPayStatus === 'enabled';
  return tables.loyaltySettings.get(businessId)?.[isAbout] === 'ACTIVE';
}

/** The channels that a business has for a kind of message. */
export function channelsOf(
  tables: Tables,
  businessId: string,
  type: ClientNotificationType,
): MessageChannel[] {
  if (!hasOccasion(tables, businessId, type)) return [];
  const { countryCode } = tables.businesses.need(businessId);
  const hasWhatsapp = !COUNTRIES_WITHOUT_WHATSAPP.includes(countryCode);
  return [CHANNEL.EMAIL, CHANNEL.SMS, ...(hasWhatsapp ? [CHANNEL.WHATSAPP] : [])];
}

/** Without any channel, a message counts as switched off. */
export function isSwitchedOn(tables: Tables, businessId: string, type: ClientNotificationType): boolean {
  const { status, channels } = settingsOf(tables, businessId, type);
  return (
    status === STATUS.ENABLED &&
    channelsOf(tables, businessId, type).some((channel) => channels.includes(channel))
  );
}

/** The deal in a kind of mail, as long as clients can book something that it is for. */
export function dealOf(tables: Tables, businessId: string, type: ClientNotificationType) {
  const { deal } = settingsOf(tables, businessId, type);
  return deal && !hasNothingLeft(tables, offeredBy(deal)) ? deal : undefined;
}

const withoutMarks = (text: string) => text.replace(/[\u200e\u200f]/g, '');

/** How people write a currency: "AED" is "د.إ" in Arabic. */
const signsOf = (currencyCode: string) => [
  currencyCode,
  ...LOCALES.flatMap((locale) =>
    getMoneyFormat({ currencyCode }, locale)
      .formatToParts(0)
      .filter(({ type }) => type === 'currency')
      .map(({ value }) => withoutMarks(value).replace(/\.$/, '')),
  ),
];

/** Whether a text names the discount, as "20%", "20 %", "£20", "20 €" or "2,000 Ft". */
function namesDiscount(text: string, { discountValue }: MessageDeal, currency: string): boolean {
  const signs = signsOf(currency).map((sign) => sign.replace(/[.$]/g, '\\$&'));
  const sign = `(?:\\p{Sc}|${[...new Set(signs)].join('|')})`;
  const [whole, ...places] = Number(discountValue).toLocaleString('en').split('.');
  const value = [whole!.replaceAll(',', '[\\s.,]?'), ...places].join('[.,]') + '(?:[.,]0+)?';
  const [before, after] = ['(?<![\\d.,])', '(?![\\d.,]*\\d)'];
  return new RegExp(`${sign}\\s?${value}${after}|${before}${value}\\s?(?:[%٪]|${sign})`, 'u').test(
    withoutMarks(text),
  );
}

/** Whether the mail still promises an earlier deal, in the business's own words. */
export function promisesEarlierDeal(
  { businesses }: Tables,
  { businessId, deal, writtenFor, emailContent }: NotificationSettings,
): boolean {
  if (!writtenFor || !emailContent) return false;
  const isSame =
    deal?.discountType === writtenFor.discountType &&
    Number(deal.discountValue) === Number(writtenFor.discountValue);
  if (isSame) return false;
  const { dealTitle, dealSubtitle, emailSubject, previewLine, headline, body, buttonText } = emailContent;
  // The deal's own lines are only shown with a deal.
  if (deal && (dealTitle || dealSubtitle)) return true;
  const { currencyCode } = businesses.need(businessId);
  return [emailSubject, previewLine, headline, body, buttonText].some((text) =>
    namesDiscount(text, writtenFor, currencyCode),
  );
}

export interface Way {
  channel: MessageChannel;
  to: string;
}

/**
 * The channels for a message to this client. None if it is switched off, can't be paid, or the client doesn't want
 * it.
 */
export function waysTo(
  world: World,
  client: Reader | undefined,
  type: ClientNotificationType,
  isPaid = (price: string) => client !== undefined && canPay(world, client.businessId, price),
): Way[] {
  if (!client || (isMarketing(type) && (client.blocked || client.deletedAt))) return [];
  const { tables } = world;
  const { businessId, email, typedEmail, mobileNumber, notifications, marketingConsent } = client;
  const takes = (way: keyof typeof notifications) =>
    notifications[way] && (!isMarketing(type) || marketingConsent[way]);
  const settings = settingsOf(tables, businessId, type);
  const { status, channels, textMessageStrategy } = settings;
  if (status !== STATUS.ENABLED) return [];
  const business = tables.businesses.need(businessId);
  const offered = channelsOf(tables, businessId, type).filter(
    (channel) => channels.includes(channel) && isPaid(priceOf(business, channel, isMarketing(type))),
  );
  const ways: Way[] = [];
  if (offered.includes(CHANNEL.EMAIL) && !promisesEarlierDeal(tables, settings)) {
    if (email && takes('email')) ways.push({ channel: CHANNEL.EMAIL, to: email });
    // What the client wants to get says nothing of another address.
    if (typedEmail && !isSameAddress(typedEmail, email ?? '') && !isMarketing(type))
      ways.push({ channel: CHANNEL.EMAIL, to: typedEmail });
  }
  if (!mobileNumber) return ways;
  const hasWhatsapp = offered.includes(CHANNEL.WHATSAPP) && takes('whatsapp');
  if (hasWhatsapp) ways.push({ channel: CHANNEL.WHATSAPP, to: mobileNumber });
  const isDoubled = hasWhatsapp && textMessageStrategy === TEXT_MESSAGE_STRATEGY.OR;
  if (offered.includes(CHANNEL.SMS) && takes('sms') && !isDoubled)
    ways.push({ channel: CHANNEL.SMS, to: mobileNumber });
  return ways;
}
