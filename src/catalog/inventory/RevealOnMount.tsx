import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

// Its box is given up once it has grown, so that nothing inside is cut off and nothing inside is mounted anew.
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
