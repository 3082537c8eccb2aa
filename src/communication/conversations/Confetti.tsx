/*
 * Lays the confetti animation over its nearest positioned ancestor from edge to edge, while clicks
 * pass through to what lies beneath.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { VectorAnimation } from '#src/design-system/illustrations/VectorAnimation.tsx';
import { CONFETTI_ANIMATION } from './confettiAnimation.ts';

const overAll = css({ position: 'absolute', inset: '0', pointerEvents: 'none' });

/** Once, and then it is gone. */
const Confetti = () => <VectorAnimation data={CONFETTI_ANIMATION} className={overAll} />;
export default Confetti;
