/*
 * Connects the selection in the product list with the bulk edit and delete dialogs. Choosing an
 * action stores a BulkProductOperation and then opens that action's modal route, where Question
 * shows the dialog. Confirming calls finish, which clears both the selection and the operation.
 * The operation lives in this hook's state and not in the address, so it is lost on a reload.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import type { ListPage } from '#src/catalog/inventory/useListPage.ts';
import { __ } from '#src/catalog/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { store } from '#src/core/store/store.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { BulkActionButton, type BulkActionsConfig } from '#src/shared-ui/row-selection/BulkActions.tsx';
import type { RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';
import { useMultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { BulkDialogProps } from './BulkProductDialog.tsx';
import { toBulkProductOperation } from './toBulkProductOperation.ts';

const BulkProductDialog = loadableWithRetry(() => import('./BulkProductDialog.tsx'));

/**
 * Stands for "no operation". Its count of 0 is what keeps Question from showing a dialog.
 */
const NOTHING = toBulkProductOperation(null, {}, 0);

function Question({
  action,
  operation,
  onDone,
  closeModal,
}: Omit<BulkDialogProps, 'onClose'> & RoutedModalProps) {
  // After a reload the address still names the question, but nothing is selected any more.
  const leaveIfStale = useEffectEvent(() => {
    if (!operation.count) closeModal({ redirect: true });
  });
  // Checked on mount only. When finish later sets the count back to 0, the dialog disappears
  // without passing through this check again.
  useEffect(() => leaveIfStale(), []);
  return (
    operation.count > 0 && (
      <BulkProductDialog action={action} operation={operation} onDone={onDone} onClose={() => closeModal()} />
    )
  );
}

/**
 * Labels are functions, so they are translated on rendering. The modal routes are created once
 * here, as a new one on each render would be a different component and remount its dialog.
 */
const ACTIONS = [
  { action: 'update', label: () => __('Bulk edit'), modal: createModalRoute(Question, 'bulk-edit') },
  { action: 'delete', label: () => __('Delete'), modal: createModalRoute(Question, 'delete') },
] as const;

/** The products selected in the list, and the actions on them. */
export function useBulkProducts(
  { ids: rowIds, total: totalCount = 0, isLoading }: ListPage,
  filters: object,
) {
  const isMobile = useIsMobile();
  const [operation, setOperation] = useState(NOTHING);

  const offers = ACTIONS.map(({ label, modal }) => ({
    label: label(),
    // Until its rows have loaded, the total is still that of the previous filters.
    isDisabled: isLoading,
    onAction(rowsConfig: RowsConfig) {
      // Set before navigating, because Question closes itself if it mounts with a count of 0. The
      // operation is a snapshot: filters changed later don't alter what the dialog is about.
      setOperation(toBulkProductOperation(rowsConfig, filters, totalCount));
      modal.navigateTo();
      // Opening the dialog does nothing yet, so it rejects to keep the selection.
      return Promise.reject(new Error('Not confirmed yet'));
    },
  }));
  // The same offers appear in one place at a time: in the dropdown on phones, as buttons
  // elsewhere.
  const config: BulkActionsConfig = {
    totalCount,
    filters,
    selectAllMode: 'visible',
    dropdownActions: isMobile ? offers : [],
    actions: (isMobile ? [] : offers).map(({ label, ...button }) => (
      <BulkActionButton key={label} {...button}>
        {label}
      </BulkActionButton>
    )),
  };
  const selection = useMultiSelection({
    ...config,
    rowIds,
    isLoading,
    // Reads the store at the time of the call, so a product removed since the last render already
    // counts as gone.
    isGone: (id) => !productSelectors.getInventoryListProductsDict(store.getState())[id],
  });
  function finish() {
    selection.resetBulkSelections();
    setOperation(NOTHING);
  }
  const dialogs = ACTIONS.map(({ action, modal }) => (
    <modal.Route key={action} action={action} operation={operation} onDone={finish} />
  ));
  return { config, selection, dialogs };
}
