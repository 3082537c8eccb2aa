/*
 * Lists the two units a fee can have, a fixed amount or a percentage, each with an icon and a
 * label marked as hidden.
 */
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { PercentageIcon } from '#src/design-icons/PercentageIcon.tsx';
import type { UnitOption } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { __ } from '#src/settings/texts.ts';

/** The units of a fee, for a `NumberFieldWithSegmentedControl`. */
export const FEE_AMOUNT_TYPE_OPTIONS: readonly UnitOption[] = [
  {
    value: 'FIXED',
    icon: CoinIcon,
    isLabelHidden: true,
    // A getter, so that the text is translated at each read and not once when the module loads.
    get label() {
      return __('Amount');
    },
  },
  {
    value: 'PERCENTAGE',
    icon: PercentageIcon,
    isLabelHidden: true,
    get label() {
      return __('Percentage');
    },
  },
];
