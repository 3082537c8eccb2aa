import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { PopoverHeaderContainer } from './PopoverHeaderContainer.tsx';
import type { PopoverPanelProps } from './popoverOptions.ts';
import { PopoverPanel } from './PopoverPanel.tsx';
import { PopoverSheet } from './PopoverSheet.tsx';

export type PopoverProps = PopoverPanelProps & {
  /**
   * "noShape" leaves background, corners and spacing to the content; "sheet" slides up from the bottom of the screen,
   * "sheetResponsive" does so only on a phone.
   */
  shape?: 'default' | 'noShape' | 'sheet' | 'sheetResponsive';
};

/** A panel beside the element that opened it. A `zIndex` in its style places it higher. */
export function Popover({ shape = 'default', ...rest }: PopoverProps) {
  const isPhone = !useIsAboveBreakpoint('smalltablet');
  if (shape === 'sheet' || (shape === 'sheetResponsive' && isPhone)) return <PopoverSheet {...rest} />;
  return rest.state.isOpen && <PopoverPanel hasShape={shape !== 'noShape'} {...rest} />;
}
Popover.displayName = 'Quorvel.DesignSystem.Popover';
Popover.HeaderContainer = PopoverHeaderContainer;
