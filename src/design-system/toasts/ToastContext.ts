import { createContext, type ReactNode, use, useEffect, useMemo, useRef } from 'react';

export type ToastState = 'visible' | 'exiting';

/** Properties that a toast's content passes on to `Toast`. */
export interface GivenToastProps {
  onClose: () => void;
  /** Whether the person is reading or using one of the toasts: until they stop, none disappears automatically. */
  isHeld: () => boolean;
}

export type ToastContent = (props: GivenToastProps) => ReactNode;

export interface ToastOptions {
  /** Keeps the toast when the component that added it unmounts. */
  keepOnUnmount?: boolean;
}

export interface ToastEntry {
  id: string;
  state: ToastState;
  content: ToastContent;
  /** The measured height in px. */
  size?: { height: number; width: number };
}

/** The default display time in ms. */
export const DEFAULT_TOAST_DURATION = 5000;
export const DEFAULT_TOASTS_POSITION = 'bottom left';

const doNothing = () => {};

interface Toasts {
  /** The first one is next to the edge. */
  toasts: readonly ToastEntry[];
  /** Returns the function that removes the toast. */
  addToast: (content: ToastContent, options: ToastOptions) => () => void;
  /** Removes a toast with its animation. */
  removeToast: (id: string) => void;
  /** Removes it immediately. */
  clearToast: (id: string) => void;
  setToastState: (id: string, state: ToastState) => void;
  toastsPosition: string;
  setToastsPosition: (position: string) => void;
}

export const ToastContext = createContext<Toasts>({
  toasts: [],
  addToast: () => doNothing,
  removeToast: doNothing,
  clearToast: doNothing,
  setToastState: doNothing,
  toastsPosition: DEFAULT_TOASTS_POSITION,
  setToastsPosition: doNothing,
});
ToastContext.displayName = 'Quorvel.DesignSystem.ToastContext';

export const useHasToasts = () => use(ToastContext).toasts.length > 0;

/** For toasts that disappear when the component that adds them unmounts. */
export function useToast() {
  const { addToast } = use(ToastContext);
  const removers = useRef<(() => void)[]>([]);

  useEffect(
    () => () => {
      for (const remove of removers.current.splice(0)) remove();
    },
    [],
  );

  return useMemo(
    () => ({
      addToast: (content: ToastContent, options: ToastOptions = {}) => {
        const remove = addToast(content, options);
        if (!options.keepOnUnmount) removers.current.push(remove);
        return remove;
      },
    }),
    [addToast],
  );
}
