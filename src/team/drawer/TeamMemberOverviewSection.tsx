/*
 * Shows the performance report for one employee, filtered by their id and preset to the week to
 * date. The widget renders only if the viewer may access reports and the id is set; the titled
 * section around it renders either way.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { Employee } from '#src/core/entities/Employee.ts';
import { DashboardReportWidget } from '#src/reports/shared/DashboardReportWidget.ts';
import { __ } from '#src/team/texts.ts';
import { DrawerSection } from './DrawerSection.tsx';

/** A team member's performance, for people who may see reports. */
export function TeamMemberOverviewSection({ employee: { id } }: { employee: Employee }) {
  const { accessReports } = usePermissions();
  return (
    <DrawerSection title={__('Overview')}>
      {accessReports && id && (
        <DashboardReportWidget
          id="employee_performance"
          filters={[{ id: 'employee_id', value: id }]}
          linkOptions={{ employeeId: id }}
          dateRangeShortcut="week_to_date"
        />
      )}
    </DrawerSection>
  );
}
