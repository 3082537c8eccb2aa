import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { tightColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { CustomerSegments, SegmentBadgeDetail } from '#src/clients/shared/clientSegments.graphql.ts';
import { RetryErrorPlaceholder } from '#src/clients/shared/RetryErrorPlaceholder.tsx';
import { SegmentBadge } from '#src/clients/shared/SegmentBadge.tsx';
import { segmentsWithBadges } from '#src/clients/shared/segmentBadges.ts';
import { BaseEditSegmentModal } from '#src/clients/shared/segmentModals.tsx';
import { useBusinessFormats } from '#src/clients/shared/useBusinessFormats.ts';
import { useClientQuery } from '#src/clients/shared/useClientQuery.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

function BadgeDetail({ segmentDefinitionId, onClose }: { segmentDefinitionId: string; onClose: () => void }) {
  const { data, hasFailed, retry } = useClientQuery(SegmentBadgeDetail, { segmentDefinitionId });
  const { clientSegments } = usePermissions();
  const { dayAndTime } = useBusinessFormats();
  const segment = data?.segment;
  const count = segment?.size.customerCount ?? 0;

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
                  {__('Last counted: %{time}', { time: dayAndTime(segment.size.computedAt) })}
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
  const [openId, setOpenId] = useState<string>();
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
