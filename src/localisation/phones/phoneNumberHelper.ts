import { CALLING_CODE_ROWS } from './callingCodeRows.ts';

interface NumberPlan {
  shortest: number;
  longest: number;
  trunkPrefix: string;
}

const plans = new Map(
  CALLING_CODE_ROWS.trim()
    .split('\n')
    .map((row): [string, NumberPlan] => {
      const [code = '', shortest, longest, trunkPrefix = ''] = row.split(' ');
      return [code, { shortest: Number(shortest), longest: Number(longest), trunkPrefix }];
    }),
);

/** Before 2023, Lithuanians dialled an 8, and their address books still have it. */
const FORMER_PREFIXES: Partial<Record<string, string>> = { 370: '8' };

const digitsOf = (text: string) => text.replace(/\D/g, '');

/** The digits after "+" or "00"; undefined when the number has no calling code. */
function internationalDigits(text: string): string | undefined {
  const [, number] = /^\s*(?:\+|00)(.*)/s.exec(text) ?? [];
  return number === undefined ? undefined : digitsOf(number);
}

function readInternational(text: string) {
  const digits = internationalDigits(text) ?? '';
  // No calling code begins with another one, so only one length can match.
  const code = [1, 2, 3].map((length) => digits.slice(0, length)).find((start) => plans.has(start));
  if (!code) return undefined;
  const plan = plans.get(code)!;
  const typed = digits.slice(code.length);
  const prefix = [plan.trunkPrefix, FORMER_PREFIXES[code]].find(
    // A number may begin with 8 or 1, but never with 0.
    (one) => one && typed.startsWith(one) && (one.startsWith('0') || typed.length > plan.longest),
  );
  return { code, plan, number: typed.slice(prefix?.length ?? 0) };
}

/** "+44 (0)7700 900123" gives "+447700900123"; a number without a calling code gives only its digits. */
export function normalizeMobile(text: string): string {
  const known = readInternational(text);
  if (known) return `+${known.code}${known.number}`;
  const digits = internationalDigits(text);
  return digits === undefined ? digitsOf(text) : `+${digits}`;
}

/** Whether a text is only a calling code: "+44" or "44". */
export const numberIsPrefix = (text: string) => plans.has(internationalDigits(text) ?? digitsOf(text));

/** The value of a number field: a calling code alone counts as empty. */
export const wholeNumber = (text: string) =>
  !text.trim() || numberIsPrefix(text) ? null : normalizeMobile(text);

/** Whether the number has the right length for its country. The server makes the final decision. */
export function isPossiblePhoneNumber(text: string): boolean {
  const known = readInternational(text);
  return !!known && known.number.length >= known.plan.shortest && known.number.length <= known.plan.longest;
}

/** Undefined when only the calling code has been typed. */
export function normalizePhoneNumber(text: string): string | undefined {
  if (numberIsPrefix(text)) return undefined;
  return text.includes('+') ? text : `+${text}`;
}
