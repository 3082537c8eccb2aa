/*
 * Supplies the membership form as four titled sections, each pairing the names of its checked
 * fields with the components that draw them. Those components take no form props; they read and
 * change the surrounding form through a binding typed to `MembershipValues`, so they have to be
 * rendered inside that form. Some choices steer other fields: the sessions limit decides whether a
 * number is asked for, and the payment type decides which periods are offered.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { GradientField } from '#src/catalog/prepaid/GradientField.tsx';
import { offerItemFilters } from '#src/catalog/shared/offerItemFilters.ts';
import { RowPrice } from '#src/catalog/prepaid/RowPrice.tsx';
import { ChoiceSelect, MoneyField } from '#src/catalog/section-form/formParts.tsx';
import { TaxRateSelect, useTaxRates } from '#src/catalog/section-form/TaxRateSelect.tsx';
import { levelItemId } from '#src/catalog/shared/OfferItem.ts';
import { ServicePickerField } from '#src/catalog/shared/ServicePickerField.tsx';
import { getAllOffers } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { toPeriodOptions } from '#src/catalog/shared/validityPeriods.ts';
import { __, p__ } from '#src/catalog/texts.ts';
import { PAID_PLAN_TYPE } from '#src/catalog/wire.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { toIncludedServiceRow } from './includedServices.ts';
import { BLANK_MEMBERSHIP, type MembershipValues, periodsOf } from './membershipForm.ts';
import { PaymentsSetupNote } from './PaymentsSetupNote.tsx';

const Fields = FormBinding.of<MembershipValues>();

const { Row } = FormStructure;
const useMembershipForm = () => Fields.useFormContext();

/** More would push the rest of the form out of sight; the picker has them all. */
const MOST_LISTED = 8;

/**
 * Lists the chosen services under the picker. The chosen ids go through `levelItemId` first,
 * because they are compared with the ids of offers in the store. Rows follow the store's order,
 * not the order of choosing, and an id without a matching offer gets no row.
 */
function IncludedServices({ serviceIds }: { serviceIds: readonly string[] }) {
  const ids = new Set(serviceIds.map(levelItemId));
  const offers = useSelector(getAllOffers).filter(({ id }) => ids.has(id));
  return (
    <Flex direction="vertical" gap="100">
      {offers.map((offer) => {
        const { name, description, retailPrice } = toIncludedServiceRow({
          ...offer,
          includedInPaidPlan: true,
        });
        return (
          <RecordRow key={offer.id} title={name} description={description}>
            <RowPrice price={String(retailPrice)} />
          </RecordRow>
        );
      })}
    </Flex>
  );
}

/**
 * The list of services appears for two to eight chosen ids; with one, or with nine, only the
 * picker is shown. A membership loaded as covering all services has no ids, so it gets no list
 * either. Choosing ‘Unlimited’ hides the number of sessions without clearing it here, which does
 * no harm because `toMembershipAttributes` then sends null whatever the field holds.
 */
function SessionFields() {
  const { services, sessionsLimit } = useMembershipForm().values;
  const count = services.serviceIds.length;
  return (
    <>
      <ServicePickerField<MembershipValues>
        name="services"
        label={__('Included services')}
        includeSelectAll
        filter={offerItemFilters.excludePackages}
      />
      {count > 1 && count <= MOST_LISTED && <IncludedServices serviceIds={services.serviceIds} />}
      <Row splitEqually>
        <ChoiceSelect<MembershipValues>
          name="sessionsLimit"
          label={__('Sessions')}
          options={{ limited: __('Limited'), unlimited: p__('sessions', 'Unlimited') }}
        />
        {sessionsLimit === 'limited' && (
          <Fields.AmountField
            name="sessions"
            label={__('Number of sessions')}
            precision={0}
            onlyPositive
            allowEmpty
          />
        )}
      </Row>
    </>
  );
}

/**
 * Draws the payment type, price, period and tax rate. The type comes first because it changes both
 * the label of the period (‘Renews after’ or ‘Valid for’) and the periods on offer.
 */
function PriceFields() {
  const { values, setFieldValue } = useMembershipForm();
  const { isLoading } = useTaxRates();
  const periods = periodsOf(values.type);
  const isOffered = periods.includes(values.expirationPeriod);
  // A switch from one-off to recurring can leave a period chosen that recurring memberships don't
  // offer. The form then goes back to the blank membership's period, `months_1`. That value has to
  // stay among the periods of both types, or the field would be left on a choice that isn't in its
  // list. A period that is still offered survives the switch.
  useEffect(() => {
    if (!isOffered) void setFieldValue('expirationPeriod', BLANK_MEMBERSHIP.expirationPeriod);
  }, [isOffered, setFieldValue]);

  return (
    <>
      <Fields.RadioMultipleField
        name="type"
        label={__('Payment')}
        options={[
          {
            value: PAID_PLAN_TYPE.ONE_TIME,
            label: __('One-off'),
            description: __('Clients pay once, and the membership ends automatically.'),
          },
          {
            value: PAID_PLAN_TYPE.RECURRING,
            label: __('Recurring'),
            description: __('Clients pay each period and get new sessions every time.'),
          },
        ]}
      />
      <Row splitEqually>
        <MoneyField<MembershipValues> name="price" label={__('Price')} />
        <ChoiceSelect<MembershipValues>
          name="expirationPeriod"
          label={values.type === PAID_PLAN_TYPE.RECURRING ? __('Renews after') : __('Valid for')}
          options={toPeriodOptions(periods)}
        />
      </Row>
      <TaxRateSelect
        name="taxRate"
        label={__('Tax rate')}
        isLoading={isLoading}
        value={values.taxRate}
        onChange={({ target }) => void setFieldValue('taxRate', target.value)}
      />
    </>
  );
}

const DetailFields = () => (
  <>
    <Fields.TextField name="name" label={__('Membership name')} maxLength={255} />
    <Fields.TextArea name="description" label={__('Description')} maxLength={1000} />
    <GradientField />
  </>
);

/**
 * The note about card payments sits under the switch whether the switch is on or off.
 * `PaymentsSetupNote` picks one of the two callouts, or neither once payments are set up.
 */
const SaleFields = () => (
  <>
    <Fields.SwitchField name="availableOnline" label={__('Sell online')} />
    <PaymentsSetupNote
      quorvelPayNote={
        <Callout description={__('Clients can buy memberships online once you’ve set up card payments.')} />
      }
      paymentsComingSoonNote={
        <Callout
          description={__('Online sales need card payments, which aren’t available in your country yet.')}
        />
      }
    />
    <Fields.TextArea name="termsAndConditions" label={__('Terms and conditions')} maxLength={3000} />
  </>
);

/**
 * A function and not a constant, so that the titles are translated when the sections are asked for
 * and not when the module loads. Taken together, the `fields` lists name exactly the four values
 * that `validateMembership` checks: name, services, sessions and price. Keep the two in step when
 * a check is added; the sale section has no checked field and so no list.
 */
export const membershipSections = () => [
  {
    key: 'basic-details',
    title: __('Basic details'),
    fields: ['name'],
    content: <DetailFields />,
  },
  {
    key: 'sessions',
    title: __('Services and sessions'),
    description: __('What clients can book with this membership, and how often.'),
    fields: ['services', 'sessions'],
    content: <SessionFields />,
  },
  {
    key: 'price',
    title: __('Price and payment'),
    fields: ['price'],
    content: <PriceFields />,
  },
  {
    key: 'sale',
    title: __('Online sales and terms'),
    content: <SaleFields />,
  },
];
