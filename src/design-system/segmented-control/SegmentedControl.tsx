/*
 * Renders a fieldset around the segments and hands them size, type, disabled state and
 * distribution through `SegmentedControlContext`. It knows nothing about the selection: each item
 * gets its own `isSelected`, so keeping exactly one selected is up to the caller. `isDisabled`
 * isn't set on the fieldset either; the items read it from the context.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { SegmentedControlContext, type SegmentedControlOptions } from './segmentedControlContexts.ts';
import { SegmentedControlItem } from './SegmentedControlItem.tsx';
import { segmentedControlItemStyle } from './segmentedControlItemStyle.ts';

/**
 * `position: 'relative'` anchors the ring of `glassEdge`, which is an absolutely positioned
 * pseudo-element. With "evenly", the minimum of 0 in `minmax` lets the columns shrink below the
 * width of their labels and stay equal.
 */
const look = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    gap: '50',
    padding: '50',
    minWidth: '0',
    width: 'fit-content',
    maxWidth: 'fullWidth',
    background: 'background.neutralFaded',
  },
  variants: {
    type: {
      square: { borderRadius: 'm' },
      pill: { borderRadius: 'rounded' },
      glassClear: {
        borderRadius: 'rounded',
        background: 'background.overlayOnImage',
        backdropFilter: 'blur(12px)',
        ...segmentedControlItemStyle.glassEdge,
      },
    },
    itemsDistribution: {
      evenly: { display: 'grid', gridAutoFlow: 'column', gridAutoColumns: 'minmax(0, 1fr)' },
    },
  },
});

export type SegmentedControlProps = HtmlProps<
  'fieldset',
  Partial<SegmentedControlOptions> & {
    /** Such as "280px" or "100%"; by default the control is as wide as its segments. */
    fixedWidth?: string;
  }
>;

/** A few options side by side, of which one is selected. The caller stores the selection. */
export function SegmentedControl({
  size = 'm',
  type = 'square',
  isDisabled = false,
  fixedWidth,
  itemsDistribution,
  ...rest
}: SegmentedControlProps) {
  // `style` is taken out to be merged with `fixedWidth`. It is spread last, so a `width` in the
  // caller's `style` wins; with neither, the recipe's `fit-content` applies.
  const { style, ...attributes } = getHtmlProps(rest, look({ type, itemsDistribution }));
  return (
    <SegmentedControlContext value={{ size, type, isDisabled, itemsDistribution }}>
      <fieldset {...attributes} style={{ width: fixedWidth, ...style }} />
    </SegmentedControlContext>
  );
}
SegmentedControl.displayName = 'Quorvel.DesignSystem.SegmentedControl';
SegmentedControl.Item = SegmentedControlItem;
