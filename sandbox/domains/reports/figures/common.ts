import { namedCells } from '#sandbox/engines/sales/listReport.ts';
import { reaches } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { ReportCell } from '#src/reports/wire.ts';
import type { Filter, Grouping } from './Source.ts';

type IdOf<Row> = (row: Row) => string | null;

const named = (cell: ReportCell) => cell.value;

/** Who has done or sold something. */
export const TEAM_MEMBER = 'Team member';

interface Parties<Row> {
  locationOf: IdOf<Row>;
  employeeOf?: IdOf<Row>;
  /** Unless it is `TEAM_MEMBER`. */
  employeeTitle?: string;
  clientOf?: IdOf<Row>;
}

/** Groupings and filters by team member, location and client. */
export function partiesIn<Row>(visit: Visit, parties: Parties<Row>) {
  const { locationOf, employeeOf, employeeTitle = TEAM_MEMBER, clientOf } = parties;
  const cells = namedCells(visit);
  const groupings: Record<string, Grouping<Row>> = {
    ...(employeeOf && {
      employee_name: {
        title: employeeTitle,
        type: 'TEXT',
        keyOf: employeeOf,
        nameOf: (row) => named(cells.employee(employeeOf(row))),
        linkOf: (row) => cells.employee(employeeOf(row)).interlink,
        nobody: 'No team member',
      },
    }),
    location_name: {
      title: 'Location',
      type: 'TEXT',
      keyOf: locationOf,
      nameOf: (row) => named(cells.location(locationOf(row)!)),
    },
    ...(clientOf && {
      client_name: {
        title: 'Client',
        type: 'TEXT',
        keyOf: clientOf,
        nameOf: (row) => named(cells.client(clientOf(row))),
        linkOf: (row) => cells.client(clientOf(row)).interlink,
        nobody: 'Walk-In',
      },
    }),
  };
  return { groupings, filters: partyFilters(visit, parties) };
}

function partyFilters<Row>(
  visit: Visit,
  { locationOf, employeeOf, employeeTitle = TEAM_MEMBER }: Parties<Row>,
): Record<string, Filter<Row>> {
  const { tables, workspace, employee, may } = visit;
  const locations = tables.locationsOf(workspace.id).filter(({ id }) => reaches(visit, id));
  const team = may('CAN_SEE_ALL_EMPLOYEES_DATA') ? tables.employeesOf(workspace.id) : [employee];
  return {
    location_id: {
      title: 'Location',
      valueOf: locationOf,
      // What a closed one has earned stays in the figures.
      options: locations.map((location) => ({ id: location.id, title: teamNameOf(location) })),
    },
    ...(employeeOf && {
      employee_id: {
        title: employeeTitle,
        valueOf: employeeOf,
        options: team.map(({ id, firstName, lastName }) => ({
          id,
          title: fullNameOf({ firstName, lastName }),
        })),
      },
    }),
  };
}

/**
 * A filter with only one option isn't offered. A rule may still use it, because somebody with more rights may have
 * sent it.
 */
export const withChoice = <Of extends Pick<Filter<never>, 'options'>>(filters: Record<string, Of>) =>
  Object.fromEntries(Object.entries(filters).filter(([, { options }]) => options.length > 1));

/** Amounts are added up in whole cents, which is exact. */
