/*
 * Renders a full-width row with an icon, a label and an optional second line, and ends it with a
 * tick for the current page or a chevron for the others.
 */
import type { ReactNode } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/**
 * The line belongs to a row that directly follows another one, so three adjacent rows get two
 * lines and none above the first.
 */
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  width: 'fullWidth',
  minHeight: '600',
  paddingBlock: '100',
  textStyle: 'body.m.regular',
  textAlign: 'start',
  '& + &': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});
const words = css({ flexGrow: 1, minWidth: '0', overflowWrap: 'anywhere' });
const secondLine = css({ display: 'block', textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' });

interface RowLinkProps extends ActionProps {
  icon: DesignIconComponent;
  label: ReactNode;
  description?: ReactNode;
  /** Marks the current page. */
  isCurrent?: boolean;
  qaType?: string;
}

/** A row that leads to one of several pages. */
export function RowLink({ icon: ItsIcon, label, description, isCurrent, qaType, ...action }: RowLinkProps) {
  // Gets what is left after the row's own props are taken out, and decides which element the row
  // becomes.
  const { Component, actionProps } = useActionComponent(action);
  // A false `isCurrent` turns into undefined, which leaves `aria-current` out.
  return (
    <Component className={row} data-qa={qaType} aria-current={isCurrent || undefined} {...actionProps}>
      <ItsIcon size="l" />
      <span className={words}>
        {label}
        {description && <span className={secondLine}>{description}</span>}
      </span>
      {isCurrent ? <CheckIcon color="accent" /> : <ChevronRightIcon size="s" color="neutralFaded" />}
    </Component>
  );
}
