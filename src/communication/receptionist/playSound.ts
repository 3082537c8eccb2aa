/** Plays a sound that came as base64, and settles at its end. `signal` stops it. */
export async function playSound(base64: string, signal?: AbortSignal): Promise<void> {
  const context = new AudioContext();
  try {
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    const source = context.createBufferSource();
    source.buffer = await context.decodeAudioData(bytes.buffer);
    if (signal?.aborted) return;
    source.connect(context.destination);
    await new Promise<void>((resolve) => {
      source.onended = () => resolve();
      signal?.addEventListener('abort', () => source.stop(), { once: true });
      source.start();
    });
  } finally {
    await context.close();
  }
}
