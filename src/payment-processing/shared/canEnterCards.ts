import { settings } from '#src/core/startup/settings.ts';

/** Whether the page knows a payment provider into whose frames a card can be typed. */
export const canEnterCards = () => Boolean(settings.ADYEN_SCRIPT_URL || settings.CARD_FRAMES_SCRIPT_URL);
