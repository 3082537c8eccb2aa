/*
 * Draws the wizard steps in which a deal is put together: its kind and name, the discount and its
 * dates, what it applies to, and its limits. The steps share one set of `DealValues`, which they
 * read and write through `Fields`. A choice in one step therefore shapes another: the deal type
 * decides whether a code, visiting hours or hours ahead are asked for, and whether products can be
 * added. Checks return the text to show, or undefined when the value will do. Dates and times are
 * compared as text, which works because their larger units come first.
 */
import { useSelector } from 'react-redux';
import { MembershipPickerField, VoucherPickerField } from '#src/catalog/shared/prepaidPickerFields.tsx';
import { ProductPickerField } from '#src/catalog/shared/ProductPickerField.tsx';
import { ServicePickerField } from '#src/catalog/shared/ServicePickerField.tsx';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { CampaignTypeTile } from '#src/marketing/campaign-wizard/CampaignTypeTile.tsx';
import { EmployeesField } from '#src/marketing/shared/EmployeesField.tsx';
import { __ } from '#src/marketing/texts.ts';
import { DEAL_TYPE, type DealType } from '#src/marketing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { LocationChecklist } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { type DealValues, placeOf, servicesAt } from './dealForm.ts';
import { DEAL_KINDS } from './dealWords.ts';

/**
 * Made once for the module, so that the steps and their fields work on the same typed form.
 */
const Fields = FormBinding.of<DealValues>();

/**
 * Two fields stand side by side as long as each gets at least 176px; in a narrower space the
 * second moves below the first.
 */
const pair = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fit, minmax(176px, 1fr))]',
  alignItems: 'start',
  gap: '200',
});

const useDealForm = () => Fields.useFormContext();

/**
 * There is a tile for each entry of `DEAL_KINDS`, so a kind added there can be chosen here without
 * further work.
 */
function KindField() {
  const { value, setValue } = Fields.useFormField('dealType');
  return (
    <ChoiceListTile<DealType>
      choiceType="single"
      label={__('Deal type')}
      isLabelHidden
      columnCount={1}
      value={value}
      onChange={setValue}
    >
      {Object.entries(DEAL_KINDS).map(([kind, { icon, color, label, description }]) => (
        <CampaignTypeTile
          key={kind}
          value={kind}
          icon={icon}
          variant={color}
          title={label()}
          description={description()}
        />
      ))}
    </ChoiceListTile>
  );
}

/** What kind of deal it is, and what it is called. */
export function DetailsStep({ isNew }: { isNew: boolean }) {
  // The kind can be picked only while the deal is new. Later this step is about the name alone,
  // and the title changes with it.
  return (
    <WizardFormStep title={isNew ? __('What do you want to offer?') : __('What’s the deal called?')}>
      {isNew && <KindField />}
      <Fields.TextField name="name" label={__('Name')} maxLength={100} validate={formValidators.required()} />
    </WizardFormStep>
  );
}

interface DayFieldProps {
  /**
   * Limited to the fields that hold a day as text, where an empty string means that no day is
   * chosen.
   */
  name: 'startDate' | 'endDate' | 'appointmentStart' | 'appointmentEnd';
  label: string;
  placeholder?: string;
  qaType?: string;
  isOptional?: boolean;
  validate?: (day: string) => string | undefined;
}

/**
 * What isn't named here goes on to the picker as it is. Only an optional day can be cleared; it
 * then becomes an empty string, which `toDealConfiguration` turns into null for the two end dates.
 */
function DayField({ name, isOptional = false, validate, ...look }: DayFieldProps) {
  const { value, error, setValue } = Fields.useFormField(name, { validate });
  return (
    <DateSelect
      {...look}
      name={name}
      value={value}
      error={error}
      onChange={setValue}
      onReset={isOptional ? () => setValue('') : undefined}
    />
  );
}

const validateDiscount = ({ type, number }: DealValues['discount']) => {
  // Written as "not above 0" rather than "0 or less", because text that is no number gives NaN,
  // and each comparison with NaN is false. An empty field counts as 0 and is refused as well.
  if (!(Number(number) > 0)) return __('Enter a discount');
  // 100 percent is allowed and 101 is not. A fixed amount has no upper limit here.
  return type === 'percentage' && Number(number) > 100 ? __('Enter 100% or less') : undefined;
};

/**
 * An empty code passes, as the code is optional. Spaces around it are ignored because
 * `toDealConfiguration` trims them too, so ' SPRING-10 ' is accepted, but 'SPRING 10' is not.
 */
const validateCode = (code: string) =>
  /^[A-Za-z0-9-]*$/.test(code.trim()) ? undefined : __('Use only letters, numbers and hyphens');

