/*
 * Connects a button element to a social login service. The service is initialised first, which
 * decides whether the button becomes usable, and each click then runs the given action. A flag
 * shared by the whole module blocks a second login.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { SocialLoginService } from './SocialLoginService.ts';

/** Allows only one social login at a time, whichever button started it. */
let isLoginRunning = false;

interface SocialLoginButtonOptions {
  service: SocialLoginService;
  onAction: () => Promise<unknown>;
  onInitError?: (error: unknown) => void;
}

export function useSocialLoginButton({ service, onAction, onInitError }: SocialLoginButtonOptions) {
  const buttonRef = useRef<HTMLElement>(null);
  const [state, setState] = useState({ isEnabled: true, isPending: true });
  // Effect events see the latest callbacks, so new functions on a re-render neither repeat init
  // nor reattach the listener.
  const act = useEffectEvent(onAction);
  const tellInitError = useEffectEvent((error: unknown) => onInitError?.(error));

  useEffect(() => {
    service.init().then(
      () => setState({ isEnabled: true, isPending: false }),
      (error: unknown) => {
        tellInitError(error);
        setState({ isEnabled: false, isPending: true });
      },
    );
  }, [service]);

  useEffect(() => {
    function press(event: Event) {
      event.preventDefault();
      if (isLoginRunning) return;
      isLoginRunning = true;
      setState((known) => ({ ...known, isPending: true }));
      void act()
        .catch(reportError)
        .finally(() => {
          isLoginRunning = false;
          setState((known) => ({ ...known, isPending: false }));
        });
    }
    // The listener is attached once after mounting, so buttonRef must already be on the element by
    // then.
    const button = buttonRef.current;
    button?.addEventListener('click', press);
    return () => button?.removeEventListener('click', press);
  }, []);

  return { buttonRef, state };
}
