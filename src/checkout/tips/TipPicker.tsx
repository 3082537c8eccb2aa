/*
 * A modal that offers preset tips as tiles, with an optional tile that opens a form for a custom
 * amount. It saves nothing itself: presets and custom amounts both leave through `onTipSelect` as
 * a TipOption, and the parent reports progress back through `isLoading` and decides when to close
 * through `isOpen`.
 */
import { useState } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CustomTipForm } from './CustomTipForm.tsx';

export interface TipOption {
  /**
   * Also serves as the React key of the tile, so titles must be unique within one list.
   */
  title: string;
  subtitle?: string;
  /**
   * The tip as money, not as a percentage: a custom tip puts the amount from its form here.
   */
  value: number;
}

export interface TipPickerProps {
  /** The currency code. */
  currency: string;
  /**
   * Finished text that goes into the header as it is, so the caller formats it with the currency.
   */
  formattedLeftToPay: string;
  isCustomTipEnabled?: boolean;
  isOpen: boolean;
  /** While a choice is being saved, the others are disabled. */
  isLoading?: boolean;
  tips: readonly TipOption[];
  tipBaseAmount?: number | null;
  onTipSelect: (tip: TipOption) => void | Promise<void>;
  onClose: () => void;
}

const tiles = css({ display: 'grid', gridTemplateColumns: 'repeat(2, 1fr)', gap: '150' });
const tile = css({
  display: 'grid',
  placeContent: 'center',
  gap: '25',
  minHeight: '[88px]',
  padding: '150',
  textAlign: 'center',
});
/**
 * Runs from the first grid line to the last and so fills the row whatever the number of columns.
 */
const wholeRow = { gridColumn: '1 / -1' } as const;

export function TipPicker({ isOpen, onClose, formattedLeftToPay, ...choices }: TipPickerProps) {
  // Only a request to close is passed on. Opening is up to the parent through `isOpen`, so `open`
  // being true does nothing.
  return (
    <Modal title={__('Add a tip')} mobileHeight="hug" isOpen={isOpen} setOpen={(open) => open || onClose()}>
      <Modal.Header description={__('%{amount} left to pay', { amount: formattedLeftToPay })} />
      <Modal.Body>
        <Modal.Body.Section>
          <TipChoices {...choices} />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

function TipChoices({
  tips,
  currency,
  tipBaseAmount,
  isCustomTipEnabled,
  isLoading,
  onTipSelect,
}: Omit<TipPickerProps, 'isOpen' | 'onClose' | 'formattedLeftToPay'>) {
  // Goes one way: once the form is shown, nothing here brings the tile back until the component
  // mounts anew. The presets stay beside the form and can still be chosen.
  const [isCustom, setCustom] = useState(false);
  // The grid has two columns. With 4 presets the rows are full and the custom tile would stand
  // alone, so it gets a whole row; with 3 it takes the free cell beside the last one. No presets
  // at all counts as even too.
  const isAlone = tips.length % 2 === 0;
  return (
    <div className={tiles} aria-busy={isLoading}>
      {tips.map((tip) => (
        <SelectableCard
          key={tip.title}
          variant="outlined"
          isDisabled={isLoading}
          onAction={() => onTipSelect(tip)}
        >
          <div className={tile}>
            <Text font="header-xs-semibold">{tip.title}</Text>
            {tip.subtitle && (
              <Text color="neutralFaded" tabularDigits>
                {tip.subtitle}
              </Text>
            )}
          </div>
        </SelectableCard>
      ))}
      {isCustomTipEnabled && !isCustom && (
        <SelectableCard
          variant="outlined"
          css={isAlone ? wholeRow : undefined}
          isDisabled={isLoading}
          onAction={() => setCustom(true)}
        >
          <div className={tile}>
            <Text font="header-xs-semibold">{__('Custom tip')}</Text>
          </div>
        </SelectableCard>
      )}
      {isCustom && (
        <div className={css({ ...wholeRow, marginBlockStart: '150' })}>
          <CustomTipForm
            currency={currency}
            tipBaseAmount={tipBaseAmount}
            isLoading={isLoading}
            onSubmit={(value) => void onTipSelect({ title: __('Custom tip'), value })}
          />
        </div>
      )}
    </div>
  );
}
