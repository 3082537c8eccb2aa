/*
 * Asks the user to confirm a legal entity's verified details. A warning callout opens a routed
 * modal whose route parameter carries the entity's id, and the modal looks that id up among the
 * legal entities it is given. It lists the details and offers two ways on: confirming them with a
 * mutation, or going elsewhere to have them changed. The list needs field configurations that load
 * separately, so the modal opens before them and shows a skeleton or a load failure in its place.
 * Confirming stays disabled until there are details to look at.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { EDIT_BILLING } from '#src/payment-processing/billing/editBilling.ts';
import { billingDetailsPath, CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { textOfAnswer } from '#src/payment-processing/verification/textOfAnswer.ts';
import { useLegalEntitiesBillingEnabled } from '#src/settings/shared/billingMigration.ts';
import {
  billedFieldsOf,
  getPersonName,
  getVerifiedEntityName,
  type LegalEntity,
} from '#src/settings/shared/legalEntities.ts';
import { LegalEntityDetailsList } from '#src/settings/shared/LegalEntityDetailsList.tsx';
import { useLegalEntityFieldConfigurations } from '#src/settings/shared/legalEntityFieldConfigurations.ts';
import { getKycFieldUiConfig } from '#src/settings/shared/legalEntityFieldLooks.ts';
import { splitLegalEntityFieldsForDisplay } from '#src/settings/shared/legalEntityFields.ts';
import { getRepresentativeRoleLabel } from '#src/settings/shared/legalEntityOptionLabels.ts';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { overview_confirmDataReview } from './overview.graphql.ts';

/** Once a year the payments provider asks whether the verified details are still true. */
export const DataReviewCallout = ({ legalEntityId }: { legalEntityId: string }) => (
  <Callout
    variant="warning"
    title={__('Are these details still correct?')}
    description={__(
      'The payments provider checks your details once a year. Confirm them to keep getting your payouts.',
    )}
    css={{ marginBlockStart: '150' }}
  >
    <Button onAction={() => DataReviewModal.navigateTo([legalEntityId])}>{__('Check details')}</Button>
  </Callout>
);

/**
 * Turns the entity into rows of header and description. Until the field configurations are there
 * it returns only error and retry, and ReviewDetails tells the two cases apart by whether details
 * is set, so an empty array wouldn't do for "not loaded yet".
 */
function useDetails(entity: LegalEntity) {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  const { formatPrice } = usePriceFormatter();
  const { fieldConfigurations, error, retry } = useLegalEntityFieldConfigurations({
    countryCode,
    legalEntityType: entity.businessType ?? undefined,
  });
  // The hooks are all called above this return, because their order has to stay the same between
  // renders.
  if (!fieldConfigurations) return { error, retry };

  // Gives undefined for a key without a configuration. Such a field passes the FILES filter below
  // and is listed.
  const typeOf = (key: string) => fieldConfigurations.find((one) => one.key === key)?.fieldType;
  // Fields of type FILES are left out. A missing or empty value is kept as it is and isn't sent
  // through textOfAnswer. The split comes last, so it works on text that is already formatted.
  const { nonAddressFields, addressString } = splitLegalEntityFieldsForDisplay(
    billedFieldsOf(entity)
      .filter(({ key }) => typeOf(key) !== 'FILES')
      .map(({ key, value }) => ({ key, value: value && textOfAnswer(value, typeOf(key), formatPrice) })),
  );
  // The order is fixed: plain fields, one address row, then a row for each child entity of type
  // INDIVIDUAL. The fallback header uses || so that an empty role label also becomes "Person".
  const details = [
    ...nonAddressFields.map(({ key, value }) => ({
      header: getKycFieldUiConfig({ key, countryCode }).label,
      description: value,
    })),
    { header: __('Address'), description: addressString },
    ...entity.childEntities
      .filter(({ type }) => type === 'INDIVIDUAL')
      .map((person) => ({
        header: getRepresentativeRoleLabel(person.roles) || __('Person'),
        description: getPersonName(person),
      })),
  ];
  return { details, error, retry };
}

function ReviewDetails({
  entity,
  closeModal,
}: { entity: LegalEntity } & Pick<RoutedModalProps, 'closeModal'>) {
  const { details, error, retry } = useDetails(entity);
  const { enabled: isOwnToChange } = useLegalEntitiesBillingEnabled();
  // Closes the modal only after success. The second handler absorbs a rejection, so a failed
  // attempt leaves the modal open for another try and causes no unhandled rejection.
  const confirm = () =>
    withOutcome(
      orFail(mainGraphqlClient.mutation(overview_confirmDataReview, { input: { legalEntityId: entity.id } })),
      {
        done: __('Thank you. Your details are confirmed.'),
        failed: __('Your details couldn’t be confirmed. Please try again.'),
      },
    ).then(
      () => closeModal(),
      () => {},
    );
  const page = CARD_PROCESSING_PATHS.ROOT;
  // With isOwnToChange the user edits the billing details of this entity, and the current page
  // goes along as redirectTo. Otherwise the button opens the support drawer on the same page, and
  // its label changes to match.
  const changePath = isOwnToChange
    ? buildAppUrl(billingDetailsPath(EDIT_BILLING), {
        queryParams: { legalEntityId: entity.id, redirectTo: page },
      })
    : supportDrawerUrl({ pathname: page, search: '' });
  // Details are looked at before the error, so an error that arrives beside loaded details doesn't
  // hide them.
  return (
    <Modal isOpen title={getVerifiedEntityName(entity)} mobileHeight="hug" onClose={closeModal}>
      <Modal.Header description={__('Check that everything is still correct.')} />
      <Modal.Body>
        <Modal.Body.Section>
          {details && <LegalEntityDetailsList details={details} />}
          {!details && (error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={120} />)}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" linkTo={changePath}>
          {isOwnToChange ? __('Change') : __('Contact support')}
        </Button>
        <Button isDisabled={!details} onAction={confirm}>
          {__('Everything is correct')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The id comes from the route, so it may match no entity. Then useOpenedRecord gets undefined
 * together with closeModal, and nothing is rendered. ReviewDetails is separate because its hooks
 * need an entity that is there.
 */
function DataReview({
  legalEntities,
  match,
  closeModal,
}: RoutedModalProps & { legalEntities: readonly LegalEntity[] }) {
  const entity = legalEntities.find(({ id }) => id === match.params.legalEntityId);
  useOpenedRecord(entity, closeModal);
  return entity && <ReviewDetails entity={entity} closeModal={closeModal} />;
}

/**
 * The last argument has to be the name that DataReview reads from match.params. The callout above
 * uses this constant only on a click, when the module has long been evaluated.
 */
export const DataReviewModal = createModalRoute(DataReview, 'review-details', 'legalEntityId');
