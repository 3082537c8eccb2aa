/*
 * Shows a report's description followed by a short summary of its sharing. The hook supplies the
 * shares and, if there is one, the action that makes the summary a link; until the shares arrive,
 * no summary is drawn.
 */
import { Link } from '#src/design-system/links/Link.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { __, n__ } from '#src/reports/texts.ts';
import { useReportSharing } from './useReportSharing.ts';

type Shares = NonNullable<ReturnType<typeof useReportSharing>['sharedWith']>;

function describeShares(shares: Shares) {
  // The owner's own access isn't sharing, and a blocked entry gives none.
  const open = shares.filter(({ level }) => level !== 'blocked' && level !== 'owner');
  // A share that names neither person nor role applies to everyone, so counting the others would
  // add nothing.
  if (open.some(({ employeeId, roleId }) => !employeeId && !roleId)) return __('Shared with everyone');
  const people = open.filter(({ employeeId }) => employeeId).length;
  const roles = open.length - people;
  // Two people and one role give two parts joined by a comma. A count of 0 is filtered out.
  const whom = [
    people && n__('%{count} person', '%{count} people', people),
    roles && n__('%{count} role', '%{count} roles', roles),
  ].filter(Boolean);
  return whom.length ? __('Shared with %{whom}', { whom: whom.join(comma()) }) : __('Not shared');
}

/** A report's description, and with whom it is shared. People who may change that can open the dialog here. */
export function DescriptionWithSharing({
  reportId,
  description,
}: {
  reportId: string;
  description: string | null | undefined;
}) {
  const { sharedWith, onSharedWithAction } = useReportSharing(reportId);
  const summary = sharedWith && describeShares(sharedWith);
  return (
    <>
      {/* Takes up its line before it has loaded. */}
      {description ?? '\u00a0'}
      {description && summary && DotCharacter}
      {summary && (onSharedWithAction ? <Link text={summary} onAction={onSharedWithAction} /> : summary)}
    </>
  );
}
