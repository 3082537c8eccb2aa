/*
 * Renders the modal form that adds a blocked time type or edits an existing one. The optional type
 * decides which: it supplies the starting values and the id to save under, and without it the form
 * opens with defaults and saves with no id. On submit the values are turned into the server's
 * input, sent with an idempotency key, and the stored type is handed to onSaved. Validation and
 * the starting values come from blockedTimeTypes.ts, so the form itself holds no rules about them.
 */
import { __ } from '#src/calendar/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { EmojiPickerButton } from '#src/shared-ui/emoji/EmojiPickerButton.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import {
  BLOCKED_TIME_TYPE_DURATION_OPTIONS,
  type BlockedTimeType,
  type BlockedTimeTypeValues,
  compensationLabel,
  editedType,
  formatBlockedTimeTypeDuration,
  saveBlockedTimeType,
  validateBlockedTimeType,
} from './blockedTimeTypes.ts';

const Fields = FormBinding.of<BlockedTimeTypeValues>();

/**
 * The minmax(0, 1fr) column lets the name field shrink below its content width, while the auto
 * column keeps the emoji button at its own size.
 */
const named = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'start',
  gap: '100',
});
/**
 * The grid aligns both cells at the top and the text field starts with its label, so the button is
 * moved down towards the input.
 */
const besideField = css({ paddingBlockStart: '[28px]' });

interface BlockedTimeTypeFormProps {
  type?: BlockedTimeType;
  onSaved?: (type: BlockedTimeType) => void;
  onDelete?: () => unknown;
  closeModal: () => void;
}

export function BlockedTimeTypeForm({ type, onSaved, onDelete, closeModal }: BlockedTimeTypeFormProps) {
  const withKey = useIdempotencyKey<BlockedTimeTypeValues>(() => false);
  const save = saveAndClose<BlockedTimeTypeValues>({
    async save(values) {
      // The select may leave the duration as text, so "3600" becomes 3600 before it is sent.
      const input = { ...values, duration: Number(values.duration) };
      // The key is requested for exactly the input that is sent. Keep both built from the same
      // object, or a key could stand for different contents.
      const saved = await withKey(input, (idempotencyKey) =>
        saveBlockedTimeType(type?.id, { ...input, idempotencyKey }),
      );
      // Passes on the server's answer rather than the form values, because only the answer has the
      // id of a new type. A failed save throws above and never gets here.
      onSaved?.(saved);
    },
    done: __('Blocked time type saved'),
    close: closeModal,
  });
  return (
    <FormBinding {...editedType(type)} validate={validateBlockedTimeType} onSubmit={save}>
      {({ values, setFieldValue }) => (
        <SettingsModalForm
          title={type ? __('Edit blocked time type') : __('Add blocked time type')}
          width="medium"
          isEdit={Boolean(type)}
          onDelete={onDelete}
          onClose={closeModal}
        >
          <div className={named}>
            <Fields.TextField
              name="name"
              label={__('Type')}
              placeholder={__('e.g. Training break, Coffee break')}
              maxLength={100}
            />
            <div className={besideField}>
              <EmojiPickerButton
                value={values.emoji}
                onSelect={(picked) => void setFieldValue('emoji', picked.emoji)}
              />
            </div>
          </div>
          <Fields.Select name="duration" label={__('Duration')}>
            {BLOCKED_TIME_TYPE_DURATION_OPTIONS.map((seconds) => (
              <Select.Option key={seconds} value={seconds}>
                {formatBlockedTimeTypeDuration(seconds)}
              </Select.Option>
            ))}
          </Fields.Select>
          <Fields.RadioMultipleField
            name="compensationType"
            label={__('Compensation')}
            options={['PAID', 'UNPAID'].map((value) => ({ value, label: compensationLabel(value) }))}
          />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}
