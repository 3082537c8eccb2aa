/*
 * Lists the item types with their number of custom rates and opens a modal in which the rates of
 * one type are viewed or changed. CustomizeItems counts the overrides in the wizard's form values
 * and navigates with the item type as the route parameter. Customize reads that parameter, gets
 * its working state from useOverrides and shares it with the list, the bulk edit controls and the
 * footer. The modal has three states: read-only, normal editing and bulk edit, which is a mode
 * within the same modal with its own title, footer and way of closing.
 */
import { useState } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __, n__, p__ } from '#src/team/texts.ts';
import { COMMISSION_ITEM_TYPES, type CommissionItemType } from '#src/team/wire.ts';
import { useCampaignWizardConfig } from './campaignWizardConfig.ts';
import type { CommissionValues } from './commissionForm.ts';
import { CommissionOverridesList } from './CommissionOverridesList.tsx';
import { describeRate, itemTypeLabel, itemTypeNames } from './commissionTerms.ts';
import {
  CustomizeItemsFilters,
  rateFilterLabels,
  useCustomizeItemsFilters,
} from './customizeItemsFilters.tsx';
import { CommissionRateInput } from './rateFields.tsx';
import {
  NO_COMMISSION,
  toCommissionRate,
  useApplyCommissionOverrides,
  useOverrides,
} from './useOverrides.ts';
import { validateRate } from './validateRate.ts';

/**
 * Bound to the values of the commission form, so both components that use it must be rendered
 * inside that form.
 */
const Fields = FormBinding.of<CommissionValues>();

const { Subsection } = FormStructure;

/**
 * Read-only wins over bulk edit. The type's label is put into the title except in bulk edit, which
 * has a fixed one.
 */
function titleOf(itemType: string, isReadOnly: boolean, isBulkEdit: boolean) {
  const values = { itemType: itemTypeLabel(itemType) };
  if (isReadOnly) return __('Commission per %{itemType}', values);
  return isBulkEdit ? __('Bulk edit') : __('Customize commission per %{itemType}', values);
}

function Customize({ match, closeModal }: RoutedModalProps) {
  // The parameter is what CustomizeItems passed to navigateTo([itemType]). The cast checks nothing
  // at runtime, so whoever navigates here has to pass a CommissionItemType.
  const itemType = match.params.itemType as CommissionItemType;
  const { isReadOnly } = useCampaignWizardConfig();
  const { money } = useBusinessFormats();
  const { resetFilters, filterValues, setFilterValue } = useCustomizeItemsFilters();
  // Just chooses the explanation in the header: with a fixed commission it states the default
  // rate, and with null it speaks of tiers.
  const { fixedCommission } = Fields.useFormContext().values;
  const overrides = useOverrides(itemType);
  // Takes the same overrides object that the list and the bulk edit work on, so Apply sees their
  // changes. The footer closes the modal only if apply returns something truthy; otherwise the
  // modal stays open.
  const apply = useApplyCommissionOverrides(overrides);
  // Read-only rules out bulk edit here once, so the code below can test isBulkEdit alone.
  const isBulkEdit = overrides.bulkEditActive && !isReadOnly;
  // Holds type and number, the shape CommissionRateInput reports. It is separate from the
  // overrides, and the chosen items get it only when applyBulkEdit is called with it.
  const [bulkRate, setBulkRate] = useState(NO_COMMISSION);
  // validateRate expects rateType and value, hence the conversion. It is worked out again on each
  // render, so the message and the disabled button follow the typing.
  const bulkError = validateRate(toCommissionRate(bulkRate));
  // Zero disables the button and makes it read Choose items. With 3 chosen and a valid rate it
  // reads Apply to 3 items.
  const chosen = overrides.bulkIds.length;

  // The shared way out of normal editing: Cancel, the modal's own close and a successful Apply all
  // come here, so the filters are reset each time.
  function close() {
    resetFilters();
    closeModal();
  }
  // In bulk edit, onClose and Cancel call clearBulkEdit instead of close, so they lead back to the
  // normal list and not out of the modal. The Bulk edit button starts with an empty selection.
  return (
    <Modal
      isOpen
      size="wide"
      mobileHeight="full"
      compactHeader
      title={titleOf(itemType, isReadOnly, isBulkEdit)}
      onClose={isBulkEdit ? overrides.clearBulkEdit : close}
    >
      <Modal.Header
        description={
          isReadOnly || isBulkEdit
            ? undefined
            : fixedCommission
              ? __('All items that earn commission get a rate of %{rate}, unless you set a custom rate.', {
                  rate: describeRate(fixedCommission, money),
                })
              : __('All items that earn commission count toward the tiers, unless you set a custom rate.')
        }
      />
      <Modal.Body>
        <Modal.Body.StickySection>
          <Flex direction="vertical" gap="200">
            <ListToolbar
              prefix={
                <>
                  <FilterSearch
                    useFiltersContext={useCustomizeItemsFilters}
                    searchKey="searchTerm"
                    placeholder={__('Search by name')}
                  />
                  <FilterSelect
                    label={__('Rate')}
                    value={filterValues.commissionRate}
                    onChange={({ target }) => setFilterValue('commissionRate', target.value)}
                  >
                    {Object.entries(rateFilterLabels()).map(([value, label]) => (
                      <Select.Option key={value} value={value}>
                        {label}
                      </Select.Option>
                    ))}
                  </FilterSelect>
                </>
              }
              suffix={
                !isReadOnly &&
                !isBulkEdit && (
                  <Button variant="secondary" shape="pill" onAction={() => overrides.selectForBulkEdit([])}>
                    {__('Bulk edit')}
                  </Button>
                )
              }
            />
            {isBulkEdit && (
              <CommissionRateInput
                name={__('Rate for the chosen items')}
                currentRateType={bulkRate.type}
                currentRateValue={bulkRate.number}
                handleRateChange={setBulkRate}
                rateError={bulkError}
              />
            )}
          </Flex>
        </Modal.Body.StickySection>
        <Modal.Body.Section>
          <CommissionOverridesList itemType={itemType} overrides={overrides} />
        </Modal.Body.Section>
      </Modal.Body>
      {!isReadOnly && (
        <Modal.Footer>
          <Modal.Footer.Content>
            {isBulkEdit ? (
              <>
                <Button variant="secondary" onAction={overrides.clearBulkEdit}>
                  {p__('Cancel and close modal', 'Cancel')}
                </Button>
                <Button
                  isDisabled={!chosen || Boolean(bulkError)}
                  onAction={() => overrides.applyBulkEdit(bulkRate)}
                >
                  {chosen
                    ? n__('Apply to %{count} item', 'Apply to %{count} items', chosen)
                    : __('Choose items')}
                </Button>
              </>
            ) : (
              <>
                <Button variant="secondary" onAction={close}>
                  {p__('Cancel and close modal', 'Cancel')}
                </Button>
                <Button onAction={() => apply() && close()}>{__('Apply')}</Button>
              </>
            )}
          </Modal.Footer.Content>
        </Modal.Footer>
      )}
    </Modal>
  );
}

