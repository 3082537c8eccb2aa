/*
 * Shows the optional deal of an automated message as a step of its flow, and supplies the routed
 * dialog in which it is added or changed. Neither part stores the deal: the dialog hands the
 * result to `onEdit`, the step reports removal through `onRemove`, and the owner passes the
 * current `deal` back in. Inside the dialog the deal takes another shape, so `toValues` and
 * `toDeal` have to stay each other's counterpart.
 */
import { useSelector } from 'react-redux';
import { offerItemFilters } from '#src/catalog/shared/offerItemFilters.ts';
import { type ServiceSelection, ServicePickerField } from '#src/catalog/shared/ServicePickerField.tsx';
import { __, n__ } from '#src/communication/texts.ts';
import type { MessageDeal } from '#src/communication/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { SealPercentIcon } from '#src/design-icons/SealPercentIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import type { NumberWithUnit } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { FlowCard } from './ChannelCard.tsx';
import { FlowStep } from './FlowStep.tsx';

/**
 * The shape the fields edit: unit and amount travel as one value, and so does the choice of
 * services.
 */
interface DealValues {
  discount: NumberWithUnit;
  services: ServiceSelection;
}

const Fields = FormBinding.of<DealValues>();

/**
 * Without a deal the dialog starts at an empty percentage off all services. The empty amount fails
 * `checkDiscount`, so a new deal needs a number before it can be applied.
 */
const toValues = (deal: MessageDeal | null): DealValues => ({
  discount: { type: deal?.discountType ?? 'percentage', number: deal?.discountValue ?? '' },
  services: {
    all: deal?.allServices ?? true,
    packageIds: [],
    serviceIds: deal?.includedServicePricingLevelIds ?? [],
  },
});

/**
 * Any unit other than a percentage becomes `fixed`. The amount is passed on as typed, and the
 * package list stays empty, in line with the picker's filter that excludes packages. For example,
 * 15 with the percentage unit and all services gives `discountType` 'percentage', `discountValue`
 * '15' and `allServices` true.
 */
const toDeal = ({ discount, services }: DealValues): MessageDeal => ({
  discountType: discount.type === 'percentage' ? 'percentage' : 'fixed',
  discountValue: discount.number,
  allServices: services.all,
  includedServicePricingLevelIds: services.serviceIds,
  includedPackageIds: [],
});

function checkDiscount({ type, number }: NumberWithUnit) {
  // Written as "not above zero" so that text that isn't a number fails too: `Number('abc')` is
  // NaN, and comparing it gives false. An empty field counts as 0 and fails as well.
  if (!(Number(number) > 0)) return __('Enter a discount');
  // Exactly 100% passes and 100.5% doesn't. A fixed amount has no upper limit here, as the price
  // it comes off isn't known.
  return type === 'percentage' && Number(number) > 100 ? __('A discount can’t be more than 100%') : undefined;
}

interface DealFormProps {
  deal: MessageDeal | null;
  onEdit: (deal: MessageDeal) => void;
}

function DealForm({ deal, onEdit, closeModal }: DealFormProps & RoutedModalProps) {
  // The option for a fixed amount needs a string as its label, even while no currency symbol is
  // available.
  const currency = useSelector(providerSelectors.getCurrencySymbol) ?? '';
  // Sends no request: the deal goes to the owner's form and is stored when that form is saved.
  function apply(values: DealValues) {
    onEdit(toDeal(values));
    closeModal();
  }
  return (
    <FormBinding initialValues={toValues(deal)} onSubmit={apply}>
      <FormDialog
        guardsChanges
        title={__('Deal')}
        description={__('Each client who gets the email can use it once at checkout.')}
        mobileHeight="hug"
        onClose={closeModal}
      >
        <Fields.NumberFieldWithSegmentedControl
          name="discount"
          label={__('Discount')}
          options={[
            { value: 'percentage', label: '%' },
            { value: 'fixed', label: currency },
          ]}
          validate={checkDiscount}
        />
        <ServicePickerField<DealValues>
          includeSelectAll
          name="services"
          label={__('Services')}
          filter={offerItemFilters.excludePackages}
          validate={({ all, serviceIds }) =>
            all || serviceIds.length ? undefined : __('Choose at least one service')
          }
        />
      </FormDialog>
    </FormBinding>
  );
}

export const DealModal = createModalRoute(DealForm, 'deal');
/**
 * Takes no arguments, so whatever a button or menu passes to its action doesn't end up in
 * `navigateTo`.
 */
const open = () => DealModal.navigateTo();

/**
 * Returns a function instead of a text because hooks must run on every render, while the deal to
 * describe may be null.
 */
function useDealDescription() {
  const { money } = useBusinessFormats();
  return ({ discountType, discountValue, allServices, includedServicePricingLevelIds }: MessageDeal) => {
    // `Number` drops trailing zeros, so '10.00' reads as 10%. Fixed amounts go through the
    // business's money format.
    const discount = discountType === 'percentage' ? `${Number(discountValue)}%` : money(discountValue);
    if (allServices) return __('%{discount} off all services', { discount });
    // The count picks the singular or plural text and also fills its placeholder: 10% with three
    // ids gives "10% off 3 services".
    const count = includedServicePricingLevelIds.length;
    return n__('%{discount} off %{count} service', '%{discount} off %{count} services', count, {
      discount,
      count,
    });
  };
}

interface DealStepProps {
  deal: MessageDeal | null;
  onRemove: () => void;
}

/** The deal that comes with the email. */
export function DealStep({ deal, onRemove }: DealStepProps) {
  const describe = useDealDescription();
  return (
    <FlowStep
      icon={SealPercentIcon}
      title={__('Add a deal')}
      description={__(
        'Give clients a reason to come back. Everyone who gets the email can use the deal at checkout.',
      )}
    >
      <FlowCard
        icon={SealPercentIcon}
        title={__('Deal')}
        description={deal ? describe(deal) : __('No deal yet')}
        isEnabled={Boolean(deal)}
        action={
          deal ? (
            <ActionsMenu
              label={__('Deal')}
              actions={[
                { label: __('Edit'), icon: EditIcon, onAction: open },
                { label: __('Disable'), icon: ProhibitIcon, isDestructive: true, onAction: onRemove },
              ]}
            />
          ) : (
            <Button variant="secondary" onAction={open}>
              {__('Add')}
            </Button>
          )
        }
      />
    </FlowStep>
  );
}
