/*
 * Draws one navigation entry as a link with its icon above its label. The active entry gets
 * `aria-current`, which both tells assistive technology about the page and switches on the accent
 * colours.
 */
import { ROUTE_PATHS } from '#src/accounts/access/routeTable.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import type { NavigationEntry } from './navigationEntries.ts';

/**
 * `flexShrink` at zero keeps the item's height in a column that is too short for all of them.
 */
const item = css(tintedGround, {
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '50',
  flexShrink: 0,
  minHeight: '700',
  padding: '50',
  borderRadius: 'l',
  textStyle: 'body.2xs.medium',
  textAlign: 'center',
  // Words of other languages are longer than the rail is wide.
  hyphens: 'auto',
  overflowWrap: 'anywhere',
  color: 'foreground.neutralFaded',
  transitionProperty: 'background-color, color',
  transitionDuration: 'short.s',
  _hover: { background: 'background.transparentHover', color: 'foreground.neutral' },
  '&[aria-current]': { background: 'background.accentFaded', color: 'foreground.accent' },
});
/**
 * In a flex column an automatic margin takes up the free space above, which pushes the settings to
 * the bottom along with whatever follows them.
 */
const atTheEnd = css({ marginBlockStart: 'auto' });

export const RailItem = ({ path, label, icon: EntryIcon, isActive }: NavigationEntry) => (
  <BaseAnchor
    linkTo={path}
    className={cx(item, path === ROUTE_PATHS.SETTINGS && atTheEnd)}
    aria-current={isActive ? 'page' : undefined}
  >
    <EntryIcon size="l" />
    {label}
  </BaseAnchor>
);
