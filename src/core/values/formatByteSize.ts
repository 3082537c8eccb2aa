/**
 * Shortens a number of bytes to the largest fitting unit.
 */
const UNITS = ['B', 'kB', 'MB', 'GB', 'TB'];

/** 1,536 gives "1.54 kB": a kilobyte has 1,000 bytes. */
export function formatByteSize(bytes: number): string {
  let size = bytes;
  let unit = 0;
  while (size >= 1000 && unit < UNITS.length - 1) {
    size /= 1000;
    unit += 1;
  }
  // `Number` drops trailing zeros: "1.50" becomes 1.5.
  return `${Number(size.toFixed(2))} ${UNITS[unit]}`;
}
