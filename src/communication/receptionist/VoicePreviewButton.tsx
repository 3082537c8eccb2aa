/*
 * Plays voice samples and shows on a button how far a sample has got. The hook fetches a sample,
 * plays it and keeps one voice's state; the button only draws the state it is given.
 */
import { useEffect, useRef, useState } from 'react';
import { __ } from '#src/communication/texts.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { PlayFilledIcon } from '#src/design-icons/PlayFilledIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { playSound } from './playSound.ts';
import { receptionistShared_previewVoice } from './receptionist.graphql.ts';
import { SoundWaveIcon } from './SoundWaveIcon.tsx';

export type PreviewState = 'idle' | 'loading' | 'playing';

interface VoicePreviewButtonProps {
  previewState: PreviewState;
  onPlay: () => void;
  buttonSize?: ButtonProps['size'];
}

/**
 * Can be pressed only when idle, so a running sample isn't restarted from its own button.
 */
export function VoicePreviewButton({ previewState, onPlay, buttonSize }: VoicePreviewButtonProps) {
  const isPlaying = previewState === 'playing';
  const isLoading = previewState === 'loading';
  return (
    <Button
      variant="secondary"
      shape="pill"
      size={buttonSize}
      icon={isLoading || isPlaying ? undefined : PlayFilledIcon}
      prefix={isPlaying ? <SoundWaveIcon isPlaying /> : undefined}
      isPending={isLoading || undefined}
      isDisabled={previewState !== 'idle'}
      onClick={onPlay}
    >
      {isPlaying ? __('Playing...') : __('Preview')}
    </Button>
  );
}

/** Lets one voice be heard at a time. It falls silent with the view. */
export function useVoicePreview() {
  const [playing, setPlaying] = useState<{ voiceId: string; state: PreviewState }>();
  // Holds the controller of the latest call. A ref, because replacing it needn't render anything.
  const stopper = useRef<AbortController>(null);
  // The ref is read at unmount, so this stops the latest sample rather than the one from the first
  // render.
  useEffect(() => () => stopper.current?.abort(), []);

  // Starting a sample aborts the one before. Each call keeps its own signal, so an aborted call
  // that is still waiting for its answer can no longer show a state, play or report an error over
  // its successor.
  async function play(externalVoiceId: string) {
    stopper.current?.abort();
    const { signal } = (stopper.current = new AbortController());
    const show = (state: PreviewState) => !signal.aborted && setPlaying({ voiceId: externalVoiceId, state });
    show('loading');
    try {
      const variables = { input: { externalVoiceId } };
      const { previewVoice } = dataOf(
        await mainGraphqlClient.mutation(receptionistShared_previewVoice, variables),
      );
      show('playing');
      if (!signal.aborted) await playSound(previewVoice.audio, signal);
    } catch (error) {
      if (!signal.aborted)
        reportAndToastError(error, __('The voice sample couldn’t be played. Please try again.'));
    }
    // Reached after a failure as well, so the button can be pressed again.
    show('idle');
  }
  // Voices other than the latest one count as idle.
  const stateOf = (voiceId: string): PreviewState => (playing?.voiceId === voiceId ? playing.state : 'idle');
  return { play, stateOf };
}
