// What a message says.
import type { ClientMessage } from '#sandbox/model/automatedMessages.ts';
import type { SentMessage } from '#sandbox/world/World.ts';

export const plain = (content: ClientMessage['content']) =>
  (typeof content === 'string' ? content : `${content.variables.name}, ${content.variables.text}`)
    .replace(/<style.*?<\/style>|<[^>]*>/gs, ' ')
    .replaceAll('&amp;', '&')
    .replaceAll('&#39;', '’')
    .replace(/\s+/g, ' ');

export const linksOf = ({ text, html = '' }: SentMessage) =>
  (`${text} ${html}`.match(/https?:[^\s"<]+/g) ?? []).map((link) => link.replaceAll('&amp;', '&'));

export const withoutLinks = (text: string) => text.replace(/https?:\S+/g, '…');

export const short = (text: string) => `“${withoutLinks(text).replace(/\s+/g, ' ').slice(0, 170)}”`;

/** Whether a text names this day and hour, in any language and by either clock. */
export function names(text: string, at: string) {
  const [hour, minute] = at.slice(11).split(':').map(Number) as [number, number];
  const minutes = String(minute).padStart(2, '0');
  const half = hour < 12 ? '(a|ص)' : '(p|م)';
  const day = new RegExp(`(?<!\\d)${Number(at.slice(8, 10))}(?!\\d|:)`);
  const time = new RegExp(
    `(?<![\\d:])0?(${hour}:${minutes}(?!\\s?([ap]\\.?\\s?m\\b|ص|م))|${hour % 12 || 12}:${minutes}\\s?${half})`,
    'i',
  );
  return day.test(text) && time.test(text);
}

/** Little words that give a language away, also between English names of services. */
const LITTLE_WORDS: Record<string, RegExp> = {
  en: /\b(your|you|we)\b/i,
  de: /\b(Sie|Ihr|Ihre[nrm]?|Ihnen|wir|uns)\b/,
  fr: /(^|\s)(vous|votre|vos|nous)\b/i,
  cs: /(^|\s)(vás|vám|váš|vaše|vaši|jsme|se|na)(\s|$)/i,
  es: /(^|\s)(su|sus|te|le|tu|nos|hemos)(\s|$)/i,
  it: /(^|\s)(tuo|tua|ti|il|abbiamo|la|le|ci)(\s|$)/i,
  pt: /(^|\s)(seu|sua|você|nos|foi|até)(\s|$)/i,
  ar: /[\u0600-\u06FF]{3}/,
};
export function isInOtherLanguage(text: string, language: string) {
  const others = language === 'en' ? ['de', 'fr', 'cs'] : ['en'];
  return !LITTLE_WORDS[language]!.test(text) && others.some((other) => LITTLE_WORDS[other]!.test(text));
}
