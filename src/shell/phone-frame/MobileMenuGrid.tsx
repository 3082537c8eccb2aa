/*
 * Renders the grid of tiles in the phone's menu, with the tile attached as MobileMenuGrid.Item. A
 * tile takes the same EntryProps as an item of the bottom bar, so one entry can be shown in either
 * place.
 */
import type { ReactNode } from 'react';
import { useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import type { EntryProps } from '#src/shell/frame/entryProps.ts';

/**
 * The zero minimum lets columns become narrower than their content; otherwise a long word would
 * widen its column and push the grid out of the screen.
 */
const grid = css({ display: 'grid', gridTemplateColumns: '[repeat(12, minmax(0, 1fr))]', gap: '200' });
/**
 * Of the 12 columns, a tile takes 6, which makes two in a row, and from smalltablet on 4, which
 * makes three.
 */
const tile = css({
  gridColumn: 'span 6',
  display: 'grid',
  alignContent: 'start',
  gap: '100',
  paddingBlock: '200',
  paddingInline: '150',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  // At 360 px, a long word still fits.
  textStyle: 'body.s.medium',
  textAlign: 'start',
  transitionProperty: 'background-color, scale',
  transitionDuration: 'short.s',
  _active: { background: 'background.pageActive', scale: '0.98' },
  smalltablet: { gridColumn: 'span 4' },
});
// Words stay whole; one that is wider than the tile ends in dots.
const name = css({ ...CUT_LINE, whiteSpace: 'normal' });
const top = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between' });

/** Two tiles in a row on a phone, three on a wider screen. */
export const MobileMenuGrid = ({ children }: { children: ReactNode }) => (
  <div className={grid}>{children}</div>
);

/**
 * A badgeValue of 0 shows no badge. Without Boolean, React would print the 0 itself.
 */
function Item({ label, icon: ItsIcon, badgeValue, qaType, ref, ...action }: EntryProps) {
  const { Component, actionProps } = useActionComponent(action);
  return (
    <Component ref={ref} className={tile} data-qa={qaType} {...actionProps}>
      <div className={top}>
        <ItsIcon size="l" />
        {Boolean(badgeValue) && <Badge color="accent" emphasis="high" maxCount={99} value={badgeValue} />}
      </div>
      <span className={name}>{label}</span>
    </Component>
  );
}
MobileMenuGrid.Item = Item;
