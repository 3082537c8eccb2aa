/*
 * Declares the control whose `creditsCampaign` value steers the credits campaign route.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['world', 'a new campaign for credits, with any name; “closed” for none', { creditsCampaign: 'spring' }],
  ],
} satisfies Controls;
