const MINUTE = 60_000;

/** Calls back at every full minute. Returns the function that stops it. */
export function everyMinute(tick: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = () => (timer = setTimeout(go, MINUTE - (Date.now() % MINUTE)));
  function go() {
    clearTimeout(timer);
    wait();
    tick();
  }
  wait();
  // Timers pause while the computer sleeps, so it also calls back when the page becomes visible again.
  const back = new AbortController();
  document.addEventListener('visibilitychange', go, { signal: back.signal });
  window.addEventListener('focus', go, { signal: back.signal });
  return () => {
    clearTimeout(timer);
    back.abort();
  };
}
