// Who books or waits. Nobody needs an account for that.
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Business } from '#sandbox/model/business.ts';
import { wholePhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { isPossiblePhoneNumber } from '#src/localisation/phones/phoneNumberHelper.ts';

export interface Guest {
  firstName: string;
  lastName: string;
  email: string;
  mobileNumber: string;
  /** An empty box says nothing: whoever has agreed before needn't do so again. */
  wantsNews?: boolean;
}

export type Sent = Record<string, unknown>;

const fieldsIn = ({ say }: PageWords) =>
  [
    ['firstName', say('First name'), 'given-name', 'text'],
    ['lastName', say('Last name'), 'family-name', 'text'],
    ['email', say('Email'), 'email', 'email'],
    ['mobileNumber', say('Mobile number'), 'tel', 'tel'],
  ] as const;

export const sayWrongGuest = ({ say }: PageWords) =>
  say('Please enter your first name and a valid email address, and check your phone number.');

export const readNote = ({ note }: Sent) =>
  String(note ?? '')
    .trim()
    .slice(0, 500);

/** With what has been typed already. */
export const guestFields = (sent: Sent, words: PageWords) =>
  fieldsIn(words)
    .map(
      ([name, label, autocomplete, type]) =>
        `<label>${label}<input name="${name}" type="${type}" autocomplete="${autocomplete}" maxlength="100" value="${escapeHtml(String(sent[name] ?? ''))}"${name === 'firstName' || name === 'email' ? ' required' : ''}></label>`,
    )
    .join('') +
  `<label>${words.say('Note for the salon')}<input name="note" maxlength="500" value="${escapeHtml(String(sent.note ?? ''))}"></label>` +
  `<label class="choice"><span>${words.say('Send me news and offers by email and text message')}</span><input type="checkbox" name="wantsNews" value="1"${sent.wantsNews ? ' checked' : ''}></label>`;

/**
 * Messages to whoever has the number or the address quote both, so neither may have a link or a phone number in it, in the
 * digits of any script.
 */
const isName = (text: string) => text !== '' && (text.match(/\p{N}/gu) ?? []).length < 5;
const isEmail = (text: string) => /^[^\s@/:?#<>"]+@[\p{L}\p{N}-]+(\.[\p{L}\p{N}-]+)+$/u.test(text);

export function readGuest(sent: Sent, { countryCode }: Business): Guest | undefined {
  const text = (name: string) =>
    String(sent[name] ?? '')
      .trim()
      .slice(0, 100);
  const number = text('mobileNumber');
  const guest = {
    firstName: text('firstName'),
    lastName: text('lastName'),
    email: text('email'),
    // Most people type their number without the country code.
    mobileNumber: wholePhoneNumber(number, countryCode) ?? number,
    wantsNews: Boolean(sent.wantsNews),
  };
  const isRight =
    isName(guest.firstName) &&
    isEmail(guest.email) &&
    (!guest.mobileNumber || isPossiblePhoneNumber(guest.mobileNumber));
  return isRight ? guest : undefined;
}
