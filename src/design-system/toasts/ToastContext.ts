import { createContext, type ReactNode, use, useEffect, useMemo, useRef } from 'react';

export type ToastState = 'visible' | 'exiting';

/** What a toast's content hands on to `Toast`. */
export interface GivenToastProps {
  onClose: () => void;
  /** Whether the person is reading or using one of the toasts: meanwhile none disappears by itself. */
  isHeld: () => boolean;
}

export type ToastContent = (props: GivenToastProps) => ReactNode;

export interface ToastOptions {
  /** Leaves the toast standing when the component that added it goes. */
  keepOnUnmount?: boolean;
}

export interface ToastEntry {
  id: string;
  state: ToastState;
  content: ToastContent;
  /** As measured, in px. */
  size?: { height: number; width: number };
}

/** The default display time in ms. */
export const DEFAULT_TOAST_DURATION = 5000;
export const DEFAULT_TOASTS_POSITION = 'bottom left';

const doNothing = () => {};

interface Toasts {
  /** The first one is next to the edge. */
  toasts: readonly ToastEntry[];
  /** Gives the function that takes the toast away. */
  addToast: (content: ToastContent, options: ToastOptions) => () => void;
  /** Lets a toast leave. */
  removeToast: (id: string) => void;
  /** Drops it at once. */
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

/** Toasts that go with the component that adds them. */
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
