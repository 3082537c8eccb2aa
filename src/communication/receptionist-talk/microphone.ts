export interface Microphone {
  /** How loud it is now, from 0 to 1. */
  getLevel: () => number;
  stop: () => void;
}

/** Opens the microphone, if the person lets us. Every caller has to stop it. */
export async function listen(): Promise<Microphone> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const release = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  try {
    const context = new AudioContext();
    const analyser = context.createAnalyser();
    analyser.fftSize = 1024;
    context.createMediaStreamSource(stream).connect(analyser);
    const samples = new Float32Array(analyser.fftSize);
    return {
      getLevel() {
        analyser.getFloatTimeDomainData(samples);
        const power = samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length;
        return Math.min(1, Math.sqrt(power));
      },
      stop() {
        release();
        void context.close();
      },
    };
  } catch (error) {
    release();
    throw error;
  }
}
