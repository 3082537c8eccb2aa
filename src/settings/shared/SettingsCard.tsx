/*
 * Lays out the blocks of a page: a heading above a block, a card with its own heading, a row with
 * a control at its end, and a card for when there is nothing to show. These parts keep no state of
 * their own. Both headings go through `CardHead`, and the row alone depends on the width of the
 * screen.
 */
import type { ComponentProps, ReactNode } from 'react';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import type { ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { BLOCK_TITLE_FONT } from '#src/shared-ui/page/pageFonts.ts';
import { CardHead, type CardHeadProps } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

const spread = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: '200' });

type TitleProps = Pick<CardHeadProps, 'title' | 'description' | 'action'>;

/** Heads a block of a page, such as a list. */
export function SettingsSectionTitle(props: TitleProps) {
  // The larger `BLOCK_TITLE_FONT` sets this heading apart from the one inside a `SettingsCard`,
  // which keeps the default font of `CardHead`.
  return (
    <div className={css({ paddingBlockStart: '150' })}>
      <CardHead font={BLOCK_TITLE_FONT} {...props} />
    </div>
  );
}

/** For a block whose rows can be changed all at once. */
export const BulkEditButton = ({ onAction }: Pick<ButtonProps, 'onAction'>) => (
  <HeadButton variant="secondary" icon={EditIcon} onAction={onAction}>
    {__('Bulk edit')}
  </HeadButton>
);

/**
 * `titleSuffix` takes the place of `CardHead`'s `action`. The type leaves `action` out because
 * `texts` is spread after it and would replace the suffix.
 */
export function SettingsCard({
  titleSuffix,
  children,
  ...texts
}: Omit<TitleProps, 'action'> & { titleSuffix?: ReactNode; children?: ReactNode }) {
  return (
    <Card>
      <Flex direction="vertical" gap="200" padding="200">
        <CardHead action={titleSuffix} {...texts} />
        {children}
      </Flex>
    </Card>
  );
}

/** One setting with its control at the end. */
export function SettingsRow({ children }: { children: ReactNode }) {
  const row = <div className={spread}>{children}</div>;
  // On a narrow screen the row comes back bare, so the padding of 200 goes away together with the
  // card.
  return useIsNarrowScreen() ? row : <Card css={{ padding: '200' }}>{row}</Card>;
}

/** Draws its own card. */
export const SettingsEmptyStateCard = (props: Omit<ComponentProps<typeof EmptyState>, 'isWhole'>) => (
  <EmptyState {...props} />
);
