import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

// The limited height is removed after the animation, so that nothing is cut off. The children stay mounted.
const growing = css({ overflow: 'hidden', interpolateSize: 'allow-keywords' });

function grow(height: string) {
  return (element: HTMLElement | null) => {
    if (!element || element.style.display) return;
    const duration = matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : 200;
    element.style.display = 'block';
    element.animate({ height: ['0', height] }, { duration, easing: 'ease-out' }).onfinish = () =>
      (element.style.display = 'contents');
  };
}

export const RevealOnMount = ({ height = 'auto', children }: { height?: string; children: ReactNode }) => (
  <div ref={grow(height)} className={growing}>
    {children}
  </div>
);
