/*
 * Lays out a row with a title and label at the start and, once `rightName` or `rightLabel` is
 * given, a name and label at the end. If one of those two is missing, its text element is still
 * rendered, without content. Remaining properties go to `Item.Row`.
 */
import type { ReactNode } from 'react';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Item } from './Item.tsx';
import type { ItemRowProps } from './ItemRow.tsx';

interface LabelOptions extends Partial<Record<'leftLabel' | 'rightName' | 'rightLabel', ReactNode>> {
  /**
   * Applies to the title and the left label separately; the texts at the end are not clamped.
   */
  lineClamp?: number;
}

const SECOND_LINE = { type: 'typeface-caption-13', color: 'grey-dark-400' };

/** A row with a title above a label at either end; the children are the title at the start. */
export const LegacyLabelledItem = ({
  leftLabel,
  lineClamp,
  rightName,
  rightLabel,
  children,
  ...frame
}: ItemRowProps & LabelOptions) => (
  <Item.Row {...frame}>
    <Item.Content>
      <LegacyText as="div" type="typeface-title-15" clamp={lineClamp}>
        {children}
      </LegacyText>
      {leftLabel && (
        <LegacyText {...SECOND_LINE} clamp={lineClamp}>
          {leftLabel}
        </LegacyText>
      )}
    </Item.Content>
    {(rightName ?? rightLabel) !== undefined && (
      <Item.Suffix>
        <LegacyText type="typeface-title-15">{rightName}</LegacyText>
        <LegacyText {...SECOND_LINE}>{rightLabel}</LegacyText>
      </Item.Suffix>
    )}
  </Item.Row>
);
