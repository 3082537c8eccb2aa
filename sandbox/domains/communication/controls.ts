import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [['world', 'the business has no client inbox', { clientMessages: false }]],
} satisfies Controls;
