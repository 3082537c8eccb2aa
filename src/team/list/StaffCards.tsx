/*
 * Shows team members as cards for narrow screens, along with a placeholder of the same layout.
 * Each card opens the person's drawer, by a click on the row or by its link, and has its own
 * actions menu. The same rows go into a selectable list or a plain table, depending on whether
 * there are bulk actions.
 */
import type { Employee } from '#src/core/entities/Employee.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { RowLink } from '#src/shared-ui/list-table/RowLink.tsx';
import { TeamMemberName } from '#src/settings/shared/teamMemberCells.tsx';
import { ListTable } from '#src/shared-ui/list-table/ListTable.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import type { BulkActionsConfig } from '#src/shared-ui/row-selection/BulkActions.tsx';
import { MobileBulkActionWrapper } from '#src/shared-ui/row-selection/MobileBulkActionWrapper.tsx';
import type { MultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { TeamMemberActionsMenu } from '#src/team/actions/TeamMemberActionsMenu.tsx';
import { getTeamMemberDrawerUrl } from '#src/team/paths.ts';
import { StaffMemberDescription } from './staffCells.tsx';

const card = css({ display: 'flex', alignItems: 'center', gap: '150' });
/**
 * Takes the free width, which pushes the last box of the placeholder to the edge.
 */
const lines = css({ display: 'grid', gap: '75', flexGrow: 1 });

/**
 * Uses the card's own class, so that the spacing stays the same when the real rows arrive. The
 * widths are also the keys, so they have to differ from each other.
 */
export const StaffOverviewListMobileItemSkeleton = () => (
  <div className={card}>
    <Skeleton shape="rounded" width={64} height={64} />
    <div className={lines}>
      {['50%', '60%', '30%'].map((width) => (
        <Skeleton key={width} width={width} height={16} />
      ))}
    </div>
    <Skeleton width={40} height={40} />
  </div>
);

interface StaffCardsProps {
  employees: readonly Employee[];
  /**
   * Used only together with `bulkActionsConfig`.
   */
  selection: MultiSelection;
  /** If missing, there are no checkboxes. */
  bulkActionsConfig?: BulkActionsConfig;
  onOpen: (id: string) => void;
}

/** The list on a phone. */
export function StaffCards({ employees, selection, bulkActionsConfig, onOpen }: StaffCardsProps) {
  // Built once for both layouts. The owner's row can't be selected, which matches the rule in
  // `StaffTable`.
  const rows = employees.map((employee) => (
    <TableRow
      key={employee.id}
      selectionId={employee.id}
      userSelectable={employee.role !== 'owner'}
      removeLeftElementPadding
      removeRightElementPadding
      transparent
      onClick={() => onOpen(employee.id)}
    >
      <TableCell>
        <div className={card}>
          <RowLink linkTo={getTeamMemberDrawerUrl(employee.id)}>
            <TeamMemberName {...employee} description={<StaffMemberDescription employee={employee} />} />
          </RowLink>
          <TeamMemberActionsMenu employeeId={employee.id} name={employee.name} />
        </div>
      </TableCell>
    </TableRow>
  ));
  // The wrapper takes the rows as a prop and connects them with the selection; the plain table
  // needs its own body element.
  return bulkActionsConfig ? (
    <MobileBulkActionWrapper
      noSidePadding
      selection={selection}
      bulkActionsConfig={bulkActionsConfig}
      rows={rows}
    />
  ) : (
    <ListTable>
      <tbody>{rows}</tbody>
    </ListTable>
  );
}
