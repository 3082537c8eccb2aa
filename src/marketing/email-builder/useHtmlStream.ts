/*
 * Plays an HTML text as the growing pieces from streamHtml, with a pause of 10 ms after each, and
 * then calls onFinish. A new text or an unmount cancels the run, which then neither shows anything
 * more nor finishes.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { streamHtml } from './streamHtml.ts';

const CHAR_DELAY_MS = 10;
const pause = () => new Promise((resolve) => setTimeout(resolve, CHAR_DELAY_MS));

/** Returns a text letter by letter, and nothing once it is complete. Only the newest text is ever shown. */
export function useHtmlStream(html: string | null, onFinish: () => void) {
  const [streamed, setStreamed] = useState<{ html: string; typed: string }>();
  // Calls the newest callback without being a dependency, so a new function on each render doesn't
  // restart the typing.
  const finish = useEffectEvent(onFinish);
  useEffect(() => {
    if (!html) return undefined;
    let isCancelled = false;
    const run = async () => {
      try {
        for (const typed of streamHtml(html)) {
          setStreamed({ html, typed });
          await pause();
          if (isCancelled) return;
        }
      } catch (error) {
        // After an error the run still goes on to finish, so the caller isn't left waiting.
        reportError(error, {}, { area: 'email-builder' });
      }
      setStreamed(undefined);
      finish();
    };
    void run();
    return () => {
      isCancelled = true;
    };
  }, [html]);
  // Right after a change the state still holds the old text, so it is compared before anything is
  // shown.
  return streamed?.html === html ? streamed?.typed : undefined;
}
