import type { Account, Employee } from '#sandbox/model/people.ts';
import type { RecurringSchedule } from '#sandbox/model/shifts.ts';
import { weekdayOf } from '#sandbox/world/wallClock.ts';
import type { Site } from './Site.ts';

const plainLetters = (name: string) =>
  name
    .normalize('NFKD')
    .replaceAll(/[^A-Za-z]/g, '')
    .toLowerCase();

export const demoPassword = (firstName: string) => `${plainLetters(firstName)}-demo`;

type Person = Pick<Employee, 'firstName' | 'lastName' | 'title'> & Partial<Employee>;

export function hire({ tables, business, day }: Site, person: Person): Employee {
  const id = tables.employees.newId(business.id);
  const number = Number(id.slice(-3));
  return tables.employees.add({
    id,
    businessId: business.id,
    accountId: null,
    email: `${plainLetters(person.firstName) || `team${number}`}@${business.slug}.example`,
    mobileNumber: `+44 7700 900${String(number + 100).slice(-3)}`,
    roleId: 'none',
    appointmentColor: 'BLUE',
    locationIds: [],
    providesServices: true,
    serviceIds: [],
    sortingId: number,
    invitationStatus: 'accepted',
    employmentType: 'employee',
    employmentStartDate: day(-400 - ((number * 97) % 900)),
    calendarTipsReadAt: `${day(-200)}T09:00:00Z`,
    updatedAt: `${day(-14)}T09:00:00Z`,
    deletedAt: null,
    ...person,
  });
}

/** Counted from 1, independently of businesses. The id of a deleted account isn't used again. */
export const newAccountId = ({ accounts }: Site['tables']) => accounts.newId('0');

/** Gives a team member an account to sign in with, under a key that tests and curious people use. */
export function signUp(
  { tables, localeCode = 'en-US' }: Pick<Site, 'tables' | 'localeCode'>,
  employee: Employee,
  key: string,
  account: Partial<Account> = {},
) {
  const { firstName, lastName, email, mobileNumber } = employee;
  const { id } = tables.accounts.add({
    id: newAccountId(tables),
    key,
    firstName,
    lastName,
    email,
    mobileNumber,
    password: demoPassword(firstName),
    localeCode,
    identityProviders: ['quorvel'],
    twoFactor: false,
    alertsReadAt: null,
    featureAnnouncements: [],
    ...account,
  });
  tables.employees.change(employee.id, { accountId: id });
}

/** "09:00-17:30" on every day of the week but the days off. */
export function employ(
  { tables, business, today, day }: Site,
  employeeId: string,
  locationId: string,
  hours: string,
  daysOff: readonly number[] = [],
): RecurringSchedule {
  const [start, end] = hours.split('-');
  // Days off are counted from today: whenever somebody looks, the whole team is there.
  const off = daysOff.map((days) => (weekdayOf(today) + days) % 7);
  const shifts = [{ start: `${start}:00`, end: `${end}:00` }];
  return tables.schedules.add({
    id: tables.schedules.newId(business.id),
    employeeId,
    locationId,
    startDate: day(-364),
    endDate: null,
    week: Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, off.includes(day) ? [] : shifts])),
  });
}

/** The owner of the main salon also owns this one, and can look at it without signing in again. */
export function hireOwner(site: Site, locationIds: string[], person: Partial<Employee> = {}): Employee {
  const owner = site.tables.accounts.find((account) => account.key === 'owner')!;
  const { firstName, lastName, id: accountId } = owner;
  return hire(site, {
    firstName,
    lastName,
    title: 'Owner',
    accountId,
    roleId: 'owner',
    locationIds,
    providesServices: false,
    ...person,
  });
}
