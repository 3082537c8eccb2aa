/*
 * Lists a client's patch tests with their status and dates, and opens the form to add or edit one.
 * The query asks for a limited number of tests, and "Show more" raises that number while the
 * server reports a further page. The rows and the query's state go to `CareSection`, and the modal
 * routes are rendered as its children so that the row and add actions have something to open.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { ListCustomerPatchTests } from '#src/clients/shared/clientCare.graphql.ts';
import { __ } from '#src/clients/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { CareRow, CareSection } from './CareSection.tsx';
import {
  patchTestDateText,
  patchTestStatusText,
  patchTestStatusVariant,
  patchTestTitle,
} from './patchTests.ts';
import { PatchTestStatusIcon } from './PatchTestStatusIcon.tsx';

const PatchTestForm = loadableWithRetry(() => import('./PatchTestForm.tsx'));

/**
 * Both the first amount and the step, so the list asks for 5, then 10, then 15 tests.
 */
const PAGE_SIZE = 5;

interface About {
  customerId: string;
}

/**
 * Shared by both routes. Only the edit route declares `patchTestId`; without it the form starts a
 * new test.
 */
const Form = ({ customerId, match, closeModal }: About & RoutedModalProps) => (
  <PatchTestForm
    customerId={customerId}
    patchTestId={match.params.patchTestId}
    onClose={() => closeModal()}
  />
);

const AddPatchTestModal = createModalRoute<About>(Form, 'add-patch-test');
const EditPatchTestModal = createModalRoute<About>(Form, 'edit-patch-test', 'patchTestId');

/** A client's patch tests, the latest first, to read, add, change and delete. */
export function ClientPatchTests({ customerId }: About) {
  // The total number of tests asked for, not an offset. A longer list is requested from its start
  // again, so no pages have to be joined here.
  const [first, setFirst] = useState(PAGE_SIZE);
  // Turns `createdAt` into a moment for `patchTestDateText`, which expects the business's clock.
  const moment = useSelector(providerSelectors.providerMoment);
  const query = useClientQuery(ListCustomerPatchTests, { customerId, first });
  const tests = query.data?.customer?.patchTests;
  // The rows keep the order of the answer; nothing is sorted here. The icon and the tag take their
  // variant from the same status, so their colours agree.
  const rows = nodesOf(tests).map(
    ({ id, title, status, createdAt, isExpired, confirmationRequired, expirationDate }) => (
      <CareRow
        key={id}
        icon={<PatchTestStatusIcon size="m" status={status} />}
        title={patchTestTitle(title)}
        description={patchTestDateText(moment(createdAt), isExpired, confirmationRequired, expirationDate)}
        end={<Tag variant={patchTestStatusVariant(status)}>{patchTestStatusText(status)}</Tag>}
        onAction={() => EditPatchTestModal.navigateTo([id])}
      />
    ),
  );
  // The button depends on `hasNextPage` from the last answer, so it is absent before the first
  // answer and once everything is listed. `query.fetching` marks it as pending while the longer
  // list is loading.
  return (
    <CareSection
      title={__('Patch tests')}
      addLabel={__('Add patch test')}
      emptyText={__('No patch tests recorded')}
      onAdd={() => AddPatchTestModal.navigateTo()}
      query={query}
      rows={rows}
    >
      {tests?.pageInfo.hasNextPage && (
        <Button variant="secondary" isPending={query.fetching} onAction={() => setFirst(first + PAGE_SIZE)}>
          {__('Show more')}
        </Button>
      )}
      <AddPatchTestModal.Route customerId={customerId} />
      <EditPatchTestModal.Route customerId={customerId} />
    </CareSection>
  );
}
