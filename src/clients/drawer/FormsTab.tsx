/*
 * Lists a client's form requests by month, newest first, with a button that leads to the choice of
 * a new form. The pages fix which requests are listed and in what order, while the forms
 * themselves are looked up by id in the store. The rows are then grouped into month sections, and
 * a deletion in one of them reloads the pages.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { consultationFormRequestSelectors } from '#src/clients/shared/consultationFormRequestSelectors.ts';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { FormReminderModal } from '#src/clients/shared/FormReminderModal.tsx';
import { __ } from '#src/clients/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { ConsultationFormsMonthSection } from './ConsultationFormsMonthSection.tsx';
import { PagedList } from './PagedList.tsx';
import { readByOffset, usePages } from './usePages.ts';

export function FormsTab() {
  const { client } = useOpenedClient();
  const customerId = client.id;
  // Either permission is enough for the add button, but it is left out for a deleted client.
  const { editClientResponses, manageConsultationForms } = usePermissions();
  const moment = useSelector(providerSelectors.providerMoment);
  const known = useSelector((state: StoreState) =>
    consultationFormRequestSelectors.getConsultationFormsHistory(state, customerId),
  );
  // The descending sort matters beyond the request, because byMonth keeps the order it is given
  // and doesn't sort again. The customer id is a dependency, so that another client gets a list of
  // their own.
  const pages = usePages(
    (after) =>
      readByOffset(after, (page) =>
        consultationFormsApi.readConsultationFormsRequestsList({
          ...page,
          customerId,
          sortBy: 'created-at',
          sortOrder: 'desc',
        }),
      ),
    [customerId],
  );

  // The customer travels in the query, and the path being left travels in the navigation state as
  // redirectFrom.
  const add = () =>
    navigateTo(CONSULTATION_FORM_ROUTES.formSelection.path, {
      queryParams: { customerId },
      userState: { redirectFrom: window.location.pathname },
    });
  // Takes the first seven characters of the plain date as the month, so 2024-05-17 and 2024-05-02
  // both fall under '2024-05'. Map.groupBy keeps groups in the order of their first row, which
  // leaves the newest month on top. An id with no form in the store is dropped by the empty array
  // instead of breaking the grouping.
  const byMonth = (rows: readonly { id: string }[]) => [
    ...Map.groupBy(
      rows.flatMap(({ id }) => known[id] ?? []),
      ({ createdOnUtc }) => moment(createdOnUtc).toPlainDate().toString().slice(0, 7),
    ),
  ];

  return (
    <>
      {(editClientResponses || manageConsultationForms) && !client.deletedAt && (
        <Button
          variant="secondary"
          icon={PlusIcon}
          iconPosition="left"
          css={{ alignSelf: 'flex-start' }}
          onAction={add}
        >
          {__('Add a form')}
        </Button>
      )}
      <PagedList pages={pages} empty={<EmptyState about="documents" isWhole header={__('No forms')} />}>
        {(rows) => (
          <Timeline itemsAlignment="card">
            {byMonth(rows).map(([date, forms], index) => (
              <ConsultationFormsMonthSection
                key={date}
                date={date}
                forms={forms}
                customer={client}
                isFirst={!index}
                onDeleted={pages.reload}
              />
            ))}
          </Timeline>
        )}
      </PagedList>
      <FormReminderModal.Route />
    </>
  );
}
