/*
 * Joins every stored PIN with its employee and business and drops those that hasActivePin turns
 * down; a PIN's row shares its id with the employee.
 */
import { hasActivePin } from '#sandbox/engines/access/screenLock.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/** The PINs that open a screen now. */
export const listPins = (tables: Tables) =>
  tables.pins.all().flatMap(({ id, businessId, pin }) => {
    const employee = tables.employees.need(id);
    const name = fullNameOf(employee);
    return hasActivePin(tables, employee)
      ? { name, business: tables.businesses.need(businessId).name, pin }
      : [];
  });
