/*
 * Gives both products a name through functions, so the text is looked up when it is shown and not
 * on import.
 */
import { __ } from '#src/communication/texts.ts';
import type { ConnectFeature } from './connectFeatures.ts';

export const CONNECT_FEATURE_NAMES: Readonly<Record<ConnectFeature, () => string>> = {
  customer: () => __('Clients'),
  team: () => __('Team'),
};
