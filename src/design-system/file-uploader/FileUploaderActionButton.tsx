/*
 * Renders a round icon button pinned to a corner, with a tooltip if it has a text and is enabled.
 * The corner offset comes from a context, not from a property, so the surrounding wrapper decides
 * it for whichever button it is given. `CloseButton` and `DotsThreeButton` are the same button
 * with a preset icon.
 */
import { type ReactNode, type Ref, use, useId } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { ButtonBehaviour, type ButtonBehaviourProps } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { cx, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { Tooltip } from '#src/design-system/popover/Tooltip.tsx';
import { FileUploaderActionPositionContext } from './FileUploaderItemsWrapper.tsx';

/**
 * 'Hover' gives the colour `border.neutralHover`, and the empty step gives `border.neutral`. An
 * inset shadow takes up no space, so the button keeps its size.
 */
const ring = (step: '' | 'Hover' | 'Active'): StyleObject => ({
  boxShadow: `[inset 0 0 0 1px {colors.border.neutral${step}}]`,
});

const look = recipe({
  base: {
    position: 'absolute',
    display: 'flex',
    padding: '75',
    borderRadius: 'rounded',
    background: 'background.base',
    ...ring(''),
    _hover: { background: 'background.pageFaded', ...ring('Hover') },
    _active: { background: 'background.baseActive', ...ring('Active') },
    _disabled: { pointerEvents: 'none' },
    // Touch targets are at least 40 px.
    '@media (pointer: coarse)': { _before: { content: '""', position: 'absolute', inset: '-75' } },
  },
  variants: {
    position: {
      edge: { insetBlockStart: '-100', insetInlineEnd: '-100' },
      inset: { insetBlockStart: '100', insetInlineEnd: '100' },
    },
  },
});

interface ActionButtonProps extends ButtonBehaviourProps {
  /**
   * A function rather than an element, so that the button sets the icon's size and colour.
   */
  icon?: (look: { size: 's'; color: 'neutral' }) => ReactNode;
  /** Also the button's accessible name. */
  tooltip?: string;
}

/** The round button on the corner of a file or an image. */
export function ActionButton({ icon, tooltip, className, children: _children, ...rest }: ActionButtonProps) {
  const ownId = useId();
  const position = use(FileUploaderActionPositionContext);
  // The order matters: `rest` may replace the id and the label, but not the look or the icon that
  // follow it. The caller's `className` is added to the look.
  const button = {
    id: ownId,
    'aria-label': tooltip,
    ...rest,
    className: cx(look({ position }), className),
    children: icon?.({ size: 's', color: 'neutral' }),
  };

  // Below, `mergeProps` chains the event handlers of the tooltip's trigger with those of the
  // button. A plain spread would keep only one handler for each event.
  if (!tooltip || rest.isDisabled) return <ButtonBehaviour {...button} />;
  return (
    <Tooltip
      label={tooltip}
      offset={12}
      triggerComponent={(ref, trigger) => (
        <ButtonBehaviour {...mergeProps(trigger, button)} ref={ref as Ref<HTMLButtonElement>} />
      )}
    />
  );
}
ActionButton.displayName = 'Quorvel.DesignSystem.FileUploaderItem.ActionButton';

const cross: ActionButtonProps['icon'] = (props) => <CloseIcon {...props} />;
const dots: ActionButtonProps['icon'] = (props) => <DotsThreeIcon {...props} />;

/**
 * The icon stands before the spread, so a caller's own `icon` replaces the cross.
 */
export const CloseButton = (props: ActionButtonProps) => <ActionButton icon={cross} {...props} />;
CloseButton.displayName = 'Quorvel.DesignSystem.FileUploaderItem.CloseButton';

export const DotsThreeButton = (props: ActionButtonProps) => <ActionButton icon={dots} {...props} />;
DotsThreeButton.displayName = 'Quorvel.DesignSystem.FileUploaderItem.DotsThreeButton';
