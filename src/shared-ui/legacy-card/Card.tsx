/*
 * Builds a card as one component with its parts attached as properties, so that callers write
 * `Card.Header` or `Card.Section` inside `Card`. The outer box sets border, elevation and corners
 * and clips its content; header and section both go through `Part`, which chooses between the
 * design system's section and a plain padded box. Dividers depend on the order of siblings in the
 * DOM, so the parts have to share one parent for the lines to fall right. `SolidBorderCard`
 * carries the same set of parts on a second component.
 */
import type { ReactNode } from 'react';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { CardSection } from '#src/design-system/card/CardSections.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import {
  CloseIconButton,
  type CloseIconButtonProps,
  LegacyIconButton,
  type LegacyIconButtonProps,
} from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { DIVIDING_LINE, groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { DeprecatedCardSection } from './DeprecatedCardSection.tsx';

export type LegacyCardProps = CoreProps<{
  shadow?: boolean;
  border?: boolean;
  roundedCorners?: boolean;
  background?: string;
}>;

// Clipped, not hidden: a box that hides its overflow would keep sticky rows from following the page.
const clipped = classOf({ overflow: 'clip' });

/**
 * The spread comes after `withBorder`, `elevation` and `round`, so a caller's own value for one of
 * these wins. `className` comes last and is joined with the clipping class instead of replacing
 * it.
 */
const CardSurface = ({
  shadow,
  border = true,
  roundedCorners = true,
  className,
  ...rest
}: LegacyCardProps) => (
  <Item.Paper
    withBorder={border}
    elevation={shadow ? '2' : '0'}
    round={roundedCorners ? undefined : '0'}
    {...rest}
    className={cx(clipped, className)}
  />
);

/**
 * The last child gets no line: of a header and two sections that all set `divider`, the header and
 * the first section are underlined.
 */
const lineBelow = classOf({ '&:not(:last-child)': { borderBlockEnd: DIVIDING_LINE } });

/** A section of the design system's card, unless the caller sets a padding. */
const Part = ({ padding, ...rest }: CoreProps) => (
  <Core as={padding ? 'div' : CardSection} padding={padding ?? ''} {...rest} />
);

type HeaderProps = CoreProps<{
  title?: ReactNode;
  prefix?: ReactNode;
  suffix?: ReactNode;
  divider?: boolean;
}>;

/**
 * With an empty or missing title there is no `h2` at all, so screen readers find no blank heading;
 * `children` are still shown. A `css` from the caller replaces the one here as a whole.
 */
const Header = ({ title, prefix, suffix, divider, className, children, ...rest }: HeaderProps) => (
  <Part
    flex="row"
    alignItems="center"
    css={{ flexGrow: 0 }}
    {...rest}
    className={cx(divider && lineBelow, className)}
  >
    {prefix}
    <Item.Content>
      {title && (
        <LegacyText as="h2" type="typeface-title-17" withWordBreak>
          {title}
        </LegacyText>
      )}
      {children}
    </Item.Content>
    {suffix}
  </Part>
);

/**
 * The empty title follows the spread and the skeleton is passed as the child, so the caller's
 * title and children are both replaced. Prefix, suffix and divider stay, which keeps the outer
 * layout while loading.
 */
const HeaderSkeleton = (props: HeaderProps) => (
  <Header {...props} title="">
    <Skeleton height={24} width="30%" />
  </Header>
);
HeaderSkeleton.displayName = 'Quorvel.Card.HeaderSkeleton';

/**
 * `background` is taken out of the props and becomes a class, so `Part` does not receive it. A
 * `padding` does pass through and switches `Part` to the plain `div`.
 */
const Section = ({
  divider,
  background,
  className,
  ...rest
}: CoreProps<{ divider?: boolean; background?: string }>) => (
  <Part {...rest} className={cx(divider && lineBelow, entryFor(groundClassNames, background), className)} />
);

const SectionHeader = ({ title, caption, ...rest }: CoreProps<{ title: ReactNode; caption?: ReactNode }>) => (
  <Core padding="0-0-16-0" {...rest}>
    <LegacyText type="typeface-title-15" qaType="section-title">
      {title}
    </LegacyText>
    {caption && (
      <LegacyText type="typeface-caption-15" color="grey-dark-400" qaType="section-caption">
        {caption}
      </LegacyText>
    )}
  </Core>
);
SectionHeader.displayName = 'Quorvel.Card.SectionHeader';

/**
 * Makes a new component type per call, because one shared type could hold just one `displayName`.
 * Call it at module level, as `members` does: during a render, React would see a new type each
 * time and mount the row anew.
 */
function rowNamed(displayName: string) {
  const Row = ({ children }: { children?: ReactNode }) => (
    <Core flex="row" alignItems="center" space="8">
      {children}
    </Core>
  );
  Row.displayName = displayName;
  return Row;
}

interface SeparatorWrapperProps {
  backgroundColor?: string;
  grow?: boolean;
  qaType?: string;
  children?: ReactNode;
}

/** Separates cards. */
function SeparatorWrapper({ backgroundColor = 'transparent', ...rest }: SeparatorWrapperProps) {
  return (
    <Grid
      columnCount={1}
      rowGap={useIsMobile() ? 16 : 24}
      className={entryFor(groundClassNames, backgroundColor)}
      {...rest}
    />
  );
}
SeparatorWrapper.displayName = 'Quorvel.Card.SeparatorWrapper';

const Close = (props: CloseIconButtonProps) => (
  <Item.Suffix>
    <CloseIconButton {...props} />
  </Item.Suffix>
);

/**
 * The defaults stand before the spread, so a caller can give another label, icon or colour.
 */
const Back = (props: LegacyIconButtonProps) => (
  <Item.Prefix>
    <LegacyIconButton
      aria-label={__('Back')}
      iconComponent={ArrowLeftIcon}
      variant="button"
      buttonColor="grey-light-200"
      {...props}
    />
  </Item.Prefix>
);

const members = {
  Header,
  HeaderSkeleton,
  Section,
  SectionHeader,
  Actions: rowNamed('Quorvel.Card.Actions'),
  TitleAddons: rowNamed('Quorvel.Card.TitleAddons'),
  SeparatorWrapper,
  Close,
  Back,
  DeprecatedCardSection,
};

/**
 * `Object.assign` writes into `CardSurface` itself and returns it, so both names are one function.
 * `SolidBorderCard` therefore needs a function of its own, or it would overwrite this
 * `displayName`.
 */
export const Card = Object.assign(CardSurface, members, { displayName: 'Quorvel.Card' });

/**
 * `shadow={false}` is a default, not a lock: the caller's props are spread after it.
 */
export const SolidBorderCard = Object.assign(
  (props: LegacyCardProps) => <Card shadow={false} {...props} />,
  members,
  { displayName: 'Quorvel.SolidBorderCard' },
);
