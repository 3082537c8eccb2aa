import { createStore } from 'zustand/vanilla';
import { playSound } from '#src/communication/receptionist/playSound.ts';
import type { VoiceMessage, VoiceStart } from '#src/communication/wire.ts';
import { safeJsonParse } from '#src/core/values/safeJsonParse.ts';
import { listen, type Microphone } from './microphone.ts';
import type { VoiceSessionOptions } from './voiceSessionOptions.ts';

export type ConversationStatus = 'idle' | 'connecting' | 'connected' | 'error';
/** Why there is no conversation. */
export type VoiceProblem = 'microphone' | 'service' | 'lost';

export interface SpokenLine {
  id: number;
  speaker: 'agent' | 'user';
  text: string;
}

interface VoiceState {
  status: ConversationStatus;
  problem?: VoiceProblem;
  isSpeaking: boolean;
  lines: readonly SpokenLine[];
}

/** Gets the address of the service. Called only once the microphone is open, because the address soon expires. */
type OpenConversation = () => Promise<{ signedUrl: string; options: VoiceSessionOptions }>;

const LEVEL_MS = 100;
const CONNECT_MS = 10_000;
const START: VoiceState = { status: 'idle', isSpeaking: false, lines: [] };

function connect(signedUrl: string): Promise<WebSocket> {
  return new Promise((resolve, reject) => {
    const line = new WebSocket(signedUrl);
    const timer = setTimeout(() => line.close(), CONNECT_MS);
    line.onopen = () => {
      clearTimeout(timer);
      resolve(line);
    };
    // The address is the key to the conversation: no error may name it.
    line.onclose = () => reject(new Error('The voice service didn’t answer.'));
  });
}

/**
 * A live conversation with a receptionist. However it ends, the microphone is off afterwards. With `isTyped` there is
 * no microphone: the person writes.
 */
export function createVoiceAgent({ isTyped = false } = {}) {
  const state = createStore<VoiceState>(() => START);
  let session: AbortController | undefined;
  let microphone: Microphone | undefined;
  let line: WebSocket | undefined;
  let spoken = 0;

  const tell = (message: VoiceMessage) =>
    line?.readyState === WebSocket.OPEN && line.send(JSON.stringify(message));
  const note = (speaker: SpokenLine['speaker'], text: string) =>
    state.setState(({ lines }) => ({ lines: [...lines, { id: ++spoken, speaker, text }] }));

  function release() {
    session?.abort();
    microphone?.stop();
    if (line) line.onclose = line.onmessage = null;
    line?.close();
    session = microphone = line = undefined;
  }

  function fail(problem: VoiceProblem) {
    release();
    state.setState({ status: 'error', problem, isSpeaking: false });
  }

  async function hear({ data }: MessageEvent, signal: AbortSignal) {
    const message = safeJsonParse<VoiceMessage>(String(data));
    if (message?.type !== 'agent') return;
    note('agent', message.text);
    if (!message.audio || isTyped) return;
    state.setState({ isSpeaking: true });
    // People without sound can still read.
    await playSound(message.audio, signal).catch(() => {});
    if (!signal.aborted) state.setState({ isSpeaking: false });
  }

  async function join(open: OpenConversation) {
    release();
    const { signal } = (session = new AbortController());
    state.setState({ ...START, status: 'connecting', problem: undefined });
    // A line that dies without a word would leave the microphone open for long.
    window.addEventListener('offline', () => fail('lost'), { signal });
    let problem: VoiceProblem = 'microphone';
    try {
      const opened = isTyped ? undefined : await listen();
      if (signal.aborted) return opened?.stop();
      microphone = opened;
      problem = 'service';
      const { signedUrl, options } = await open();
      if (signal.aborted) return undefined;
      const joined = await connect(signedUrl);
      if (signal.aborted) return joined.close();
      line = joined;
      joined.onclose = () => fail('lost');
      joined.onmessage = (event) => void hear(event, signal);
      const { dynamicVariables, ...start } = options;
      tell({ type: 'start', ...start, dynamic_variables: dynamicVariables } satisfies VoiceStart);
      // While the receptionist speaks, the microphone picks up the loudspeaker.
      const timer = setInterval(() => {
        if (!state.getState().isSpeaking) tell({ type: 'level', level: microphone?.getLevel() ?? 0 });
      }, LEVEL_MS);
      signal.addEventListener('abort', () => clearInterval(timer), { once: true });
      state.setState({ status: 'connected' });
    } catch {
      if (!signal.aborted) fail(problem);
    }
    return undefined;
  }

  return {
    state,
    join,
    leave() {
      tell({ type: 'end' });
      release();
      state.setState({ status: 'idle', problem: undefined, isSpeaking: false });
    },
    say(text: string) {
      note('user', text);
      tell({ type: 'text', text });
    },
    /** How loud the person speaks, from 0 to 1. */
    getLevel: () => microphone?.getLevel() ?? 0,
  };
}
