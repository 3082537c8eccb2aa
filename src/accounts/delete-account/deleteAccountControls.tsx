/*
 * Supplies the controls from which an account deletion form is put together: the close button, the
 * header's actions, the choice of a reason and the consequences to accept. The two form controls
 * receive their field names from the caller and keep their values in the surrounding form, so they
 * have to be rendered inside one. Their options come from the lists in deleteAccount.ts and are
 * translated during rendering.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { formValidators } from '#src/core/validators/formValidators.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ReasonSelection } from '#src/shared-ui/wizard/ReasonSelection.tsx';
import { DELETE_ACCOUNT_CONSEQUENCES, DELETE_ACCOUNT_REASONS } from './deleteAccount.ts';

/**
 * The record type is loose because these controls serve forms with different values. The FieldName
 * props tie the names to the caller's own type instead.
 */
const Fields = FormBinding.of<Record<string, unknown>>();

/**
 * The two layouts carry different qaType values, so a selector written for one won't find the
 * other.
 */
export const DeleteAccountCloseButton = ({
  isMobile = false,
  onClose,
}: {
  isMobile?: boolean;
  onClose: () => void;
}) =>
  isMobile ? (
    <Button
      variant="tertiary"
      size="l"
      isCompact
      icon={CloseIcon}
      isLabelHidden
      qaType="close-button"
      onAction={() => onClose()}
    >
      {__('Close')}
    </Button>
  ) : (
    <Button variant="secondary" size="l" qaType="header-close-button" onAction={() => onClose()}>
      {__('Close')}
    </Button>
  );

interface HeaderActionsProps {
  isMobile: boolean;
  isFinal?: boolean;
  onClose: () => void;
  /** On a phone, they are at the bottom instead. */
  buttons?: ReactNode;
}

/**
 * On a phone the buttons passed in are ignored and only the close button comes back, so the caller
 * has to place them elsewhere. With isFinal there is no close button either, and a phone then gets
 * false, which React renders as nothing.
 */
export function DeleteAccountHeaderActions({ isMobile, isFinal, onClose, buttons }: HeaderActionsProps) {
  const close = !isFinal && <DeleteAccountCloseButton isMobile={isMobile} onClose={onClose} />;
  if (isMobile) return close;
  return (
    <ButtonGroup size="l" wrap="nowrap">
      {close}
      {buttons}
    </ButtonGroup>
  );
}

interface ReasonSelectionProps<Values> {
  name: FieldName<Values>;
  noteFieldName: FieldName<Values>;
  label: string;
}

/**
 * Only the reason is bound and validated here. The name of the note's field goes on to
 * ReasonSelection with the other props, and the note stays optional for each reason, including
 * 'other'.
 */
export function DeleteAccountReasonSelection<Values>(props: ReasonSelectionProps<Values>) {
  const { value, setValue, error } = Fields.useFormField<string, string>(props.name, {
    validate: formValidators.requiredText(__('Select a reason')),
  });
  // Object.entries keeps the order in which the reasons are written, so that is also the order on
  // the screen.
  const reasons = Object.entries(DELETE_ACCOUNT_REASONS).map(([id, label]) => ({
    id,
    label: label(),
    hasNote: true,
    notePlaceholder: __('Tell us more (optional)'),
  }));
  return (
    <ReasonSelection
      {...props}
      reasons={reasons}
      value={value}
      error={error}
      onChange={setValue}
      noteMaxLength={500}
    />
  );
}

/**
 * Validation counts the ticked boxes without looking at which they are: with two consequences, one
 * tick gives 1 < 2 and an error, and two ticks pass. This relies on the options having distinct
 * values.
 */
export const DeleteAccountConsequences = <Values,>(props: { name: FieldName<Values>; label: string }) => (
  <Fields.CheckboxMultipleField
    {...props}
    isLabelHidden
    options={DELETE_ACCOUNT_CONSEQUENCES.map(({ value, label }) => ({ value, label: label() }))}
    validate={(accepted: string[]) =>
      accepted.length < DELETE_ACCOUNT_CONSEQUENCES.length ? __('Check every box to continue') : undefined
    }
  />
);
