/*
 * Supplies the building blocks for introducing a feature on a page, in a card or in a dialog: a
 * content wrapper with a loading state, a title, a description, tick lists and a footer link. The
 * pieces share no state, and nothing hands `variant` down, so each piece that looks different in a
 * card must be given it. Texts and lists take their bottom margins from one table.
 */
import type { ReactNode } from 'react';
import { useIsSmallDesktop } from '#src/shared-ui/viewport/useIsMobile.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton as Bar } from '#src/design-system/feedback/Skeleton.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { LegacyLink, type LegacyLinkProps } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { LegacyText, type LegacyTextProps } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf, classTable, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';

type Variant = 'default' | 'card';

/**
 * Passes `aria-busy`, which the selector in `directions` looks for.
 */
const Skeleton = ({ className }: { className?: string }) => (
  <Grid columnCount={1} rowGap={12} className={className} aria-busy>
    <Bar height={64} />
    <Bar height={36} width="80%" />
    <Grid columnCount={1} rowGap={8}>
      <Bar height={24} width="50%" />
      <Bar height={24} width="50%" />
      <Bar height={24} width="50%" />
    </Grid>
    <Bar height={64} />
  </Grid>
);
Skeleton.displayName = 'Quorvel.OverviewPage.Skeleton';

const surface = classOf({ width: 'fullWidth' });
const smallDesktop = css({ paddingInlineEnd: '300' });
const inCard = css({ padding: '300', borderRadius: 'l', background: 'background.base' });
/**
 * Leaves out an element that is busy: `Content` gives the skeleton the same classes, and its grid
 * would otherwise become a flex column.
 */
const directions = classTable({
  vertical: { '&:not([aria-busy])': { display: 'flex', flexDirection: 'column' } },
});

interface ContentProps {
  variant?: Variant;
  /**
   * `directions` has an entry for "vertical" alone.
   */
  layoutDirection?: string;
  maxWidth?: number | string;
  isLoading?: boolean;
  className?: string;
  qaType?: string;
  children?: ReactNode;
}

function Content({
  variant = 'default',
  layoutDirection,
  maxWidth,
  isLoading,
  className,
  qaType,
  children,
}: ContentProps) {
  const isSmallDesktop = useIsSmallDesktop();
  // A card has padding on all sides, so the extra end padding on a small desktop is for the
  // default variant only.
  const classes = cx(
    surface,
    variant === 'card' ? inCard : isSmallDesktop && smallDesktop,
    entryFor(directions, layoutDirection),
    className,
  );
  // While loading, only the classes carry over: `maxWidth`, the QA type and the children are left
  // out until the content is there.
  if (isLoading) return <Skeleton className={classes} />;
  return (
    <div className={classes} style={{ maxWidth }} {...getQaProps(qaType)}>
      {children}
    </div>
  );
}
Content.displayName = 'Quorvel.OverviewPage.Content';

/**
 * The doubled `&&` makes the rule more specific, so it beats a margin set by a single class.
 * Number and string keys reach the same entry, so `below[16]` equals `below['16']`.
 */
const below = pixelTable([16, 24, 32], (marginBlockEnd) => ({ '&&': { marginBlockEnd } }));

interface TextOptions {
  variant?: Variant;
  marginBottom?: '16' | '24' | '32';
  children: ReactNode;
}

/**
 * In a card the type is fixed and `textType` has no effect, whereas `textWeight` applies in both
 * variants.
 */
export const OverviewPageTitle = ({
  variant,
  textType = 'typeface-title-38',
  textWeight,
  marginBottom = '16',
  children,
}: TextOptions & { textType?: string; textWeight?: LegacyTextProps['weight'] }) => (
  <LegacyText
    as="h2"
    type={variant === 'card' ? 'typeface-title-28' : textType}
    weight={textWeight}
    className={below[marginBottom]}
    qaType="overview-page-header"
  >
    {children}
  </LegacyText>
);

/**
 * Being a `div`, it may contain block elements such as lists, which a paragraph can't.
 */
export const OverviewPageDescription = ({ variant, marginBottom = '24', children }: TextOptions) => (
  <LegacyText
    as="div"
    type={variant === 'card' ? 'typeface-paragraph-15' : 'typeface-paragraph-17'}
    className={below[marginBottom]}
  >
    {children}
  </LegacyText>
);

export const OverviewPageBody = ({ children }: { children?: ReactNode }) => <div>{children}</div>;

const footer = css({ marginBlockStart: '300' });

/**
 * `className` goes to the wrapper, next to the top margin; the remaining props go to the link.
 */
export const OverviewPageLinkFooter = ({
  label,
  className,
  ...link
}: Pick<LegacyLinkProps, 'linkTo' | 'className' | 'qaType'> & { label: ReactNode }) => (
  <div className={cx(footer, className)}>
    <LegacyLink {...link}>{label}</LegacyLink>
  </div>
);

interface TickItems {
  items: readonly ReactNode[];
  numbered?: boolean;
}

/**
 * Returns bare `li` rows, so the caller must put a list around them. Numbers count from one: the
 * item at index 0 shows 1. The key is the position, so state inside an item would stay with its
 * place if the items were reordered.
 */
export const OverviewPageTickItems = ({ items, numbered }: TickItems) =>
  items.map((item, index) => (
    <Item.ContentRow as="li" key={index}>
      <Item.Prefix padding={numbered ? '0-8-0-0' : '0-12-0-0'}>
        {numbered ? <Text font="body-s-semibold">{formatNumber(index + 1)}</Text> : <CheckIcon size="m" />}
      </Item.Prefix>
      <Item.Content padding="0-0-8-0" qaType="overview-page-list-item-content">
        <Text as="div" font="body-s-regular">
          {item}
        </Text>
      </Item.Content>
    </Item.ContentRow>
  ));

/**
 * Names for the shared margins: `s` is 16 pixels, `m` is 24 and `l` is 32.
 */
const MARGINS = { s: below[16], m: below[24], l: below[32] };

/**
 * Accepts no `numbered`, so its rows have ticks; the dialog's list can show numbers instead.
 */
const TickList = ({ items, margin = 'l' }: Pick<TickItems, 'items'> & { margin?: keyof typeof MARGINS }) => (
  <ul className={MARGINS[margin]}>
    <OverviewPageTickItems items={items} />
  </ul>
);
TickList.displayName = 'Quorvel.OverviewPage.TickList';

/**
 * Has the 24-pixel margin or none. The list stays a `ul` even when numbered, because the rows draw
 * their numbers as text.
 */
const ModalTickList = ({ noMargin, ...list }: TickItems & { noMargin?: boolean }) => (
  <ul className={noMargin ? undefined : MARGINS.m}>
    <OverviewPageTickItems {...list} />
  </ul>
);
ModalTickList.displayName = 'Quorvel.OverviewPageModal.TickList';

const BoldText = ({ children }: { children: ReactNode }) => (
  <LegacyText type="typeface-title-20">{children}</LegacyText>
);
BoldText.displayName = 'Quorvel.OverviewPageModal.BoldText';

/** The parts of a page that introduces a feature. */
export const OverviewPage = { Content, Skeleton, TickList };
export const OverviewPageModal = { TickList: ModalTickList, BoldText };
