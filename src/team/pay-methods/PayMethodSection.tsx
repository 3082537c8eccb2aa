/*
 * Shows how the person in the team member form is paid and whether their bank details are known,
 * and lets the user change the pay method in a modal. The person comes from the form's context and
 * the pay data from `usePayMethods`. The modal's route is rendered next to the section, and its
 * choice goes straight to `save`, apart from the form's own saving.
 */
import { use } from 'react';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { FormSection } from '#src/team/form/FormSection.tsx';
import { TeamMemberFormContext } from '#src/team/form/TeamMemberFormContext.ts';
import { __ } from '#src/team/texts.ts';
import { labelOfPayMethod, updatePayMethod, usePayMethods } from './payMethods.ts';
import { SelectPaymentMethodModal } from './SelectPaymentMethodModal.tsx';

/**
 * The modal also passes `setDefault` as a third argument, which is ignored here: this section
 * never sets `isForOnePayRun`, so the flag is always true.
 */
const save = (employeeId: string, method: string) =>
  withOutcome(updatePayMethod(employeeId, method), {
    done: __('Pay method saved'),
    failed: __('The pay method couldn’t be saved. Please try again.'),
  });

/** How somebody is paid. The choice is stored at once. */
export default function PayMethodSection() {
  const { person } = use(TeamMemberFormContext);
  // Has to run before the early returns below, as hooks can't be conditional, so it is called with
  // undefined while there is no person yet.
  const { data, error, retry } = usePayMethods(person?.id);
  const words = {
    title: __('Pay runs'),
    description: __('How this team member is paid in pay runs'),
  };
  if (!person)
    return (
      <FormSection {...words}>
        <Text color="neutralFaded">{__('Once they’re on your team, you can choose how they’re paid.')}</Text>
      </FormSection>
    );
  // Data is checked before the error, so a failed reload doesn't hide details that are already
  // there.
  if (!data)
    return (
      <FormSection {...words}>
        {error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <Skeleton height={48} />}
      </FormSection>
    );
  // A known account outranks an open request: with both, the ending of the account is shown.
  // “Requested by email” appears only while there is no account.
  return (
    <>
      <FormSection
        {...words}
        suffix={
          <Button variant="secondary" onAction={() => SelectPaymentMethodModal.navigateTo([person.id])}>
            {__('Change')}
          </Button>
        }
      >
        <DescriptionList>
          <DescriptionList.Item
            direction="row"
            title={__('Pay method')}
            description={labelOfPayMethod(data.paymentMethod)}
          />
          <DescriptionList.Item
            direction="row"
            title={__('Bank details')}
            description={
              data.bankAccount
                ? __('Account ending in %{digits}', { digits: data.bankAccount })
                : data.isBankAccountRequested
                  ? __('Requested by email')
                  : __('Not added yet')
            }
          />
        </DescriptionList>
      </FormSection>
      <SelectPaymentMethodModal.Route onSelectPaymentMethod={save} />
    </>
  );
}
