import type {
  Appointment,
  AppointmentGroup,
  AppointmentSeries,
  Booking,
  StatusLabel,
} from '#sandbox/model/appointments.ts';
import type { Alert, Business, ClosedDate, Location } from '#sandbox/model/business.ts';
import type { PricingLevel, Resource, ResourceType, Service, ServiceGroup } from '#sandbox/model/catalog.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Account, Employee, Role } from '#sandbox/model/people.ts';
import type {
  BlockedTime,
  BlockedTimeType,
  RecurringSchedule,
  ScheduleDay,
  TimeOff,
} from '#sandbox/model/shifts.ts';
import { Table } from './Table.ts';

export type Tables = ReturnType<typeof createTables>;

const ofBusiness = (row: { businessId: string }) => row.businessId;

/** A new domain adds its tables here, and an index beside them for every question that is asked often. */
export function createTables() {
  const employees = new Table<Employee>('employees');
  const locations = new Table<Location>('locations');
  const clients = new Table<Client>('clients');
  const schedules = new Table<RecurringSchedule>('schedules');
  const scheduleDays = new Table<ScheduleDay>('scheduleDays');
  const timesOff = new Table<TimeOff>('timesOff');
  const blockedTimes = new Table<BlockedTime>('blockedTimes');
  const closedDates = new Table<ClosedDate>('closedDates');
  const resources = new Table<Resource>('resources');
  const pricingLevels = new Table<PricingLevel>('pricingLevels');
  const appointments = new Table<Appointment>('appointments');
  const bookings = new Table<Booking>('bookings');
  return {
    accounts: new Table<Account>('accounts'),
    alerts: new Table<Alert>('alerts'),

    businesses: new Table<Business>('businesses'),
    roles: new Table<Role>('roles'),
    closedDates,
    closedDatesOf: closedDates.by(ofBusiness),
    locations,
    locationsOf: locations.by(ofBusiness),

    employees,
    employeesOf: employees.by(ofBusiness),
    employeesOfAccount: employees.by((employee) => employee.accountId ?? ''),
    schedules,
    schedulesOf: schedules.by((schedule) => schedule.employeeId),
    scheduleDays,
    scheduleDaysOf: scheduleDays.by((day) => day.employeeId),
    timesOff,
    timesOffOf: timesOff.by((time) => time.employeeId),
    blockedTimes,
    blockedTimesAt: blockedTimes.by((time) => time.locationId),
    blockedTimeTypes: new Table<BlockedTimeType>('blockedTimeTypes'),

    serviceGroups: new Table<ServiceGroup>('serviceGroups'),
    services: new Table<Service>('services'),
    pricingLevels,
    pricingLevelsOf: pricingLevels.by((level) => level.serviceId),
    resourceTypes: new Table<ResourceType>('resourceTypes'),
    resources,
    resourcesAt: resources.by((resource) => resource.locationId),

    clients,
    clientsOf: clients.by(ofBusiness),

    statusLabels: new Table<StatusLabel>('statusLabels'),
    appointmentGroups: new Table<AppointmentGroup>('appointmentGroups'),
    appointmentSeries: new Table<AppointmentSeries>('appointmentSeries'),
    appointments,
    appointmentsOfSeries: appointments.by((appointment) => appointment.seriesId ?? ''),
    bookings,
    bookingsOf: bookings.by((booking) => booking.appointmentId),
    bookingsAt: bookings.by((booking) => dayKey(booking.locationId, booking.date)),
    bookingsBy: bookings.by((booking) => dayKey(booking.employeeId ?? '', booking.date)),
  };
}

/** `tables.bookingsAt(dayKey(location.id, date))`, `tables.bookingsBy(dayKey(employee.id, date))` */
export const dayKey = (id: string, date: string) => `${id} ${date}`;
