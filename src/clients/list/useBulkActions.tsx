/*
 * Provides the selection of clients, the actions on it and the dialogs that confirm them. Pressing
 * an action first reads the selected ids, then keeps them in state and opens the action's modal
 * route, where Confirmation shows the dialog. The selection is reset only when the dialog reports
 * that it is done. Sending a blast skips the dialog and starts a campaign with the ids directly.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { beginCampaign, useMaySendBlast } from '#src/clients/shared/beginCampaign.ts';
import { customerSearchResultSelectors } from '#src/clients/shared/customerV2Selectors.ts';
import { __ } from '#src/clients/texts.ts';
import { onTableChange } from '#src/core/graphql/onTableChange.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { store } from '#src/core/store/store.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { BulkActionButton, type BulkActionsConfig } from '#src/shared-ui/row-selection/BulkActions.tsx';
import { getSelectedIds, type RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';
import { useMultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { CLIENT_BULK_ACTIONS, type ClientBulkAction } from './bulkActionKeys.ts';
import { type ClientFilters, readAllClientIds } from './readAllClientIds.ts';
import type { useClientPage } from './useClientPage.ts';

const BulkDialog = loadableWithRetry(() => import('./BulkDialog.tsx'));

interface Target {
  action: ClientBulkAction;
  ids: readonly string[];
  onDone: () => void;
}

function Confirmation({ action, ids, onDone, closeModal }: Target & RoutedModalProps) {
  // After a reload the address still names the question, but nobody is selected any more.
  const leaveIfStale = useEffectEvent(() => {
    if (!ids.length) closeModal({ redirect: true });
  });
  // Runs once, when the dialog's route is mounted. The effect event reads the current props
  // without being a dependency.
  useEffect(() => leaveIfStale(), []);
  return (
    ids.length > 0 && <BulkDialog action={action} ids={ids} onDone={onDone} onClose={() => closeModal()} />
  );
}

/**
 * Created once at module level, so each modal route keeps its identity; making them inside the
 * hook would give new ones on every render. Object.entries types keys as plain strings, hence the
 * cast.
 */
const ACTIONS = Object.entries(CLIENT_BULK_ACTIONS).map(([key, { word, label }]) => ({
  key: key as ClientBulkAction,
  label,
  modal: createModalRoute<Target>(Confirmation, word),
}));

/** "All" includes clients on other pages, whose ids are read first. */
const readSelected = async (rowsConfig: RowsConfig, filters: ClientFilters) =>
  getSelectedIds(rowsConfig, rowsConfig.allSelected ? await readAllClientIds(filters) : []);

/** The selected clients and the actions on them. */
export function useBulkActions(
  rowIds: readonly string[],
  { total: totalCount = 0, isLoading }: Pick<ReturnType<typeof useClientPage>, 'total' | 'isLoading'>,
  filters: ClientFilters,
) {
  const isMobile = useIsMobile();
  // The ids that the open dialog works on. They live only in memory, so a reload empties them.
  const [ids, setIds] = useState<readonly string[]>([]);

  async function read(rowsConfig: RowsConfig) {
    try {
      return await readSelected(rowsConfig, filters);
    } catch (error) {
      reportAndToastError(error, __('We couldn’t load all selected clients. Please try again.'));
      // Thrown again after the notice so that the caller stops: no campaign begins and no dialog
      // opens without the ids.
      throw error;
    }
  }
  const maySendBlast = useMaySendBlast();
  const blast = {
    key: 'send-blast',
    label: __('Send a blast'),
    onAction: async (rowsConfig: RowsConfig) =>
      beginCampaign('client-list', { clientIds: await read(rowsConfig) }),
  };
  const questions = ACTIONS.map(({ key, label, modal }) => ({
    key,
    label: label(),
    async onAction(rowsConfig: RowsConfig) {
      // The ids must be set before the modal opens, because Confirmation closes itself if it is
      // mounted without any.
      setIds(await read(rowsConfig));
      modal.navigateTo();
      // Opening the dialog does nothing yet, so it rejects to keep the selection.
      throw new Error('Not confirmed yet');
    },
  }));
  // The blast comes first and is offered only to those who may send one.
  const offers = maySendBlast ? [blast, ...questions] : questions;
  // The same offers go either into the dropdown on phones or into buttons on wider screens, and
  // the other list stays empty.
  const config: BulkActionsConfig = {
    totalCount,
    filters,
    selectAllMode: 'visible',
    dropdownActions: isMobile ? offers : [],
    actions: (isMobile ? [] : offers).map(({ key, label, onAction }) => (
      <BulkActionButton key={key} qaType={key} onAction={onAction}>
        {label}
      </BulkActionButton>
    )),
  };
  // The tables aren't updated when colleagues delete clients, so their ids are remembered here.
  const [gone, setGone] = useState<readonly unknown[]>([]);
  // Subscribes once and hands back the result of onTableChange as the effect's cleanup. The
  // updater form adds to the latest list, which a listener from the first render couldn't see
  // otherwise.
  useEffect(
    () =>
      onTableChange((change) => {
        if (change?.table === 'clients' && change.areGone) setGone((known) => known.concat(change.ids));
      }),
    [],
  );
  const selection = useMultiSelection({
    ...config,
    rowIds,
    isLoading,
    // A client also counts as gone if the store no longer has it. The store is read at the moment
    // of the call.
    isGone: (id) =>
      gone.includes(id) || !customerSearchResultSelectors.getCustomerV2SearchResultDict(store.getState())[id],
  });
  // Closing a dialog without finishing leaves the selection as it was.
  const dialogs = ACTIONS.map(({ key, modal }) => (
    <modal.Route key={key} action={key} ids={ids} onDone={() => selection.resetBulkSelections()} />
  ));
  return { config, selection, dialogs };
}
