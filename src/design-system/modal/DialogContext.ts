/*
 * Lets the parts of a dialog learn about each other without passing props. The component that
 * provides the context gets its value from useDialogState; parts read it through useDialogContext
 * and report through the setters, for example that there is a footer or that the content has
 * scrolled, and the other parts then render again with the new value.
 */
import { createContext, type ReactNode, use, useState } from 'react';

export type DialogSize = 'default' | 'wide' | 'wider';

/**
 * Lets a part that is rendered outside a dialog call a setter without checking for one.
 */
const doNothing = () => {};

/**
 * The casts widen the initial values, because the type of the whole context is taken from this
 * object.
 */
const DEFAULTS = {
  titleProps: {} as { id?: string },
  title: '',
  size: 'default' as DialogSize,
  hasSticky: false,
  setHasSticky: doNothing as (hasSticky: boolean) => void,
  /** Shown with the title at the top of the body. */
  headerInBodySlot: null as ReactNode,
  setHeaderInBodySlot: doNothing as (slot: ReactNode) => void,
  isOpen: false,
  isTitleHidden: false,
  compactHeader: false,
  hasFooter: false,
  setHasFooter: doNothing as (hasFooter: boolean) => void,
  showScrolledHeader: false,
  setShowScrolledHeader: doNothing as (isScrolled: boolean) => void,
  showScrolledFooter: false,
  setShowScrolledFooter: doNothing as (isScrolled: boolean) => void,
  close: undefined as (() => unknown) | undefined,
};

type Dialog = typeof DEFAULTS;
/**
 * What the dialog has to supply. The other properties are state that useDialogState creates.
 */
type Given = 'titleProps' | 'title' | 'size' | 'isOpen' | 'isTitleHidden' | 'compactHeader' | 'close';

/** State that a dialog's header, body and footer share. */
export const DialogContext = createContext(DEFAULTS);
DialogContext.displayName = 'Quorvel.DesignSystem.Modal.DialogContext';

export const useDialogContext = () => use(DialogContext);

/** The dialog's own part of the context, together with what its parts have registered so far. */
export function useDialogState(given: Pick<Dialog, Given>): Dialog {
  const [hasSticky, setHasSticky] = useState(false);
  const [hasFooter, setHasFooter] = useState(false);
  const [headerInBodySlot, setHeaderInBodySlot] = useState<ReactNode>(null);
  const [showScrolledHeader, setShowScrolledHeader] = useState(false);
  const [showScrolledFooter, setShowScrolledFooter] = useState(false);

  return {
    ...given,
    hasSticky,
    setHasSticky,
    hasFooter,
    setHasFooter,
    headerInBodySlot,
    setHeaderInBodySlot,
    showScrolledHeader,
    setShowScrolledHeader,
    showScrolledFooter,
    setShowScrolledFooter,
  };
}
