/*
 * Builds the wizard step that picks what a text message is about, with the extra fields an offer
 * or a voucher needs. The step loads the voucher templates on mount, and the vouchers it ends up
 * with decide both which type options are listed and whether voucher checkboxes appear. Form
 * values are worked out from the campaign and the configurations kept in the store, and saving
 * hands them to saveCampaignType. The field checks return a text when a value is refused and
 * undefined when it is fine.
 */
import { useSelector } from 'react-redux';
import { offerItemFilters } from '#src/catalog/shared/offerItemFilters.ts';
import { ServicePickerField, type ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { voucherTemplateSelectors } from '#src/catalog/shared/voucherSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useGiftCardsEnabled } from '#src/core/flags/useFlag.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { store } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import {
  type BlastMarketingCampaign,
  campaignSelectors,
} from '#src/marketing/blast-campaigns/campaignModels.ts';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_TYPE as TYPE, type CampaignType } from '#src/marketing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { CampaignStepForm } from './CampaignStepForm.tsx';
import {
  type CampaignTypeValues,
  getCampaignTypeOptions,
  isOfferTypeBlocked,
  isVoucherTypeWithoutVouchers,
  saveCampaignType,
  toTypeValues,
} from './campaignTypes.ts';
import { useCampaignWizard } from './CampaignWizardContext.ts';
import { storedCampaign } from './storedCampaign.ts';
import { CampaignTypeTile } from './CampaignTypeTile.tsx';

const Fields = FormBinding.of<CampaignTypeValues>();

/**
 * Missing vouchers are checked before the blocked type, so a voucher campaign that fails both
 * tests shows the voucher message.
 */
function TypeField({ vouchersAvailable }: { vouchersAvailable: boolean }) {
  const { value, error, setValue } = Fields.useFormField('campaignType', {
    alwaysShowError: true,
    validate(type: CampaignType) {
      if (isVoucherTypeWithoutVouchers(type, vouchersAvailable))
        return __('You don’t sell any vouchers online yet.');
      return isOfferTypeBlocked(type)
        ? __('Offers and vouchers send clients to your online booking page. Publish a location first.')
        : undefined;
    },
  });
  return (
    <ChoiceListTile<CampaignType>
      choiceType="single"
      label={__('Campaign type')}
      isLabelHidden
      columnCount={1}
      value={value}
      error={error}
      onChange={setValue}
    >
      {getCampaignTypeOptions(vouchersAvailable).map((option) => (
        <CampaignTypeTile key={option.value} {...option} />
      ))}
    </ChoiceListTile>
  );
}

function validateDiscount({ type, number }: CampaignTypeValues['discount']) {
  // Written as a negated comparison so that text which is no number fails too: NaN > 0 is false,
  // and so are an empty field, 0 and -5.
  if (!(Number(number) > 0)) return __('Enter a discount');
  // The ceiling holds for percentages alone: 100 passes, 101 is refused, and a fixed amount of 150
  // passes.
  return type === 'percentage' && Number(number) > 100 ? __('Enter 100% or less') : undefined;
}
/**
 * The business's current day as YYYY-MM-DD. It reads the store at the moment of the call instead
 * of subscribing, so plain functions outside components can use it.
 */
const today = () => providerSelectors.providerMoment(store.getState())().toPlainDate().toString();
function validateLastDay(lastDay: string) {
  if (!lastDay) return __('Choose a day');
  // Dates in this format sort as text in calendar order, so 2030-03-09 < 2030-03-10 holds without
  // parsing. Today itself is still accepted.
  return lastDay < today() ? __('This day has passed') : undefined;
}
/**
 * Services and packages count together: one package and no service is enough, and with "all" set
 * both lists may be empty.
 */
const validateServices = ({ all, serviceIds, packageIds }: ServiceSelection) =>
  all || serviceIds.length + packageIds.length ? undefined : __('Select at least one service');

function describeDiscount(name: string, value: unknown) {
  // The cast below holds only for the discount's value, so other names have to leave here first.
  if (name !== 'discount') return undefined;
  const { type, number } = value as CampaignTypeValues['discount'];
  // Number() tidies the typed text, so a percentage of "20.0" reads 20%.
  return { words: type === 'percentage' ? `${Number(number)}%` : number };
}

function OfferFields() {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  return (
    <>
      <Fields.NumberFieldWithSegmentedControl
        name="discount"
        label={__('Discount')}
        options={[
          { value: 'percentage', label: '%' },
          { value: 'fixed', label: currencySymbol ?? '' },
        ]}
        onlyPositive
        allowEmpty
        validate={validateDiscount}
      />
      <Fields.DateField
        name="lastDay"
        label={__('Last day of the offer')}
        description={__('For appointments until then. You can also end it earlier.')}
        validate={validateLastDay}
      />
      <ServicePickerField<CampaignTypeValues>
        name="services"
        label={__('Discounted services')}
        includeSelectAll
        filter={offerItemFilters.excludeServicesSoldOnlyOffline}
        validate={validateServices}
      />
    </>
  );
}

/**
 * Shows the fields of the type chosen at the moment. The form's values are read on render, so
 * picking another tile swaps the fields at once.
 */
function ChosenTypeFields({ vouchers }: { vouchers: readonly { id: string; name: string }[] }) {
  const { campaignType } = Fields.useFormContext().values;
  // Has to come before the type checks, otherwise a blocked offer would still show its discount
  // fields.
  if (isOfferTypeBlocked(campaignType)) return null;
  if (campaignType === TYPE.SPECIAL_OFFER) return <OfferFields />;
  if (campaignType !== TYPE.VOUCHER || !vouchers.length) return null;
  return (
    <Fields.CheckboxMultipleField
      name="voucherTemplateIds"
      label={__('Vouchers')}
      options={vouchers.map(({ id, name }) => ({ value: id, label: name }))}
      validate={formValidators.requiredText(__('Select at least one voucher'))}
    />
  );
}

/**
 * Takes just the id and type from the campaign; both configurations come from the store by that
 * id. The same function gives the initial values and goes to storedCampaign, so both sides have
 * one shape.
 */
const readTypeValues = ({ id, campaignType }: BlastMarketingCampaign) =>
  toTypeValues(
    campaignType,
    today(),
    campaignSelectors.getBlastCampaignOfferConfigurationOrUndefined(store.getState(), id),
    campaignSelectors.getBlastCampaignVoucherConfigurationOrUndefined(store.getState(), id),
  );

/** A text message's first step: what it is about. */
export function CampaignTypeStep() {
  const { campaign } = useCampaignWizard();
  const { loading, error, retry } = useLoadOnMount(() => vouchersApi.readVoucherTemplatesList());
  const online = useSelector(voucherTemplateSelectors.getVoucherTemplatesListActiveOnline);
  // The flag hook runs on every render, whatever it returns. With gift cards enabled the list is
  // empty, which hides the checkboxes and makes the voucher type fail its check.
  const vouchers = useGiftCardsEnabled() ? [] : online;

  return (
    <CampaignStepForm
      title={__('What do you want to tell your clients?')}
      initialValues={readTypeValues(campaign)}
      stored={{
        ...storedCampaign(campaign.id, readTypeValues),
        // 20 means nothing without its unit.
        isWhole: (name) => name === 'discount',
        describe: describeDiscount,
      }}
      save={(values) => saveCampaignType(campaign.id, values)}
      waiting={(loading || Boolean(error)) && { error, retry }}
    >
      <TypeField vouchersAvailable={vouchers.length > 0} />
      <ChosenTypeFields vouchers={vouchers} />
    </CampaignStepForm>
  );
}
