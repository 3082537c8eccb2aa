/*
 * Shows the orb at one of three fixed sizes and fetches its drawing code on demand. Until that
 * code arrives, a plain circle of the same width and height holds the place, so the layout around
 * it doesn't shift.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { ZelvinOrbProps } from './ZelvinOrb.tsx';

export const ORB_SIZES = { large: 256, medium: 192, small: 128 } as const;
export type OrbSize = keyof typeof ORB_SIZES;

const circle = css({ borderRadius: 'rounded', background: 'background.neutralFaded' });
const placeholder = (size: OrbSize) => (
  <div className={circle} style={{ width: ORB_SIZES[size], height: ORB_SIZES[size] }} />
);

const load = () => import('./ZelvinOrb.tsx');
/**
 * Built once per size at module level. A wrapper made during render would be a new component type
 * each time, and React would remount the orb.
 */
const ORBS = {
  large: loadableWithRetry(load, { fallback: placeholder('large') }),
  medium: loadableWithRetry(load, { fallback: placeholder('medium') }),
  small: loadableWithRetry(load, { fallback: placeholder('small') }),
};

/** The receptionist while it speaks and listens. */
export function Orb({ size = 'large', ...orb }: { size?: OrbSize } & Omit<ZelvinOrbProps, 'diameter'>) {
  const ItsOrb = ORBS[size];
  return <ItsOrb {...orb} diameter={ORB_SIZES[size]} />;
}
