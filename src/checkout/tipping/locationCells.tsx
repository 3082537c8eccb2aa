/*
 * Cells for a table in which each row is a location and the whole table is one form over an array
 * of rows. Each cell gets its row as "entity" and locates its value by a path such as
 * "[2].tipSettings.enabledInPointOfSale". Cells are locked while their row is ticked, and the
 * option and calculation cells also while the location follows the workspace.
 */
import { __ } from '#src/checkout/texts.ts';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { LocationTippingSourceSelect, optionsOf } from './locationFields.tsx';
import { EditLocationTipCalculationModal } from './rowModals.tsx';
import { useLacksPayments } from './tippingSwitches.tsx';
import { tipCalculationSummary, type TippingSwitchName } from './tipSettingsValues.ts';
import { followsWorkspace, type LocationRow, useWorkspaceTipValues } from './tipSettingsWrites.ts';

const Fields = FormBinding.of<LocationRow[]>();

interface CellProps {
  entity: LocationRow;
  name: FieldName<LocationRow[]>;
}

/**
 * The label is visually hidden except on mobile, but is still passed to the select.
 */
export const LocationTippingTypeSelect = ({ entity, name }: CellProps) => (
  <LocationTippingSourceSelect<LocationRow[]>
    name={name}
    label={__('Type')}
    isLabelHidden={!useIsMobile()}
    isDisabled={entity.selected}
  />
);

export function LocationTippingOptionSelect({ entity, name, label }: CellProps & { label: string }) {
  // The part after the prefix is the setting's name: "[2].tipSettings.enabledInPointOfSale" gives
  // "enabledInPointOfSale". The cast isn't checked, so a path without "tipSettings." would leave
  // the field undefined.
  const field = name.split('tipSettings.')[1] as TippingSwitchName;
  const workspace = useWorkspaceTipValues();
  const lacksPayments = useLacksPayments();
  // A following location shows the workspace's current value instead of the one in its row.
  // Options are texts, so the boolean is turned into "true" or "false" for display and back into a
  // boolean by normalize.
  const isFollowing = followsWorkspace(entity);
  return (
    <Fields.Select
      name={name}
      label={label}
      isLabelHidden={!useIsMobile()}
      isDisabled={isFollowing || entity.selected || lacksPayments(field)}
      value={String((isFollowing ? workspace : entity.tipSettings)[field])}
      normalize={(text: string) => text === 'true'}
    >
      {optionsOf('yesNo')}
    </Fields.Select>
  );
}

export function LocationTipCalculationCell({ entity, index }: { entity: LocationRow; index: number }) {
  const isDisabled = followsWorkspace(entity) || entity.selected;
  // Reached from the link and from a click on the input. The click handler checks that the target
  // is the input itself, so that a click on the link inside the field doesn't navigate twice.
  const edit = () => EditLocationTipCalculationModal.navigateTo([entity.id]);
  const link = <Link text={__('Edit')} aria-label={__('Edit tip calculation')} onAction={edit} />;
  return (
    <TextField
      readOnly
      name={`[${index}].tipSettings.tipCalculation`}
      label={__('Tip calculation')}
      isLabelHidden={!useIsMobile()}
      disabled={isDisabled}
      value={tipCalculationSummary(entity.tipSettings.tipCalculation)}
      inputCss={{ textOverflow: 'ellipsis', cursor: isDisabled ? undefined : 'pointer' }}
      suffix={!isDisabled && <TextField.TextSuffix>{link}</TextField.TextSuffix>}
      onClick={({ target }) => target instanceof HTMLInputElement && edit()}
    />
  );
}
