/*
 * Shows the themed pictures and the confirmed animation in the gallery. The pictures come straight
 * from the exports of illustrations.ts, so a new one appears without a change here. The animation
 * is shown twice: once to be replayed by remounting, and once looping under the control of the two
 * player hooks.
 */
import { useRef, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { useAnimationPause, useAnimationSegments } from '#src/design-system/motion/animationPlayer.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { CONFIRMED_ANIMATION } from './confirmedAnimation.ts';
import * as illustrations from './illustrations.ts';
import { pickThemedImage, type ThemedIllustration } from './themedIllustration.ts';
import { VectorAnimation, type VectorAnimationProps } from './VectorAnimation.tsx';

/**
 * The file types are a map of pictures, not a picture, so they are taken out. Every other export
 * of illustrations.ts must be a single themed picture, because Scenes draws them all.
 */
const { FILE_TYPE_ILLUSTRATIONS, ...scenes } = illustrations;

const row = css({ display: 'flex', flexWrap: 'wrap', gap: '400', textStyle: 'body.xs.regular' });
const item = css({ display: 'grid', gap: '100', justifyItems: 'center' });

/**
 * The export name serves as the caption: "chatIllustration" reads "chat", while a key such as
 * "pdf" stays as it is.
 */
function Pictures({ pictures, size }: { pictures: Record<string, ThemedIllustration>; size: number }) {
  const { theme } = useTheme();
  return (
    <div className={row}>
      {Object.entries(pictures).map(([name, picture]) => (
        <div key={name} className={item}>
          <img src={pickThemedImage(picture, theme)} alt="" width={size} height={size} />
          {name.replace('Illustration', '')}
        </div>
      ))}
    </div>
  );
}

function Confirmed() {
  // Used as the key of the animation. Each click changes it, so React unmounts the old player and
  // mounts a new one that plays from the start.
  const [round, setRound] = useState(0);
  return (
    <button type="button" className={item} onClick={() => setRound(round + 1)}>
      <VectorAnimation key={round} data={CONFIRMED_ANIMATION} css={{ width: '1200', height: '1200' }} />
      Play again
    </button>
  );
}

type Player = NonNullable<VectorAnimationProps['playerRef']>['current'];

function Controlled() {
  const player = useRef<Player>(null);
  const [state, setState] = useState('plays');
  // Both hooks share the ref that VectorAnimation fills, which is still null until the player has
  // been imported. In the state "plays" neither condition is true.
  useAnimationPause({ isPaused: state === 'pauses', animationItem: player });
  useAnimationSegments({ isStopped: state === 'stands', animationItem: player });
  return (
    <div className={item}>
      <VectorAnimation
        isLooping
        data={CONFIRMED_ANIMATION}
        playerRef={player}
        css={{ width: '1200', height: '1200' }}
      />
      <select aria-label="The animation" value={state} onChange={({ target }) => setState(target.value)}>
        {['plays', 'pauses', 'stands'].map((name) => (
          <option key={name}>{name}</option>
        ))}
      </select>
    </div>
  );
}

export default {
  Scenes: () => <Pictures pictures={scenes} size={56} />,
  'File types': () => <Pictures pictures={FILE_TYPE_ILLUSTRATIONS} size={24} />,
  Confirmed,
  'Paused and stopped': Controlled,
};
