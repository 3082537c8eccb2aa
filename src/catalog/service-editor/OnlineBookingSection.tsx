/*
 * Draws the parts of the service form that deal with online booking, upselling, suggested
 * memberships and limited availability. The values live in the shared service form, so the fields
 * write there by name and nothing is saved from here. The memberships on offer come from a query
 * of their own, while the services to upsell are picked from the menu categories. The only local
 * state is whether the service picker is open.
 */
import { useState } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { WeekDays } from '#src/catalog/resources/AvailabilitySection.tsx';
import { toScheduleDays } from '#src/catalog/resources/resourceFormValues.ts';
import { USUAL_RANGE } from '#src/catalog/resources/resourceTimes.ts';
import {
  FormSection,
  GenderSelect,
  IdChecklist,
  PercentageField,
  ValueError,
} from '#src/catalog/section-form/formParts.tsx';
import { activeServices, MenuPicker, toPick } from '#src/catalog/services/MenuPicker.tsx';
import { findMenuItem, useMenuCategories } from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { services_upsellableMemberships } from './serviceEditor.graphql.ts';
import { type ServiceValues, UPSOLD_SERVICES_LIMIT, useServiceForm } from './serviceForm.ts';

const Fields = FormBinding.of<ServiceValues>();

export function OnlineBookingSection() {
  const { values, setFieldValue } = useServiceForm();
  // With this policy a cached list can show at once while a fresh one is fetched.
  const [{ data, error }, retry] = useGatewayQuery({
    query: services_upsellableMemberships,
    variables: {},
    requestPolicy: 'cache-and-network',
  });
  const week = values.serviceAvailability;
  // A week of null means that the service has no limit of its own.
  const setWeek = (next: typeof week) => void setFieldValue('serviceAvailability', next);

  // The memberships group stays out while the list loads and when it is empty, so it needs an
  // error or at least one membership. If there is both data and an error, the list wins over the
  // failure notice. Turning the availability switch on fills the week from USUAL_RANGE. Turning it
  // off stores null, so hours edited before are not there when it is turned on again.
  return (
    <>
      <FormSection title={__('Online booking')}>
        <Fields.SwitchField name="onlineBookingEnabled" label={__('Clients can book it online')} />
        <GenderSelect />
      </FormSection>
      <FormSection
        title={__('Upselling')}
        description={__('Recommend extras to clients who book this service online.')}
      >
        <Fields.SwitchField
          name="serviceUpsellingEnabled"
          label={__('Suggest other services at a discount')}
        />
        {values.serviceUpsellingEnabled && <UpsoldServices ownId={values.id} />}
      </FormSection>
      {(Boolean(error) || Boolean(data?.memberships.length)) && (
        <FormSection title={__('Memberships')} description={__('Memberships to suggest with this service.')}>
          {data ? (
            <IdChecklist<ServiceValues>
              name="upsellMembershipIds"
              allLabel={__('All memberships')}
              options={data.memberships}
            />
          ) : (
            <LoadFailure error={error} onRetry={() => retry()} />
          )}
        </FormSection>
      )}
      <FormSection
        title={__('Availability')}
        description={__(
          'Now you can customize when particular services are available, in addition to your team’s working hours.',
        )}
      >
        <Switch
          label={__('Limit to certain days and times')}
          isSelected={Boolean(week)}
          onChange={({ target }) => setWeek(target.checked ? toScheduleDays(() => [USUAL_RANGE]) : null)}
        />
        {week && <WeekDays week={week} onChange={setWeek} />}
        <ValueError<ServiceValues> name="serviceAvailability" />
      </FormSection>
    </>
  );
}

function UpsoldServices({ ownId }: { ownId?: string }) {
  // A form without a list counts as one with no services chosen.
  const { value: chosen = [], setValue } = Fields.useFormField('upselling.selectedServices');
  const categories = useMenuCategories();
  const [isPicking, setIsPicking] = useState(false);
  // The picker leaves out the service itself and those already chosen, which keeps duplicates out
  // of the list and the row keys unique. A new service has no id, so only the second test matters
  // then. Picking c when a and b are chosen stores a, b, c. At the limit a note replaces the
  // button; its text spells out the number, so it must change together with UPSOLD_SERVICES_LIMIT.
  return (
    <>
      <PercentageField<ServiceValues> name="upselling.discountValue" label={__('Discount')} />
      {chosen.map((id) => {
        // An id that the menu doesn't know still gets a row, so that it can be removed.
        const name = findMenuItem(categories, 'service', id)?.name ?? __('Deleted service');
        return (
          <RecordRow key={id} title={name}>
            <RemoveButton name={name} onAction={() => setValue(chosen.filter((other) => other !== id))} />
          </RecordRow>
        );
      })}
      <ValueError<ServiceValues> name="upselling.selectedServices" />
      {chosen.length < UPSOLD_SERVICES_LIMIT ? (
        <AddButton onAction={() => setIsPicking(true)}>{__('Add service')}</AddButton>
      ) : (
        <Text font="body-xs-regular" color="neutralFaded">
          {__('Select up to 5 services')}
        </Text>
      )}
      {isPicking && (
        <MenuPicker
          title={__('Add service')}
          picks={activeServices(categories)
            .filter(({ id }) => id !== ownId && !chosen.includes(id))
            .map(toPick)}
          onPick={(id) => setValue([...chosen, id])}
          onClose={() => setIsPicking(false)}
        />
      )}
    </>
  );
}
