/*
 * Shows what team members earn on the service being edited and lets their commissions be changed,
 * for one member or in bulk. The stored settings are queried and overlaid with the edits held in
 * the service form under `commissions`; the members built from both feed the list, the filters and
 * the dialogs. A dialog's result goes through `dialog.onApply` into the form values, from which
 * the list is then built again. The edits are just put in the form here, not saved.
 */
import { useState } from 'react';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { FormSection } from '#src/catalog/section-form/formParts.tsx';
import { type ServiceValues, useServiceForm } from '#src/catalog/service-editor/serviceForm.ts';
import { useNamedLocations, useTeam } from '#src/catalog/service-editor/simpleSections.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { __ } from '#src/catalog/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { STAFF_SERVICE_ENDPOINTS } from '#src/team/paths.ts';
import {
  COMMISSION_KINDS,
  type CommissionChoice,
  getCommissionLabel,
  summarizeCampaigns,
  toCommissionChoice,
} from './commissionRules.ts';
import { getServiceCommissionSettingsV2 } from './commissions.graphql.ts';
import { CommissionsDialog, type MemberCampaigns } from './CommissionsDialog.tsx';

const Fields = FormBinding.of<ServiceValues>();

/**
 * What the bulk dialog gets from this section; the route's component adds the title, `isRouted`
 * and `onClose` itself.
 */
type BulkProps = Omit<Parameters<typeof CommissionsDialog>[0], 'title' | 'isRouted' | 'onClose'>;

const BulkEditCampaignCommissionsModal = createModalRoute<BulkProps>(
  ({ closeModal, ...props }) => (
    <CommissionsDialog {...props} isRouted title={__('Edit commissions')} onClose={() => closeModal()} />
  ),
  'bulk-edit-campaign-commissions',
);

const SERVICE = { url: STAFF_SERVICE_ENDPOINTS.commissions };

/**
 * Keeps a filter in the address, under a name such as `commissions-status`, so it outlasts a
 * reload. Without that parameter the initial value applies, and choosing the initial value passes
 * an empty string in its place.
 */
function useFilter(key: string, initial: string) {
  const name = `commissions-${key}`;
  const value = useAddressParam(name) ?? initial;
  return [
    value,
    (next: string) =>
      redirectTo(location.pathname, {
        keepQueryParams: true,
        queryParams: { [name]: next === initial ? '' : next },
      }),
  ] as const;
}

