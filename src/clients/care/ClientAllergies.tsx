/*
 * Lists a client's allergies and opens the form to add or edit one. The query's edges pass through
 * `allergyListItems` and `withoutDenials` to become rows, which `CareSection` shows together with
 * the loading, error and empty states. Clicking a row or the add button navigates to a modal
 * route, and both routes render the same lazily loaded form.
 */
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { ListCustomerAllergies } from '#src/clients/shared/clientCare.graphql.ts';
import { __ } from '#src/clients/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  ALLERGY_TYPE,
  allergyFromServer,
  allergyHelperText,
  allergyListItems,
  withoutDenials,
} from './allergies.ts';
import { CareRow, CareSection } from './CareSection.tsx';

const AllergyForm = loadableWithRetry(() => import('./AllergyForm.tsx'));

interface About {
  customerId: string;
}

/**
 * Shared by both routes. Only the edit route declares `allergyId`, so the id is undefined when
 * adding.
 */
const Form = ({ customerId, match, closeModal }: About & RoutedModalProps) => (
  <AllergyForm customerId={customerId} allergyId={match.params.allergyId} onClose={() => closeModal()} />
);

const AddAllergyModal = createModalRoute<About>(Form, 'add-allergy');
const EditAllergyModal = createModalRoute<About>(Form, 'edit-allergy', 'allergyId');

/** A client's allergies. Entries that a colleague adds appear immediately. */
export function ClientAllergies({ customerId }: About) {
  const query = useClientQuery(ListCustomerAllergies, { customerId });
  // Falls back to no edges while loading or without a customer; `CareSection` looks at
  // `query.data` to tell loading from an empty list.
  const edges = query.data?.customer?.allergies.edges ?? [];
  const rows = withoutDenials(allergyListItems(edges)).map(({ id, title, color, type }) => {
    const Icon = type === ALLERGY_TYPE.NO_ALLERGY ? CheckCircleIcon : WarningIcon;
    // The description is built from the full node, because the item's own `helperText` leaves the
    // reaction out. The `find` can't miss, since each item's id comes from these same edges.
    return (
      <CareRow
        key={id}
        icon={<Icon size="l" color={color} />}
        title={title}
        description={allergyHelperText(allergyFromServer(edges.find(({ node }) => node.id === id)!.node))}
        onAction={() => EditAllergyModal.navigateTo([id])}
      />
    );
  });
  return (
    <CareSection
      title={__('Allergies')}
      addLabel={__('Add allergy')}
      emptyText={__('No allergies recorded')}
      onAdd={() => AddAllergyModal.navigateTo()}
      query={query}
      rows={rows}
    >
      <AddAllergyModal.Route customerId={customerId} />
      <EditAllergyModal.Route customerId={customerId} />
    </CareSection>
  );
}
