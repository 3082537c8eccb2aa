import { getCookie } from '#src/core/browser/cookies.ts';
import { getVisitorId } from '#src/core/session/visitorId.ts';

const ONE_USE_TOKENS = new Set([
  'magic_token',
  'registration_token',
  'token',
  'verification_token',
  'reset_password_token',
]);

/** The address without tokens that would let a reader into an account. Everything else stays as it was. */
export function withoutTokens(address: string): string {
  return address.replace(/\?([^#]*)/, (_, query: string) => {
    const kept = query.split('&').flatMap((pair) => {
      const [[name, value] = ['', '']] = new URLSearchParams(pair);
      if (ONE_USE_TOKENS.has(name)) return [];
      const inner = name === 'redirectTo' ? withoutTokens(value) : value;
      return inner === value ? pair : `${name}=${encodeURIComponent(inner)}`;
    });
    return kept.length ? `?${kept.join('&')}` : '';
  });
}

export const toMicrosecondTimestamp = (text: string | null | undefined) =>
  text ? text.replace(/(\.\d{3})Z$/, '$1000Z') : null;

const addressOrNull = (address: string | undefined) => (address ? withoutTokens(address) : null);

/** Where the visitor came from. The cookies are set by the marketing site. */
export const readAttribution = () => ({
  'visitor-id': getVisitorId(),
  'cookie-url': addressOrNull(getCookie('marketing_landing_url')),
  'cookie-set-at': toMicrosecondTimestamp(getCookie('marketing_landing_url_set_at')),
  'cookies-accepted-at': toMicrosecondTimestamp(getCookie('cookies_accepted_at')),
  'referrer-url': addressOrNull(document.referrer),
});
