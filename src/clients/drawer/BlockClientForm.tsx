/*
 * Collects a blocking reason in a dialog and hands it to the caller as a single string. The form's
 * current values decide whether the note field is shown, and `block` picks between the note and
 * the preset reason. The blocking itself is up to `onBlock`.
 */
import { __ } from '#src/clients/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';

const Fields = FormBinding.of<BlockValues>();

/**
 * Shares one select with the preset texts, so it must differ from all of them. It isn't passed to
 * `onBlock`, since the note takes its place.
 */
export const BLOCK_REASON_OTHER = '0';
/**
 * Limits both typing in the field and validation, so the two can't drift apart.
 */
const LONGEST_NOTE = 100;

/**
 * The translated text is also the option's value, so `onBlock` receives the reason in the language
 * on screen.
 */
const presetReasons = () => [
  __('Too many no-shows'),
  __('Too many late cancellations'),
  __('Too many reschedules'),
  __('Rude or inappropriate to a team member'),
  __('Refused to pay'),
  __('Booked fake appointments'),
];

interface BlockValues {
  blockReason: string;
  /** For a reason that isn't in the list. */
  note: string;
}

interface BlockClientFormProps {
  title: string;
  /** Called with the reason, or with the note if "Other" was chosen. */
  onBlock: (blockNote: string) => Promise<unknown>;
  onClose: () => void;
}

/** Asks why one or several clients are blocked. */
export function BlockClientForm({ title, onBlock, onClose }: BlockClientFormProps) {
  // Closes only after `onBlock` has resolved; if it rejects, `onClose` isn't reached. A note typed
  // before switching to a preset reason is ignored.
  async function block({ blockReason, note }: BlockValues) {
    await onBlock(blockReason === BLOCK_REASON_OTHER ? note.trim() : blockReason);
    onClose();
  }

  return (
    <FormBinding initialValues={{ blockReason: '', note: '' }} onSubmit={block}>
      {({ values }) => (
        <FormDialog
          title={title}
          description={__(
            'Blocked clients can’t book online. They won’t be notified, and you can still book appointments for them.',
          )}
          submitLabel={__('Block')}
          isDestructive
          mobileHeight="hug"
          onClose={onClose}
        >
          <Fields.Select
            name="blockReason"
            label={__('Select blocking reason')}
            placeholder={__('Select blocking reason')}
            validate={formValidators.required()}
          >
            {presetReasons().map((reason) => (
              <Fields.Select.Option key={reason} value={reason}>
                {reason}
              </Fields.Select.Option>
            ))}
            <Fields.Select.Option value={BLOCK_REASON_OTHER}>{__('Other')}</Fields.Select.Option>
          </Fields.Select>
          {values.blockReason === BLOCK_REASON_OTHER && (
            <Fields.TextArea
              name="note"
              label={__('Note')}
              placeholder={__('Add note')}
              maxLength={LONGEST_NOTE}
              validate={[
                formValidators.requiredText(__('Note required')),
                formValidators.maxLength(LONGEST_NOTE),
              ]}
            />
          )}
        </FormDialog>
      )}
    </FormBinding>
  );
}
