import type { ReactNode, RefObject } from 'react';
import type { HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { ArrowProps, PopoverPlacement } from './usePopoverPosition.ts';

interface Anchored {
  /** For an arrow of the content's own: where it meets the trigger. */
  arrowProps?: ArrowProps;
  /** Where there was room, once that is known. */
  placement?: PopoverPlacement;
}

interface PopoverOptions {
  triggerRef: RefObject<Element | null>;
  popoverRef?: RefObject<HTMLDivElement | null>;
  state: { isOpen: boolean; close: () => void };
  placement?: PopoverPlacement;
  /** Distance from the trigger in px. */
  offset?: number;
  width?: number | string;
  minWidth?: number | string;
  maxHeight?: number;
  header?: ReactNode;
  footer?: ReactNode;
  /** Leaves the page around it usable: it neither takes the focus nor closes when something else is pressed. */
  isNonModal?: boolean;
  children: ReactNode | ((anchored: Anchored) => ReactNode);
}

export type PopoverPanelProps = HtmlProps<'div', PopoverOptions>;
