// The chat is a script of its own. The page meets it by the functions that it publishes, and by one event.
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { supportEmailDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { settings } from '#src/core/startup/settings.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';

interface SupportWebchat {
  /** Opens the window, with the person's running conversation or a new one. */
  startChat?: (addressOf: (path: string) => string) => Promise<void>;
  /** Continues a running conversation. Resolves to whether there was one. */
  resumeChat?: (addressOf: (path: string) => string) => Promise<boolean>;
  closeAndEndChat?: (reason?: string) => void;
}

declare global {
  interface Window {
    QuorvelPremiumSupportWebchat?: SupportWebchat;
  }
}

const SEND_EMAIL_EVENT = 'quorvel-premium-support-send-email';
/** This tab has begun a chat. After a reload its script loads again, and asks whether that still runs. */
const MARK = 'supportChat.begun';

const addressOf = (path: string) => withCurrentWorkspace(`${settings.SUPPORT_CHAT_URL ?? ''}${path}`);

const openMailPage = () => navigateTo(supportEmailDrawerUrl());

/** Ends a running chat, so that dialogs handle the focus and presses outside them as usual again. */
export function closePremiumSupportChat(reason?: string) {
  window.QuorvelPremiumSupportWebchat?.closeAndEndChat?.(reason);
  const config =
    window.__QUORVEL_GLOBAL_CONFIG_HOOK__?.SUPER_SECRET_DO_NOT_USE_OR_YOU_WILL_BE_FIRED_EXTERNAL_DS_CONFIG;
  config?.dispatch({ type: 'modal/shouldCloseOnInteractOutside', value: true });
  config?.dispatch({ type: 'modal/disableFocusManagement', value: false });
}

// The next person must find no trace of the chat.
function endWithSession() {
  safeSessionStorage.remove(MARK);
  closePremiumSupportChat('session-ended');
}

async function loadChat() {
  await importWithRetry(() => import('#src/engagement/support-chat/entry.tsx'));
  // Once for all: the same function is never signed in twice.
  window.addEventListener(SEND_EMAIL_EVENT, openMailPage);
  onDataReset(endWithSession);
  return window.QuorvelPremiumSupportWebchat;
}

export async function startSupportChat() {
  const chat = await loadChat();
  await chat?.startChat?.(addressOf);
  safeSessionStorage.set(MARK, 'yes');
}

/** After a reload. Without a chat before it nothing is loaded. */
export async function resumeSupportChat() {
  if (!safeSessionStorage.get(MARK)) return;
  try {
    const chat = await loadChat();
    if (!(await chat?.resumeChat?.(addressOf))) safeSessionStorage.remove(MARK);
  } catch (error) {
    // Nobody is waiting for this, so it isn't shown. The next page load tries again.
    reportError(error, {}, { area: 'support-chat' });
  }
}
