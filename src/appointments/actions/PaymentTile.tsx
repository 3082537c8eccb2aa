/*
 * Draws ways to pay as a labelled grid of selectable cards. The selection belongs to the caller: a
 * tile shows the flag it is given and reports a press through onSelect. cardLook supplies the name
 * and icon for a client's card; a card ending in 4242 without a brand reads "*4242", as trim
 * removes the leading space.
 */
import type { ReactNode } from 'react';
import { capitalizeFirst } from '#src/core/values/letterCase.ts';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { CardBrandIcon } from '#src/settings/shared/CardBrandIcon.tsx';

const tile = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '[60px]',
  paddingBlock: '100',
  paddingInline: '150',
});
const picture = css({ display: 'flex', flex: 'none' });
/**
 * A flex item doesn't shrink below its content by default; a zero minimum lets long names break
 * and the description end in an ellipsis.
 */
const words = css({ minWidth: '0' });
/**
 * Clears the browser's own fieldset margin, padding, border and minimum width, the last of which
 * would keep the grid from shrinking.
 */
const group = css({
  display: 'grid',
  gap: '100',
  margin: '0',
  padding: '0',
  borderWidth: '0',
  minWidth: '0',
});
/**
 * Fits as many columns of at least 170px as there is room for: a group 400px wide can't hold
 * three, which need 510px before gaps.
 */
const tiles = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fill, minmax(170px, 1fr))]',
  gap: '100',
});

interface PaymentTileProps {
  name: string;
  icon: ReactNode;
  description?: string;
  selected: boolean;
  disabled?: boolean;
  onSelect: () => void;
}

export const PaymentTile = ({ name, icon, description, selected, disabled, onSelect }: PaymentTileProps) => (
  <SelectableCard isSelected={selected} isDisabled={disabled} onAction={onSelect}>
    <div className={tile}>
      <span className={picture} aria-hidden>
        {icon}
      </span>
      <div className={words}>
        {/* Two cards of one brand differ only in their last digits. */}
        <Text font="body-s-medium" overflow="break">
          {name}
        </Text>
        {description && (
          <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
            {description}
          </Text>
        )}
      </div>
    </div>
  </SelectableCard>
);

/** Name and picture of a client's card. */
export const cardLook = ({ brand, last4 }: { brand: string | null; last4: string }) => ({
  name: `${capitalizeFirst(brand ?? '')} *${last4}`.trim(),
  icon: <CardBrandIcon brand={brand ?? ''} />,
});

/**
 * The fieldset already carries the label for screen readers, so the visible text is hidden from
 * them to avoid hearing it twice.
 */
export const PaymentTiles = ({ label, children }: { label: string; children: ReactNode }) => (
  <fieldset className={group} aria-label={label}>
    <Text font="body-s-medium" aria-hidden>
      {label}
    </Text>
    <div className={tiles}>{children}</div>
  </fieldset>
);
