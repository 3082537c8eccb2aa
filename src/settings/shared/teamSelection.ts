import { ALL_ROWS_CONFIG, getSelectedIds, type RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';

export type Team = readonly { id: string }[];

/** Takes the whole team: among a search's hits, the only one would stand for everybody. */
export function normalizeTeamMemberSelection(selection: RowsConfig, team: Team): RowsConfig {
  const included = new Set(selection.included);
  return team.every(({ id }) => included.has(id)) ? ALL_ROWS_CONFIG : selection;
}

export const chosenIdsOf = (selection: RowsConfig, team: Team) =>
  getSelectedIds(
    selection,
    team.map(({ id }) => id),
  );
