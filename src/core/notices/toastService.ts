import type { ReactNode } from 'react';
import { createStore } from 'zustand/vanilla';
import { isWrittenAgain } from '#src/core/rest/joinedWrites.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { __ } from '#src/core/texts.ts';
import { generateId } from '#src/core/values/generateId.ts';

export interface QueuedToast {
  id: string;
  kind: 'neutral' | 'info' | 'success' | 'warning' | 'error';
  content: ReactNode;
  /** Stays until it is closed or removed. */
  persistent: boolean;
  /** The text for what failed, if `content` differs from it. `takeBackErrorToast` finds the toast by either. */
  failed?: ReactNode;
  /** The request that this toast is about. */
  request?: string;
}

/** The current toasts, oldest first. The toast provider shows them and removes each after its time. */
export const toastQueue = createStore<{ toasts: readonly QueuedToast[] }>(() => ({ toasts: [] }));

// Every request calls this, so it must not notify anybody if all toasts stay.
const keepToasts = (isKept: (toast: QueuedToast) => boolean) =>
  toastQueue.setState((queue) =>
    queue.toasts.every(isKept) ? queue : { toasts: queue.toasts.filter(isKept) },
  );

export const removeToast = (id: string) => keepToasts((toast) => toast.id !== id);

/** Removes the toast of a failure that has since succeeded or is being retried. */
export const takeBackErrorToast = (failed: ReactNode) =>
  keepToasts((toast) => toast.kind !== 'error' || (toast.content !== failed && toast.failed !== failed));

// Toasts added while a failure is being handled belong to its request.
let failedRequest: string | undefined;

/** Removes the messages of the last failed attempt. */
export const noteAttempt = (request: string) =>
  keepToasts((toast) => toast.kind !== 'error' || toast.request !== request);

export function noteFailure(request: string) {
  failedRequest = request;
  setTimeout(() => {
    if (failedRequest === request) failedRequest = undefined;
  });
}

/** For a request whose promise rejects. */
export async function asAttempt<Answer>(request: string, send: () => Promise<Answer>) {
  noteAttempt(request);
  try {
    return await send();
  } catch (error) {
    noteFailure(request);
    throw error;
  }
}

/** Returns the id for removing it. A toast with the same text is replaced. */
export function queueToast({
  kind = 'neutral',
  content,
  persistent = false,
  failed,
}: Partial<QueuedToast> & Pick<QueuedToast, 'content'>): string {
  const id = generateId();
  const toast = { id, kind, content, persistent, failed, request: failedRequest };
  keepToasts((other) => other.kind !== kind || other.content !== content);
  toastQueue.setState(({ toasts }) => ({ toasts: [...toasts, toast] }));
  return id;
}

// Persistent toasts are about the workspace that is being left.
onDataReset(() => keepToasts(({ persistent }) => !persistent));

const sayAs = (kind: QueuedToast['kind']) => (content: ReactNode) => void queueToast({ kind, content });

/** Short notices in the corner of the page, from anywhere. */
export const toastService = {
  addToast: sayAs('neutral'),
  addInfoToast: sayAs('info'),
  addSuccessToast: sayAs('success'),
  addWarningToast: sayAs('warning'),
  addErrorToast: (content?: ReactNode) =>
    isWrittenAgain() ? undefined : sayAs('error')(content || __('Oops, something went wrong')),
  addPermissionToast: () => sayAs('error')(__('You don’t have permission to do this')),
};
