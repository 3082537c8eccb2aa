/*
 * Shows a client's segments as a row of badges and opens a dialog about the one that is pressed.
 * The list query supplies the badges, and openId holds the pressed segment's definition id, which
 * the dialog uses for a query of its own. From the dialog, people with the right permission can go
 * on to the segment editor, whose route is rendered beside the badges.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { tightColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CustomerSegments, SegmentBadgeDetail } from './clientSegments.graphql.ts';
import { SegmentBadge } from './SegmentBadge.tsx';
import { segmentsWithBadges } from './segmentBadges.ts';
import { BaseEditSegmentModal } from '#src/clients/shared/segmentModals.tsx';

/**
 * Mounted only while a badge is open, so its query starts with the press. Until the segment
 * arrives, the title is the general "Client segment" and a skeleton fills the body; after a
 * failure the placeholder offers a retry.
 */
function BadgeDetail({ segmentDefinitionId, onClose }: { segmentDefinitionId: string; onClose: () => void }) {
  const { data, hasFailed, retry } = useClientQuery(SegmentBadgeDetail, { segmentDefinitionId });
  // Decides only whether the footer with the edit button is shown. The description and the size
  // are shown either way.
  const { clientSegments } = usePermissions();
  const { dayAndTime } = useBusinessFormats();
  const segment = data?.segment;
  // The 0 is just a fallback for the time before loading. The count is rendered only once the
  // segment is there, so it isn't mistaken for a real size.
  const count = segment?.size.customerCount ?? 0;

  // Closes this dialog before opening the editor, so the two don't stack. The editor's route is
  // rendered by ClientSegmentBadges and not in here, so it stays mounted when this dialog goes
  // away.
  function edit() {
    onClose();
    BaseEditSegmentModal.navigateTo([segmentDefinitionId]);
  }

  return (
    <Modal isOpen title={segment?.name ?? __('Client segment')} mobileHeight="hug" onClose={onClose}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section css={{ paddingBlockEnd: '200' }}>
          <RetryErrorPlaceholder hasError={hasFailed} onRetry={retry}>
            {segment ? (
              <div className={tightColumn}>
                <Text overflow="break">{segment.description}</Text>
                <Text font="body-s-semibold">{n__('%{count} client', '%{count} clients', count)}</Text>
                <Text font="body-xs-regular" color="neutralFaded">
                  {__('Last updated: %{time}', { time: dayAndTime(segment.size.computedAt) })}
                </Text>
              </div>
            ) : (
              <Skeleton height={76} />
            )}
          </RetryErrorPlaceholder>
        </Modal.Body.Section>
      </Modal.Body>
      {clientSegments && (
        <Modal.Footer align="end">
          <Button variant="secondary" onAction={edit}>
            {__('Edit segment')}
          </Button>
        </Modal.Footer>
      )}
    </Modal>
  );
}

/** The badges of the segments that a client belongs to. Each tells its rules when pressed. */
export function ClientSegmentBadges({ customerId }: { customerId: string }) {
  const { data } = useClientQuery(CustomerSegments, { customerId });
  // Undefined means that no dialog is open. Holding one id allows one dialog at a time.
  const [openId, setOpenId] = useState<string>();
  // A result counts only if it belongs to the client now asked for. When customerId changes while
  // the former client's data is still at hand, this shows no badges instead of someone else's.
  const segments = segmentsWithBadges(data?.customer?.id === customerId ? data.customer.segments : undefined);
  return (
    <>
      {segments.length > 0 && (
        <div className={wrappingRow}>
          {segments.map(({ definition: { id, badgeName, badgeColor } }) => (
            <SegmentBadge key={id} name={badgeName} color={badgeColor} onAction={() => setOpenId(id)} />
          ))}
        </div>
      )}
      {openId && <BadgeDetail segmentDefinitionId={openId} onClose={() => setOpenId(undefined)} />}
      <BaseEditSegmentModal.Route />
    </>
  );
}
