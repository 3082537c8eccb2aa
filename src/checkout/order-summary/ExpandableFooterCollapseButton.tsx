/*
 * Shows a round-the-clock mounted collapse button that fades in and out by opacity; while hidden
 * it is inert, so it takes neither clicks nor focus.
 */
import { __ } from '#src/checkout/texts.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { recipe } from '#src/design-system/foundations/css.ts';

/**
 * Zero insets, a width that fits the content and automatic margins together centre the button. The
 * negative offset lifts it over the edge.
 */
const place = recipe({
  base: {
    position: 'absolute',
    insetBlockStart: '[-18px]',
    insetInline: '0',
    width: '[fit-content]',
    marginInline: 'auto',
    transition: 'opacity 200ms ease-in-out',
  },
  variants: { isVisible: { false: { opacity: '[0]' } } },
});

interface CollapseButtonProps {
  isVisible: boolean;
  onAction: () => void;
  /**
   * Only the start of the final value: “expandable-footer” becomes “expandable-footer-collapse”.
   */
  qaType?: string;
}

/** Floats over the top edge of the nearest positioned box. */
export const ExpandableFooterCollapseButton = ({
  isVisible,
  onAction,
  qaType = 'expandable-footer',
}: CollapseButtonProps) => (
  <div className={place({ isVisible })} inert={!isVisible}>
    <Button
      variant="secondary"
      icon={ChevronDownIcon}
      isLabelHidden
      onAction={onAction}
      qaType={`${qaType}-collapse`}
    >
      {__('Collapse')}
    </Button>
  </div>
);
