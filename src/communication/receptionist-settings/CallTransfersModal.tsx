/*
 * Edits call transfers in a modal whose address says whose they are: one receptionist's id, or the
 * word for all. The chosen agents decide everything that follows: the form's fields, the values it
 * starts from, the values it reads again from the server and the list that is saved. Each agent
 * has one field, named by fieldOf, and that name links an agent to its values in both directions.
 */
import { useAgentPlaces } from '#src/communication/receptionist/agentPlaces.ts';
import {
  readReceptionists,
  type ReceptionistAgent,
  saveCallTransfers,
} from '#src/communication/receptionist/agents.ts';
import {
  type CallTransferValues,
  describeTransfer,
  toTransferInput,
  toTransferValues,
} from '#src/communication/receptionist/callTransfers.ts';
import { TransferForms } from '#src/communication/receptionist/TransferForms.tsx';
import { __ } from '#src/communication/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Stands for a receptionist's id in the address. */
export const ALL_AGENTS = 'all';

/** A form reads a plain number as an index in a list. */
const fieldOf = ({ id }: ReceptionistAgent) => `agent-${id}`;
/**
 * Keyed by fieldOf(agent), not by the bare id.
 */
type Values = Record<string, CallTransferValues>;

interface CallTransfersProps {
  agents: readonly ReceptionistAgent[];
}

/** One receptionist's transfers, or those of all locations at once. */
function CallTransfers({ agents: all, match, closeModal }: CallTransfersProps & RoutedModalProps) {
  const placeOf = useAgentPlaces();
  const { agentId } = match.params;
  // An agent without a location stands for all places. If there is one, "all" edits just that one:
  // of a shared agent and two with locations, only the shared one gets a form. Without it, each
  // agent in the list gets its own.
  const shared = all.find(({ locationId }) => !locationId);
  const agents = agentId !== ALL_AGENTS ? all.filter(({ id }) => id === agentId) : shared ? [shared] : all;
  if (!agents.length) return null;

  async function save(values: Values) {
    // The assertion holds because toValues gave each of these agents a field under the same name.
    const transfers = agents.map((agent) => ({
      agentId: agent.id,
      transfer: toTransferInput(values[fieldOf(agent)]!),
    }));
    // The modal closes only after the save has resolved; a rejection that gets here skips
    // closeModal and leaves the form open.
    await withOutcome(saveCallTransfers(transfers), { done: __('Call transfers updated') });
    closeModal();
  }
  // Serves the first values and the later read alike, so both have the same keys.
  // readReceptionists also returns agents that this form doesn't edit, and those are filtered out.
  const toValues = (known: readonly ReceptionistAgent[]): Values =>
    Object.fromEntries(
      known
        .filter(({ id }) => agents.some((agent) => agent.id === id))
        .map((agent) => [fieldOf(agent), toTransferValues(agent)]),
    );
  return (
    <FormBinding
      initialValues={toValues(agents)}
      stored={{
        read: async () => toValues(await readReceptionists()),
        tables: ['receptionists'],
        describe: describeTransfer,
      }}
      onSubmit={save}
    >
      <SettingsModalForm title={__('Call transfers')} isEdit onClose={() => closeModal()}>
        <TransferForms<Values>
          places={agents.map((agent) => ({
            id: agent.id,
            field: fieldOf(agent),
            name: placeOf(agent).placeName,
          }))}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

export const CallTransfersModal = createModalRoute<CallTransfersProps>(
  CallTransfers,
  'call-transfers',
  'agentId',
);
