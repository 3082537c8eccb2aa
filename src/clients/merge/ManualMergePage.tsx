/*
 * Lets the user choose which profiles belong to the same person before the merge details open.
 * ManualMerge first loads the suggested clients, then puts the form around Choice, where
 * suggestions and clients found by searching are ticked in two separate lists. The ids live in the
 * form's values and in local state, while names and contact details come from the store. Search
 * and details are modal routes within this page, so the selection survives opening them.
 */
import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { clientMergeDetailsPath, clientMergeSearchPath } from '#src/clients/paths.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { entryIndex } from '#src/core/routing/journal.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { CheckboxRow } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { ManualMergeForm, type ManualMergeValues, tickedIds } from './ManualMergeForm.tsx';
import { MergeDetailsModal, MergeSearchModal } from './manualMergeModals.tsx';
import { MERGE_ACCESS } from './mergeAccess.ts';
import { type Ids, mergeApi } from './mergeApi.ts';
import { createCustomerMergeIdentity, getCustomerMergeIdentitiesArray } from './mergeRecords.ts';
import { backToList, MergeScreen } from './MergeScreen.tsx';

type Form = FormState<ManualMergeValues>;

/** To wherever the client's drawer was open. */
const leave = () => (entryIndex() > 0 ? navigateBack() : backToList());

/**
 * Creates a merge identity for each suggestion before returning the ids, because Candidates looks
 * its rows up among those identities.
 */
async function readCandidates(customerId: string): Promise<Ids> {
  const { body } = await mergeApi.readMergeCandidates(customerId);
  const ids = body.data.map(({ id }) => id);
  for (const id of ids) createCustomerMergeIdentity(id);
  return ids;
}

/**
 * One group of rows, bound to one list of the form. The ids decide which rows exist, and the
 * form's value which of them are ticked.
 */
function Candidates({ ids, field, form }: { ids: Ids; field: keyof ManualMergeValues; form: Form }) {
  const clients = useSelector((state: StoreState) =>
    getCustomerMergeIdentitiesArray(state, ids, 'name', 'asc'),
  );
  const ticked = form.values[field];
  // Builds a new array and leaves the form's own untouched. With a and b ticked, toggling a gives
  // b alone, and toggling c gives a, b and c.
  const toggled = (id: string) =>
    ticked.includes(id) ? ticked.filter((other) => other !== id) : [...ticked, id];
  return clients.map(({ id, name, firstName, lastName, blocked, email, contactNumber }) => (
    <CheckboxRow
      key={id}
      name={field}
      label={[clientName({ name }), email].filter(Boolean).join(comma())}
      isChecked={ticked.includes(id)}
      onChange={() => void form.setFieldValue(field, toggled(id))}
    >
      <PersonLine
        avatar={
          <ClientAvatar
            customerId={id}
            size="m"
            isBlocked={blocked}
            firstName={firstName}
            lastName={lastName}
          />
        }
        name={clientName({ name })}
        detail={<bdi dir="ltr">{[contactNumber, email].filter(Boolean).join(DotCharacter)}</bdi>}
      />
    </CheckboxRow>
  ));
}

function Choice({ customerId, proposed, form }: { customerId: string; proposed: Ids; form: Form }) {
  const { values, errors, submitCount, setFieldValue, submitForm } = form;
  // Clients found by searching. Unticking one doesn't remove it from here, so its row stays and
  // can be ticked again.
  const [added, setAdded] = useState<Ids>([]);
  const ticked = useMemo(() => tickedIds(values), [values]);
  // The form starts empty, so the client the page was opened for is ticked here. The call is
  // wrapped in void because an effect may not return a promise.
  useEffect(() => void setFieldValue('INITIAL_CUSTOMERS', [customerId]), [customerId, setFieldValue]);

  async function add(id: string) {
    // A found client who is already suggested is ticked in that row. Putting the id in the other
    // list would show the client twice and count it twice in tickedIds.
    const field = proposed.includes(id) ? 'INITIAL_CUSTOMERS' : 'MANUALLY_ADDED_CUSTOMERS';
    if (field === 'MANUALLY_ADDED_CUSTOMERS') {
      // Has to finish before the identity is created and the row is added. If the read fails,
      // neither happens and nothing gets ticked.
      await readCustomerV2(id);
      createCustomerMergeIdentity(id);
      setAdded((ids) => [...new Set([...ids, id])]);
    }
    // The set keeps a client who is already ticked from being entered a second time.
    await setFieldValue(field, [...new Set([...values[field], id])]);
  }

  // Continue is disabled with nobody ticked but not with one client, where the submit brings up
  // the error. The error waits for a first submit, since the page opens with a single client
  // ticked, which already breaks the rule.
  return (
    <MergeScreen
      onClose={leave}
      action={
        <Button isDisabled={!ticked.length} onAction={submitForm}>
          {__('Continue')}
        </Button>
      }
    >
      <TitleBlock
        titleAs="h2"
        title={__('Which profiles belong to the same person?')}
        description={__(
          'Select at least two profiles. You can review what will be kept before you merge them.',
        )}
      />
      <FormBinding.Form name="mergeCustomers">
        <Candidates ids={proposed} field="INITIAL_CUSTOMERS" form={form} />
        <Candidates ids={added} field="MANUALLY_ADDED_CUSTOMERS" form={form} />
      </FormBinding.Form>
      {submitCount > 0 && errors.INITIAL_CUSTOMERS && (
        <Banner variant="error" description={errors.INITIAL_CUSTOMERS} />
      )}
      <Button
        variant="secondary"
        icon={SearchIcon}
        iconPosition="left"
        css={{ alignSelf: 'flex-start' }}
        onAction={() => navigateTo(clientMergeSearchPath(customerId))}
      >
        {__('Add another client')}
      </Button>
      <MergeSearchModal.Route onFound={add} />
      <MergeDetailsModal.Route ids={ticked} />
    </MergeScreen>
  );
}

function ManualMerge({ customerId }: { customerId: string }) {
  const { data: proposed, error, retry } = useLoadOnMount(() => readCandidates(customerId));
  // Covers both loading and failure. The form is mounted after the suggestions are there, so
  // Choice can rely on them.
  if (!proposed)
    return (
      <MergeScreen onClose={leave}>
        <Waiting error={error} retry={retry} goneText={__('This client no longer exists')} />
      </MergeScreen>
    );
  // One client is stopped by the form's check and an empty selection by the length of 0 here, so
  // the details open with at least two.
  return (
    <ManualMergeForm
      onSubmit={(values) => tickedIds(values).length && navigateTo(clientMergeDetailsPath(customerId))}
    >
      {(form) => <Choice customerId={customerId} proposed={proposed} form={form} />}
    </ManualMergeForm>
  );
}

export default function ManualMergePage() {
  const { customerId = '' } = useRouteParams();
  // The key remounts everything for another client. Without it the suggestions, which are loaded
  // on mount, and the clients added by searching would carry over from the previous one.
  return (
    <PermissionGate {...MERGE_ACCESS} withPlaceholder>
      <ManualMerge key={customerId} customerId={customerId} />
    </PermissionGate>
  );
}
