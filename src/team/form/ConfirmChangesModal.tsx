/*
 * Asks for confirmation when an edit to a team member affects upcoming appointments. The open
 * question lives in the router's location state: the changes to verify, listed with their counts,
 * and the update that caused them. Confirming passes that same update to `onConfirm`, so the
 * form's own state isn't needed by then.
 */
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __, n__ } from '#src/team/texts.ts';
import type { TeamMemberAttributes, UnconfirmedChange } from '#src/team/wire.ts';

const list = css({ display: 'grid', gap: '100' });

/** Kept with the address, so that the question outlives a reload. */
interface ChangesToConfirm {
  /**
   * Expects at most one entry for each kind of change, as the kind is the React key of its line.
   */
  errorsToVerify: readonly UnconfirmedChange[];
  updateRequestData: Partial<TeamMemberAttributes>;
}

/**
 * Must cover each kind of change, or the Record type fails to compile. The count is passed twice,
 * once to choose between singular and plural and once to fill the text: 1 gives "1 upcoming
 * appointment is", 4 gives "4 upcoming appointments are".
 */
const WORDS: Record<UnconfirmedChange['change'], (count: number) => string> = {
  services: (count) =>
    n__(
      '%{count} upcoming appointment is for a service that they would no longer provide.',
      '%{count} upcoming appointments are for services that they would no longer provide.',
      count,
    ),
  locations: (count) =>
    n__(
      '%{count} upcoming appointment is at a location where they would no longer work.',
      '%{count} upcoming appointments are at locations where they would no longer work.',
      count,
    ),
  firstDay: (count) =>
    n__(
      '%{count} upcoming appointment is before their first day.',
      '%{count} upcoming appointments are before their first day.',
      count,
    ),
  lastDay: (count) =>
    n__(
      '%{count} upcoming appointment is after their last day.',
      '%{count} upcoming appointments are after their last day.',
      count,
    ),
};

interface ConfirmChangesProps {
  onConfirm: (changes: Partial<TeamMemberAttributes>) => unknown;
}

function ConfirmChanges({ onConfirm, closeModal }: ConfirmChangesProps & RoutedModalProps) {
  // The state is null when the address is opened directly, so both fields are treated as possibly
  // missing.
  const { errorsToVerify, updateRequestData } = (useRouterLocation().state ??
    {}) as Partial<ChangesToConfirm>;
  // Without the stored update there would be nothing to save, so no dialog appears.
  if (!errorsToVerify || !updateRequestData) return null;
  return (
    <ConfirmationModal
      isOpen
      title={__('Your changes affect upcoming appointments')}
      description={__('These appointments will stay as booked, with the same team member.')}
      confirmButtonText={__('Save anyway')}
      onConfirm={() => onConfirm(updateRequestData)}
      onClose={() => closeModal({ redirect: true })}
      qaType="employee-form-confirm-changes"
    >
      <ul className={list}>
        {errorsToVerify.map((change) => (
          <li key={change.change}>
            <Text>{WORDS[change.change](change.appointmentsCount)}</Text>
          </li>
        ))}
      </ul>
    </ConfirmationModal>
  );
}

export const ConfirmChangesModal = createModalRoute<ConfirmChangesProps>(ConfirmChanges, 'confirm-changes');
