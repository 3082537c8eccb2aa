/*
 * Checks what a calendar shows for a requested date, view, location and choice of columns. The
 * cases share one small business and go through a helper that parses the column tokens, opens the
 * calendar and writes the result as a single line: location, date, view, the columns asked for
 * after any correction, and the columns shown. Comparing that line shows whether a request was
 * kept, partly corrected or replaced by the defaults.
 */
import { describe, expect, test } from 'vitest';
import { CALENDAR_VIEW, NOBODY } from '#src/calendar/wire.ts';
import { parseCalendarColumnIds, serialiseCalendarColumns } from './columnTokens.ts';
import { openCalendar, type CalendarFacts } from './openCalendar.ts';

const person = (id: string, sortingId: number, more: object = {}) => ({
  id,
  name: `Person ${id}`,
  sortingId,
  providesServices: true,
  locations: ['A'],
  ...more,
});
/**
 * A sorting id of null counts as 0, which is why room 6 comes before room 5 in the results.
 */
const resource = (id: string, locationId: string, sortingId: number | null = 1) => ({
  id,
  name: `Room ${id}`,
  sortingId,
  locationId,
});

/**
 * Person 4 is listed twice, as working at B and as having left A, to check that they get a single
 * column. B is not among the known locations, so its resources count as not loaded yet.
 */
const facts: CalendarFacts = {
  today: '2026-03-19',
  locations: [{ id: 'A' }, { id: 'B' }, { id: 'C' }],
  employees: [
    person('1', 3),
    person('2', 1),
    person('3', 2, { providesServices: undefined }),
    person('4', 4, { locations: ['B'] }),
    person('8', 0, { providesServices: false, lastAppointmentOn: '2026-03-01' }),
    person('4', 4, { locations: ['A'], lastAppointmentOn: '2026-03-01' }),
  ],
  resources: [resource('5', 'A', 2), resource('6', 'A', null), resource('7', 'C')],
  knownLocationIds: ['A', 'C'],
};

/**
 * Infinity sorts this column behind every person, and the distant last day keeps it from being
 * dropped as a former team member.
 */
const nobody = person(NOBODY, Infinity, { providesServices: false, lastAppointmentOn: '9999-12-31' });

const open = (
  tokens: string,
  { location = 'A', date = '2026-04-01', view = CALENDAR_VIEW.DAY as string } = {},
  known = facts,
) => {
  // An unknown view becomes undefined here, which makes the request incomplete.
  const opening = openCalendar(
    {
      calendarDate: date,
      calendarView: Object.values(CALENDAR_VIEW).find((known) => known === view),
      calendarLocationId: location,
      calendarBookableAssets: parseCalendarColumnIds(tokens),
    },
    known,
  );
  if (!opening?.columns) return 'waits';
  const { params, columns } = opening;
  return [
    params.calendarLocationId,
    params.calendarDate,
    params.calendarView,
    serialiseCalendarColumns(params.calendarBookableAssets),
    serialiseCalendarColumns(columns),
  ].join(' ');
};

/**
 * What a rejected request falls back to: today instead of the requested day, and the day view.
 * Person 4 is included although they work at B, because the working team on a single day is taken
 * from all locations.
 */
const DEFAULTS = 'A 2026-03-19 day e-working e-2,e-3,e-1,e-4';

// Outside the day view, the nobody column is dropped when it would be the second of two, since a
// second column would turn the hours into lists. With two people there are three columns, so it
// stays.
test.each([
  [
    'a team has a column for nobody, too',
    'e-working',
    CALENDAR_VIEW.WEEK,
    [person('1', 1), person('2', 2)],
    'e-1,e-2,e-nobody',
  ],
  ['the week of a single person keeps its hours', 'e-all', CALENDAR_VIEW.WEEK, [person('1', 1)], 'e-1'],
  ['their day shows what nobody does', 'e-all', CALENDAR_VIEW.DAY, [person('1', 1)], 'e-1,e-nobody'],
])('%s', (_, tokens, view, team, columns) => {
  const known = { ...facts, employees: [...team, nobody] };
  expect(open(tokens, { view }, known)).toBe(`A 2026-04-01 ${view} ${tokens} ${columns}`);
});

