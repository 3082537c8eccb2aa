const withoutEndSlashes = (path: string) => path.replace(/^\/+|\/+$/g, '');
export const isBelow = (path: string, base: string) => `${path}/`.startsWith(`${base.replace(/\/$/, '')}/`);

/** A step's `url` may include the wizard's base or not. */
export function stepPath(basePath: string, url: string): string {
  const whole = isBelow(url, basePath) ? url : `${basePath}/${url}`;
  return `/${withoutEndSlashes(whole.replaceAll(/\/+/g, '/'))}`;
}

/** The index of the step in an address, or -1. Anything after a step's path is a modal over it. */
export function stepIndexAt(path: string, stepPaths: readonly string[]): number {
  const [longest] = stepPaths.filter((one) => isBelow(path, one)).toSorted((a, b) => b.length - a.length);
  return longest === undefined ? -1 : stepPaths.indexOf(longest);
}
