// Which messages a business sends by itself, and over which channels.
import type { NotificationSettings } from '#sandbox/model/automatedMessages.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import {
  CLIENT_NOTIFICATION_TYPE as TYPE,
  DAYS_BEFORE_BIRTHDAY,
  MESSAGE_CHANNEL as CHANNEL,
  NOTIFICATION_STATUS as STATUS,
  REMINDER_OFFSET,
  REMINDER_TYPES,
  TEXT_MESSAGE_STRATEGY,
  type ClientNotificationType,
  type MessageChannel,
} from '#src/communication/wire.ts';

const FIRST_ENABLED: readonly ClientNotificationType[] = [
  TYPE.CONFIRMATION,
  TYPE.RESCHEDULE,
  TYPE.CANCELLATION,
  TYPE.NO_SHOW,
  TYPE.REMINDER_1,
];

/** They promote something, so they take the client's consent to marketing, too. */
const MARKETING_TYPES: readonly ClientNotificationType[] = [TYPE.BIRTHDAY, TYPE.REMINDER_TO_REBOOK];
export const isMarketing = (type: ClientNotificationType) => MARKETING_TYPES.includes(type);

const FIRST_OFFSETS: Partial<Record<ClientNotificationType, string>> = {
  REMINDER_1: REMINDER_OFFSET.HOURS_24,
  REMINDER_2: REMINDER_OFFSET.DAYS_3,
  REMINDER_3: REMINDER_OFFSET.HOURS_1,
};

export const isReminder = (type: ClientNotificationType): type is keyof typeof REMINDER_TYPES =>
  type in REMINDER_TYPES;

export const settingsId = (businessId: string, type: ClientNotificationType) => `${businessId}-${type}`;

/** As the business has set it, or as every business begins. Texts cost, so nobody begins with them. */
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
      status: isOffering || FIRST_ENABLED.includes(type) ? STATUS.ENABLED : STATUS.DISABLED,
      channels: [CHANNEL.EMAIL],
      textMessageStrategy: TEXT_MESSAGE_STRATEGY.OR,
      wasEverConfigured: type === TYPE.REMINDER_1,
      reminderOffsetInSeconds: FIRST_OFFSETS[type],
      daysBeforeBirthday: type === TYPE.BIRTHDAY ? DAYS_BEFORE_BIRTHDAY.DAYS_0 : undefined,
    }
  );
}

/** There, WhatsApp isn't offered to businesses. */
const COUNTRIES_WITHOUT_WHATSAPP = ['US'];

export function channelsOf(tables: Tables, businessId: string): MessageChannel[] {
  const { countryCode } = tables.businesses.need(businessId);
  const hasWhatsapp = !COUNTRIES_WITHOUT_WHATSAPP.includes(countryCode);
  return [CHANNEL.EMAIL, CHANNEL.SMS, ...(hasWhatsapp ? [CHANNEL.WHATSAPP] : [])];
}

interface Way {
  channel: MessageChannel;
  to: string;
}

/** How this client hears of it. Nothing for a message that is switched off, or for who wants none. */
export function waysTo(tables: Tables, client: Client | undefined, type: ClientNotificationType): Way[] {
  if (!client) return [];
  const { businessId, email, mobileNumber, notifications, marketingConsent } = client;
  const takes = (way: keyof typeof notifications) =>
    notifications[way] && (!isMarketing(type) || marketingConsent[way]);
  const { status, channels, textMessageStrategy } = settingsOf(tables, businessId, type);
  if (status !== STATUS.ENABLED) return [];
  const offered = channelsOf(tables, businessId).filter((channel) => channels.includes(channel));
  const ways: Way[] = [];
  if (offered.includes(CHANNEL.EMAIL) && email && takes('email'))
    ways.push({ channel: CHANNEL.EMAIL, to: email });
  if (!mobileNumber) return ways;
  const hasWhatsapp = offered.includes(CHANNEL.WHATSAPP) && takes('whatsapp');
  if (hasWhatsapp) ways.push({ channel: CHANNEL.WHATSAPP, to: mobileNumber });
  const isDoubled = hasWhatsapp && textMessageStrategy === TEXT_MESSAGE_STRATEGY.OR;
  if (offered.includes(CHANNEL.SMS) && takes('sms') && !isDoubled)
    ways.push({ channel: CHANNEL.SMS, to: mobileNumber });
  return ways;
}
