/*
 * Edits the gift card settings in one form: whether they are sold, where, at which preset values
 * and for how long they are valid. The form begins with the saved settings, or with defaults that
 * depend on the currency's decimals. Its cards read and write the same form state through their
 * field names and the form context, so they work only inside `FormBinding`. Submitting sends all
 * the values together, and only a successful save resets the form to them, so a failed one leaves
 * the changes in place.
 */
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { ChoiceSelect, MoneyField } from '#src/catalog/section-form/formParts.tsx';
import { toPeriodOptions } from '#src/catalog/shared/validityPeriods.ts';
import { __ } from '#src/catalog/texts.ts';
import { GIFT_CARD_CONSTANTS, GIFT_CARD_VALIDITY_PERIODS } from '#src/catalog/wire.ts';
import { GIFT_CARD_PATHS } from '#src/checkout/paths.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { roundAmount } from '#src/localisation/money/money.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { GiftCardChannels } from './GiftCardChannels.tsx';
import { type GiftCardSettings, readGiftCardSettings, useCreateGiftCardConfig } from './giftCardConfig.ts';

const Fields = FormBinding.of<GiftCardSettings>();

/**
 * The button that adds a value disappears at this number. `validate` doesn't check it, so a saved
 * list that is longer can still be shown and submitted.
 */
const MOST_VALUES = 8;

/** What a business begins with. Where money has no decimals, as in Japan, one unit is worth about a penny. */
const notSetUp = (places: number): GiftCardSettings => ({
  isActive: false,
  saleChannel: GIFT_CARD_CONSTANTS.SALE_CHANNEL.IN_STORE,
  values: [25, 50, 100].map((value) => roundAmount(places ? value : value * 100, places)),
  validityPeriod: GIFT_CARD_CONSTANTS.VALIDITY_PERIOD.YEARS_1,
});

const presets = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fill, minmax(200px, 1fr))]',
  gap: '200',
});
/**
 * The button is aligned to the top and pushed down by a fixed margin, so it stays where it is when
 * an error message makes the field beside it taller.
 */
const preset = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'start',
  gap: '50',
  '& > button': { marginBlockStart: '400' },
});

/**
 * Takes its arguments in the order in which `map` passes them: the value, its index and the whole
 * list. Amounts are compared as numbers, so "25" and "25.00" are duplicates. Only earlier values
 * are compared, which puts the error on the later one: in "25", "50", "25.00" just the third is
 * marked. An empty field counts as 0 and text that isn't a number as NaN, and both fail the first
 * check.
 */
function checkValue(value: string, place: number, values: readonly string[]) {
  if (!(Number(value) > 0)) return __('Enter an amount above 0');
  return values.slice(0, place).some((other) => Number(other) === Number(value))
    ? __('This value already exists')
    : undefined;
}

/**
 * The errors keep the positions of the values, with undefined where a value is fine, so that each
 * message reaches its own field. If the second of three values is wrong, the list is undefined,
 * message, undefined. A list without messages must become undefined, because it would otherwise
 * look like an error.
 */
function validate({ values }: GiftCardSettings) {
  const errors = values.map(checkValue);
  return errors.some(Boolean) ? { values: errors } : undefined;
}

/**
 * Adding and removing replace the whole `values` array with a new one instead of changing it. A
 * new value begins as an empty string, which `checkValue` refuses until it is filled in. The last
 * remaining value has no remove button, so the list can't be emptied here.
 */
function PresetValues() {
  const { values: form, setFieldValue } = Fields.useFormContext();
  const { values } = form;
  return (
    <SettingsCard
      title={__('Preset values')}
      description={__('The amounts offered when you sell a gift card.')}
    >
      <div className={presets}>
        {values.map((_value, place) => {
          // Counted from 1 for people, while the field's name counts from 0: "Value 1" is bound to
          // `values.0`. The remove button uses the same label as its name, so it tells which value
          // it removes.
          const label = __('Value %{number}', { number: place + 1 });
          return (
            <div key={place} className={preset}>
              <MoneyField<GiftCardSettings> name={`values.${place}`} label={label} />
              {values.length > 1 && (
                <RemoveButton
                  name={label}
                  onAction={() => setFieldValue('values', values.toSpliced(place, 1))}
                />
              )}
            </div>
          );
        })}
      </div>
      {values.length < MOST_VALUES && (
        <AddButton onAction={() => setFieldValue('values', [...values, ''])}>{__('Add value')}</AddButton>
      )}
    </SettingsCard>
  );
}

/** `saved` is null for a business that has never saved any. */
export function GiftCardSettingsForm({ saved }: { saved: GiftCardSettings | null }) {
  // The promise from this function rejects when a save fails. `save` relies on that to skip the
  // reset.
  const { createGiftCardConfig } = useCreateGiftCardConfig();
  const { places } = usePriceFormatter();
  // A toast has shown the error, and the form keeps its values.
  const save = (values: GiftCardSettings, { resetForm }: FormHelpers<GiftCardSettings>) =>
    createGiftCardConfig(values).then(
      () => resetForm({ values }),
      () => {},
    );
  return (
    <FormBinding
      initialValues={saved ?? notSetUp(places)}
      validate={validate}
      stored={{
        // Falls back to the same defaults as `initialValues`, so a business without saved settings
        // compares equal to the form it was given.
        read: async () => (await readGiftCardSettings()) ?? notSetUp(places),
        tables: ['giftCardSettings'],
      }}
      onSubmit={save}
    >
      {({ dirty }) => (
        <SettingsSubpage
          title={__('Gift cards')}
          description={__('Changes here don’t affect gift cards you’ve already sold.')}
        >
          <FormBinding.Form css={{ display: 'grid', gap: '250' }}>
            <SettingsCard title={__('Selling')}>
              <Fields.SwitchField name="isActive" switchPosition="right" label={__('Sell gift cards')} />
              <GiftCardChannels />
            </SettingsCard>
            <PresetValues />
            <SettingsCard
              title={__('Validity')}
              description={__('Gift cards are valid from the day they’re sold.')}
            >
              <ChoiceSelect<GiftCardSettings>
                name="validityPeriod"
                label={__('Valid for')}
                options={toPeriodOptions(GIFT_CARD_VALIDITY_PERIODS)}
              />
            </SettingsCard>
            <Flex justifyContent="flex-end">
              <FormSubmitButton>{__('Save')}</FormSubmitButton>
            </Flex>
          </FormBinding.Form>
          <UnsavedChangesPrompt promptWhen={dirty} basePath={GIFT_CARD_PATHS.LIST} />
        </SettingsSubpage>
      )}
    </FormBinding>
  );
}
