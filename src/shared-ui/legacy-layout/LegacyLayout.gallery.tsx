/*
 * Shows the older layout helpers in the gallery: paddings, width-dependent content, column spans,
 * the pending pulse and animated children. Most examples are static and tint their boxes to make
 * the spacing visible. The last one has a button that adds and removes a child, to exercise both
 * directions of `AnimatedChildren`.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, cx, keyframes } from '#src/design-system/foundations/css.ts';
import { AnimatedChildren } from './AnimatedChildren.tsx';
import { Core } from './Core.tsx';
import { getColspanClassNames } from './getColspanClassNames.ts';
import { TouchAnimationBox } from './LegacyBox.tsx';
import { SideEdgePaddingProvider } from './SideEdgePadding.tsx';
import { MediumUpOnly, SmallScreenOnly } from './withMediaQuery.tsx';

const tinted = css({ background: 'background.accentFaded', borderRadius: 'm' });
/**
 * The fields span all twelve columns by default and 8, 4 and 12 on desktop. There the first two
 * share a row, as 8 + 4 = 12, and the third takes the next.
 */
const columns = css({ display: 'grid', gridTemplateColumns: '[repeat(12, 1fr)]', gap: '100' });
const fade = keyframes({ from: { opacity: 'transparent' } });
/**
 * The timeout matches the 200 ms of the animations: a shorter one would remove the child before it
 * has faded. `reverse` plays the fade backwards, and `forwards` holds the transparent end until
 * the child is removed, so it doesn't flash up again.
 */
const FADING = {
  timeout: 200,
  classNames: {
    enter: css({ animation: `${fade} 200ms` }),
    exit: css({ animation: `${fade} 200ms reverse forwards` }),
  },
};

function ComingAndGoing() {
  // Switches between 2 and 3, so `Wash` and `Cut` stay while `Blow-dry` comes and goes.
  const [count, setCount] = useState(2);
  return (
    <Core flex="column" alignItems="flex-start" space="8">
      <Button variant="secondary" onAction={() => setCount(count === 2 ? 3 : 2)}>
        Add or take away
      </Button>
      <AnimatedChildren animateEachChild transitionProps={FADING}>
        {['Wash', 'Cut', 'Blow-dry'].slice(0, count).map((name) => (
          <p key={name}>{name}</p>
        ))}
      </AnimatedChildren>
    </Core>
  );
}

export default {
  // The first two boxes have the same padding string; the provider alone changes the side edge,
  // from the default 20 pixels to 12.
  Paddings: () => (
    <Core flex="column" space="8">
      <Core padding="16-se-32-se" className={tinted}>
        The usual side edge
      </Core>
      <SideEdgePaddingProvider padding={12}>
        <Core padding="16-se-32-se" className={tinted}>
          A side edge of 12
        </Core>
      </SideEdgePaddingProvider>
      <Core padding="0-0-0-16" className={tinted}>
        Only at the start
      </Core>
      <Core padding="5-5-5-5" className={tinted}>
        An unknown padding
      </Core>
    </Core>
  ),
  'By width': () => (
    <>
      <MediumUpOnly>From 768 px</MediumUpOnly>
      <SmallScreenOnly>Up to 767 px</SmallScreenOnly>
    </>
  ),
  'Twelve columns': () => (
    <div className={columns}>
      {['Street', 'Number', 'City'].map((name, index) => (
        <div
          key={name}
          className={cx(tinted, getColspanClassNames({ colspan: 12, colspanDesktop: [8, 4, 12][index] }))}
        >
          {name}
        </div>
      ))}
    </div>
  ),
  Pending: () => (
    <TouchAnimationBox isPending padding="16-16-16-16" className={tinted}>
      Saving
    </TouchAnimationBox>
  ),
  'Coming and going': ComingAndGoing,
};
