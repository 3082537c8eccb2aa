import { Link } from '#src/design-system/links/Link.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { __, n__ } from '#src/reports/texts.ts';
import { useReportSharing } from './useReportSharing.ts';

type Shares = NonNullable<ReturnType<typeof useReportSharing>['sharedWith']>;

function describeShares(shares: Shares) {
  const open = shares.filter(({ level }) => level !== 'blocked' && level !== 'owner');
  if (open.some(({ employeeId, roleId }) => !employeeId && !roleId)) return __('Shared with everyone');
  return open.length
    ? n__('Shared with %{count} person or role', 'Shared with %{count} people and roles', open.length)
    : __('Not shared');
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
