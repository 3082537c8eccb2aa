/*
 * Carries toasts from a store outside React into the design system's toast context. Each queued
 * toast is mounted as a component that draws nothing itself but calls addToast in an effect.
 * Closing the toast calls removeToast with its id, so the queue remains the one source of what is
 * shown.
 */
import { type ReactNode, useEffect } from 'react';
import { useStore } from 'zustand';
import { type QueuedToast, removeToast, toastQueue } from '#src/core/notices/toastService.ts';
import { CheckCircleFilledIcon } from '#src/design-icons/CheckCircleFilledIcon.tsx';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { Toast } from '#src/design-system/toasts/Toast.tsx';
import { useToast } from '#src/design-system/toasts/ToastContext.ts';

/**
 * Errors have no entry, so they get no icon from here and differ by the danger variant.
 */
const ICONS: { [kind in QueuedToast['kind']]?: ReactNode } = {
  success: <CheckCircleFilledIcon color="positive" />,
  warning: <WarningIcon color="warning" />,
  info: <InfoIcon color="info" />,
};

function ServiceToast({ id, kind, content, persistent }: QueuedToast) {
  const { addToast } = useToast();
  // The arrow returns addToast's result, which React takes as the cleanup for when a dependency
  // changes or the toast leaves the queue.
  useEffect(
    () =>
      addToast((toast) => (
        <Toast
          {...toast}
          onClose={() => removeToast(id)}
          variant={kind === 'error' ? 'danger' : 'neutral'}
          icon={ICONS[kind]}
          persistent={persistent}
        >
          {content}
        </Toast>
      )),
    [addToast, id, kind, content, persistent],
  );
  return null;
}

/** Shows the toasts of `toastService`. Mounted once, inside the `ToastProvider`. */
export function ServiceToasts() {
  const toasts = useStore(toastQueue, (queue) => queue.toasts);
  return toasts.map((toast) => <ServiceToast key={toast.id} {...toast} />);
}
