import { LINK_PLACEHOLDER } from '#src/communication/wire.ts';
import { settings } from '#src/core/startup/settings.ts';

/** Each client gets a link of their own: a preview shows how long it will be. */
export const replaceLinkPlaceholders = (text?: string | null) =>
  (text ?? '').replace(LINK_PLACEHOLDER, () => `${settings.QUORVEL_SPA_URL ?? ''}/n/abc123`);
