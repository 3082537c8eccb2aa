/**
 * Keeps the cookies of one address in memory, taking and giving them as text in the form of
 * `document.cookie`. `write` parses a cookie, ignores it if its domain or scheme doesn't fit, and
 * otherwise adds it or replaces the one with the same name and path. `read` drops what has expired
 * and joins those whose path covers the page. Removing is therefore just writing with an expiry in
 * the past.
 */
interface Cookie {
  name: string;
  value: string;
  path: string;
  /** In milliseconds; infinite for cookies that last as long as the page. */
  expires: number;
}

/**
 * Splits at the first mark only: "token=x=y==" gives "token" and "x=y==". An undefined second part
 * means there was no mark, which differs from an empty value.
 */
const splitAt = (text: string, mark: string): [string, string | undefined] => {
  const at = text.indexOf(mark);
  return at < 0 ? [text.trim(), undefined] : [text.slice(0, at).trim(), text.slice(at + 1).trim()];
};

function readExpiry(attributes: ReadonlyMap<string, string>): number {
  const maxAge = attributes.get('max-age');
  // A whole number in Max-Age wins over Expires. Zero or less gives 0, a time long past, so the
  // next read drops the cookie.
  if (maxAge && /^-?\d+$/.test(maxAge)) return Number(maxAge) > 0 ? Date.now() + Number(maxAge) * 1000 : 0;
  const expires = Date.parse(attributes.get('expires') ?? '');
  return Number.isNaN(expires) ? Infinity : expires;
}

/**
 * The added dot keeps "notexample.com" from passing as part of "example.com".
 */
const isWithin = (host: string, domain: string) => host === domain || host.endsWith(`.${domain}`);

/**
 * Compares whole segments: "/cal" covers "/cal/day" but not "/calendar/day".
 */
function isUnderPath(pathname: string, path: string): boolean {
  return pathname === path || pathname.startsWith(path.endsWith('/') ? path : `${path}/`);
}

/** The cookies of one address (RFC 6265), for a page whose own address may have none. */
export function createCookieJar(url: string) {
  const { hostname, pathname, protocol } = new URL(url);
  // "/calendar/day" gives "/calendar". For "/day" the slice is empty, hence the "/".
  const ownPath = pathname.slice(0, pathname.lastIndexOf('/')) || '/';
  let cookies: Cookie[] = [];

  return {
    read: () => {
      cookies = cookies.filter(({ expires }) => expires > Date.now());
      return cookies
        .filter(({ path }) => isUnderPath(pathname, path))
        .toSorted((a, b) => b.path.length - a.path.length)
        .map(({ name, value }) => (name ? `${name}=${value}` : value))
        .join('; ');
    },

    /** Takes one cookie as a page writes it: "name=value; Max-Age=3600". */
    write: (text: string) => {
      const [pair = '', ...rest] = text.split(';');
      const attributes = new Map(
        rest.map((part) => {
          const [name, value = ''] = splitAt(part, '=');
          return [name.toLowerCase(), value];
        }),
      );
      const domain = attributes.get('domain')?.replace(/^\./, '').toLowerCase();
      if (domain && !isWithin(hostname, domain)) return;
      if (attributes.has('secure') && protocol !== 'https:') return;

      const [first, second] = splitAt(pair, '=');
      // A lone word such as "yes" is a value without a name.
      const [name, value] = second === undefined ? ['', first] : [first, second];
      if (!name && !value) return;
      const path = attributes.get('path')?.startsWith('/') ? attributes.get('path')! : ownPath;
      const cookie = { name, value, path, expires: readExpiry(attributes) };
      const at = cookies.findIndex((known) => known.name === name && known.path === path);
      // A replaced cookie keeps its place, and the sort in `read` keeps the order of equal path
      // lengths, so a=1, b=2, a=3 reads as "a=3; b=2".
      cookies = at < 0 ? [...cookies, cookie] : cookies.with(at, cookie);
    },
  };
}
