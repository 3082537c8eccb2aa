/*
 * Draws one selectable row: a radio, an icon and free content, where clicking anywhere in the row
 * selects it.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Radio } from '#src/design-system/toggles/Radio.tsx';

/**
 * The relative position is what the radio's input stretches over. Without it, the input would
 * cover some element further out.
 */
const row = css({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '600',
  paddingInline: '150',
  marginInline: '-150',
  borderRadius: 'm',
  _hover: { background: 'background.shade-100' },
});
// The input covers the nearest positioned element, which makes the whole row clickable.
const COVERING = { position: 'static', flex: 'none' } as const;

interface ResourceChoiceRowProps {
  id: string;
  /**
   * Read out as the radio's label, since `content` is not tied to the input.
   */
  name: string;
  content: ReactNode;
  prefixIcon: ReactNode;
  isSelected: boolean;
  onSelect: (id: string) => void;
}

export const ResourceChoiceRow = ({
  id,
  name,
  content,
  prefixIcon,
  isSelected,
  onSelect,
}: ResourceChoiceRowProps) => (
  <div className={row}>
    <Radio
      name="resource-choice"
      value={id}
      aria-label={name}
      isLabelHidden
      isSelected={isSelected}
      onChange={() => onSelect(id)}
      css={COVERING}
    />
    {prefixIcon}
    {content}
  </div>
);
