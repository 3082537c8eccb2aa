/*
 * Edits the primary and secondary Pay now methods in a modal that has its own route. The list of
 * priorities becomes two form fields on opening and a list again on saving, with empty fields left
 * out. A secondary method without a primary one is refused by the validation, two equal methods by
 * `save`. After a submit, the modal closes only if the update succeeded.
 */
import { toastService } from '#src/core/notices/toastService.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { __ } from '#src/settings/texts.ts';
import { QUICK_PAY_KINDS, type QuickPayKind } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { QUICK_PAY_LABELS, readQuickPayPriorities, useUpdateQuickPayPriority } from './quickPaySettings.ts';

/** An empty text means none. */
type Values = Record<'primary' | 'secondary', QuickPayKind | ''>;

const { Select } = FormBinding.of<Values>();

/**
 * Empty fields are dropped before saving, so an empty primary with `TERMINAL` as secondary would
 * be saved as a list of `TERMINAL` alone, and the secondary method would become the primary one.
 */
const validateQuickPayPriority = ({ primary, secondary }: Values) =>
  secondary && !primary
    ? { primary: __('Select a primary method, or set secondary method to none') }
    : undefined;

const MethodSelect = (field: { name: keyof Values; label: string }) => (
  <Select {...field}>
    <Select.Option value="">{__('None')}</Select.Option>
    {QUICK_PAY_KINDS.map((kind) => (
      <Select.Option key={kind} value={kind}>
        {QUICK_PAY_LABELS[kind]()}
      </Select.Option>
    ))}
  </Select>
);

interface PriorityProps {
  priorities: readonly QuickPayKind[];
}

/**
 * The defaults fill the positions that the list lacks: a list of `TAP_TO_PAY` alone gives that as
 * primary and an empty secondary. Entries after the second aren't read.
 */
const toValues = ([primary = '', secondary = '']: readonly (QuickPayKind | '')[]): Values => ({
  primary,
  secondary,
});

function EditPriority({ priorities, closeModal }: RoutedModalProps & PriorityProps) {
  const { updateQuickPayPriority } = useUpdateQuickPayPriority();

  async function save({ primary, secondary }: Values) {
    // Two empty fields are equal too, but they are a valid choice and save an empty list. That is
    // why `primary` is tested first.
    if (primary && primary === secondary) {
      toastService.addErrorToast(__('Primary and secondary methods must be different'));
    } else if (await updateQuickPayPriority([primary, secondary].filter((kind) => kind !== ''))) {
      // Reached only when the update was saved. After a failure the modal stays open with what was
      // entered, and the update has already dealt with the error.
      toastService.addSuccessToast(__('Pay now priority updated'));
      closeModal();
    }
  }

  // The initial values and the stored ones both go through `toValues`, so the form gets them in
  // the same shape.
  return (
    <FormBinding
      initialValues={toValues(priorities)}
      stored={{ read: async () => toValues(await readQuickPayPriorities()), tables: ['sellingSettings'] }}
      validate={validateQuickPayPriority}
      onSubmit={save}
    >
      <SettingsModalForm
        title={__('Pay now priority')}
        description={__('The secondary method is used when the primary one isn’t available.')}
        width="medium"
        isEdit
        onClose={closeModal}
      >
        <MethodSelect name="primary" label={__('Primary method')} />
        <MethodSelect name="secondary" label={__('Secondary method')} />
      </SettingsModalForm>
    </FormBinding>
  );
}

export const QuickPayPriorityModal = createModalRoute<PriorityProps>(EditPriority, 'edit');
