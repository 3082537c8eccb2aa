import { useSelector } from 'react-redux';
import { tipSettingsSelectors } from '#src/checkout/sale-drawer/paymentSelectors.ts';
import { TipSettingsData, WorkspaceTipSettings } from '#src/checkout/sale-drawer/saleModels.ts';
import { __ } from '#src/checkout/texts.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { locationTipSettingsApi, tipSettingsApi, workspaceTipSettingsSelectors } from './tipSettingsApi.ts';
import {
  type TipSettingsValues,
  toTipSettingsAttributes,
  toTipSettingsFormValues,
} from './tipSettingsValues.ts';

export const useWorkspaceTipValues = () =>
  toTipSettingsFormValues(useSelector(workspaceTipSettingsSelectors.getTipSettings));

async function updateTipSettings(values: Parameters<typeof toTipSettingsAttributes>[0]) {
  try {
    const current = workspaceTipSettingsSelectors.getTipSettings(store.getState());
    // Every save names the percentages: without the current ones it would wipe them.
    if (!current) throw new Error('The tip settings have not been loaded.');
    const attributes = { percentageValues: current.percentageValues, ...toTipSettingsAttributes(values) };
    await tipSettingsApi.updateTipSettings(current.id, WorkspaceTipSettings.toApiResource(attributes));
  } catch (error) {
    handleSettingsError(error, __("Something went wrong, couldn't edit tip settings"));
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

export function useLocationRows(): LocationRow[] {
  const stored = useSelector(tipSettingsSelectors.getTipSettingsGroupedByLocation);
  return useSelector(locationSelectors.getExistingLocationList).map((location) => ({
    id: location.id,
    name: teamNameOf(location),
    selected: false,
    tipSettings: {
      ...toTipSettingsFormValues(stored[location.id]),
      isWorkspaceDefaults: String(stored[location.id]?.isWorkspaceDefaults ?? true),
    },
  }));
}

export const saveLocationTips = (id: string, { isWorkspaceDefaults, ...values }: LocationTipValues) =>
  locationTipSettingsApi.updateLocationTipSettings(
    id,
    TipSettingsData.toApiResource(
      isWorkspaceDefaults === 'true'
        ? { isWorkspaceDefaults: true }
        : { isWorkspaceDefaults: false, ...toTipSettingsAttributes(values) },
    ),
  );
