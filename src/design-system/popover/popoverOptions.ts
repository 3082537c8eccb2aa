import type { ReactNode, RefObject } from 'react';
import type { HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { ArrowProps, PopoverPlacement } from './usePopoverPosition.ts';

interface Anchored {
  /** For content with its own arrow: the position of the trigger. */
  arrowProps?: ArrowProps;
  /** The side that had enough room, once that is known. */
  placement?: PopoverPlacement;
}

interface PopoverOptions {
  triggerRef: RefObject<Element | null>;
  popoverRef?: RefObject<HTMLDivElement | null>;
  state: { isOpen: boolean; close: () => void };
  placement?: PopoverPlacement;
  /** The distance from the trigger in px. */
  offset?: number;
  width?: number | string;
  minWidth?: number | string;
  maxHeight?: number;
  header?: ReactNode;
  footer?: ReactNode;
  /** Leaves the page around it usable: it doesn't take the focus, and stays open when something else is pressed. */
  isNonModal?: boolean;
  children: ReactNode | ((anchored: Anchored) => ReactNode);
}

export type PopoverPanelProps = HtmlProps<'div', PopoverOptions>;