function HoursFields() {
  // The whole form is read because the check of the end time needs the start time.
  const { values } = useDealForm();
  const firstDay = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  const from = Fields.useFormField('from');
  const to = Fields.useFormField('to', {
    // '12:00:00' comes after '09:00:00' as text as well. Equal times are refused, and so are hours
    // that run past midnight, such as 22:00 to 02:00.
    validate: (end: string) => (end > values.from ? undefined : __('The end must be after the start')),
  });
  return (
    <>
      <Fields.ToggleGroupField
        name="weekdays"
        label={__('Days')}
        multiple
        itemComponent={Fields.ToggleGroupField.CheckmarkToggle}
        options={Array.from({ length: 7 }, (_, place) => {
          // Only the order of the days follows the business's first day of the week; the value
          // stays the day's index in `WEEK_DAYS`. With a first day of 1, the places 0 to 6 give 1,
          // 2, 3, 4, 5, 6, 0.
          const value = (place + firstDay) % 7;
          return { value, label: weekdayName(WEEK_DAYS[value]!, 'weekday-short') };
        })}
        validate={formValidators.requiredText(__('Choose at least one day'))}
      />
      <div className={pair}>
        <TimeSelect label={__('Visits from')} value={from.value ?? ''} onChange={from.setValue} />
        <TimeSelect label={__('Until')} value={to.value ?? ''} error={to.error} onChange={to.setValue} />
      </div>
    </>
  );
}

/** How much it takes off, and when. */
export function DiscountStep() {
  // `startDate` is needed for the check of the end date further down.
  const { dealType, startDate } = useDealForm().values;
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  // A flash sale has to end. The label, the placeholder, the way to clear the date and its check
  // all follow from this.
  const isFlashSale = dealType === DEAL_TYPE.FLASH_SALE;
  return (
    <WizardFormStep title={__('How big is the discount, and when does it apply?')}>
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
      {dealType === DEAL_TYPE.MANUAL && (
        <Fields.TextField
          name="code"
          label={__('Discount code (optional)')}
          maxLength={20}
          validate={validateCode}
        />
      )}
      {dealType === DEAL_TYPE.OFF_PEAK && <HoursFields />}
      {dealType === DEAL_TYPE.LAST_MINUTE && (
        <Fields.NumberField
          name="hoursAhead"
          label={__('Hours before the visit')}
          inputMode="numeric"
          normalize={(text: string) => text.replace(/\D/g, '')}
          validate={[formValidators.required(), formValidators.range(1, 168)]}
        />
      )}
      <div className={pair}>
        <DayField name="startDate" label={__('Starts')} />
        <DayField
          name="endDate"
          label={isFlashSale ? __('Ends') : __('Ends (optional)')}
          placeholder={isFlashSale ? undefined : __('No end date')}
          isOptional={!isFlashSale}
          validate={(end) => {
            if (!end) return isFlashSale ? __('Choose an end date') : undefined;
            // A deal may end on the day it starts.
            return end < startDate ? __('The end can’t be before the start') : undefined;
          }}
        />
      </div>
    </WizardFormStep>
  );
}

/**
 * Tells whether the deal would apply to anything at all. Products, memberships and vouchers count
 * only for a manual deal, the one type for which `ItemsStep` offers them.
 */
function isAnythingChosen(values: DealValues) {
  const { locationIds, dealType, ...others } = values;
  // One location with something chosen is enough, even if the others have nothing. `servicesAt`
  // picks the shared or the separate choice, so this check agrees with what is sent.
  const hasServices = locationIds.some((id) => {
    const { all, serviceIds, packageIds } = servicesAt(values, id);
    return all || serviceIds.length + packageIds.length > 0;
  });
  const { products, memberships, vouchers } = others;
  const hasOthers =
    products.allSelected ||
    memberships.all ||
    vouchers.all ||
    products.ids.length + memberships.ids.length + vouchers.ids.length > 0;
  return hasServices || (dealType === DEAL_TYPE.MANUAL && hasOthers);
}

/** A business with only one location gets a notice instead of a choice. */
function LocationsField() {
  const { values } = useDealForm();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // The check for an empty deal hangs on the locations field, since what is chosen is spread over
  // several fields. It reads the other values from the form, and its message appears where the
  // locations are.
  const { value, error, setValue } = Fields.useFormField('locationIds', {
    validate(ids: readonly string[]) {
      // Comes first, because without a location no services could be found and the second message
      // would mislead.
      if (!ids.length) return __('Choose at least one location');
      return isAnythingChosen(values) ? undefined : __('Choose what the deal applies to');
    },
  });
  // The field is bound above, before this early return, so its check also belongs to the form when
  // there is no checklist. What is left to show is the error.
  if (locations.length < 2)
    return (
      error && (
        <Text role="alert" color="danger">
          {error}
        </Text>
      )
    );
  return <LocationChecklist label={__('Locations')} value={value ?? []} error={error} onChange={setValue} />;
}

