import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { LocationsField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { OwnNotificationLocations, UpdateNotificationLocations } from './workspaces.graphql.ts';

interface Values {
  locationIds: readonly string[];
}

interface LocationSelectionProps extends RoutedModalProps {
  workspaceId: string;
  available: readonly { id: string; name: string }[];
  locationIds: readonly string[];
}

function LocationSelection({ workspaceId, available, locationIds, closeModal }: LocationSelectionProps) {
  async function read() {
    const answer = await queryAnew(OwnNotificationLocations, {}, { __pid: workspaceId });
    return { locationIds: dataOf(answer).notificationLocations.locationIds };
  }
  async function save(values: Values) {
    await withOutcome(
      mutate(UpdateNotificationLocations, { locationIds: [...values.locationIds] }, workspaceId),
      { done: __('Notification locations saved') },
    );
    closeModal();
  }
  return (
    <FormBinding<Values>
      initialValues={{ locationIds }}
      stored={{ read, tables: ['notificationLocations'] }}
      onSubmit={save}
    >
      <FormDialog
        guardsChanges
        submitLabel={__('Save')}
        title={__('Select locations')}
        description={__('You’ll only get notifications about these locations.')}
        onClose={closeModal}
      >
        <LocationsField<Values>
          name="locationIds"
          label={__('Locations')}
          isLabelHidden
          locations={available}
          validate={formValidators.requiredText(__('Select at least one location'))}
        />
      </FormDialog>
    </FormBinding>
  );
}

export const LocationSelectionModal = createModalRoute(LocationSelection, 'location-selection');
