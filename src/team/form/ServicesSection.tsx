/*
 * Lets the user choose the services a team member can be booked for. ServicesSection first looks
 * at the booking switch in the unsaved form values, and points to the settings section while it is
 * off. Otherwise ServiceChoice loads the catalog, groups it and writes the chosen ids to
 * serviceIds. Ids that the catalog doesn't offer are carried along unseen, because the list could
 * only drop them.
 */
import { use, useMemo, useState } from 'react';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { groupedSelectOptions, valuesOf } from '#src/shared-ui/select-services/groupedSelectOptions.ts';
import { ServiceList, ServiceListSkeleton } from '#src/shared-ui/select-services/ServiceList.tsx';
import { __, html__ } from '#src/team/texts.ts';
import { FormSection } from './FormSection.tsx';
import { staff_teamMembersForm_getCatalogItems } from './formServices.graphql.ts';
import { toServiceGroups } from './serviceGroups.ts';
import { TeamMemberFormContext } from './TeamMemberFormContext.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

const Fields = FormBinding.of<TeamMemberValues>();

/**
 * Requests the menu in a single page. Nothing here loads a further page, so services beyond this
 * number would not be listed.
 */
const WHOLE_MENU = 99_999;

function ServiceChoice() {
  // A cached menu is shown at once while a fresh one is fetched, so the groups can change while
  // the section is open.
  const [{ data, error }, retry] = useGatewayQuery({
    query: staff_teamMembersForm_getCatalogItems,
    variables: { first: WHOLE_MENU },
    requestPolicy: 'cache-and-network',
  });
  // Grouped again only when the data changes, and not on each letter typed in the search.
  const groups = useMemo(
    () => toServiceGroups(data?.catalogItems.edges.map(({ node }) => node) ?? []),
    [data],
  );
  // The search is no form value: it is lost when the user leaves this section and doesn't count as
  // a change.
  const [search, setSearch] = useState('');
  const { value: chosen = [], setValue } = Fields.useFormField('serviceIds');

  // An error matters only while there is no menu to show. A failed refresh leaves the cached one
  // in use.
  if (!data) return error ? <LoadFailure error={error} onRetry={() => retry()} /> : <ServiceListSkeleton />;
  if (!groups.length)
    return (
      <EmptyState
        about="services"
        header={__('No services')}
        description={__('Add services to your catalog')}
        action={{ text: __('Add service'), onAction: () => navigateTo(SERVICE_MENU_PATHS.LIST) }}
      />
    );
  // Built from all groups and not from the search results, so a chosen service that the search
  // hides isn't mistaken for one that is no longer offered.
  const offered = new Set(valuesOf(groups));
  // Archived services keep their team members, in case they are restored.
  const kept = chosen.filter((id) => !offered.has(id));
  // Each change writes the kept ids back in front of the list's selection. With a and b offered
  // and a and x chosen, the list sees only a; adding b stores x, a, b. Passing the list's ids
  // alone would remove x without the user noticing.
  return (
    <>
      <ListSearch label={__('Search services')} value={search} onChange={setSearch} />
      {groupedSelectOptions(groups, search).length ? (
        <ServiceList
          groups={groups}
          search={search}
          selected={chosen.filter((id) => offered.has(id))}
          onChange={(ids) => setValue([...kept, ...ids])}
        />
      ) : (
        <EmptyState
          about="notFound"
          header={__('No results found')}
          description={__('Try adjusting your search criteria')}
        />
      )}
    </>
  );
}

export function ServicesSection() {
  const { navigateToSection } = use(TeamMemberFormContext);
  // Read from the form and not from the stored person, so turning the switch on in the settings
  // opens the choice before saving. While it is off, this section leaves serviceIds as they are.
  const { providesServices } = Fields.useFormContext().values;
  return (
    <FormSection title={__('Services')} description={__('Choose what they can be booked for.')}>
      {providesServices ? (
        <ServiceChoice />
      ) : (
        <EmptyState
          about="calendar"
          header={__('Not visible on the calendar')}
          description={html__(
            'To choose services they provide <a>allow calendar bookings</a>',
            {},
            { a: (text) => <LinkButton onAction={() => navigateToSection('settings')}>{text}</LinkButton> },
          )}
        />
      )}
    </FormSection>
  );
}
