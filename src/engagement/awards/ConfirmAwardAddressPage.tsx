/*
 * Lets the workspace owner choose where the award packs go, and shows a closing message once that
 * choice is made or its deadline is over. The page picks one of several states from the owner
 * check and the award query, and the form is the last of them. Submitting sends the mutation and
 * then, if the flag allows, puts the award into the menu. The mutation names the award's type, so
 * the query behind this page is asked again and the form gives way to the closing message.
 */
import { useSelector } from 'react-redux';
import { useIsWorkspaceOwner } from '#src/accounts/access/useIsWorkspaceOwner.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { awardsDrawerUrl } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { AWARD_DELIVERY } from '#src/engagement/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { LocationField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { AWARD_FLAGS, confirmDelivery, useOwnersAward } from './annualPartnerAward.ts';
import { AwardInMenu, awardMenuStore } from './awardMenuStore.ts';
import { getAwardDeliveryOptions } from './deliveryOptions.ts';

const Fields = FormBinding.of<Delivery>();

const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '300',
});

/**
 * The form's values. They are not quite what is sent: the location counts only for a single
 * address.
 */
interface Delivery {
  deliveryOption: string;
  locationId: string | null;
}

const showAward = () => navigateTo(awardsDrawerUrl());

/** The next time somebody opens the menu, the award is in it. */
async function showInMenu() {
  // The order matters: the menu reads the store to decide whether to give the award a row, so the
  // row's code has to be there before the store says yes. If loading fails, the store stays as it
  // was.
  await AwardInMenu.preload();
  awardMenuStore.offerAward(true);
}

function DeliveryForm() {
  // Confirming is possible without this flag; it decides only whether the menu is updated
  // afterwards.
  const isInMenu = useFlag(AWARD_FLAGS.SHOWN);
  const providerName = useSelector(providerSelectors.getProviderName) ?? '';
  const locations = useSelector(locationSelectors.getExistingLocationList);

  // The location stays in the form's values when the owner picks one address and then goes back to
  // each location. Sending null in that case keeps the leftover choice out of the request. The
  // menu update is part of the chain given to withOutcome, so the success message waits for it
  // too.
  const confirm = ({ deliveryOption, locationId }: Delivery) =>
    withOutcome(
      confirmDelivery({
        deliveryOption,
        locationId: deliveryOption === AWARD_DELIVERY.SINGLE_ADDRESS ? locationId : null,
      }).then(() => (isInMenu ? showInMenu() : undefined)),
      { done: __('Your award is on its way') },
    );

  // The first location is chosen in advance, though its field appears only for a single address.
  // With no locations the value is null, and the field's required check then asks for one.
  return (
    <FormBinding
      initialValues={{
        deliveryOption: AWARD_DELIVERY.EACH_LOCATION as string,
        locationId: locations[0]?.id ?? null,
      }}
      onSubmit={confirm}
    >
      {({ values }: { values: Delivery }) => (
        <FormBinding.Form className={column}>
          <FormBinding.FormError />
          <Fields.RadioMultipleField
            name="deliveryOption"
            label={__('Where should we send your award packs?')}
            options={getAwardDeliveryOptions(providerName)}
          />
          {values.deliveryOption === AWARD_DELIVERY.SINGLE_ADDRESS && (
            <LocationField<Delivery>
              name="locationId"
              label={__('Location')}
              locations={locations}
              validate={formValidators.requiredText(__('Select a location'))}
            />
          )}
          <FormSubmitButton size="l" css={{ tablet: { justifySelf: 'start' } }}>
            {__('Confirm')}
          </FormSubmitButton>
        </FormBinding.Form>
      )}
    </FormBinding>
  );
}

/** Where the owner says which address gets this year's award. */
export default function ConfirmAwardAddressPage() {
  const isOwner = useIsWorkspaceOwner();
  // Both hooks run before any branch. For anyone but the owner the query is paused, so there is no
  // award to read.
  const { annualPartnerAward: award, isLoading, isDeadlinePassed, error, retry } = useOwnersAward();

  // The order of these checks decides what people see, since several conditions can hold at once.
  function content() {
    // This has to come first: a paused query has no award either, and other people would otherwise
    // read that there is none this year.
    if (!isOwner) return <LoadFailure isWhole error={{ status: 403 }} />;
    // An error counts only while there is nothing to show. If a later request fails, the award
    // that is already loaded stays on the page.
    if (error && !award) return <LoadFailure isWhole error={error} onRetry={retry} />;
    if (!award)
      return isLoading ? (
        <PageSpinner />
      ) : (
        <EmptyState about="notFound" isWhole header={__('No award this year')} />
      );
    // After the deadline nothing can be chosen any more, so an unconfirmed award gets the same
    // message as a confirmed one.
    if (award.deliveryStatus === 'CONFIRMED' || isDeadlinePassed)
      return (
        <EmptyState
          about="done"
          isWhole
          header={__('Your award is on its way')}
          description={__('While you wait, share your award with your clients online.')}
          action={{ text: __('Show my award'), onAction: showAward }}
        />
      );
    return <DeliveryForm />;
  }
  return (
    <PageFrame maxWidth={640}>
      <PageHead
        title={__('Your Quorvel award')}
        description={__('We’ll mail you a certificate, stickers and a badge for your window.')}
      />
      {content()}
    </PageFrame>
  );
}
