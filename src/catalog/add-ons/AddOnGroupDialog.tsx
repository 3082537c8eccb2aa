/*
 * Shows the dialog for creating or editing a group of add-ons, with a second dialog for a single
 * add-on. The two are separate forms: applying an add-on only changes the list held by the group's
 * form, and everything reaches the server together when the group is saved. A save that fails puts
 * its message in the form and keeps the dialog open, while a successful one hands the group's id
 * to `onSaved`.
 */
import { useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { SortableRows } from '#src/catalog/menu-order/GroupedSortableList.tsx';
import { ChoiceSelect, MoneyField, ValueError } from '#src/catalog/section-form/formParts.tsx';
import { LocationTaxFields } from '#src/catalog/section-form/LocationTaxFields.tsx';
import { offlineText } from '#src/core/rest/offline.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { SectionErrorBadge, SectionTabs } from '#src/shared-ui/editor/SectionNavigation.tsx';
import { durationChoices } from '#src/catalog/service-editor/VariantFields.tsx';
import { refusalWith } from '#src/catalog/services/formRules.ts';
import { __ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import {
  type AddOnGroup,
  type AddOnGroupValues,
  type AddOnValues,
  toAddOnGroupInput,
  toAddOnGroupValues,
  toAddOnValues,
  validateAddOn,
  validateAddOnGroup,
} from './addOnGroupForm.ts';
import { services_addOnGroups, services_saveAddOnGroup } from './addOnGroups.graphql.ts';

/**
 * Ties the field components to the group's values, so that a wrong field name is a type error.
 */
const Fields = FormBinding.of<AddOnGroupValues>();
/** The form for a single add-on of the group. */
const AddOnForm = FormBinding.of<AddOnValues>();

const { SwitchField, AmountField, TextField } = Fields;

/**
 * Gives the form the stored state of a group that is being edited. It reads the list of groups and
 * picks one by id, then converts it with the same function as the initial values, so that the two
 * have the same shape.
 */
async function readGroup(groupId: string) {
  const { groups } = await readOrThrow(services_addOnGroups, {});
  const group = groups.find((one) => one?.id === groupId);
  // Throwing keeps a group that is no longer there from being taken for a new, blank one.
  if (!group) throw GONE;
  return toAddOnGroupValues(group);
}

interface AddOnGroupDialogProps {
  /**
   * Left out for a new group. The dialog's title and the `stored` reading depend on it.
   */
  group?: AddOnGroup;
  /** The service that a new group is added to. */
  serviceId?: string;
  /**
   * Gets the id from the server's answer, so it works for new groups too. A save doesn't call
   * `onClose`; what happens to the dialog afterwards is up to the owner.
   */
  onSaved: (id: string) => void;
  onClose: () => void;
}

/**
 * The number fields for the minimum and the maximum are shown only while their switches are on.
 * The commission switch also needs a permission. An existing group comes with a way to read it
 * again, tied to the `addOnGroups` table; a new one has nothing stored to read.
 */
export function AddOnGroupDialog({ group, serviceId, onSaved, onClose }: AddOnGroupDialogProps) {
  // The server refuses a second group with the same name, so a retry after a lost answer can't create two.
  const withKey = useIdempotencyKey<AddOnGroupValues>(() => false);
  // Worked out once, so a new `group` object from the parent doesn't change the initial values
  // under somebody who is typing.
  const [start] = useState(() => toAddOnGroupValues(group));

  async function save(values: AddOnGroupValues, { setErrors }: FormHelpers<AddOnGroupValues>) {
    // Used for both cases: without an argument the key is undefined, and `withKey` calls it with
    // one.
    const send = (idempotencyKey?: string) =>
      mainGraphqlClient
        .mutation(services_saveAddOnGroup, {
          input: { ...toAddOnGroupInput(values, serviceId), idempotencyKey },
        })
        .toPromise();
    // Values without an id mean that this call creates a group, which is where a repeated request
    // could do harm. An existing group is addressed by its id and goes without a key.
    const { data, error } = await (values.id ? send() : withKey(values, send));
    // Checked before the general failure, so that the message appears at the name, where it can be
    // put right, and not for the form as a whole.
    if (refusalWith(error, 'name-not-unique'))
      return setErrors({ name: __('An add-on group with this name already exists') });
    // Without data there is no id to pass on. The message says so if the device is offline, and
    // otherwise falls back to the general text.
    if (!data)
      return setErrors({
        _error:
          offlineText(error) ??
          __('The add-on group couldn’t be saved. Your changes are still here. Please try again.'),
      });
    toastService.addSuccessToast(__('Add-on group saved'));
    onSaved(data.group.id);
  }

  return (
    <FormBinding
      initialValues={start}
      validate={validateAddOnGroup}
      stored={group && { read: () => readGroup(group.id), tables: ['addOnGroups'] }}
      onSubmit={save}
    >
      {({ values }) => (
        <FormDialog
          title={group ? __('Edit add-on group') : __('New add-on group')}
          submitLabel={__('Save')}
          asksBeforeClosing
          onClose={onClose}
        >
          <TextField name="name" label={__('Group name')} maxLength={255} />
          <TextField name="promptToClient" label={__('Prompt for clients')} maxLength={255} />
          <AddOnList />
          <SwitchField name="minimumEnabled" label={__('Require a minimum')} />
          {values.minimumEnabled && (
            <AmountField name="minimumRequiredSelections" label={__('Minimum')} precision={0} onlyPositive />
          )}
          <SwitchField name="maximumEnabled" label={__('Set a maximum')} />
          {values.maximumEnabled && (
            <AmountField name="maximumAllowedSelections" label={__('Maximum')} precision={0} onlyPositive />
          )}
          <SwitchField
            name="allowsQuantityGreaterThanOne"
            label={__('Clients can add the same add-on more than once')}
          />
          <SwitchField name="onlineBookingEnabled" label={__('Available for online booking')} />
          <SwitchField name="internalUseOnly" label={__('For internal use only')} />
          <PermissionGate keys="view_compensation_settings">
            <SwitchField name="commissionEnabled" label={__('Earns commission')} />
          </PermissionGate>
          <SwitchField name="discountEnabled" label={__('Discounts apply')} />
          <SwitchField name="membershipEnabled" label={__('Memberships apply')} />
        </FormDialog>
      )}
    </FormBinding>
  );
}

function AddOnList() {
  // The list is one value of the group's form, so adding, replacing, removing and reordering each
  // hand over a whole new array. A missing value is treated as an empty list.
  const { value: addOns = [], setValue } = Fields.useFormField('serviceAddOns');
  const { formatPrice } = usePriceFormatter();
  // The add-on whose dialog is open, or undefined if none is. A new add-on is held here as well
  // and joins the list only when it is applied, so closing its dialog leaves no blank row.
  const [edited, setEdited] = useState<AddOnValues>();

  function apply(addOn: AddOnValues) {
    // An id that isn't in the list belongs to a new add-on, which goes to the end. Otherwise
    // `with` copies the array and replaces that one entry, keeping the order. With a, b, c in the
    // list, b is replaced at place 1, while d gives -1 and is appended.
    const place = addOns.findIndex(({ id }) => id === addOn.id);
    setValue(place < 0 ? [...addOns, addOn] : addOns.with(place, addOn));
    setEdited(undefined);
  }
  // A duration of zero, or an empty one, becomes a falsy value that the filter drops, so no
  // separator is left behind. With 900 seconds the row shows the price and 15 minutes; with 0 just
  // the price.
  const describe = ({ price, durationInSeconds }: AddOnValues) =>
    [
      formatPrice({ price }),
      Number(durationInSeconds) && formatDuration({ seconds: Number(durationInSeconds) }),
    ]
      .filter(Boolean)
      .join(DotCharacter);

  return (
    <Flex direction="vertical" gap="150">
      <SortableRows rows={addOns} idOf={({ id }) => id} nameOf={({ name }) => name} onReorder={setValue}>
        {(addOn, handle) => (
          <RecordRow
            title={addOn.name}
            description={describe(addOn)}
            prefix={handle}
            onOpen={() => setEdited(addOn)}
          >
            <RemoveButton
              name={addOn.name}
              onAction={() => setValue(addOns.filter((other) => other !== addOn))}
            />
          </RecordRow>
        )}
      </SortableRows>
      <ValueError<AddOnGroupValues> name="serviceAddOns" />
      <AddButton onAction={() => setEdited(toAddOnValues())}>{__('Add an add-on')}</AddButton>
      {edited && <AddOnDialog addOn={edited} onApply={apply} onClose={() => setEdited(undefined)} />}
    </Flex>
  );
}

/**
 * Edits one add-on in a form of its own. Submitting checks it with `validateAddOn` and passes the
 * values to `onApply`, without a request to the server. Closing the dialog drops the edits, since
 * the group's form hasn't seen them yet.
 */
function AddOnDialog({
  addOn,
  onApply,
  onClose,
}: {
  /**
   * For a new add-on these are blank values. The title follows the name given here and not the one
   * being typed.
   */
  addOn: AddOnValues;
  onApply: (addOn: AddOnValues) => void;
  onClose: () => void;
}) {
  // Only the open tab's fields are rendered, but both tabs belong to the one form around them,
  // which holds the values and checks them together. The error badge waits for the first attempt
  // to submit, so a blank new add-on doesn't start out marked as wrong.
  const [activeTab, setTab] = useState('basicDetails');
  return (
    <FormBinding initialValues={addOn} validate={validateAddOn} onSubmit={onApply}>
      {({ isValid, submitCount }) => (
        <FormDialog title={addOn.name || __('New add-on')} onClose={onClose}>
          <SectionTabs
            activeSection={activeTab}
            navigateToSection={setTab}
            sections={[
              {
                key: 'basicDetails',
                title: __('Basic details'),
                badge: !isValid && submitCount > 0 && <SectionErrorBadge label={__('Has errors')} />,
              },
              { key: 'settings', title: __('Settings'), badge: null },
            ]}
          />
          {activeTab === 'basicDetails' ? (
            <>
              <AddOnForm.TextField name="name" label={__('Add-on name')} maxLength={255} />
              <FormStructure.Row splitEqually>
                <MoneyField<AddOnValues> name="price" label={__('Price')} />
                <ChoiceSelect<AddOnValues>
                  name="durationInSeconds"
                  label={__('Extra time')}
                  options={durationChoices(['0', __('None')])}
                />
              </FormStructure.Row>
              <AddOnForm.TextArea name="description" label={__('Description')} maxLength={1000} />
            </>
          ) : (
            <>
              <MoneyField<AddOnValues> name="cost" label={__('Cost')} />
              <AddOnForm.TextField name="sku" label={__('SKU')} maxLength={50} />
              <LocationTaxFields />
            </>
          )}
        </FormDialog>
      )}
    </FormBinding>
  );
}