/** Chosen once for all locations, or for each of them. */
function ServicesFields() {
  // Switching to separate services fills in all existing locations, chosen or not, so one that is
  // ticked later also has a choice to begin with. Earlier separate choices are replaced by this.
  // Switching back leaves `services` as it is, because `servicesAt` then reads only the shared
  // choice.
  const { values, setValues } = useDealForm();
  const { locationIds, hasServicesByLocation, sharedServices } = values;
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // Filtering the list of locations, rather than looking up the ids, keeps its order and leaves
  // out ids that are no longer in it.
  const chosen = locations.filter(({ id }) => locationIds.includes(id));

  /** Each location begins with what was chosen for all. */
  const separate = (isSeparate: boolean) =>
    void setValues({
      ...values,
      hasServicesByLocation: isSeparate,
      services: isSeparate
        ? Object.fromEntries(locations.map(({ id }) => [placeOf(id), sharedServices]))
        : values.services,
    });
  // The switch needs at least two chosen locations to appear. Once on, it stays even if only one
  // is left, as the separate services could not be switched off otherwise. Each separate picker is
  // bound by a path into the record, such as `services.at5000001`.
  return (
    <>
      {!hasServicesByLocation && (
        <ServicePickerField<DealValues> name="sharedServices" label={__('Services')} includeSelectAll />
      )}
      {(chosen.length > 1 || hasServicesByLocation) && (
        <Switch
          label={__('Different services for each location')}
          isSelected={hasServicesByLocation}
          onChange={({ target }) => separate(target.checked)}
        />
      )}
      {hasServicesByLocation &&
        chosen.map((place) => (
          <ServicePickerField<DealValues>
            key={place.id}
            name={`services.${placeOf(place.id)}`}
            label={__('Services at %{location}', { location: teamNameOf(place) })}
            includeSelectAll
          />
        ))}
    </>
  );
}

/** What it covers: services, and what else is sold. */
export function ItemsStep() {
  // The type decides whether anything besides services can be picked; `isAnythingChosen` follows
  // the same rule and has to change together with it.
  const { dealType } = useDealForm().values;
  return (
    <WizardFormStep title={__('What does the deal apply to?')}>
      <LocationsField />
      <ServicesFields />
      {dealType === DEAL_TYPE.MANUAL && (
        <>
          <ProductPickerField<DealValues> name="products" label={__('Products')} />
          <MembershipPickerField<DealValues> name="memberships" />
          <VoucherPickerField<DealValues> name="vouchers" />
        </>
      )}
    </WizardFormStep>
  );
}

function AppointmentDateRangeStartField() {
  // The end is read here because the order of the two days is checked on the start field; the end
  // field has no check of its own.
  const { appointmentEnd } = useDealForm().values;
  return (
    <DayField
      name="appointmentStart"
      qaType="appointmentStartDate"
      label={__('From')}
      placeholder={__('Today')}
      validate={(start) => {
        // The field is drawn only while the limit is switched on, and the range then needs a
        // start. Its end may stay empty.
        if (!start) return __('Start of appointment date range is required');
        return appointmentEnd && start > appointmentEnd
          ? __('Start of appointment date range must come before the end date')
          : undefined;
      }}
    />
  );
}

function DealLimits() {
  // Switching this off hides the days but doesn't clear them, so they are back when it is switched
  // on again. `toDealConfiguration` looks at the switch and sends null while it is off.
  const { hasAppointmentDates } = useDealForm().values;
  return (
    <>
      <Fields.SwitchField name="hasAppointmentDates" label={__('Only for visits on certain days')} />
      {hasAppointmentDates && (
        <div className={pair}>
          <AppointmentDateRangeStartField />
          <DayField name="appointmentEnd" label={__('To')} placeholder={__('No end date')} isOptional />
        </div>
      )}
      <Fields.SwitchField name="oncePerClient" label={__('Once per client')} />
    </>
  );
}

/** Whose work it covers, and how often it can be had. */
export const LimitsStep = () => (
  <WizardFormStep title={__('Are there any limits?')} goToNextButtonLabel={__('Save')}>
    <EmployeesField<DealValues> name="employees" />
    <DealLimits />
  </WizardFormStep>
);
