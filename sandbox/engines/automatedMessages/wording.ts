// What automated messages say. One function writes a mail, whether it is sent, tried out or only looked at.
import { escapeHtml, withLinks } from '#sandbox/http/clientPage.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { ClientNotificationType, EmailContent } from '#src/communication/wire.ts';
import { settingsOf } from './settings.ts';

export const WEEKS_TO_REBOOK = 4;

interface Wording {
  subject: string;
  /** After the client's first name. */
  tell: (time: string) => string;
}

const REMINDER: Wording = {
  subject: 'Your appointment is coming up',
  tell: (time) => `we look forward to seeing you on ${time}.`,
};

export const WORDINGS = {
  CONFIRMATION: {
    subject: 'Your appointment is booked',
    tell: (time) => `we expect you on ${time}.`,
  },
  RESCHEDULE: {
    subject: 'Your appointment has moved',
    tell: (time) => `we now expect you on ${time}.`,
  },
  CANCELLATION: {
    subject: 'Your appointment is canceled',
    tell: (time) => `your appointment on ${time} is canceled.`,
  },
  NO_SHOW: { subject: 'We missed you', tell: (time) => `we missed you on ${time}.` },
  REMINDER_1: REMINDER,
  REMINDER_2: REMINDER,
  REMINDER_3: REMINDER,
  REMINDER_TO_REBOOK: {
    subject: 'Time for your next visit?',
    tell: () => `it has been ${WEEKS_TO_REBOOK} weeks since your last visit. We would love to see you again.`,
  },
  BIRTHDAY: {
    subject: 'Happy birthday!',
    tell: () => 'we wish you a wonderful day. Treat yourself to a visit.',
  },
  WAITLIST_TIMESLOT_AVAILABLE: {
    subject: 'A time has become free',
    tell: (time) => `a time has become free on ${time}.`,
  },
} satisfies Partial<Record<ClientNotificationType, Wording>>;

const EARLY_GREETING: Wording = {
  subject: 'Your birthday is coming up',
  tell: () => 'your birthday is near. Treat yourself to a visit.',
};

/** The kinds that are sent. */
export type SentType = keyof typeof WORDINGS;
export const isSent = (type: ClientNotificationType): type is SentType => type in WORDINGS;

export function wordingOf(tables: Tables, businessId: string, type: SentType): Wording {
  const isEarly = type === 'BIRTHDAY' && settingsOf(tables, businessId, type).daysBeforeBirthday !== '0';
  return isEarly ? EARLY_GREETING : WORDINGS[type];
}

/** As the business has written it, or as every business begins. */
export function emailContentOf(tables: Tables, businessId: string, type: SentType): EmailContent {
  const { subject } = wordingOf(tables, businessId, type);
  return (
    settingsOf(tables, businessId, type).emailContent ?? {
      emailSubject: subject,
      senderName: tables.businesses.need(businessId).name,
      replyTo: tables.locationsOf(businessId)[0]?.email ?? '',
      previewLine: '',
      headline: subject,
      body: '',
    }
  );
}

const paragraph = (text: string) =>
  `<p style="margin:0 0 16px;white-space:pre-line;overflow-wrap:anywhere">${withLinks(text)}</p>`;

/** `greeting` tells what it is about; the business's own words follow. */
export function writeMail(content: EmailContent, greeting: string) {
  const { emailSubject, senderName, previewLine, headline, body } = content;
  const words = [greeting, body].filter(Boolean);
  return {
    subject: emailSubject,
    text: [...words, senderName].join(' '),
    html: `<!doctype html>
<html lang="en">
<head><meta charset="utf-8"><title>${escapeHtml(emailSubject)}</title></head>
<body style="margin:0;background:#fff">
<div style="box-sizing:border-box;max-width:600px;margin:0 auto;padding:32px 24px;font:16px/1.5 system-ui,sans-serif;color:#1a1a1a">
<span style="display:none">${escapeHtml(previewLine)}</span>
<h1 style="margin:0 0 16px;font-size:26px;line-height:1.2;overflow-wrap:anywhere">${escapeHtml(headline)}</h1>
${words.map(paragraph).join('\n')}
<p style="margin:32px 0 0;padding-top:16px;border-top:1px solid #e5e5e5;font-size:14px;color:#6b6b6b">${escapeHtml(senderName)}</p>
</div>
</body>
</html>`,
  };
}
