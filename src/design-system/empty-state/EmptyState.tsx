import type { ElementType, ReactNode } from 'react';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

const look = recipe({
  base: {
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    gap: '100',
    textAlign: 'center',
    textWrap: 'balance',
  },
  variants: {
    variant: {
      default: { paddingBlock: '400', paddingInline: '300' },
      small: { padding: '200', gap: '50' },
    },
    withBorder: { true: { border: '1px solid var(--color-border-neutral-faded)', borderRadius: 'l' } },
  },
});

const PARTS = {
  default: { icon: '3xl', header: 'header-xs-semibold', description: 'body-s-regular' },
  small: { icon: 'l', header: 'body-s-semibold', description: 'body-xs-regular' },
} as const;

interface EmptyStateOptions {
  icon?: DesignIconComponent;
  /** A picture in the icon's place. */
  topSlot?: ReactNode;
  header?: ReactNode;
  /** "h1" where it is the whole page. */
  headerAs?: ElementType;
  description?: ReactNode;
  /** The button that fills the place, or tries again. */
  primaryAction?: ReactNode;
  secondaryAction?: ReactNode;
  /** Anything else to do, in the buttons' place. */
  actionSlot?: ReactNode;
  withBorder?: boolean;
  variant?: 'default' | 'small';
}

/** Stands where content would: nothing yet, not found, failed, or not allowed. */
export function EmptyState({
  icon: ItsIcon,
  topSlot,
  header,
  headerAs = 'h2',
  description,
  primaryAction,
  secondaryAction,
  actionSlot,
  withBorder,
  variant = 'default',
  ...rest
}: HtmlProps<'div', EmptyStateOptions>) {
  const parts = PARTS[variant];
  const hasButtons = Boolean(primaryAction || secondaryAction);
  return (
    <div {...getHtmlProps(rest, look({ variant, withBorder }))}>
      {topSlot ?? (ItsIcon && <ItsIcon size={parts.icon} color="ghost" css={{ marginBlockEnd: '50' }} />)}
      {header && (
        <Text as={headerAs} font={parts.header}>
          {header}
        </Text>
      )}
      {description && (
        <Text font={parts.description} color="neutralFaded" mb="100" css={{ maxWidth: '[320px]' }}>
          {description}
        </Text>
      )}
      {hasButtons && (
        <ButtonGroup justifyContent="center">
          {primaryAction}
          {secondaryAction}
        </ButtonGroup>
      )}
      {actionSlot}
    </div>
  );
}
EmptyState.displayName = 'Quorvel.DesignSystem.EmptyState';
