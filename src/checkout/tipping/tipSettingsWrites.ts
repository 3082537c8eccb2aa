/*
 * Reads tip settings from the store as form values and writes them back, for the workspace and for
 * single locations. Hooks follow the store while a component is mounted, whereas the read
 * functions fetch first and return a snapshot. A workspace save always reads the newest record
 * before it sends, because the percentages go along with each update. The end of the module
 * decides which changes by two people count as a clash and puts them into words.
 */
import { useSelector } from 'react-redux';
import { tipSettingsSelectors } from '#src/checkout/sale-drawer/paymentSelectors.ts';
import { TipSettingsData, WorkspaceTipSettings } from '#src/checkout/sale-drawer/saleModels.ts';
import { __ } from '#src/checkout/texts.ts';
import { type Location, teamNameOf } from '#src/core/entities/Location.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { store } from '#src/core/store/store.ts';
import type { Versions } from '#src/core/values/joinChanges.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { locationTipSettingsApi, tipSettingsApi, workspaceTipSettingsSelectors } from './tipSettingsApi.ts';
import {
  describePercentages,
  type TipSettingsValues,
  toTipSettingsAttributes,
  toTipSettingsFormValues,
} from './tipSettingsValues.ts';

export const useWorkspaceTipValues = () =>
  toTipSettingsFormValues(useSelector(workspaceTipSettingsSelectors.getTipSettings));

async function readWorkspaceTips() {
  // A function and not a value, because the store has to be read again after the request; the
  // record taken before it would be out of date.
  const storedTips = () => workspaceTipSettingsSelectors.getTipSettings(store.getState());
  const opened = storedTips();
  // The id for the request comes from the stored record, so the settings must have been loaded
  // once before.
  if (!opened) throw new Error('The tip settings have not been loaded.');
  await tipSettingsApi.readTipSettings(opened.id);
  return storedTips() ?? opened;
}

/** The current settings, including a colleague's changes since the page was opened. */
export const readWorkspaceTipValues = async () => toTipSettingsFormValues(await readWorkspaceTips());

async function updateTipSettings(values: Parameters<typeof toTipSettingsAttributes>[0]) {
  try {
    // Every save names the percentages: without the newest ones it would take back a colleague's, or wipe them.
    const current = await readWorkspaceTips();
    // The order matters: the stored percentages come first, so that percentages in "values"
    // replace them. With 10 and 15 stored, saving { enabledDuringCheckout: true } sends both
    // percentages and the switch.
    const attributes = { percentageValues: current.percentageValues, ...toTipSettingsAttributes(values) };
    await tipSettingsApi.updateTipSettings(current.id, WorkspaceTipSettings.toApiResource(attributes));
  } catch (error) {
    handleSettingsError(error, __('Something went wrong, couldn’t edit tip settings'));
    // Passed on after the message is shown, so that the caller doesn't take the save for a
    // success.
    throw error;
  }
}

/** The function shows its failure, and rejects. */
export const useUpdateTipSettings = () => updateTipSettings;

export interface LocationTipValues extends TipSettingsValues {
  /** "true" while the location follows the workspace. */
  isWorkspaceDefaults: string;
}

export interface LocationRow {
  id: string;
  name: string;
  /** Ticked, to be edited with others. */
  selected: boolean;
  tipSettings: LocationTipValues;
}

export const followsWorkspace = ({ tipSettings }: Pick<LocationRow, 'tipSettings'>) =>
  tipSettings.isWorkspaceDefaults === 'true';

type StoredByLocation = ReturnType<typeof tipSettingsSelectors.getTipSettingsGroupedByLocation>;

/**
 * A location without a stored record counts as following the workspace. The source is kept as
 * "true" or "false" because a select edits it, and followsWorkspace compares with that text.
 */
const toRows = (locations: readonly Location[], stored: StoredByLocation): LocationRow[] =>
  locations.map((location) => ({
    id: location.id,
    name: teamNameOf(location),
    selected: false,
    tipSettings: {
      ...toTipSettingsFormValues(stored[location.id]),
      isWorkspaceDefaults: String(stored[location.id]?.isWorkspaceDefaults ?? true),
    },
  }));

export function useLocationRows(): LocationRow[] {
  const stored = useSelector(tipSettingsSelectors.getTipSettingsGroupedByLocation);
  return toRows(useSelector(locationSelectors.getExistingLocationList), stored);
}

export async function readLocationRows() {
  await readLocationList();
  // Taken after the await, since a state read earlier would lack the locations just fetched.
  const state = store.getState();
  return toRows(
    locationSelectors.getExistingLocationList(state),
    tipSettingsSelectors.getTipSettingsGroupedByLocation(state),
  );
}

/**
 * Tells a location's whole settings from a single value such as the list of percentages. The null
 * check has to come before "in", which throws on null.
 */
const isOfLocation = (value: unknown): value is LocationTipValues =>
  typeof value === 'object' && value !== null && 'isWorkspaceDefaults' in value;

export const describeLocationTips = (tipSettings: LocationTipValues) =>
  followsWorkspace({ tipSettings })
    ? __('Workspace defaults')
    : `${__('Custom for location')}${DotCharacter}${describePercentages(tipSettings.percentageValues)}`;

/**
 * One person has given the location its own tips, the other has switched it to the workspace's. The two versions can't
 * be merged.
 */
function areOfTwoSources({ before, mine, stored }: Versions) {
  const follows = (tipSettings: unknown) => isOfLocation(tipSettings) && followsWorkspace({ tipSettings });
  // A clash needs different sources in mine and stored. If the location followed the workspace
  // before and still does in the store, the change of source is mine alone and there is none. If
  // it had its own tips before, mine now follows the workspace and the stored version is still
  // custom, the result is true.
  return isOfLocation(mine) && follows(mine) !== follows(stored) && !(follows(before) && follows(stored));
}

/** The tables that store tip settings, and how changes by two people are described. */
export const TIPS_STORED = {
  tables: ['sellingSettings', 'locations'] as const,
  // True for the percentage list whoever changed it, and for a location's settings just when the
  // sources differ.
  isWhole: (name: string, value: Versions) => name.endsWith('percentageValues') || areOfTwoSources(value),
  // Whole location settings are recognised first, then the percentages by the end of their name;
  // for other values there is no description.
  describe(name: string, value: unknown) {
    if (isOfLocation(value)) return { label: __('Tipping'), words: describeLocationTips(value) };
    return name.endsWith('percentageValues')
      ? {
          label: __('Tip values'),
          words: describePercentages(value as TipSettingsValues['percentageValues']),
        }
      : undefined;
  },
};

/**
 * A following location sends the flag alone, so workspace values filled into its locked fields are
 * not stored as its own. The form's text is taken out of the values and replaced by a real
 * boolean.
 */
export const saveLocationTips = (id: string, { isWorkspaceDefaults, ...values }: LocationTipValues) =>
  locationTipSettingsApi.updateLocationTipSettings(
    id,
    TipSettingsData.toApiResource(
      isWorkspaceDefaults === 'true'
        ? { isWorkspaceDefaults: true }
        : { isWorkspaceDefaults: false, ...toTipSettingsAttributes(values) },
    ),
  );
