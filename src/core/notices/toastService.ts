import type { ReactNode } from 'react';
import { createStore } from 'zustand/vanilla';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { __ } from '#src/core/texts.ts';
import { generateId } from '#src/core/values/generateId.ts';

export interface QueuedToast {
  id: string;
  kind: 'neutral' | 'info' | 'success' | 'warning' | 'error';
  content: ReactNode;
  /** Stays until somebody or something takes it away. */
  persistent: boolean;
  /** What had failed, where other words say why. */
  failed?: ReactNode;
  /** The request that it speaks of. */
  request?: string;
}

/** What there is to say, oldest first. The toast provider draws it and removes what has been shown long enough. */
export const toastQueue = createStore<{ toasts: readonly QueuedToast[] }>(() => ({ toasts: [] }));

const keepToasts = (isKept: (toast: QueuedToast) => boolean) =>
  toastQueue.setState(({ toasts }) => ({ toasts: toasts.filter(isKept) }));

export const removeToast = (id: string) => keepToasts((toast) => toast.id !== id);

/** For what has succeeded after all, or is tried again. */
export const takeBackErrorToast = (failed: ReactNode) =>
  keepToasts((toast) => toast.kind !== 'error' || (toast.content !== failed && toast.failed !== failed));

// What is said while a failure is being dealt with speaks of its request.
let failedRequest: string | undefined;

/** A new attempt: what was said when the last one failed goes. */
export const noteAttempt = (request: string) =>
  keepToasts((toast) => toast.kind !== 'error' || toast.request !== request);

export function noteFailure(request: string) {
  failedRequest = request;
  setTimeout(() => {
    if (failedRequest === request) failedRequest = undefined;
  });
}

/** For a request that fails as a promise does. */
export async function asAttempt<Answer>(request: string, send: () => Promise<Answer>) {
  noteAttempt(request);
  try {
    return await send();
  } catch (error) {
    noteFailure(request);
    throw error;
  }
}

/** Gives the id to remove it by. The same words said again take the place of the first ones. */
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

// Those that stay speak of a workspace that is left.
onDataReset(() => keepToasts(({ persistent }) => !persistent));

const sayAs = (kind: QueuedToast['kind']) => (content: ReactNode) => void queueToast({ kind, content });

/** Short notices in the corner of the page, from anywhere. */
export const toastService = {
  addToast: sayAs('neutral'),
  addInfoToast: sayAs('info'),
  addSuccessToast: sayAs('success'),
  addWarningToast: sayAs('warning'),
  addErrorToast: (content?: ReactNode) => sayAs('error')(content || __('Oops, something went wrong')),
  addPermissionToast: () => sayAs('error')(__('You don’t have permission to do this')),
};
