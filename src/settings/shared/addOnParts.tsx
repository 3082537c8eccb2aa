/*
 * Holds the building blocks for add-on cards and pages: a titled grid, a status badge, a list of
 * benefits, an introduction and a link button. None of them keeps state or loads anything; the
 * status and the texts come in as props. `AddOnIntroduction` is built on `BenefitList`, and the
 * others stand by themselves.
 */
import type { ReactNode } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag, type TagProps } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/settings/texts.ts';
import { BLOCK_TITLE_FONT } from '#src/shared-ui/page/pageFonts.ts';
import type { AddOn, AddOnStatus } from './addOns.ts';

/** A block of cards. Each says with `gridColumn` how many of the 12 columns it takes. */
export const AddOnSection = ({
  title,
  qaType,
  children,
}: {
  /**
   * Without it the section has no heading, and the grid stands alone.
   */
  title?: string;
  qaType?: string;
  children: ReactNode;
}) => (
  <Flex as="section" direction="vertical" gap="200" qaType={qaType}>
    {title && (
      <Text as="h2" font={BLOCK_TITLE_FONT}>
        {title}
      </Text>
    )}
    <Grid columnCount={12} columnGap={24} rowGap={24}>
      {children}
    </Grid>
  </Flex>
);

/**
 * `Partial` lets a status go without an entry, as "disabled" does. The compiler won't point out a
 * new status that is missing here; it would simply have no badge. The labels are functions so that
 * they are translated when drawn.
 */
const BADGES: Partial<Record<AddOnStatus, { variant: TagProps['variant']; label: () => string }>> = {
  enabled: { variant: 'positive', label: () => __('Active') },
  paused: { variant: 'warning', label: () => __('Paused') },
  pending: { variant: 'warning', label: () => __('Pending') },
  attention: { variant: 'warning', label: () => __('Action required') },
};

/** Nothing for what isn't in use. */
export function AddOnActiveBadge({ status }: { status: AddOnStatus }) {
  const badge = BADGES[status];
  // Without an entry this returns undefined, which React draws as nothing.
  return badge && <Tag variant={badge.variant}>{badge.label()}</Tag>;
}

/**
 * The first child of each point is the tick. `flex: none` keeps it at its full size when a long
 * text wraps beside it.
 */
const points = css({
  display: 'grid',
  gap: '150',
  '& > li': { display: 'flex', gap: '150' },
  '& > li > :first-child': { flex: 'none' },
});

/**
 * The text itself is the key, so a benefit may appear only once in a list.
 */
export const BenefitList = ({ benefits }: { benefits: readonly string[] }) => (
  <ul className={points}>
    {benefits.map((benefit) => (
      <li key={benefit}>
        <CheckIcon color="accent" />
        <Text as="span">{benefit}</Text>
      </li>
    ))}
  </ul>
);

/** While an add-on is off: what it brings, and the button that begins its set-up. */
export const AddOnIntroduction = ({
  title,
  benefits,
  children,
}: {
  title: string;
  benefits: readonly string[];
  /**
   * Comes after the benefits. The column aligns its items to the start, so a button keeps its own
   * width and isn't stretched across the card.
   */
  children: ReactNode;
}) => (
  <Card>
    <Flex direction="vertical" alignItems="flex-start" gap="300" padding={{ default: '300', tablet: '400' }}>
      <Text as="h2" font={BLOCK_TITLE_FONT}>
        {title}
      </Text>
      <BenefitList benefits={benefits} />
      {children}
    </Flex>
  </Card>
);

/** On a card: leads to the page. */
export const AddOnViewButton = ({
  addOn: { id, name, path },
  isDisabled,
}: {
  /**
   * `name` is a function and is called for the label. The visible text is the same "View" on each
   * card, so the label adds the name to tell the buttons apart for screen readers. The element's
   * `id` is made from the add-on's, which allows one such button per add-on on a page.
   */
  addOn: Pick<AddOn, 'id' | 'name' | 'path'>;
  isDisabled?: boolean;
}) => (
  <Button
    variant="secondary"
    shape="pill"
    id={`view-addOn-${id}`}
    qaType={`manage-button-${id}`}
    aria-label={__('View %{name}', { name: name() })}
    isDisabled={isDisabled}
    linkTo={path}
  >
    {__('View')}
  </Button>
);