/**
 * Customize itself calls useCustomizeItemsFilters, so the CustomizeItemsFilters element has to
 * wrap it from outside. The last argument names the route parameter that Customize reads as
 * match.params.itemType.
 */
const CustomizeItemsModal = createModalRoute(
  (modal: RoutedModalProps) => (
    <CustomizeItemsFilters>
      <Customize {...modal} />
    </CustomizeItemsFilters>
  ),
  'customize-items',
  'itemType',
);

/** The kinds of items, each with the number of items that have their own rate and a link to their list. */
export function CustomizeItems() {
  const { isReadOnly } = useCampaignWizardConfig();
  const { items, tieredCommission } = Fields.useFormContext().values;
  // When editing, each type is kept, even with a count of 0, since its row is the way to a first
  // custom rate. In read-only mode empty types are dropped: with 3 overrides for one type and none
  // for the others, one row remains.
  const counts = COMMISSION_ITEM_TYPES.map((itemType) => ({
    itemType,
    count: items.filter(({ group }) => group === itemType).length,
  })).filter(({ count }) => count || !isReadOnly);
  // Can happen only in read-only mode, when no item has a custom rate. The modal's route is then
  // left out as well, as no row leads to it.
  if (!counts.length) return null;
  // A count of 0 falls through to the sentence about the default, which depends on whether the
  // commission is tiered. The route is rendered once for all rows, because the row chosen is told
  // by the parameter.
  return (
    <Subsection>
      <Subsection.Header
        titleAs="h2"
        title={__('Custom rates')}
        description={isReadOnly ? undefined : __('Set a different rate, or no commission, for some items.')}
      />
      <ul>
        {counts.map(({ itemType, count }) => (
          <ListItem
            as="li"
            key={itemType}
            variant="lower"
            onAction={() => CustomizeItemsModal.navigateTo([itemType])}
          >
            <ListItem.Content>
              <Text font="body-s-medium">{itemTypeNames()[itemType]}</Text>
              <Text font="body-xs-regular" color="neutralFaded">
                {count
                  ? n__('%{count} with a custom rate', '%{count} with custom rates', count)
                  : tieredCommission
                    ? __('All items that earn commission count toward the tiers')
                    : __('All items that earn commission get the default rate')}
              </Text>
            </ListItem.Content>
            <ListItem.Suffix rightSection={<ChevronRightIcon size="s" color="neutralFaded" />} />
          </ListItem>
        ))}
      </ul>
      <CustomizeItemsModal.Route />
    </Subsection>
  );
}
