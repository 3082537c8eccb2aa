// The salon sets what it asks for and what it sends by itself, and sends news.
import type { Action } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Crowd } from './crowd.ts';

/** What was sent to many. */
export interface News {
  /** Only these have it in their text. */
  text: string;
  chosen: readonly string[];
  way: 'email' | 'sms';
  /** In milliseconds; 0 for at once. */
  at: number;
  /** How many were paid for. Unknown for what is sent later. */
  paidFor?: number;
}
declare module '#sandbox/laws/Step.ts' {
  interface Step {
    news?: News;
    /** The kind of message that has another rule from now on. */
    setType?: string;
  }
}

export const MESSAGE_TYPES = '/api/client-notifications-notification-types-v3';
const CAMPAIGNS = '/api/blast-marketing-campaigns';
const DAY = 86_400_000;

export function setMessages(salon: Salon, crowd: Crowd): Record<string, Action> {
  const { world, tables, send, mutate } = salon;
  const { below, pick, chance, cast } = crowd;

  return {
    async 'the salon changes what it asks for ahead'() {
      if (chance(0.6)) return;
      await mutate('AppointmentProtection_setAppointmentProtectionSetting', {
        strategy: pick(['DEPOSIT', 'DEPOSIT', 'DEPOSIT', 'CARD_CONFIRMATION', 'NO_PROTECTION']),
        lateCancellationAndRescheduleWindowInMinutes: 1440,
        depositFee: { type: 'PERCENTAGE', value: '30' },
        cancellationFee: { type: 'PERCENTAGE', value: '50' },
        noShowFeePercentage: '100',
        autoCancellation: {
          variant: pick(['AFTER_APPOINTMENT_CREATED_DATETIME', 'BEFORE_APPOINTMENT_START_DATETIME']),
          deadlineWindowInHours: 24,
        },
      });
      return { did: 'the salon changes what it asks for ahead' };
    },
    async 'messages are set'() {
      if (chance(0.7)) return;
      const [type, attributes] = pick<readonly [string, object]>([
        ['REMINDER_1', { reminderOffsetInSeconds: pick(['43200', '86400', '172800']) }],
        ['REMINDER_1', { smsChannelAvailability: pick(['ENABLED', 'DISABLED']) }],
        ['REMINDER_2', { reminderOffsetInSeconds: pick(['259200', '345600', '10800']) }],
        ['REMINDER_2', { status: pick(['ENABLED', 'DISABLED']) }],
        ['BIRTHDAY', { daysBeforeBirthday: pick(['0', '3', '7']) }],
        ['CONFIRMATION', { smsChannelAvailability: pick(['ENABLED', 'DISABLED']) }],
        ['CONFIRMATION', { whatsappChannelAvailability: pick(['ENABLED', 'DISABLED']) }],
        ['RESCHEDULE', { smsChannelAvailability: pick(['ENABLED', 'DISABLED']) }],
      ]);
      await send('PUT', `${MESSAGE_TYPES}/${type}`, attributes);
      return { did: `set: ${type} ${Object.keys(attributes).join()}`, setType: type };
    },
    async 'news are sent'() {
      if (chance(0.6)) return;
      const isMail = chance(0.5);
      const isLater = chance(0.6);
      const text = `News ${below(1e6)}`;
      const chosen = cast().map(({ id }) => id);
      const at = new Date(world.clock.milliseconds + DAY * (1 + below(3))).toISOString();
      const channel = isMail
        ? { channel: 'email', emailTemplatePresetKey: 'sendUpdate' }
        : { channel: 'sms' };
      const { id } = (await send('POST', '/api/blast-marketing-initialize-campaign-requests', channel)).data;
      if (isMail) tables.emailTemplates.change(id, { emailSubject: text });
      const written = {
        title: text,
        smsBody: isMail ? undefined : text,
        scheduledAt: isLater ? at : undefined,
      };
      await send('PATCH', `${CAMPAIGNS}/${id}`, written);
      const audience = { allSelected: false, includedCustomerIds: chosen, excludedCustomerIds: [] };
      await send('PUT', `${CAMPAIGNS}/${id}/audience`, audience);
      const { total, recipients } = (await send('GET', `${CAMPAIGNS}/${id}/costs`)).data.attributes;
      await send('POST', `${CAMPAIGNS}/${id}/finalization`, { total, paymentType: 'credits' });
      if (!isLater) await salon.control('clock', { advance: 'PT1M' });
      const news: News = {
        text,
        chosen,
        way: isMail ? 'email' : 'sms',
        at: isLater ? Date.parse(at) : 0,
        paidFor: isLater ? undefined : recipients,
      };
      const did = `news are sent by ${isMail ? 'mail' : 'text'}${isLater ? ' later' : ''}`;
      return { did, concerns: chosen, news };
    },
  };
}
