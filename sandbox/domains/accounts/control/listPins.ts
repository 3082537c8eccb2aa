import { hasActivePin } from '#sandbox/engines/screenLock.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** The PINs that open a screen now. */
export const listPins = (tables: Tables) =>
  tables.pins.all().flatMap(({ id, businessId, pin }) => {
    const employee = tables.employees.need(id);
    const name = `${employee.firstName} ${employee.lastName}`.trim();
    return hasActivePin(tables, employee)
      ? { name, business: tables.businesses.need(businessId).name, pin }
      : [];
  });
