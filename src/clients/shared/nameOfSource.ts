import type { ReferralSource } from '#src/clients/data/clientModels.ts';
import { __ } from '#src/clients/texts.ts';
import { IMPORTED_SOURCE_NAME, ONLINE_SOURCE_NAME, WALK_IN_SOURCE_NAME } from '#src/clients/wire.ts';

/** Every salon starts with these. Their names are stored in English. */
const FIRST_SOURCES: Record<string, () => string> = {
  [WALK_IN_SOURCE_NAME]: () => __('Walk-In'),
  [ONLINE_SOURCE_NAME]: () => __('Online booking'),
  [IMPORTED_SOURCE_NAME]: () => __('Imported'),
};

/** A source's name in the reader's language, or as the salon has written it. */
export const nameOfSource = ({ name, isDefault }: Pick<ReferralSource, 'name' | 'isDefault'>) =>
  (isDefault && FIRST_SOURCES[name]?.()) || name;
