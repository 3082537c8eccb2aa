import { createStore } from 'zustand/vanilla';
import type { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import type { EditorStatus } from '#src/marketing/email-builder/EditorStatusBadge.tsx';

const TYPING_PAUSE = 2000;
/** Somebody who never pauses is saved after this time. */
const LATEST = 30_000;

/** The server has refused it for good: trying again wouldn't help. */
const isRefused = ({ status }: Partial<ApiRequestError>) => status !== undefined && status < 500;

/**
 * Saves what somebody is working on, a moment after they have changed it. Saves run one at a time, the newest last, and
 * what couldn't be saved is kept and tried again.
 */
export function createAutosave<Value>(save: (value: Value) => Promise<unknown>) {
  const state = createStore<{ status: EditorStatus }>(() => ({ status: 'last_saved' }));
  function tell(status: EditorStatus) {
    // Called with every letter, so it only passes on real changes.
    if (status !== state.getState().status) state.setState({ status });
  }
  let unsaved: { value: Value } | undefined;
  let running: Promise<unknown> | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let latestAt: number | undefined;

  const saveSoon = () => void saveOnce().catch(() => {});
  function wait(pause: number) {
    clearTimeout(timer);
    timer = setTimeout(saveSoon, pause);
  }

  async function saveOnce() {
    while (running) await running.catch(() => {});
    if (!unsaved) return;
    clearTimeout(timer);
    latestAt = undefined;
    const sent = unsaved;
    tell(isOffline() ? 'offline' : 'saving');
    running = save(sent.value).finally(() => {
      running = undefined;
    });
    try {
      await running;
    } catch (error) {
      tell(isOffline() ? 'offline' : 'none');
      if (isOffline()) window.addEventListener('online', saveSoon, { once: true });
      else if (!isRefused(error as Partial<ApiRequestError>)) wait(LATEST);
      throw error;
    }
    if (unsaved !== sent) return;
    unsaved = undefined;
    tell('auto_saved');
  }

  return {
    state,
    /** What isn't saved yet. */
    getUnsaved: () => unsaved?.value,
    change(value: Value) {
      unsaved = { value };
      latestAt ??= Date.now() + LATEST;
      tell(isOffline() ? 'offline' : 'saving');
      wait(Math.min(TYPING_PAUSE, latestAt - Date.now()));
    },
    /** Drops the changes because something else replaces them. */
    discard() {
      clearTimeout(timer);
      unsaved = undefined;
      latestAt = undefined;
      tell('last_saved');
    },
    /** Settles when all is saved; fails when it couldn't be. */
    async flush() {
      while (unsaved) await saveOnce();
    },
  };
}
