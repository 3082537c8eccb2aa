/*
 * Adds, edits or deletes one allergy of a client in a modal form. An `allergyId` leads through
 * `Edit`, which loads the allergy first; without one, the fields start from the values for a new
 * allergy. Both ways end in `AllergyFields`, where the `id` inside the values, not the prop,
 * decides between adding and editing. The form closes after a save that succeeded or a confirmed
 * deletion.
 */
import { GetAllergyForEdit, ListCustomerAllergies } from '#src/clients/shared/clientCare.graphql.ts';
import { labelOptions } from '#src/clients/shared/labelOptions.tsx';
import { __ } from '#src/clients/texts.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import {
  ALLERGY_REACTIONS,
  ALLERGY_SEVERITY_LABELS,
  ALLERGY_TYPE,
  ALLERGY_TYPE_LABELS,
  allergyFromServer,
  allergyToServer,
  type AllergyValues,
  NEW_ALLERGY_VALUES,
} from './allergies.ts';
import { CareFormWaiting } from './CareSection.tsx';
import { deleteAllergy, saveAllergy } from './clientCare.ts';

/**
 * Made once for the module, so that each render uses the same field components, with names tied to
 * `AllergyValues`.
 */
const Fields = FormBinding.of<AllergyValues>();

interface Place {
  customerId: string;
  onClose: () => void;
}

export default function AllergyForm({ allergyId, ...place }: Place & { allergyId?: string }) {
  return allergyId ? (
    <Edit allergyId={allergyId} {...place} />
  ) : (
    <AllergyFields allergy={NEW_ALLERGY_VALUES} {...place} />
  );
}

function Edit({ allergyId, customerId, onClose }: Place & { allergyId: string }) {
  const { data, isLoading, retry } = useNewestQuery(GetAllergyForEdit, { customerId, allergyId });
  const allergy = data?.customer?.allergy;
  // Covers loading, a failed read and an answer without the allergy. The last two both count as
  // failed, since the query is no longer loading, and offer a retry. The fields therefore mount
  // only with real values to start from.
  if (!allergy)
    return (
      <CareFormWaiting title={__('Edit allergy')} hasFailed={!isLoading} onRetry={retry} onClose={onClose} />
    );
  return <AllergyFields allergy={allergyFromServer(allergy)} customerId={customerId} onClose={onClose} />;
}

async function readAllergy(customerId: string, allergyId: string) {
  const { customer } = await readOrThrow(GetAllergyForEdit, { customerId, allergyId });
  // An answer without the client or the allergy is no error to the query itself, so it is turned
  // into one here. Otherwise the mapping below would get nothing to work on.
  if (!customer?.allergy) throw GONE;
  return allergyFromServer(customer.allergy);
}

function AllergyFields({ allergy, customerId, onClose }: Place & { allergy: AllergyValues }) {
  const { id } = allergy;
  // Checks whether an addition is already among the client's allergies, judged by type and name
  // alone; severity, reaction and note don't count. A missing name becomes null, because
  // `undefined` would never equal a stored null under `===`.
  const withKey = useIdempotencyKey(async (lost: AllergyValues) => {
    const { type, name = null } = allergyToServer(lost);
    const { customer } = await readOrThrow(ListCustomerAllergies, { customerId });
    return nodesOf(customer?.allergies).some((known) => known.type === type && known.name === name);
  });

  async function save(values: AllergyValues) {
    // Only an addition needs the key, since sending it twice could create two allergies, while an
    // edit names the one it changes. If this rejects, `onClose` is skipped and the form keeps what
    // was typed.
    await withOutcome(
      id ? saveAllergy(customerId, values) : withKey(values, (key) => saveAllergy(customerId, values, key)),
      { done: __('Allergy saved') },
    );
    onClose();
  }

  async function remove() {
    const isDeleted = await confirmDeletion({
      title: __('Delete this allergy?'),
      content: __('Your team will no longer be warned about it.'),
      // The `!` holds only while editing, because a new allergy has no id. `onDelete` is passed in
      // both cases, with `isEdit` telling the form which one it is.
      onDelete: () => deleteAllergy(customerId, id!),
      done: __('Allergy deleted'),
      failed: __('The allergy couldn’t be deleted. Please try again.'),
    });
    // If the person declines, the form stays open with its values.
    if (isDeleted) onClose();
  }

  // Spread ahead of the severity and reaction labels, so that "Unknown" is offered in both lists,
  // before the known answers.
  const unknown = { '': () => __('Unknown') };
  // `stored` is given only with an id, as a new allergy has nothing to read back. For the type
  // `NO_ALLERGY`, the name, severity and reaction aren't rendered, which leaves the type and the
  // note to fill in; for other types a name of up to 100 characters is required.
  return (
    <FormBinding
      initialValues={allergy}
      stored={id ? { read: () => readAllergy(customerId, id), tables: ['allergies'] } : undefined}
      onSubmit={save}
    >
      {({ values }) => (
        <SettingsModalForm
          title={id ? __('Edit allergy') : __('Add allergy')}
          width="medium"
          isEdit={Boolean(id)}
          onDelete={remove}
          onClose={onClose}
        >
          <Fields.Select name="type" label={__('Type')}>
            {labelOptions(ALLERGY_TYPE_LABELS)}
          </Fields.Select>
          {values.type !== ALLERGY_TYPE.NO_ALLERGY && (
            <>
              <Fields.TextField
                name="name"
                label={__('Allergic to')}
                validate={[formValidators.required(), formValidators.maxLength(100)]}
              />
              <Fields.Select name="severity" label={__('Severity')}>
                {labelOptions({ ...unknown, ...ALLERGY_SEVERITY_LABELS })}
              </Fields.Select>
              <Fields.Select name="reaction" label={__('Reaction')}>
                {labelOptions({ ...unknown, ...ALLERGY_REACTIONS })}
              </Fields.Select>
            </>
          )}
          <Fields.TextArea name="description" label={__('Note')} maxLength={1000} />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}
