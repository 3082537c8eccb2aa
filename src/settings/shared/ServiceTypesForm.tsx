/*
 * Lets a business choose its types, in order, within the form around it. `ServiceTypesForm` first
 * loads the types if it is given a way to, then `Types` draws them from the store as tiles.
 * Choosing the type whose icon is "other" adds a text field with suggestions. That field fills two
 * form values, the typed name and the id of a matching predefined type, which have to change
 * together.
 */
import { useSelector } from 'react-redux';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { BarberChairIcon } from '#src/design-icons/BarberChairIcon.tsx';
import { BeautyMaskIcon } from '#src/design-icons/BeautyMaskIcon.tsx';
import { BrushIcon } from '#src/design-icons/BrushIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { FlowerLotusIcon } from '#src/design-icons/FlowerLotusIcon.tsx';
import { HairDryerIcon } from '#src/design-icons/HairDryerIcon.tsx';
import { NailIcon } from '#src/design-icons/NailIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { TableMassageIcon } from '#src/design-icons/TableMassageIcon.tsx';
import { Autocomplete } from '#src/design-system/autocomplete/Autocomplete.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { appearAnimationItemProps } from '#src/design-system/motion/useOrderedAppearSequence.ts';
import { __ } from '#src/settings/texts.ts';
import { MOST_BUSINESS_TYPES } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { getPredefinedOtherBusinessType, getServiceTypes } from './ServiceType.ts';

/** What `ServiceTypesForm` reads and writes of the form around it. */
export interface ServiceTypesValues {
  /** The primary one first, then at most three related ones. */
  partnerServiceTypes: readonly string[];
  /** For "Other": the typed name, and the id if it is a predefined type. */
  customPredefinedOtherBusinessTypeName: string;
  /**
   * Empty while the typed name matches no predefined type.
   */
  customPredefinedOtherBusinessTypeId: string;
}

const Fields = FormBinding.of<ServiceTypesValues>();

/**
 * Keyed by a type's `iconName`. Names that are not listed, "other" among them, fall back to the
 * storefront icon.
 */
const ICONS: Record<string, DesignIconComponent | undefined> = {
  hair: HairDryerIcon,
  barber: BarberChairIcon,
  nails: NailIcon,
  beauty: BeautyMaskIcon,
  brows: EyeIcon,
  massage: TableMassageIcon,
  spa: FlowerLotusIcon,
  tattoo: BrushIcon,
};

interface ServiceTypesFormProps {
  /** Brings the types; without it they are there already. */
  makeApiCalls?: () => Promise<unknown>;
  /**
   * Leaves out the props that make the tiles appear one after another.
   */
  disableAnimation?: boolean;
}

/** Chooses what kind of business it is. The order of choosing counts: the first is the primary type. */
export function ServiceTypesForm({ makeApiCalls, disableAnimation = false }: ServiceTypesFormProps) {
  // The hook has to run on every render, so the missing loader is dealt with inside the callback,
  // which then does nothing.
  const { loading, error, retry } = useLoadOnMount(async () => makeApiCalls?.());
  if (error) return <LoadFailure isWhole error={error} onRetry={retry} />;
  // Without a loader the types are there already, so the placeholder is skipped even if the hook
  // still reports loading.
  if (loading && makeApiCalls) return <Skeleton height={320} />;
  return <Types disableAnimation={disableAnimation} />;
}

/**
 * The default covers a form that has no value yet, which is then treated like an empty choice.
 */
function validate(types: readonly string[] = []) {
  if (!types.length) return __('Choose at least one type');
  // Two people may have added some.
  return types.length > MOST_BUSINESS_TYPES
    ? __('Choose up to %{count} types', { count: MOST_BUSINESS_TYPES })
    : undefined;
}

