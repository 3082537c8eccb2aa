/*
 * Lets a service set its own deposit or cancellation and no-show fees, depending on the payment
 * policy of the business. The policy's strategy is queried first and decides which fields appear,
 * while the fees themselves are read from and written to the shared service form. FeeFields serves
 * both the deposit and the cancellation fee, because their values have the same shape.
 */
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import {
  ChoiceSelect,
  FormSection,
  MoneyField,
  PercentageField,
} from '#src/catalog/section-form/formParts.tsx';
import { __ } from '#src/catalog/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { services_protectionSetting } from './serviceEditor.graphql.ts';
import { type ServiceValues, useServiceForm } from './serviceForm.ts';

const Fields = FormBinding.of<ServiceValues>();

/**
 * The name selects three form values: for depositFee they are fees.depositFeeEnabled,
 * fees.depositFee.type and fees.depositFee.value.
 */
function FeeFields({ name, label }: { name: 'depositFee' | 'cancellationFee'; label: string }) {
  const { fees } = useServiceForm().values;
  // Naming the type argument creates no new component, so the field keeps its identity between
  // renders and isn't mounted again while someone types. Both kinds write to the same value, which
  // therefore means nothing without its type.
  const ValueField = fees[name].type === 'FIXED' ? MoneyField<ServiceValues> : PercentageField<ServiceValues>;
  return (
    <>
      <Fields.SwitchField name={`fees.${name}Enabled`} label={label} />
      {fees[`${name}Enabled`] && (
        <FormStructure.Row splitEqually>
          <ChoiceSelect<ServiceValues>
            name={`fees.${name}.type`}
            label={__('Fee type')}
            options={{ PERCENTAGE: __('Percentage'), FIXED: __('Fixed amount') }}
          />
          <ValueField
            name={`fees.${name}.value`}
            label={name === 'depositFee' ? __('Deposit') : __('Cancellation fee')}
          />
        </FormStructure.Row>
      )}
    </>
  );
}

export function PaymentPolicySection() {
  const { fees } = useServiceForm().values;
  // The strategy decides which fields are offered, so it is asked from the server each time
  // instead of being taken from the cache.
  const [{ data, error }, retry] = useGatewayQuery({
    query: services_protectionSetting,
    variables: {},
    requestPolicy: 'network-only',
  });
  // This is also NO_PROTECTION while nothing has loaded, so content has to check data before it
  // looks at the strategy.
  const strategy = data?.setting?.strategy ?? 'NO_PROTECTION';

  function content() {
    if (!data)
      return error ? <LoadFailure error={error} onRetry={() => retry()} /> : <Skeleton height={96} />;
    if (strategy === 'NO_PROTECTION')
      return (
        <Callout
          description={__(
            'Your business doesn’t have a payment policy, so clients don’t pay any deposits or fees.',
          )}
        />
      );
    if (strategy === 'DEPOSIT')
      return <FeeFields name="depositFee" label={__('Custom deposit for this service')} />;
    // Every strategy other than the two above ends up here, including one that is added later.
    return (
      <>
        <FeeFields name="cancellationFee" label={__('Custom cancellation fee for this service')} />
        <Fields.SwitchField name="fees.noShowFeeEnabled" label={__('Custom no-show fee for this service')} />
        {fees.noShowFeeEnabled && (
          <PercentageField<ServiceValues> name="fees.noShowFeePercentage" label={__('No-show fee')} />
        )}
      </>
    );
  }
  return (
    <FormSection
      title={__('Payment policy')}
      description={__('Anything you don’t set here follows your business’s payment policy.')}
    >
      {content()}
    </FormSection>
  );
}
