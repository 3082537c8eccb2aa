/** "/settings/team/roles?x=1" below "/settings" gives "team". */
export const firstPathSegment = (path: string, base: string): string =>
  path
    .replace(base, () => '')
    .replace(/^\//, '')
    .split(/[/?]/)[0]!;