export function CommissionsSection() {
  const { values, setFieldValue } = useServiceForm();
  const [{ data, error }, retry] = useGatewayQuery({
    query: getServiceCommissionSettingsV2,
    variables: { input: { serviceId: values.id } },
    requestPolicy: 'network-only',
    context: SERVICE,
  });
  const { formatPrice } = usePriceFormatter();
  const locations = useNamedLocations();
  const [employee, setEmployee] = useFilter('employee', 'assignedToService');
  const [status, setStatus] = useFilter('status', 'enabled');
  const [search, setSearch] = useState('');
  // Holds the id and not the member, so the open dialog gets the member as rebuilt at each render.
  const [editedId, setEditedId] = useState<string>();

  // Covers the whole team, including people without settings, who get an empty list of campaigns.
  // Until the first data arrives, that goes for everyone.
  const members = useTeam().map(({ id, name }): MemberCampaigns => {
    const stored =
      data?.getServiceCommissionSettingsV2.employeeCommissionSettings.find(
        ({ employeeId }) => employeeId === id,
      )?.campaigns ?? [];
    // Deactivated campaigns are dropped. A campaign's choice is the edit waiting in the form, if
    // there is one, and otherwise the stored setting.
    return {
      id,
      name,
      campaigns: stored
        .filter(({ scheduledStatus }) => scheduledStatus !== 'DEACTIVATED')
        .map((campaign) => ({
          ...campaign,
          choice: values.commissions[campaign.campaignId]?.now ?? toCommissionChoice(campaign),
        })),
    };
  });
  const matches = matcherOf(search);
  // `assignedToService` and `enabled` are not compared by name: any value other than `all` narrows
  // the list. A member counts as enabled with at least one campaign left after the filter above.
  const shown = members.filter(
    ({ id, name, campaigns }) =>
      (employee === 'all' || values.employeeIds.includes(id)) &&
      (status === 'all' || campaigns.length > 0) &&
      matches(name),
  );
  // Looks in `members`, not in `shown`, so that changing a filter or the search doesn't take the
  // edited member away.
  const edited = members.find(({ id }) => id === editedId);

  function ratesOf({ campaigns }: MemberCampaigns) {
    // Uses the edited rate for a custom choice and the campaign's own rate otherwise. Equal labels
    // are shown once: rates of 10, 10 and 15 percent give two labels.
    const labels = campaigns.map(({ rate, choice }) =>
      getCommissionLabel(
        choice.currentOption === COMMISSION_KINDS.Custom ? choice.customRate : rate,
        formatPrice,
        choice.currentOption,
      ),
    );
    return [...new Set(labels)].join(comma());
  }
  const dialog = {
    serviceName: values.name,
    variants: values.pricingLevels,
    onApply(choices: Record<string, CommissionChoice>) {
      const changes = members
        .flatMap(({ campaigns }) => campaigns)
        .flatMap((campaign) => {
          const { campaignId: id } = campaign;
          // `before` stays at the value from ahead of the first edit: going from 10 to 15 and then
          // to 20 leaves `before` at 10 and `now` at 20. Taking it from the latest edit would lose
          // the stored value that the change started from.
          const before = values.commissions[id]?.before ?? toCommissionChoice(campaign);
          return choices[id] ? [[id, { before, now: choices[id] }] as const] : [];
        });
      // Merges by campaign id, so edits made earlier to other campaigns are kept.
      void setFieldValue('commissions', { ...values.commissions, ...Object.fromEntries(changes) });
    },
  };

  function list() {
    // Checks for data first, so an error replaces the list just when there is nothing to show.
    if (!data)
      return error ? <LoadFailure error={error} onRetry={() => retry()} /> : <Skeleton height={160} />;
    if (!shown.length && search)
      return (
        <EmptyState
          about="notFound"
          header={__('No team member found')}
          description={__('Try adjusting your search criteria')}
        />
      );
    if (!shown.length)
      return (
        <EmptyState
          about="notFound"
          header={__('No commissions set up for this service')}
          description={__(
            'Assign team members to this service and set up their commissions to see them here',
          )}
        />
      );
    // The bulk route is rendered inside this branch, so it needs loaded data and at least one
    // member shown. It edits the members that pass the filters and the search.
    return (
      <Flex direction="vertical" gap="100">
        {shown.map((member) => (
          <RecordRow
            key={member.id}
            title={member.name}
            description={[ratesOf(member), summarizeCampaigns(member.campaigns, locations)]
              .filter(Boolean)
              .join(DotCharacter)}
            onOpen={member.campaigns.length ? () => setEditedId(member.id) : undefined}
          />
        ))}
        {shown.length > 1 && (
          <div>
            <Button variant="secondary" onAction={() => BulkEditCampaignCommissionsModal.navigateTo()}>
              {__('Bulk edit')}
            </Button>
          </div>
        )}
        <BulkEditCampaignCommissionsModal.Route {...dialog} members={shown} />
      </Flex>
    );
  }

  return (
    <FormSection title={__('Commissions')} description={__('What each team member earns on this service.')}>
      <Fields.SwitchField
        name="commissionEnabled"
        label={__('Team members earn commission on this service')}
      />
      {values.commissionEnabled && (
        <>
          <ListSearch label={__('Search team members')} value={search} onChange={setSearch} />
          <FormStructure.Row splitEqually>
            <Select
              label={__('Team members')}
              value={employee}
              onChange={({ target }) => setEmployee(target.value)}
            >
              <Select.Option value="assignedToService">{__('Assigned to service')}</Select.Option>
              <Select.Option value="all">{__('All')}</Select.Option>
            </Select>
            <Select
              label={__('Commission status')}
              value={status}
              onChange={({ target }) => setStatus(target.value)}
            >
              <Select.Option value="enabled">{__('Enabled')}</Select.Option>
              <Select.Option value="all">{__('All')}</Select.Option>
            </Select>
          </FormStructure.Row>
          {list()}
        </>
      )}
      {edited && (
        <CommissionsDialog
          {...dialog}
          title={edited.name}
          members={[edited]}
          onClose={() => setEditedId(undefined)}
        />
      )}
    </FormSection>
  );
}
