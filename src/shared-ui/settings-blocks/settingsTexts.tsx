/*
 * Text pieces for settings pages: section headers, captioned titles, colored labels and statistic
 * rows. Each one arranges LegacyText elements with fixed type styles, so callers supply content
 * and not typography. They are stateless and independent of each other.
 */
import type { ReactNode } from 'react';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';

type TitleProps = AnyElementProps<{ title: ReactNode; caption?: ReactNode }>;

/**
 * The grid stacks title and caption, which are spans because a heading element may hold only
 * inline content.
 */
const spaced = classOf({ display: 'grid', gap: '50' });

/** The header of a section on a settings page. */
export const SettingsSectionHeader = ({ as: Element = 'h3', title, caption, ...rest }: TitleProps) => (
  <Element {...getHtmlProps(rest, spaced)}>
    <LegacyText as="span" type="typeface-title-20">
      {title}
    </LegacyText>
    {caption && (
      <LegacyText as="span" type="typeface-caption-15" color="grey-dark-600">
        {caption}
      </LegacyText>
    )}
  </Element>
);
SettingsSectionHeader.displayName = 'Quorvel.Card.SectionHeader';

/**
 * Puts the caption above the title, the reverse of SettingsSectionHeader, and renders the
 * caption's element even when there is no caption.
 */
export const CaptionedTitle = ({
  caption,
  title,
  className,
}: Pick<TitleProps, 'title' | 'caption' | 'className'>) => (
  <div className={className}>
    <LegacyText type="typeface-caption-15" color="grey-dark-400">
      {caption}
    </LegacyText>
    <LegacyText type="typeface-title-17">{title}</LegacyText>
  </div>
);

const label = classOf({ width: 'fit-content', paddingBlock: '50', paddingInline: '100', borderRadius: 'sm' });

/**
 * Takes color out of the props so that it selects a background class from groundClassNames and
 * doesn't reach LegacyText. The type and className come after the spread, so a caller can't
 * replace the badge style.
 */
export const ColoredLabel = ({ text, color, className, ...rest }: AnyElementProps<{ text: ReactNode }>) => (
  <LegacyText
    {...rest}
    type="typeface-badge-13"
    className={cx(label, entryFor(groundClassNames, color), className)}
  >
    {text}
  </LegacyText>
);

interface StatisticRowProps {
  text: ReactNode;
  value: ReactNode;
  /**
   * Already in percent, not a fraction: 12.6 is shown as 13%, and 0.126 would be shown as 0%.
   */
  percentage: number;
  valueQaType?: string;
}

/**
 * The bdi element isolates the value's text direction, so a value in a right-to-left script
 * doesn't reorder the percentage after it.
 */
const StatisticRow = ({ text, value, percentage, valueQaType }: StatisticRowProps) => (
  <Item.Row padding="8-0-0-0" border="none" flex="row">
    <Item.Content>
      <LegacyText type="typeface-title-15">{text}</LegacyText>
    </Item.Content>
    <Item.Suffix>
      <LegacyText type="typeface-caption-15" color="grey-dark-400">
        <LegacyText
          as="bdi"
          type="typeface-caption-15"
          weight="semibold"
          color="grey-dark-600"
          qaType={valueQaType}
        >
          {value}
        </LegacyText>{' '}
        {Math.round(percentage)}%
      </LegacyText>
    </Item.Suffix>
  </Item.Row>
);

export const StatisticCard = { Row: StatisticRow };
