/*
 * Shows who has sold most at one location this week. The employees are read and turned into table
 * rows in one step, and HomeCard gets the answer together with the test for emptiness and the
 * table to draw.
 */
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { __ } from '#src/reports/texts.ts';
import { toTopEmployeeRow } from '#src/reports/top-employees/topEmployeeRows.ts';
import { TopEmployeesTable } from '#src/reports/top-employees/TopEmployeesTable.tsx';
import { HomeCard } from './HomeCard.tsx';
import { readTopEmployees } from './homeDashboardApi.ts';

/**
 * Defined outside the component, so useNewestRead gets the same function on every render.
 */
const readRows = async (locationId: string) => (await readTopEmployees(locationId)).map(toTopEmployeeRow);

export const TopTeamMembers = ({ locationId }: { locationId: string }) => (
  <HomeCard
    title={__('Top team members')}
    tooltip={__('Ranked by their sales this week')}
    answer={useNewestRead(locationId, readRows)}
    isEmpty={(rows) => !rows.length}
    whenEmpty={__('No sales this week yet')}
  >
    {(rows) => <TopEmployeesTable rows={rows} />}
  </HomeCard>
);
