/** A link to this application, wherever it is served, as a path. Others stay as they are. */
function toInAppPath(link: string, appUrl = ''): string {
  const rest = appUrl && link.startsWith(appUrl) ? link.slice(appUrl.length) : link;
  // "https://salon.example.org" isn't a page of "https://salon.example".
  if (rest !== link && !/^([/?#]|$)/.test(rest)) return link;
  return rest === link && !rest.startsWith('/') ? link : `/${rest.replace(/^\/{1,2}/, '')}`;
}

export const leavesTheApp = (link: string) => /^https?:/.test(link);

/** The link's own query takes precedence over the current page's, which is kept so that a calendar keeps its day. */
export function mergeQueryIntoLink(currentAddress: string, link: string): string {
  const { pathname, search } = new URL(link, currentAddress);
  const query = [search, new URL(currentAddress).search].map((text) => text.slice(1)).filter(Boolean);
  return `${pathname}?${query.join('&')}`;
}

const isCalendar = (path: string) => path.includes('/calendar');

export function newsLinkFrom(currentAddress: string, link: string, appUrl?: string): string {
  const path = toInAppPath(link, appUrl);
  const staysOnCalendar =
    !leavesTheApp(path) && isCalendar(new URL(currentAddress).pathname) && isCalendar(path);
  return staysOnCalendar ? mergeQueryIntoLink(currentAddress, path) : path;
}
