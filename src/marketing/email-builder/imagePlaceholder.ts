import { settings } from '#src/core/startup/settings.ts';

/** What an image block shows until somebody chooses a picture. */
export const IMAGE_PLACEHOLDER_URL = `${settings.QUORVEL_IMAGE_URL ?? ''}/email-composer-presets/content/image-placeholder.png`;
