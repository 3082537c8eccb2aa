/*
 * Renders the inputs for one variant of a service: its price, its time segments, and the overrides
 * for team members or locations. `VariantFields` shows what its caller hands it in `variant`,
 * while changes go to the surrounding form under paths that begin with `prefix`. `Overrides` reads
 * and replaces the list of overrides as one form value, and `TargetField` binds the choice of whom
 * a row is for. Targets are texts such as "e9" or "l7", which `toVariantInput` takes apart again
 * when the service is saved.
 */
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { ChoiceSelect, MoneyField } from '#src/catalog/section-form/formParts.tsx';
import { AddExtraTimeMenu } from '#src/catalog/shared/AddExtraTimeMenu.tsx';
import { DURATION_OPTIONS } from '#src/catalog/shared/durationOptions.ts';
import { useServiceTimeSegments } from '#src/catalog/shared/serviceTimeSegments.ts';
import { TimeSegmentRows } from '#src/catalog/shared/TimeSegmentRows.tsx';
import { __ } from '#src/catalog/texts.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useLocationEntries } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { PickerSelect } from '#src/shared-ui/pickers/PickerSelect.tsx';
import { useTeamEntries } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import type { PickerEntry } from '#src/shared-ui/pickers/usePickerSearch.ts';
import type { ServiceValues, VariantValues } from './serviceForm.ts';
import { useTeam } from './simpleSections.tsx';

/** A single variant is edited in the service's form; if there are several, each has a form of its own. */
type VariantPlaces = VariantValues & Pick<ServiceValues, 'pricingLevels'>;
/**
 * 'pricingLevels.0.' leads to the first variant inside the service's form; the empty prefix is for
 * a form whose values are the variant itself. The dot belongs to the prefix, so that a field's
 * name can be appended directly.
 */
type VariantPrefix = 'pricingLevels.0.' | '';

const Fields = FormBinding.of<VariantPlaces>();

/**
 * The target takes the whole first line; custom price, custom duration and the remove button share
 * the second. The zero minimum lets both inputs shrink below the width of their content on a
 * narrow screen.
 */
const overrideRow = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr) auto]',
  alignItems: 'end',
  gap: '100',
  '& > :first-child': { gridColumn: '[1 / -1]' },
});

/**
 * Values become texts because an override keeps its duration as text: 5400 is offered as '5400',
 * and `toVariantInput` turns it back into a number. `none` comes first and stands for "no duration
 * of its own".
 */
export const durationChoices = (none: readonly [string, string]): (readonly [string, string])[] => [
  none,
  ...DURATION_OPTIONS.map(({ value, text }) => [String(value), text] as const),
];

/** Price, time and overrides of one variant. `prefix` is the way to it in the form's values. */
export function VariantFields({ variant, prefix }: { variant: VariantValues; prefix: VariantPrefix }) {
  // Only the setter is taken from the form. The segments themselves come from `variant`, so the
  // caller has to pass the values that the form holds under `prefix`, or an edit wouldn't show.
  const { setValue } = Fields.useFormField(`${prefix}timeSegments`);
  const time = useServiceTimeSegments({
    serviceTimeSegments: variant.timeSegments,
    setServiceTimeSegments: setValue,
  });
  return (
    <>
      {/* In one line on a phone, too, as the duration below. */}
      <FormStructure.Row direction="row" splitEqually>
        <ChoiceSelect<VariantPlaces>
          name={`${prefix}priceType`}
          label={__('Price type')}
          options={{ FIXED: __('Fixed'), STARTS_AT: __('From'), FREE: __('Free') }}
        />
        {variant.priceType !== 'FREE' && (
          <MoneyField<VariantPlaces> name={`${prefix}price`} label={__('Price')} />
        )}
      </FormStructure.Row>
      <Flex direction="vertical" gap="150">
        <TimeSegmentRows time={time} />
        <div>
          <AddExtraTimeMenu onAdd={time.addTimeSegment} />
        </div>
      </Flex>
      <Overrides name={`${prefix}overrides`} />
    </>
  );
}

function TargetField({
  name,
  targets,
}: {
  name: `${VariantPrefix}overrides.${number}.target`;
  targets: readonly PickerEntry[];
}) {
  // Shared by the visible label and by `words`, which pairs ids such as "e9" with the names people
  // know.
  const label = __('Team member or location');
  const { value, error, setValue, setTouched } = Fields.useFormField(name, {
    words: () => ({ label, options: targets.map((target) => ({ value: target.id, label: target.name })) }),
  });
  return (
    <PickerSelect
      name={name}
      label={label}
      entries={targets}
      value={value ?? ''}
      error={error}
      onChange={setValue}
      onBlur={setTouched}
    />
  );
}

function Overrides({ name }: { name: `${VariantPrefix}overrides` }) {
  // A path without a value counts as an empty list, so the code below can search and spread it
  // without a check.
  const { value: overrides = [], setValue } = Fields.useFormField(name);
  // The letter keeps a team member and a location with the same id apart: member 9 becomes "e9"
  // and location 9 becomes "l9".
  const targets = [
    ...useTeamEntries(useTeam()).map((member) => ({ ...member, id: `e${member.id}` })),
    // The search for a location finds it together with its team.
    ...useLocationEntries({}).map((place) => ({ ...place, id: `l${place.id}`, locations: [place.id] })),
  ];
  // A target is free while no row uses it. Each row is offered the free targets plus its own, so
  // with rows for "e9" and "l7" the first can keep "e9" or change to a free one, but can't take
  // "l7". Without its own target in the list, a row couldn't show its current choice.
  const isFree = (target: string) => !overrides.some((override) => override.target === target);
  // A new row starts with the first free target. When every target has a row, or there are none,
  // this is undefined and the button for adding disappears.
  const next = targets.find(({ id }) => isFree(id))?.id;

  return (
    <>
      {overrides.map(({ target }, place) => (
        <div key={place} className={overrideRow}>
          <div>
            <TargetField
              name={`${name}.${place}.target`}
              targets={targets.filter(({ id }) => id === target || isFree(id))}
            />
          </div>
          <MoneyField<VariantPlaces>
            name={`${name}.${place}.price`}
            label={__('Custom price')}
            placeholder={__('Default')}
          />
          <ChoiceSelect<VariantPlaces>
            name={`${name}.${place}.duration`}
            label={__('Custom duration')}
            options={durationChoices(['', __('Default')])}
          />
          <RemoveButton
            name={targets.find(({ id }) => id === target)?.name ?? __('override')}
            onAction={() => setValue(overrides.toSpliced(place, 1))}
          />
        </div>
      ))}
      {next && (
        <AddButton
          onAction={() =>
            setValue([...overrides, { target: next, price: '', priceType: 'FIXED', duration: '' }])
          }
        >
          {__('Add price override')}
        </AddButton>
      )}
    </>
  );
}
