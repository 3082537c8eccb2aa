/*
 * Loads one form's requests in pages and draws them as rows, asking for more when the placeholder
 * at the end comes into view. Component state holds just the ids in the order the service gave
 * them, while the records come from the store, so a row follows its record there. The loader
 * returns whether more requests remain, and that value decides between the empty state, the
 * placeholder and a finished list.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { consultationFormRequestSelectors } from '#src/clients/shared/consultationFormRequestSelectors.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { FormRequestRow } from '#src/clients/shared/FormRequestRow.tsx';
import { __ } from '#src/clients/texts.ts';
import { VisibilityTracker } from '#src/core/components/VisibilityTracker.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

const PAGE_SIZE = 20;

const list = css({
  '& > li': { paddingBlock: '150' },
  '& > li + li': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});

interface FormRequestListProps {
  formId: string;
  /** One or more statuses, separated by commas; all of them if missing. */
  status?: string;
  onDeleted: () => void;
}

/** A form's requests, the newest first and a page at a time. */
export function FormRequestList({ formId, status, onDeleted }: FormRequestListProps) {
  const { day } = useBusinessFormats();
  const [ids, setIds] = useState<readonly string[]>([]);
  // The selector is given no status, so it may return requests that the chosen status leaves out.
  // The ids decide which of them are shown and in what order.
  const known = useSelector((state: StoreState) =>
    consultationFormRequestSelectors.getConsultationFormsDefinitionHistory(state, formId),
  );
  const byId = new Map(known.map((request) => [request.id, request]));
  // An id whose record is no longer in the store yields an empty array, which flatMap drops, so a
  // removed request leaves no gap.
  const requests = ids.flatMap((id) => byId.get(id) ?? []);

  const {
    data: hasMore,
    loading,
    error,
    retry: loadMore,
  } = useLoadOnMount(async () => {
    // Counts the rows that still exist instead of the ids loaded so far. If 20 were loaded and one
    // has left the store, the next page starts at 19, where the first unseen request has moved up
    // to.
    const offset = requests.length;
    const { body } = await consultationFormsApi.readConsultationFormsRequestsList({
      definitionId: formId,
      status,
      includes: 'customer',
      showWalkIns: true,
      sortBy: 'created-at',
      sortOrder: 'desc',
      limit: PAGE_SIZE,
      offset,
    });
    // Requests created since the last page push older ones down, so a page can repeat ids that are
    // already here. The Set keeps the first occurrence and with it the order, and React keys stay
    // unique.
    setIds((before) => [...new Set([...before, ...body.data.map(({ id }) => id)])]);
    // With a total of 45, the second page gives 20 + 20 = 40, so there is more; the third gives 40
    // + 5 = 45 and ends the list.
    return offset + body.data.length < body.meta.total;
  });

  // Compared with false strictly, because a missing value means that no page has arrived yet,
  // which must not look like an empty list.
  if (hasMore === false && !requests.length)
    return <EmptyState about="documents" isWhole header={__('No requests with this status')} />;
  return (
    <div>
      <ul className={list} aria-label={__('Requests')}>
        {requests.map(({ customer, avatar, ...request }) => (
          <li key={request.id}>
            <FormRequestRow
              request={request}
              customerId={customer?.id}
              title={customer ? clientName(customer) : __('Walk-In')}
              description={
                request.appointmentDate
                  ? __('Appointment on %{date}', { date: day(request.appointmentDate) })
                  : __('Requested on %{date}', { date: day(request.createdOnUtc) })
              }
              prefix={
                <ClientAvatar
                  size="m"
                  customerId={customer?.id}
                  avatarUrl={avatar ?? null}
                  firstName={customer?.firstName}
                  lastName={customer?.lastName}
                />
              }
              onDeleted={onDeleted}
            />
          </li>
        ))}
      </ul>
      {hasMore ? (
        <VisibilityTracker onShow={loadMore}>
          <Skeleton height={48} />
        </VisibilityTracker>
      ) : null}
      {loading && <Skeleton height={48} />}
      {Boolean(error) && <LoadFailure onRetry={loadMore} />}
    </div>
  );
}
