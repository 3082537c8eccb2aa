import { useSelector } from 'react-redux';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import type { StoreState } from '#src/core/store/store.ts';

/** Who can have served a client at a location today, sold something or taken money. */
export function useTeamToday(locationId: string): readonly Employee[] {
  const today = useToday().toString();
  return useSelector((state: StoreState) =>
    employeeSelectors.getEmployeeListForLocationOn(state, locationId, today),
  );
}
