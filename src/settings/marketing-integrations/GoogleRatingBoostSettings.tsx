/*
 * Edits the minimum rating of the rating boost in a modal form. The stored value is read first and
 * becomes the form's initial value; `ReviewTrigger` binds the rating input to that field, and
 * submitting saves it and closes the modal.
 */
import { AddOnSettingsModal } from '#src/settings/add-ons/AddOnSettingsModal.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { readBoost, saveRatingBoost, useRatingBoost } from './googleRatingBoost.ts';
import { ReviewTriggerSection } from './ReviewTriggerSection.tsx';
import { DEFAULT_MIN_RATING } from './wire.ts';

interface RatingBoostValues {
  minRating: number;
}

const Fields = FormBinding.of<RatingBoostValues>();

const close = () => AddOnSettingsModal.navigateBack();

function ReviewTrigger() {
  // The default stands in only while the field has no value; a stored rating takes precedence.
  const { value = DEFAULT_MIN_RATING, setValue } = Fields.useFormField('minRating', {
    words: () => ({ label: __('Minimum rating') }),
  });
  return <ReviewTriggerSection minRating={value} setMinRating={setValue} />;
}

/** What `AddOnSettingsModal` shows for the rating boost. */
export default function GoogleRatingBoostSettings() {
  const { data, error } = useRatingBoost();
  if (!data) {
    // The modal's frame shows the error and offers to try again.
    if (error) throw error;
    // Nothing is rendered until the data is there, because `initialValues` needs the stored
    // rating.
    return null;
  }
  return (
    <FormBinding
      initialValues={{ minRating: data.minRating }}
      stored={{
        // Reduces the fresh answer to the one field of the form, so that it has the same shape as
        // `initialValues`.
        read: async () => ({ minRating: (await readBoost()).minRating }),
        tables: ['marketingIntegrations'],
      }}
      onSubmit={saveAndClose({
        // `isEnabled` is not part of the input, so this form asks for no change of the on/off
        // state.
        save: ({ minRating }: RatingBoostValues) => saveRatingBoost({ minRating }),
        done: __('Settings saved'),
        close,
      })}
    >
      <SettingsModalForm title={__('Google rating boost')} width="medium" skipFormStructure onClose={close}>
        <ReviewTrigger />
      </SettingsModalForm>
    </FormBinding>
  );
}
