import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['world', 'the business has no client inbox', { clientMessages: false }],
    ['world', 'the business has no team chat', { teamChat: false }],
  ],
} satisfies Controls;
