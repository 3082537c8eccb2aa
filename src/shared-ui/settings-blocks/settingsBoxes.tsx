/*
 * Small layout boxes for settings screens: preview fields, tile grids, drop zones, a sticky
 * toolbar and the layer that follows a drag. Styles are built once, when the module loads, as
 * classes or lookup tables, and the components pick among them from their props. The boxes keep no
 * state of their own, so hover, drag and width are decided by whoever renders them. The toolbar
 * and the drag layer share one stacking order, in which the drag layer lies on top.
 */
import { cloneElement, type ReactElement, type ReactNode } from 'react';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';

const pointer = classOf({ cursor: 'pointer' });
const hovering = classOf({ borderRadius: 'm', _hover: { background: 'background.baseHover' } });

/**
 * Reads hasAction from the unstripped props, because the div receives a copy that has been through
 * stripInteractiveStateProps.
 */
const PreviewFieldView = ({
  withHover,
  ...rest
}: HtmlProps<'div', InteractiveState & { withHover?: boolean }>) => (
  <div
    {...getHtmlProps(stripInteractiveStateProps(rest), rest.hasAction && pointer, withHover && hovering)}
  />
);
PreviewFieldView.displayName = 'Quorvel.PreviewField';

export const PreviewField = withInteractiveState(PreviewFieldView);

const tiles = classOf({ display: 'grid', gap: '200' });
const widths = classTable({ default: { width: 'fullWidth' } });
/**
 * The inner min() keeps a tile from overflowing a narrow container: at 200px wide it yields 200px
 * and one column, while from 240px up the 240px minimum applies.
 */
const tileWidths = classTable({
  default: { gridTemplateColumns: 'repeat(auto-fill, minmax(min(240px, 100%), 1fr))' },
});

const TileWrapper = ({
  width = 'default',
  tileWidth = 'default',
  children,
}: {
  width?: string;
  tileWidth?: string;
  children?: ReactNode;
}) => <div className={cx(tiles, entryFor(widths, width), entryFor(tileWidths, tileWidth))}>{children}</div>;
TileWrapper.displayName = 'Quorvel.Tile.Wrapper';

export const Tile = { Wrapper: TileWrapper };

const zone = classOf({ padding: '300' });
const underDrag = classOf({
  '--card-border': '[{colors.border.accent}]',
  background: 'background.accentFaded',
});
const margins = pixelTable([8, 16, 24], (marginBlock) => ({ marginBlock }));

/**
 * Spreads the caller's props first, so variant and the merged className can't be overridden; the
 * caller's className joins the others at the end instead.
 */
const DropzoneContainer = ({
  active,
  margin,
  className,
  ...rest
}: HtmlProps<'div', { active?: boolean; margin?: ClassKey }>) => (
  <Surface
    {...rest}
    variant="dotted"
    className={cx(zone, active && underDrag, entryFor(margins, margin), className)}
  />
);
DropzoneContainer.displayName = 'Quorvel.Dropzone.Container';

export const Dropzone = { Container: DropzoneContainer };

const suffixClass = classOf({ marginInlineStart: '100' });

/**
 * The clone's className replaces any that the suffix already had, and the suffix component must
 * accept className for the margin to appear.
 */
export const WithSuffixClass = ({
  suffix,
  children,
}: {
  suffix?: ReactElement<{ className?: string }>;
  children?: ReactNode;
}) => (
  <>
    {children}
    {suffix && cloneElement(suffix, { className: suffixClass })}
  </>
);

export const SettingsPlainBlock = styledBox('SettingsPlainBlock', { minWidth: '0' });

const sticky = classOf({ position: 'sticky', top: '0', background: 'background.page' });
/**
 * The negative top margin cancels the top padding (-16 + 16 = 0), so the children stay in place
 * while the background reaches 16px higher. The zIndex of 699 stays one below the drag layer's
 * 700.
 */
const TOOLBAR = { zIndex: 699, paddingTop: 16, paddingBottom: 16, marginTop: -16, marginBottom: 16 };

export const StickyToolbar = ({ children }: { children?: ReactNode }) => (
  <div className={sticky} data-stuck="is-stuck" style={TOOLBAR}>
    {children}
  </div>
);

// Offsets are measured from the window's left edge, in every reading direction.
const dragLayer = classOf({ position: 'fixed', top: '0', left: '0', zIndex: 700, pointerEvents: 'none' });

type Offset = { x: number; y: number } | null;

/** Contains the picture of the dragged element. */
export function DragPreviewLayer({
  initialOffset,
  currentOffset,
  children,
}: {
  initialOffset?: Offset;
  currentOffset?: Offset;
  children?: ReactNode;
}) {
  // Both offsets must be present for the picture to show, but only the current one positions it: {
  // x: 120, y: 40 } gives translate(120px, 40px). When either is null, the box stays mounted but
  // hidden.
  const style =
    initialOffset && currentOffset
      ? { display: 'inline-block', transform: `translate(${currentOffset.x}px, ${currentOffset.y}px)` }
      : { display: 'none' };
  return (
    <div className={dragLayer}>
      <div style={style}>{children}</div>
    </div>
  );
}