function Types({ disableAnimation }: { disableAnimation: boolean }) {
  const types = useSelector(getServiceTypes);
  const { value: chosen = [], error, setValue } = Fields.useFormField('partnerServiceTypes', { validate });
  // Not a strict equality, because the list can already be longer than the limit. Once it is full,
  // only the tiles not chosen are disabled; the chosen ones must stay usable so that one can be
  // taken away.
  const isFull = chosen.length >= MOST_BUSINESS_TYPES;
  // "Other" is recognised by its icon's name, as its id is not known here. Taking it away hides
  // the text field, but `toggle` doesn't clear the name or the id.
  const isOther = types.some((type) => type.iconName === 'other' && chosen.includes(type.id));

  // Ignores the list that the tiles offer and builds its own, because the order of choosing must
  // be kept. With a and b chosen, pressing c gives a, b, c. Pressing a then gives b, c, which
  // makes b the primary type.
  const toggle = (_all: readonly string[], id: string) =>
    setValue(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);

  return (
    <Flex direction="vertical" gap="300">
      <ChoiceListTile
        label={__('Business types')}
        isLabelHidden
        choiceType="multiple"
        value={chosen}
        onChange={toggle}
        error={error}
      >
        {types.map(({ id, name: typeName, iconName = '' }, index) => (
          <ChoiceListTile.IconItem
            key={id}
            value={id}
            icon={ICONS[iconName] ?? StorefrontIcon}
            label={typeName}
            isDisabled={isFull && !chosen.includes(id)}
            selectedLabel={chosen.includes(id) && <Place index={chosen.indexOf(id)} />}
            {...(!disableAnimation && appearAnimationItemProps({ index }))}
          />
        ))}
      </ChoiceListTile>
      {isOther && <OtherType />}
    </Flex>
  );
}

/**
 * Index 0 reads "Primary" in the accent colour; index 1 reads 2, index 2 reads 3. The numbers move
 * up as soon as an earlier type is taken away.
 */
const Place = ({ index }: { index: number }) => (
  <Badge color={index ? 'neutral' : 'accent'} border="none" value={index ? index + 1 : __('Primary')} />
);

/** Typed out, or one of those that others have named before. */
function OtherType() {
  const known = useSelector(getPredefinedOtherBusinessType);
  const label = __('What do you offer?');
  const text = Fields.useFormField('customPredefinedOtherBusinessTypeName', { words: () => ({ label }) });
  // This field has no input of its own on the page; its value is set only through `take`.
  const id = Fields.useFormField('customPredefinedOtherBusinessTypeId', {
    words: () => ({ label, options: known.map((type) => ({ value: type.id, label: type.name })) }),
  });
  // The single way to change the name, so that the id can't belong to an earlier text. If "Dog
  // grooming" is known with id 7, typing " dog Grooming" keeps the text as typed and sets the id
  // to 7. Going on to " dog Groomings" matches nothing and empties the id again.
  const take = (value: string) => {
    text.setValue(value);
    id.setValue(known.find((type) => type.name.toLowerCase() === value.trim().toLowerCase())?.id ?? '');
  };
  // Typing and picking both end in `take`: a pick is first turned from its key into the type's
  // name. A key that is not among the known types would empty the field.
  return (
    <Autocomplete
      label={__('Suggestions')}
      inputValue={text.value ?? ''}
      onAction={(key) => take(known.find((type) => type.id === key)?.name ?? '')}
      triggerComponent={(ref, combobox) => (
        <TextField
          {...combobox}
          label={label}
          maxLength={100}
          value={text.value ?? ''}
          onChange={({ target }) => take(target.value)}
          ref={(input: HTMLInputElement | null) => {
            // Hands over the element around the input instead of the input itself. React calls
            // this with null when the input goes away, and the reference then becomes null too.
            ref.current = (input?.parentElement ?? null) as never;
          }}
        />
      )}
    >
      {known.map((type) => (
        <Autocomplete.Item key={type.id} textValue={type.name}>
          <Autocomplete.ItemContent title={type.name} />
        </Autocomplete.Item>
      ))}
    </Autocomplete>
  );
}
