import { resourceChoices } from '#sandbox/engines/calendar/freeTimes.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';

type Wanted = Pick<Booking, 'pricingLevelId' | 'locationId' | 'employeeId' | 'resourceIds'>;

/**
 * It takes a right of its own to book somebody for a service that they don't provide, or a resource that isn't one of
 * those for it. Who and what was booked before can stay.
 */
export function refuseUnassigned({ tables, may }: Visit, wanted: Wanted, before?: Booking) {
  const { pricingLevelId, locationId, employeeId, resourceIds } = wanted;
  const service = tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId);
  const member = employeeId === before?.employeeId ? undefined : tables.employees.get(employeeId);
  if (member && !member.serviceIds.includes(service.id) && !may('CAN_BOOK_EMPLOYEES_NOT_ASSIGNED_TO_SERVICE'))
    throw new Refusal(422, `${member.firstName} doesn’t provide ${service.name}.`, {
      code: 'EMPLOYEE_NOT_ASSIGNED',
    });
  const suitable = resourceChoices(tables, service, locationId).flat();
  const isOther = (id: string) => !suitable.includes(id) && !before?.resourceIds.includes(id);
  if (suitable.length && resourceIds.some(isOther) && !may('CAN_BOOK_ROOMS_NOT_ASSIGNED_TO_SERVICE'))
    throw new Refusal(422, `This resource isn’t for ${service.name}.`, { code: 'RESOURCE_NOT_ASSIGNED' });
}
