/*
 * Provides a surface with the older names for its look, and a pressable version that reacts to
 * hover and press. The pressable one works out which background, border and elevation apply at the
 * moment and hands them to the plain one, which turns them into classes. Its hover and press state
 * arrives as props from `withInteractiveState`, and these are stripped before the rest goes on.
 */
import { useEffect, useEffectEvent } from 'react';
import { surfaceClasses } from '#src/design-system/card/CardLayers.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import {
  borderClassNames,
  DIVIDING_LINE,
  groundClassNames,
  radiusClassNames,
} from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { type ClassKey, classOf, classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';
import { type Highlightable, renderHighlightable } from './ItemRow.tsx';

interface PaperLook {
  background?: string;
  borderColor?: string;
  elevation?: ClassKey;
  margin?: string;
  /** The corners' radius in pixels. */
  round?: ClassKey;
  /**
   * Left out, it follows from whether a `borderColor` is given.
   */
  withBorder?: boolean;
}

type ItemPaperProps = CoreProps<PaperLook>;

// Without a border, it keeps the border's space, so that nothing moves when it gets one.
const edges = {
  faint: classOf({ border: DIVIDING_LINE }),
  unseen: classOf({ border: '1px solid transparent' }),
};
/**
 * There is no entry for 0, which is where the pressable paper starts.
 */
const elevations = classTable({
  1: { boxShadow: 'base' },
  2: { boxShadow: 'card' },
  3: { boxShadow: 'elevated' },
});
/**
 * The first number is the space above and the third the space below: "0-0-16-0" leaves 16 below.
 */
const margins = classTable({
  '0-0-8-0': { marginBlockEnd: '100' },
  '0-0-16-0': { marginBlockEnd: '200' },
  '0-0-24-0': { marginBlockEnd: '300' },
  '8-0-0-0': { marginBlockStart: '100' },
  '16-0-0-0': { marginBlockStart: '200' },
  '24-0-0-0': { marginBlockStart: '300' },
});

/** The design system's surface, with the older kit's names for its look. */
export function ItemPaper({
  background,
  borderColor,
  elevation,
  margin,
  round,
  withBorder = borderColor !== undefined,
  className,
  ...rest
}: ItemPaperProps) {
  // A border whose colour is in the table uses that colour; one without a known colour gets the
  // faint line, and no border means the transparent one. The caller's `className` is joined last.
  const look = cx(
    surfaceClasses({}),
    entryFor(groundClassNames, background),
    (withBorder && entryFor(borderClassNames, borderColor)) || edges[withBorder ? 'faint' : 'unseen'],
    entryFor(radiusClassNames, round),
    entryFor(elevations, elevation),
    entryFor(margins, margin),
    className,
  );
  return <Core {...rest} className={look} />;
}

interface ActionPaperProps extends Omit<ItemPaperProps, 'children'>, InteractiveState {
  /** If set, the paper rises on hover; otherwise it changes its colour. */
  elevationHover?: ClassKey;
  highlightBackground?: string;
  highlightBorderColor?: string;
  /**
   * Told true when a hover or press begins and false when both are over.
   */
  onActiveHoverChange?: (isActiveOrHovered: boolean) => void;
  children?: Highlightable;
}

/**
 * Applied when the paper has an action, so that one without an action doesn't look clickable.
 */
const pressable = classOf({ cursor: 'pointer', _disabled: { cursor: 'default', opacity: 'disabled' } });

function ActionPaperView({
  background,
  borderColor,
  elevation = '0',
  elevationHover,
  highlightBackground = 'grey-light-100',
  highlightBorderColor,
  onActiveHoverChange,
  className,
  children,
  ...rest
}: ActionPaperProps) {
  const isTouched = rest.isHover || rest.isActive;
  // A touched paper reacts in one way. With `elevationHover` "3" it rises to 3 and keeps its
  // colours; without it the elevation stays and the highlight colours apply. The children are told
  // of the second case but not of the first.
  const isRaised = isTouched && elevationHover !== undefined;
  const isHighlighted = isTouched && !isRaised;

  // The effect event calls the latest callback, so a caller may pass a new function on each render
  // without setting off the effect.
  const tell = useEffectEvent((value: boolean) => onActiveHoverChange?.(value));
  // Runs after mounting too, so the callback hears the initial state before anything is touched.
  useEffect(() => {
    tell(isTouched);
  }, [isTouched]);

  return (
    <ItemPaper
      {...stripInteractiveStateProps(rest)}
      background={isHighlighted ? highlightBackground : background}
      borderColor={(isHighlighted && highlightBorderColor) || borderColor}
      elevation={isRaised ? elevationHover : elevation}
      className={cx(rest.hasAction && pressable, className)}
    >
      {renderHighlightable(children, isHighlighted)}
    </ItemPaper>
  );
}
ActionPaperView.displayName = 'Quorvel.Item.ActionPaper';

/**
 * The wrapped view is the one to use: the bare one has no source for `isHover` and `isActive`.
 */
export const ItemActionPaper = withInteractiveState(ActionPaperView);
