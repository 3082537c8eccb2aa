import type { PricingLevel } from '#sandbox/model/catalog.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { RecurringSchedule } from '#sandbox/model/shifts.ts';
import { block, EVERY_DAY } from './blocks.ts';
import type { Column } from './fillDay.ts';
import { employ, hire } from './people.ts';
import type { Site } from './Site.ts';

export interface Post {
  firstName: string;
  lastName: string;
  title: string;
  /** The groups of the menu that they are booked for. */
  groups: string[];
  hours: string;
  lunch: string;
  /** Days from today. */
  daysOff: number[];
  color: string;
}

/**
 * Reads a team from a table, one line a person:
 * name (first word: first name) | title | groups | hours | lunch | days off, counted from today | colour
 */
export const readTeam = (table: string): Post[] =>
  table
    .trim()
    .split('\n')
    .map((line) => {
      const [name = '', title = '', groups = '', hours = '', lunch = '', daysOff = '', color = ''] = line
        .split('|')
        .map((cell) => cell.trim());
      const [firstName = '', ...lastName] = name.split(' ');
      return {
        firstName: firstName.replaceAll('_', ' '),
        lastName: lastName.join(' '),
        title,
        groups: groups.split(', '),
        hours,
        lunch,
        daysOff: daysOff.split(' ').filter(Boolean).map(Number),
        color,
      };
    });

const workdaysOf = (week: RecurringSchedule['week']) =>
  Object.keys(week)
    .map(Number)
    .filter((weekday) => week[weekday]!.length > 0);

/** Takes a team on at a location: people with their services, hours and lunch. Gives their columns on the calendar. */
export function staff(
  site: Site,
  posts: readonly Post[],
  menu: ReadonlyMap<string, PricingLevel[]>,
  locationId: string,
  common: Partial<Employee> = {},
): Column[] {
  return posts.map(({ groups, hours, lunch, daysOff, color, ...person }) => {
    const levels = groups.flatMap((group) => menu.get(group)!);
    const employee = hire(site, {
      ...person,
      appointmentColor: color,
      locationIds: [locationId],
      serviceIds: levels.map((level) => level.serviceId),
      ...common,
    });
    const { week } = employ(site, employee.id, locationId, hours, daysOff);
    const end = Temporal.PlainTime.from(lunch).add({ minutes: 30 }).toString({ smallestUnit: 'minute' });
    block(site, `${lunch}-${end}`, {
      locationId,
      title: 'Lunch',
      date: site.day(-400),
      employeeIds: [employee.id],
      repeat: { ...EVERY_DAY, frequency: 'WEEKLY', weekdays: workdaysOf(week) },
    });
    return { employeeId: employee.id, locationId, levels, takesWalkIns: groups.includes('Barbering') };
  });
}
