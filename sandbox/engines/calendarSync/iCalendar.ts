/**
 * Writes calendar events as the text of an iCalendar file. Summary, location and calendar name are
 * escaped first, and both ends of an event become UTC stamps, so no time zone has to be described.
 * Each finished line is then folded, which makes the added backslashes count towards its length.
 */
export interface CalendarEvent {
  uid: string;
  start: Temporal.ZonedDateTime;
  end: Temporal.ZonedDateTime;
  summary: string;
  location: string;
}

const LONGEST_LINE = 75;

/**
 * Line breaks come second, or the backslash of their \n would itself be doubled.
 */
const escaped = (text: string) => text.replaceAll(/[\\;,]/g, '\\$&').replaceAll(/\r\n|[\r\n]/g, '\\n');
const stamp = (at: Temporal.Instant) => at.toString({ smallestUnit: 'second' }).replaceAll(/[-:]/g, '');

/** The format counts a line's bytes, and a letter must not be cut in two. */
function folded(line: string) {
  const rows = [''];
  for (const letter of line) {
    // The space that opens a continued row counts towards its bytes, too.
    if (Buffer.byteLength(rows.at(-1) + letter) > LONGEST_LINE) rows.push(' ');
    rows[rows.length - 1] += letter;
  }
  return rows.join('\r\n');
}

/** A calendar file after RFC 5545. */
export function writeICalendar(name: string, events: readonly CalendarEvent[], now: Temporal.Instant) {
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Quorvel//Calendar sync//EN',
    `X-WR-CALNAME:${escaped(name)}`,
    ...events.flatMap(({ uid, start, end, summary, location }) => [
      'BEGIN:VEVENT',
      `UID:${uid}`,
      `DTSTAMP:${stamp(now)}`,
      `DTSTART:${stamp(start.toInstant())}`,
      `DTEND:${stamp(end.toInstant())}`,
      `SUMMARY:${escaped(summary)}`,
      `LOCATION:${escaped(location)}`,
      'END:VEVENT',
    ]),
    'END:VCALENDAR',
  ];
  return lines.map((line) => `${folded(line)}\r\n`).join('');
}
