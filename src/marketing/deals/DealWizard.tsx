/*
 * Creates or edits a deal in four steps that fill in one set of form values. The id in the route
 * decides which: without one, or with the word new, the form starts blank; any other id is read
 * first and turned into form values. Saving turns the values back into a configuration and sends
 * it, then returns to the address remembered from the opening. A failed save puts its errors on
 * the form instead.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { dealConfigurationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import type { DealConfiguration, DealType } from '#src/marketing/wire.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { WizardForm } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { blankDeal, type DealValues, toDealConfiguration, toDealValues } from './dealForm.ts';
import { dealSelectors } from './dealModels.ts';
import { createDeal, readDeals, readDealsList, updateDeal } from './dealsApi.ts';
import { getDealsReturnPath, returnFromDeal } from './dealsReturnPath.ts';
import { DetailsStep, DiscountStep, ItemsStep, LimitsStep } from './dealSteps.tsx';

const NEW = 'new';

/**
 * Serves both the first load and the form's own reading of stored values, so both fail with GONE
 * if the store has no such deal after the read.
 */
async function readDeal(id: string) {
  await readDeals(id);
  const deal = dealSelectors.getDealsDict(store.getState())[id];
  if (!deal) throw GONE;
  return deal;
}

type NewDeal = DealConfiguration & { dealType: DealType };

/**
 * Reads the list anew without filters and looks for a deal of exactly the same name. Only the ids
 * from this answer are searched, because the dictionary may also hold deals from other reads.
 */
async function isListed({ name }: NewDeal) {
  const { ids } = await readDealsList({});
  const dict = dealSelectors.getDealsDict(store.getState());
  return ids.some((id) => dict[id]?.currentVersion?.name === name);
}

/** The field for the code is on an earlier step than the button that saves. */
const CODE_TAKEN = {
  fields: [
    {
      code: 'taken',
      // A getter, so the text is looked up when the message is needed and not once when the module
      // loads.
      get message() {
        return __('Another deal already uses this code. Choose a different one.');
      },
    },
  ],
};

function Wizard({ id }: { id: string }) {
  const isNew = id === NEW;
  const { today } = useBusinessFormats();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const { data: deal, error, retry } = useNewestRead(isNew ? undefined : id, readDeal);
  // Passing the function itself makes React call it on the first render only. The way back
  // therefore stays the same while the steps change the address.
  const [returnPath] = useState(getDealsReturnPath);
  const withKey = useIdempotencyKey<NewDeal>(isListed);
  const blank = blankDeal(
    locations.map((location) => location.id),
    today(),
  );
  // Locations are needed for editing too, since toDealValues takes the blank deal built from them.
  // Until they are there, the modal waits and has no steps.
  const isThere = locations.length > 0 && (isNew || deal);

  async function save(values: DealValues, { setErrors }: FormHelpers<DealValues>) {
    const terms = toDealConfiguration(values);
    try {
      await withOutcome<Promise<unknown>>(
        isNew
          ? withKey({ ...terms, dealType: values.dealType }, (key) =>
              createDeal({ ...terms, dealType: values.dealType }, key),
            )
          : updateDeal(id, terms),
        { done: isNew ? __('Deal created') : __('Deal saved') },
      );
      // Reached only if the awaited save didn't throw, so a failure leaves the wizard open with
      // the answers still in it.
      returnFromDeal(returnPath);
    } catch (failure) {
      setErrors(mapApiErrorsToFormErrors(failure, CODE_TAKEN));
    }
  }

  return (
    <WizardModal
      title={isNew ? __('New deal') : __('Edit deal')}
      basePath={dealConfigurationPath(id)}
      onClose={() => returnFromDeal(returnPath)}
      waiting={!isThere && { error, retry }}
      steps={
        isThere
          ? [
              { id: 'details', content: <DetailsStep isNew={isNew} /> },
              { id: 'discount', content: <DiscountStep /> },
              { id: 'items', content: <ItemsStep /> },
              { id: 'limits', content: <LimitsStep /> },
            ]
          : []
      }
    >
      {(step) => (
        <WizardForm<DealValues>
          initialValues={deal ? toDealValues(deal, blank) : blank}
          hasAnswers={!isNew}
          stored={
            isNew
              ? undefined
              : { read: async () => toDealValues(await readDeal(id), blank), tables: ['deals'] }
          }
          onSubmit={save}
        >
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

/** Makes a deal, or changes one. */
export default function DealWizard() {
  const { id = NEW } = useRouteParams();
  // The key makes React mount a new Wizard when the id changes, so state such as the return path
  // never passes from one deal to another.
  return (
    <PermissionGate keys="deals_management" withPlaceholder>
      <Wizard key={id} id={id} />
    </PermissionGate>
  );
}
