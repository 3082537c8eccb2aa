/*
 * Shows a person's details and saves changes to them. The values are derived from the account on
 * each render and go both to the list and to the edit dialog, which calls updateDetails on submit.
 * That function runs the save through the two-factor request and throws whenever nothing was
 * saved, which is what keeps the dialog open. Contacts that still need confirming appear below the
 * list.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountCard, AccountCardHeader } from '#src/accounts/user-account/accountCards.tsx';
import { AccountPageLayout, belowAccountSettings } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { toastService } from '#src/core/notices/toastService.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { numberIsPrefix } from '#src/localisation/phones/phoneNumberHelper.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { AccountDetailsList } from './AccountDetailsList.tsx';
import { EditAccountDetailsModal } from './EditAccountDetailsModal.tsx';
import {
  type AccountDetails,
  saveAccountDetails,
  toAccountDetails,
  toDetailErrors,
} from './profileUpdate.ts';
import { WaitingForProof } from './WaitingForProof.tsx';

export const EditableInfoCard = () => (
  <Card borderRadius="l">
    <Flex direction="vertical" gap="100" padding="300">
      <IdentificationCardIcon size="xl" />
      <Text as="h2" font="header-xs-semibold">
        {__('Which info can be edited?')}
      </Text>
      <Text color="neutralFaded">
        {__(
          'Details Quorvel uses to verify your identity can’t be changed. Contact info and some personal details can be edited.',
        )}
      </Text>
    </Flex>
  </Card>
);

const { PERSONAL_DETAILS } = ACCOUNT_ROUTES;
/**
 * Used by the "Edit" link as it is, and by the list with `?field=` added.
 */
const EDIT_LINK = `${PERSONAL_DETAILS}/${EditAccountDetailsModal.urlPartial}`;

export default function PersonalDetailsPage() {
  const values = toAccountDetails(useOwnAccount());
  // The hook gives back its dialog as an element, which has to be drawn below for the request to
  // be visible.
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();

  async function updateDetails(typed: AccountDetails, { setErrors }: FormHelpers<AccountDetails>) {
    // A field holding only a prefix counts as no number, so an empty string is sent instead.
    const mobileNumber = numberIsPrefix(typed.mobileNumber) ? '' : typed.mobileNumber;
    // The save is passed as a function because it needs the run token, which withTwoFactor
    // supplies when it calls it.
    const isSaved = await withTwoFactor((runToken) =>
      saveAccountDetails({ ...typed, mobileNumber }, runToken),
    ).catch((error: unknown) => {
      // Puts the server's errors on the form before the dialog learns of the failure.
      setErrors(toDetailErrors(error));
      // Without this the catch would resolve to undefined, and the failure would be taken for a
      // second factor that wasn't passed.
      throw error;
    });
    // No save took place, yet nothing was rejected. The throw stops the success toast and keeps
    // the dialog open; the dialog swallows the error, so its text isn't shown on the form. It
    // comes after the catch and so doesn't pass through toDetailErrors.
    if (!isSaved) throw new Error('The second factor was not passed');
    toastService.addSuccessToast(__('Personal details saved'));
  }

  // Each name must match a field of the form, since it travels through the address to the dialog,
  // which compares it with its own field names.
  const details = [
    { name: 'firstName', title: __('First name'), description: values.firstName },
    { name: 'lastName', title: __('Last name'), description: values.lastName },
    { name: 'email', title: __('Email'), description: values.email },
    { name: 'mobileNumber', title: __('Mobile number'), description: values.mobileNumber },
    { name: 'about', title: __('About you'), description: values.about },
  ];
  return (
    <AccountPageLayout>
      <AccountPageLayout.Header
        {...belowAccountSettings('personal-details', __('Personal details'), PERSONAL_DETAILS)}
      />
      <AccountPageLayout.Content>
        <AccountCard>
          <AccountCardHeader
            title={__('Name and contact details')}
            action={<Link text={__('Edit')} linkTo={EDIT_LINK} />}
          />
          <AccountDetailsList details={details} editLink={EDIT_LINK} />
          <WaitingForProof />
        </AccountCard>
        <EditableInfoCard />
      </AccountPageLayout.Content>
      <EditAccountDetailsModal.Route initialValues={values} updateDetails={updateDetails} />
      {twoFactorDialog}
      <CutUnknownWords />
    </AccountPageLayout>
  );
}
