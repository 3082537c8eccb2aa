import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { css, mergeStyles } from '#src/design-system/foundations/css.ts';
import { Grid, type GridProps } from '#src/design-system/layout/Grid.tsx';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';

/** Labels with their values, in twelve columns. */
export function DescriptionList({ rowGap = 16, ...rest }: GridProps) {
  return <Grid as="dl" columnCount={12} columnGap={16} rowGap={rowGap} {...rest} />;
}
DescriptionList.displayName = 'Quorvel.DesignSystem.DescriptionList';

interface ItemLook {
  colspan?: ResponsiveValue<number>;
  /** "row" puts the value at the end of the label's line. */
  direction?: 'column' | 'row';
}

const itemLook = lookFrom(({ colspan = 12, direction = 'column' }: ItemLook) =>
  mergeStyles(
    { display: 'flex', flexDirection: direction, minWidth: '0', gap: '25', gridColumn: 'span 12' },
    direction === 'row' && {
      justifyContent: 'space-between',
      gap: '200',
      // The value shrinks first; otherwise a long word in the label would break.
      '& > dt': { flexShrink: '0', maxWidth: '[60%]' },
      '& > dd': { textAlign: 'end' },
    },
    responsiveStyle(colspan, (columns) => ({ gridColumn: `span ${columns}` })),
  ),
);

/** Takes `title` and `description`, or the two parts as children if their look differs. */
function Item({
  title,
  description,
  colspan,
  direction,
  children,
  ...rest
}: HtmlProps<'div', ItemLook & { title?: ReactNode; description?: ReactNode }>) {
  return (
    <div {...getHtmlProps(rest, itemLook({ colspan, direction }))}>
      {title !== undefined && <Title>{title}</Title>}
      {description !== undefined && <Description>{description}</Description>}
      {children}
    </div>
  );
}
Item.displayName = 'Quorvel.DesignSystem.DescriptionList.Item';

// Labels are long in some languages. Values aren't hyphenated, because they may be names or addresses.
const hyphenated = css({ hyphens: 'auto', hyphenateLimitChars: '10' });

const Title = (props: TextProps) => (
  <Text as="dt" font="body-s-medium" overflow="break" className={hyphenated} {...props} />
);
Title.displayName = 'Quorvel.DesignSystem.DescriptionList.Item.Title';

const Description = (props: TextProps) => <Text as="dd" color="neutralFaded" overflow="break" {...props} />;
Description.displayName = 'Quorvel.DesignSystem.DescriptionList.Item.Description';

DescriptionList.Item = Object.assign(Item, { Title, Description });
