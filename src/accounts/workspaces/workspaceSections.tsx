/*
 * Renders a person's active and previous workspaces as titled cards of rows. Both lists come in as
 * props and share WorkspacesSection as their frame; a section with an empty list renders nothing,
 * so no heading stands over an empty card. Active rows also receive the roles and the number of
 * active workspaces.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { AccountRow, AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Workspace } from '#src/core/entities/Workspace.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActiveWorkspaceItem } from './ActiveWorkspaceItem.tsx';
import { WorkspaceAvatar } from './WorkspaceAvatar.tsx';
import type { ProviderRole } from './workspaceRoles.ts';

export const WorkspacesSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section aria-label={title}>
    <Text as="h2" font="body-s-semibold" mb="150">
      {title}
    </Text>
    <Card borderRadius="l" css={{ paddingInline: '200' }}>
      <AccountRows>{children}</AccountRows>
    </Card>
  </section>
);

interface ActiveWorkspacesSectionProps {
  activeWorkspaces: readonly Workspace[];
  providerRoles: readonly ProviderRole[];
}

/**
 * The length is compared with 0 because React would print a bare 0 from `length && …`, while it
 * renders nothing for false.
 */
export const ActiveWorkspacesSection = ({ activeWorkspaces, providerRoles }: ActiveWorkspacesSectionProps) =>
  activeWorkspaces.length > 0 && (
    <WorkspacesSection title={__('Active')}>
      {activeWorkspaces.map((workspace) => (
        <ActiveWorkspaceItem
          key={workspace.providerId}
          {...workspace}
          providerRoles={providerRoles}
          workspaceCount={activeWorkspaces.length}
        />
      ))}
    </WorkspacesSection>
  );

export function InactiveWorkspaceItem({
  name,
  stateCreatedAt,
  locationId,
}: Pick<Workspace, 'name' | 'stateCreatedAt' | 'locationId'>) {
  // Fixed to UTC, so that people in different time zones read the same date for a moment close to
  // midnight.
  const date = formatDate(stateCreatedAt, { format: 'monthYearDate', displayTimeZone: 'UTC' });
  return (
    <AccountRow
      qaType="inactive-workspace-item"
      picture={<WorkspaceAvatar locationId={locationId} />}
      title={name}
      lines={[__('Left workspace: %{date}', { date })]}
    />
  );
}

/**
 * Sorts the latest departure first by comparing b with a as text, which follows time as long as
 * the strings share one ISO-like form: "2025-03-01" comes before "2024-11-20". toSorted makes a
 * new array, so the caller's readonly list keeps its order.
 */
export const PreviousWorkspacesSection = ({
  inactiveWorkspaces,
}: {
  inactiveWorkspaces: readonly Workspace[];
}) =>
  inactiveWorkspaces.length > 0 && (
    <WorkspacesSection title={__('Previous')}>
      {inactiveWorkspaces
        .toSorted((a, b) => b.stateCreatedAt.localeCompare(a.stateCreatedAt))
        .map((workspace) => (
          <InactiveWorkspaceItem key={workspace.providerId} {...workspace} />
        ))}
    </WorkspacesSection>
  );
