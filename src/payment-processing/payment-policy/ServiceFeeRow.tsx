/*
 * Draws one service's own fees as an editable row: name, price, a fee with a choice of unit, and a
 * no-show percentage. The row keeps no fees itself: values come in through props, and each edit
 * goes out as a complete new pair of fees for the parent to store. The policy's usual fees serve
 * only as placeholders, so an empty field shows what applies without holding it as a value. The
 * grid is exported apart from the row so that headings can share its columns.
 */
import type { ReactNode } from 'react';
import type { appointmentProtectionServiceSettingsQuery } from '#src/core/graphql/types.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import {
  type NumberWithUnit,
  useSegmentedDecimalInput,
} from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FeeAmountPrefix } from '#src/payment-processing/shared/policyFields.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { FEE_AMOUNT_TYPE_OPTIONS } from '#src/settings/shared/feeAmountTypeOptions.ts';
import { validateFee, validatePercentage } from './policyValues.ts';

export type ServiceSetting = appointmentProtectionServiceSettingsQuery['services'][number];

/** An empty fee follows the policy; 0 means no fee. */
export interface OwnFees {
  /**
   * Number and unit travel together, because the same number means something else under another
   * unit.
   */
  fee: NumberWithUnit;
  noShow: string;
}

// Twenty-four columns would need more than a dialog's width for their gaps alone, so the shares are tracks.
const grid = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 9fr) minmax(0, 5fr)]',
  gap: '[8px 12px]',
  alignItems: 'center',
  paddingBlock: '100',
  tablet: {
    gridTemplateColumns: '[minmax(0, 6fr) minmax(max-content, 2fr) minmax(0, 9fr) minmax(0, 7fr)]',
    columnGap: '500',
  },
  '& > :nth-child(2)': { textAlign: 'end' },
  '& > :nth-child(n + 3)': { alignSelf: 'start' },
});

/**
 * Cells are styled by position: the second is aligned to the end, and those from the third on sit
 * at the top. Children must therefore come in the order name, price, fee, no-show fee.
 */
export const ServiceFeesGrid = ({ children }: { children: ReactNode }) => (
  <div className={grid}>{children}</div>
);

interface RowProps {
  service: ServiceSetting;
  feeName: string;
  fees: OwnFees;
  /**
   * The fees of the policy. The usual number is a placeholder only while the row has the same
   * unit: a usual 20 in percent isn't shown beside a field switched to another unit, where it
   * would read as a different fee.
   */
  usual: OwnFees;
  onChange: (fees: OwnFees) => void;
}

/**
 * Empty input has to stay allowed, since clearing a field is how a service goes back to the
 * policy.
 */
const RULES = { onlyPositive: true, allowEmpty: true };

export function ServiceFeeRow({
  service: { name, price, priceType },
  feeName,
  fees,
  usual,
  onChange,
}: RowProps) {
  const fee = useSegmentedDecimalInput({
    ...RULES,
    options: FEE_AMOUNT_TYPE_OPTIONS,
    value: fees.fee,
    // Spreads the current fees so that the no-show percentage survives a change of the other
    // field.
    onChange: (changed) => onChange({ ...fees, fee: changed }),
  });
  const noShow = useDecimalInput({
    ...RULES,
    value: fees.noShow,
    onChange: (changed) => onChange({ ...fees, noShow: changed }),
  });
  return (
    <div data-qa="service-fees">
      <ServiceFeesGrid>
        <Text font="body-s-medium" overflow="ellipsis" title={name}>
          {name}
        </Text>
        <Price color="neutralFaded" price={price} priceType={PRICE_TYPE[priceType]} />
        <NumberFieldWithSegmentedControl
          {...fee}
          size="small"
          aria-label={__('%{fee}: %{service}', { fee: feeName, service: name })}
          prefix={<FeeAmountPrefix feeType={fees.fee.type} />}
          placeholder={fees.fee.type === usual.fee.type ? usual.fee.number : ''}
          error={validateFee(fees.fee)}
        />
        <NumberField
          {...noShow}
          size="small"
          aria-label={__('%{fee}: %{service}', { fee: __('No-show fee'), service: name })}
          prefix={<FeeAmountPrefix feeType="PERCENTAGE" />}
          placeholder={usual.noShow}
          error={validatePercentage(fees.noShow)}
        />
      </ServiceFeesGrid>
    </div>
  );
}
