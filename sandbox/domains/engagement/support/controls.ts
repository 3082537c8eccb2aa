/*
 * Offers the control page three support troubles to switch on, two in the world and one as a flag,
 * and links to the page where somebody can answer the chat.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    ['world', 'the support desk is closed for the night', { isSupportClosed: true }],
    ['world', 'support can’t be called', { phoneSupport: false }],
    [
      'flags',
      'the support chat and phone line are out of order',
      { NOLVARA_PREMIUM_SUPPORT_UNAVAILABLE: true },
    ],
  ],
  section: () =>
    '<h2>Support desk</h2><p>Answer the support chat yourself: <a href="/support-desk/">the specialist’s side</a>.</p>',
} satisfies Controls;
