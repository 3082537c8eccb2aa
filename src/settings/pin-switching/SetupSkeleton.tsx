/*
 * Stands in for a setup step while its data loads. The step in the address decides between a list
 * of people and two plain blocks, and the viewport decides how a person's row looks. Table rows
 * take their widths from the real table's columns, so both stay aligned when a column changes.
 */
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { SETUP_STEPS } from './setupSteps.ts';
import { TEAM_MEMBERS_TABLE_COLUMNS } from '#src/settings/shared/TeamMembersTable.tsx';

const ROWS = [1, 2, 3, 4, 5, 6];

const TeamMembersTableRowSkeleton = () => (
  <Flex>
    {TEAM_MEMBERS_TABLE_COLUMNS.map(({ id, width }) => (
      <div key={id} style={{ width }}>
        <Skeleton width="70%" height={21} />
      </div>
    ))}
  </Flex>
);

const TeamMembersListListMobileItemSkeleton = () => (
  <Flex gap="150">
    <Skeleton width={64} height={64} />
    <Flex direction="vertical" gap="25" css={{ flexGrow: 1 }}>
      {['50%', '60%', '30%'].map((width) => (
        <Skeleton key={width} width={width} height={20} />
      ))}
    </Flex>
  </Flex>
);

/** Placeholders in the shape of the step that the address names. */
export function SetupSkeleton() {
  const isTeam = useRouteParams().step === SETUP_STEPS.TEAM_MEMBERS;
  const Row = useIsMobile() ? TeamMembersListListMobileItemSkeleton : TeamMembersTableRowSkeleton;
  // A step other than the team members, or none at all, gets two blocks with heights of 180 and
  // 96.
  return (
    <Flex direction="vertical" gap="400">
      {isTeam
        ? ROWS.map((row) => <Row key={row} />)
        : [180, 96].map((height) => <Skeleton key={height} height={height} />)}
    </Flex>
  );
}
