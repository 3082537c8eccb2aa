/*
 * Provides the cards of account pages, which look different on a phone. `useCardLook` decides this
 * for `AccountCard` and `AccountTitledCard`: flat on a phone, the default variant elsewhere.
 * `AccountCardsGrid` decides for itself, because it changes its whole structure.
 */
import { Children, type ComponentProps, type ReactNode } from 'react';
import { Card } from '#src/design-system/card/Card.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { CardHead, type CardHeadProps } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const column = css({ display: 'flex', flexDirection: 'column', gap: '200', tablet: { padding: '300' } });

export const AccountCardHeader = (props: Omit<CardHeadProps, 'font'>) => <CardHead {...props} />;

// On a phone, the content reaches the card's edges, which must not cut off its corners and focus rings.
const FLAT = { variant: 'flat', css: { overflow: 'visible', background: 'transparent' } } as const;
/**
 * It calls a hook, so use it only while a component renders, and not in a branch.
 */
const useCardLook = () => (useIsMobile() ? FLAT : ({ variant: 'default' } as const));

export const AccountCard = ({ children }: { children: ReactNode }) => (
  <Card borderRadius="l" {...useCardLook()}>
    <div className={column}>{children}</div>
  </Card>
);

/** An empty state that includes its own card. */
export const AccountEmptyStateCard = (props: Omit<ComponentProps<typeof EmptyState>, 'isWhole'>) => (
  <EmptyState {...props} />
);

interface AccountTitledCardProps {
  /**
   * It also makes the card's `id`, as in `Theme-card`, so the titles on one page must differ. A
   * translated title changes the `id` with the language.
   */
  title: string;
  subtitle?: ReactNode;
  children?: ReactNode;
}

export const AccountTitledCard = ({ title, subtitle, children }: AccountTitledCardProps) => (
  <Card id={`${title}-card`} borderRadius="l" {...useCardLook()}>
    <div className={column}>
      <AccountCardHeader title={title} description={subtitle} />
      {children}
    </div>
  </Card>
);

const list = css({
  textStyle: 'body.m.medium',
  '& > li + li': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});

/** Three columns of tiles; on a phone, one list. */
export function AccountCardsGrid({ children }: { children: ReactNode }) {
  if (useIsMobile()) {
    // `Children.map` also wraps null and false, so a hidden tile has to be left out beforehand, or
    // it leaves an empty item. A fragment counts as one child.
    return (
      <Card>
        <ul className={list}>
          {Children.map(children, (child) => (
            <li>{child}</li>
          ))}
        </ul>
      </Card>
    );
  }
  // Rows of `1fr` are all as high as the tallest one, and `display: grid` stretches each tile to
  // fill its cell.
  return (
    <Grid as="ul" columnCount={3} columnGap={24} rowGap={24} css={{ gridAutoRows: '1fr' }}>
      {Children.map(children, (child) => (
        <Grid.Item as="li" css={{ display: 'grid' }}>
          {child}
        </Grid.Item>
      ))}
    </Grid>
  );
}
