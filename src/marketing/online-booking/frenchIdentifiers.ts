import { __ } from '#src/marketing/texts.ts';

interface FrenchIdentifiers {
  vatNumber?: string | null;
  branchNumber?: string | null;
  activityCode?: string | null;
}

/** What a French business must name before it may sell. */
export const getMissingFrenchBusinessIdentifiers = ({
  vatNumber,
  branchNumber,
  activityCode,
}: FrenchIdentifiers = {}): string[] =>
  [
    !vatNumber && __('VAT number'),
    !branchNumber && __('SIREN/SIRET number'),
    !activityCode && __('NAF/APE code'),
  ].filter((label) => label !== false);
