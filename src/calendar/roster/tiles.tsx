/*
 * Draws the boxes inside the roster's cells for shifts, times off and the plus button. The visible
 * tiles all go through Tile, which turns into a button with a menu if there are actions and into a
 * plain box otherwise. The exported tiles differ just in content, look and test name.
 */
import type { CSSProperties, ReactNode } from 'react';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { ActionMenu, type RosterAction } from './ActionMenu.tsx';

interface TileMenu {
  /** Read out in addition to the tile's own text: whose it is, and when. */
  label: string;
  /** Missing for people who may only view the roster. */
  actions: readonly RosterAction[];
}

interface TileProps extends TileMenu {
  look: string;
  qaType: string;
  style?: CSSProperties;
  children: ReactNode;
}

function Tile({ label, actions, look, qaType, style, children }: TileProps) {
  // Shared by both forms, so a tile keeps its look and test name whether or not it can be opened.
  const tile = { className: cx('roster-tile', look), 'data-qa': qaType, style };
  // The label isn't used here, and without a button the tile can't be focused.
  if (!actions.length) return <div {...tile}>{children}</div>;
  return (
    <ActionMenu label={label} actions={actions}>
      {({ triggerRef, menuOpen, open }) => (
        <button
          {...tile}
          ref={triggerRef}
          type="button"
          aria-label={label}
          aria-haspopup="menu"
          aria-expanded={menuOpen}
          onClick={open}
        >
          {children}
        </button>
      )}
    </ActionMenu>
  );
}

export const ShiftTile = ({
  isEmployeeBookable,
  children,
  ...menu
}: TileMenu & { isEmployeeBookable: boolean; children: string }) => (
  <Tile {...menu} qaType="shift-tile" look={isEmployeeBookable ? '--shift' : '--not-bookable'}>
    <span>{children}</span>
  </Tile>
);

/**
 * The span reaches the stylesheet as a custom property. The cast is needed because CSSProperties
 * doesn't know names that start with two dashes.
 */
export const TimeOffTile = ({
  type,
  range,
  span,
  ...menu
}: TileMenu & { type: string; range: string; span: number }) => (
  <Tile {...menu} qaType="time-off-tile" look="--time-off" style={{ '--span': span } as CSSProperties}>
    <b>{type}</b> <span>{range}</span>
  </Tile>
);

export const TimeOffTilePlaceholder = () => <div className="roster-lane" />;

/**
 * The icon has no text, so the label alone names this button.
 */
export const ActionTile = (menu: TileMenu) => (
  <Tile {...menu} qaType="action-tile" look="--action">
    <PlusIcon color="accent" />
  </Tile>
);
