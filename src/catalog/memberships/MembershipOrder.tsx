/*
 * Lets the user drag the memberships into a new order and then save it. The list is read without a
 * limit and becomes a draft in `useOrderDraft`; a drag replaces only the draft's rows, and nothing
 * is sent until the user saves. After saving, the caller's `onSaved` lets the list behind catch
 * up.
 */
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { SortableRows } from '#src/catalog/menu-order/GroupedSortableList.tsx';
import { OrderScreen } from '#src/catalog/menu-order/OrderScreen.tsx';
import { useOrderDraft } from '#src/catalog/menu-order/useOrderDraft.ts';
import type { PaidPlan } from '#src/catalog/shared/prepaidModels.ts';
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { writeJoined } from '#src/core/rest/joinedWrites.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { readMemberships, reorderMemberships } from './membershipTemplates.ts';
import { PaidPlanRow } from './PaidPlanRow.tsx';

interface PaidPlanReorderListProps {
  paidPlans: readonly PaidPlan[];
  /** Called with the new order. */
  onDragEnd: (paidPlans: PaidPlan[]) => void;
}

/**
 * `SortableRows` makes the drag handle and passes it to the child function, and `PaidPlanRow`
 * decides where in the row it goes.
 */
export const PaidPlanReorderList = ({ paidPlans, onDragEnd }: PaidPlanReorderListProps) => (
  <div data-qa="paid-plan-reorder-list">
    <SortableRows rows={paidPlans} idOf={({ id }) => id} nameOf={({ name }) => name} onReorder={onDragEnd}>
      {(paidPlan, handle) => <PaidPlanRow paidPlan={paidPlan} handle={handle} />}
    </SortableRows>
  </div>
);

/** All memberships, whatever the page or filter of the list behind. */
export default function MembershipOrder({
  onSaved,
  closeModal,
}: { onSaved: () => unknown } & RoutedModalProps) {
  const { data, error, retry } = useNewestRead({}, readMemberships);
  const { rows, isDirty, setRows, joinWith } = useOrderDraft(data?.paidPlans ?? []);

  async function save() {
    if (!isDirty) return;
    // The order that is sent is built from the list `writeJoined` hands over, with the draft
    // applied by `joinWith`, and not straight from the rows on screen.
    const sent = writeJoined(readMemberships, ({ paidPlans }) => reorderMemberships(joinWith(paidPlans)));
    await withOutcome(sent, {
      done: __('Sort order saved'),
      failed: __('Memberships couldn’t be reordered. Please try again later.'),
    });
    // Reached only if the await above doesn't reject.
    onSaved();
  }

  // A failure takes the place of the list only while there is no data, so rows that are already
  // being sorted stay on screen.
  return (
    <OrderScreen title={__('Change order')} isDirty={isDirty} onSave={save} onClose={() => closeModal()}>
      {data && <PaidPlanReorderList paidPlans={rows} onDragEnd={setRows} />}
      {!data && (error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <Skeleton height={240} />)}
    </OrderScreen>
  );
}
