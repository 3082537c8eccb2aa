import { ALL_ROWS_CONFIG, getSelectedIds, type RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';

export type Team = readonly { id: string }[];

/** Needs the whole team: if it only got a search's results, selecting the only one would mean everybody. */
export function normalizeTeamMemberSelection(selection: RowsConfig, team: Team): RowsConfig {
  const included = new Set(selection.included);
  return team.every(({ id }) => included.has(id)) ? ALL_ROWS_CONFIG : selection;
}

export const chosenIdsOf = (selection: RowsConfig, team: Team) =>
  getSelectedIds(
    selection,
    team.map(({ id }) => id),
  );
