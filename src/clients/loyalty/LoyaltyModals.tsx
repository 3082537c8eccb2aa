/*
 * Defines the three loyalty modals, for adjusting points, changing the tier and including an
 * excluded client, and ties them to routes. Buttons elsewhere open them through the exported route
 * objects, while LoyaltyModals mounts the routes themselves. As a modal can be opened by its route
 * before the client's summary has loaded, the first two show a placeholder until useLoyalty has a
 * value. The writes go through loyaltyWrites, and a modal closes itself after its write has
 * succeeded.
 */
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { AdjustPointsForm } from './AdjustPointsForm.tsx';
import { ADJUST_POINTS_TEST_IDS, CHANGE_TIER_FIELDS } from './loyaltyConstants.ts';
import { LoyaltyModalLayout } from './LoyaltyModalLayout.tsx';
import { changeTier, includeInLoyaltyAction } from './loyaltyWrites.ts';
import { useLoyalty } from './useLoyalty.ts';

const Fields = FormBinding.of<ChangeTierValues>();

/**
 * Stands in for a modal's content while there is no loyalty data, under the same title, so that
 * the frame looks the same once the content arrives.
 */
function Waiting({ qaType, ...modal }: { title: string; qaType?: string; onClose: () => void }) {
  const { data, hasFailed, retry } = useOpenedClient().summary;
  // Callers render this when loyalty is missing. If the summary has nevertheless arrived, waiting
  // longer won't fill the skeleton, so that case is treated as an error and offers a retry.
  const body = (
    <RetryErrorPlaceholder hasError={hasFailed || Boolean(data)} onRetry={retry}>
      <Skeleton height={160} qaType={qaType} />
    </RetryErrorPlaceholder>
  );
  return <LoyaltyModalLayout {...modal} body={body} />;
}

function AdjustPoints({ closeModal }: RoutedModalProps) {
  const loyalty = useLoyalty();
  // The wrapper drops whatever argument a handler passes, so that closeModal is called with none.
  const close = () => closeModal();
  if (!loyalty)
    return <Waiting title={__('Adjust points')} qaType={ADJUST_POINTS_TEST_IDS.skeleton} onClose={close} />;
  // Mounted once the points are known, so the form's state never starts from a missing balance.
  return <AdjustPointsForm points={loyalty.points} onClose={close} />;
}

interface ChangeTierValues {
  newTierDefinitionId: string;
}

function ChangeTier({ closeModal }: RoutedModalProps) {
  const { client } = useOpenedClient();
  const loyalty = useLoyalty();
  const close = () => closeModal();
  // Has to stay below the hooks, which must run in the same order on every render. Past this line
  // loyalty is known to be present.
  if (!loyalty) return <Waiting title={__('Change tier')} onClose={close} />;

  const field = CHANGE_TIER_FIELDS.NEW_TIER_DEFINITION_ID;
  // The select's name, the key in the initial values and the key read here are one constant, so
  // they can't drift apart.
  async function save(values: ChangeTierValues) {
    await withOutcome(changeTier(client.id, values[field]), { done: __('Tier changed') });
    // Reached if the write succeeded. After a rejection the modal stays open and keeps the chosen
    // tier.
    close();
  }
  // The select starts at the client's present tier, or with an empty value for a client who has
  // none.
  return (
    <FormBinding initialValues={{ [field]: loyalty.tier?.id ?? '' }} onSubmit={save}>
      <LoyaltyModalLayout
        title={__('Change tier')}
        onClose={close}
        body={
          <FormBinding.Form className={fieldColumn}>
            <FormBinding.FormError />
            <Fields.Select name={field} label={__('Tier')} validate={formValidators.required()}>
              {loyalty.tierDefinitions.map(({ id, name }) => (
                <Fields.Select.Option key={id} value={id}>
                  {name}
                </Fields.Select.Option>
              ))}
            </Fields.Select>
          </FormBinding.Form>
        }
        footer={
          <>
            <Button variant="secondary" onAction={close}>
              {__('Cancel')}
            </Button>
            <FormSubmitButton>{__('Save')}</FormSubmitButton>
          </>
        }
      />
    </FormBinding>
  );
}

/**
 * Doesn't need the loyalty data, just the client's id, so it has no placeholder. Closing is handed
 * to the action, which calls it after a successful write.
 */
const IncludeCustomer = ({ customerId, closeModal }: { customerId: string } & RoutedModalProps) => (
  <ConfirmationModal
    isOpen
    title={__('Enable Loyalty')}
    description={__('Are you sure you want to make this client eligible for your Loyalty program?')}
    confirmButtonText={__('Enable')}
    cancelButtonText={__('Go back')}
    onConfirm={includeInLoyaltyAction(customerId, () => closeModal())}
    onClose={() => closeModal()}
  />
);
IncludeCustomer.displayName = 'Customers.CustomerDrawer.Loyalty.IncludeCustomerInLoyaltyConfirmationModal';

export const AdjustPointsModal = createModalRoute(AdjustPoints, 'adjust-points');
export const ChangeTierModal = createModalRoute(ChangeTier, 'change-tier');
/**
 * The type argument adds customerId to what the route has to be given; LoyaltyModals passes the
 * opened client's id there.
 */
export const IncludeCustomerInLoyaltyConfirmationModal = createModalRoute<{ customerId: string }>(
  IncludeCustomer,
  'confirm-include-customer',
);

/** These modals can open over any tab. */
export const LoyaltyModals = () => (
  <>
    <AdjustPointsModal.Route />
    <ChangeTierModal.Route />
    <IncludeCustomerInLoyaltyConfirmationModal.Route customerId={useOpenedClient().client.id} />
  </>
);