// Compare e-99 and e-1 at location B. An unknown person leaves nothing to show, so the request is
// replaced and the date becomes today; a known person who works elsewhere just has the columns
// replaced, and the date stays.
describe('what an address opens', () => {
  test.each([
    [
      'team members in their order, then resources',
      'r-5,e-1,e-2',
      {},
      'A 2026-04-01 day r-5,e-1,e-2 e-2,e-1,r-5',
    ],
    [
      'the whole team and one resource',
      'e-working,r-5',
      {},
      'A 2026-04-01 day e-working,r-5 e-2,e-3,e-1,e-4,r-5',
    ],
    ['all resources', 'r-all', {}, 'A 2026-04-01 day r-all r-6,r-5'],
    ['somebody who provides no services', 'e-3', {}, DEFAULTS],
    [
      'somebody who left appointments behind',
      'e-working',
      { date: '2026-03-01' },
      'A 2026-03-01 day e-working e-8,e-2,e-3,e-1,e-4',
    ],
    [
      'somebody who works elsewhere by now',
      'e-all',
      { date: '2026-03-01' },
      'A 2026-03-01 day e-all e-8,e-2,e-3,e-1,e-4',
    ],
    ['the same alone, on a later day', 'e-8', { date: '2026-03-02' }, DEFAULTS],
    ['somebody unknown', 'e-99', {}, DEFAULTS],
    [
      'somebody who has left another location',
      'e-99',
      { location: 'B' },
      'B 2026-03-19 day e-working e-2,e-3,e-1,e-4',
    ],
    ['a choice of which one has left', 'e-1,e-99', { view: 'week' }, 'A 2026-04-01 week e-1 e-1'],
    ['no columns', '', {}, 'A 2026-04-01 day e-working e-2,e-3,e-1,e-4'],
    ['a location that is closed to the person', 'e-working', { location: 'X' }, DEFAULTS],
    ['a day that does not exist', 'e-working', { date: '2026-02-30' }, DEFAULTS],
    ['no day', 'e-working', { date: '' }, DEFAULTS],
    ['the week of one person', 'e-1', { view: 'week' }, 'A 2026-04-01 week e-1 e-1'],
    ['the week of several', 'e-1,e-2', { view: 'week' }, 'A 2026-04-01 week e-1,e-2 e-2,e-1'],
    ['the month', 'e-1', { view: 'month' }, 'A 2026-04-01 month e-1 e-1'],
    [
      'somebody who works elsewhere, at a location with resources alone',
      'e-1',
      { location: 'C' },
      'C 2026-04-01 day r-all r-7',
    ],
    [
      'one person of another location',
      'e-1',
      { location: 'B' },
      'B 2026-04-01 day e-working e-2,e-3,e-1,e-4',
    ],
  ])('%s', (_, tokens, where, expected) => expect(open(tokens, where)).toBe(expected));

  // B has an employee, so its missing resources hold up the calendar just when a resource is asked
  // for. At a location without employees they would be needed for any choice.
  test('resources that have not arrived are waited for, but only when they matter', () => {
    expect(open('r-all', { location: 'B' })).toBe('waits');
    expect(open('e-working', { location: 'B' })).toBe('B 2026-04-01 day e-working e-2,e-3,e-1,e-4');
  });

  test('nobody opens a calendar without a location', () =>
    expect(openCalendar({}, { ...facts, locations: [] })).toBeUndefined());
});

// A prefix other than "e", such as "x", is read as a resource.
test('tokens name the kind and the id', () => {
  expect(parseCalendarColumnIds('e-12,r-7,x-3')).toEqual([
    { type: 'employee', id: '12' },
    { type: 'resource', id: '7' },
    { type: 'resource', id: '3' },
  ]);
});
