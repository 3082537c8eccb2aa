/*
 * Shows one chat alert and removes it from the chat store when its time runs out or the person
 * dismisses it. Both ways also call onDismiss, if there is one.
 */
import { useEffect, useEffectEvent } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { type ChatAlert, removeAlert } from './chatStore.ts';

/** A brief notice about the chat as a whole. */
export function ChatAlertNotification({ id, message, type, dismissible, timeout, onDismiss }: ChatAlert) {
  // Reads the latest id and onDismiss when the timer fires, so a new callback on a later render
  // doesn't restart the countdown.
  const runOut = useEffectEvent(() => {
    removeAlert(id);
    onDismiss?.();
  });
  useEffect(() => {
    // With a missing or zero timeout the alert has no timer and stays until something else removes
    // it.
    if (!timeout) return undefined;
    const timer = setTimeout(() => runOut(), timeout);
    return () => clearTimeout(timer);
  }, [timeout]);

  function dismiss() {
    onDismiss?.();
    removeAlert(id);
  }
  return (
    <output aria-live="polite" data-qa="alert-message">
      <Callout
        variant={type}
        description={<span data-qa="alert-message-text">{message}</span>}
        suffix={
          dismissible && (
            <Button variant="tertiary" size="s" icon={CloseIcon} isLabelHidden onAction={dismiss}>
              Dismiss
            </Button>
          )
        }
      />
    </output>
  );
}
