/*
 * Binds a row of colour swatches to the `color` field of whichever form surrounds it, adding
 * translated names to the shared colour options.
 */
import { VOUCHER_COLOR_OPTIONS } from '#src/catalog/shared/VoucherThumbnail.tsx';
import { __ } from '#src/catalog/texts.ts';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * Asks of the form only that it has a text field `color`, so forms of different shapes can use it.
 */
const Fields = FormBinding.of<{ color: string }>();

/** The `color` of a voucher or a membership. */
export function GradientField() {
  const { value, setValue } = Fields.useFormField('color');
  const names: Record<string, string> = {
    blue: __('Blue'),
    dark: __('Dark'),
    green: __('Green'),
    orange: __('Orange'),
    purple: __('Purple'),
  };
  // The assertion needs a name for each value in `VOUCHER_COLOR_OPTIONS`; an option added there
  // must be named above too, or its label is undefined.
  const colors = VOUCHER_COLOR_OPTIONS.map((option) => ({ ...option, label: names[option.value]! }));
  return <ChoiceListSwatch label={__('Color')} colors={colors} value={value} onChange={setValue} />;
}
