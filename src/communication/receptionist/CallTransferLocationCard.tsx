/*
 * Draws the settings for where calls go: two selects, two phone numbers and an optional link to
 * apply them everywhere, either bare or below a header that opens and closes. Nothing is stored
 * here. Values, options, errors and visibility come in as props, and a change leaves through
 * onChange as a full new record. The card uses the header's props itself and hands the rest on to
 * the bare fields, so both forms behave alike.
 */
import { useSelector } from 'react-redux';
import { __ } from '#src/communication/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Collapsible } from '#src/design-system/collapsible/Collapsible.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { PhoneNumberField } from '#src/design-system/phone-field/PhoneNumberField.tsx';
import { usePhoneNumberField } from '#src/design-system/phone-field/usePhoneNumberField.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LocationAvatarById } from '#src/shared-ui/location-avatar/LocationAvatarById.tsx';
import type { CallTransferValues, TransferOption } from './callTransfers.ts';

/**
 * The line at the bottom parts a card from the next one, so the last card goes without.
 */
const card = recipe({
  variants: {
    isLast: { false: { borderBlockEnd: '1px solid var(--color-border-neutral-faded)' }, true: {} },
  },
});
/**
 * The head is a button, which by default centres its text and is only as wide as its content; the
 * full width and start alignment undo that.
 */
const head = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  width: 'fullWidth',
  paddingBlock: '150',
  textAlign: 'start',
  cursor: 'pointer',
});
/**
 * Without a minimum width of zero, a flex item doesn't shrink below its content, and a long name
 * would push the chevron out instead of ending in an ellipsis.
 */
const names = css({ flexGrow: 1, minWidth: '0' });
const chevron = recipe({
  base: { flex: 'none', display: 'flex', transitionProperty: 'rotate', transitionDuration: '[200ms]' },
  variants: { isExpanded: { true: { rotate: '180deg' }, false: {} } },
});
/**
 * A plain style object, because Collapsible takes it through its css prop. The column's minimum of
 * zero keeps long content from widening the card.
 */
const fields = {
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '250',
  paddingBlock: '[8px 24px]',
} as const;

interface ChoiceProps {
  label: string;
  options: readonly TransferOption[];
  value: string;
  /**
   * Not called for an empty value, so a choice can be changed but not cleared.
   */
  onChange: (value: string) => void;
  qaType?: string;
}

/** The chosen option explains itself below. */
const Choice = ({ options, value, onChange, ...rest }: ChoiceProps) => (
  <Select
    {...rest}
    value={value}
    description={options.find((option) => option.value === value)?.description}
    onChange={({ target }) => target.value && onChange(target.value)}
  >
    {options.map((option) => (
      <Select.Option key={option.value} value={option.value}>
        {option.title}
      </Select.Option>
    ))}
  </Select>
);

/**
 * The name, label and texts differ between the two numbers; their formatting and country are
 * shared.
 */
interface NumberProps {
  name: string;
  label: string;
  description: string;
  value: string;
  isError?: boolean;
  error?: string;
  onChange: (number: string) => void;
}

/**
 * A component of its own, so that its hooks come and go with the field. Called in
 * CallTransferFields, they would have to run even while a number is hidden.
 */
function NumberField({ name, label, description, value, isError, error, onChange }: NumberProps) {
  const defaultCountry = useSelector(providerSelectors.getProviderCountryCode);
  const phone = usePhoneNumberField({ value, onChange, defaultCountry });
  return (
    <PhoneNumberField
      name={name}
      label={label}
      isError={isError}
      error={error}
      description={isError ? undefined : description}
      {...phone}
    />
  );
}

interface CallTransferFieldsProps {
  values: CallTransferValues;
  clientNumberOptions: readonly TransferOption[];
  scheduleOptions: readonly TransferOption[];
  isExistingActive: boolean;
  isTransferActive: boolean;
  /**
   * Marks the transfer number as wrong and hides its description, even if errors holds no text for
   * it.
   */
  hasSameNumberError: boolean;
  /** Why the transfers can't be saved, shown at the number that it is about. */
  errors?: { existingPhoneNumber?: string; transferPhoneNumber?: string };
  /**
   * The selectors show unless switched off, whereas the numbers follow isExistingActive and
   * isTransferActive.
   */
  showClientNumberSelector?: boolean;
  showScheduleSelector?: boolean;
  /** With the whole record, in which one field differs. */
  onChange: (values: CallTransferValues) => void;
  /**
   * The link to apply the values everywhere appears only when this is given.
   */
  onApplyToAll?: () => void;
  qaType?: string;
}

export function CallTransferFields({
  values,
  clientNumberOptions,
  scheduleOptions,
  isExistingActive,
  isTransferActive,
  hasSameNumberError,
  errors,
  showClientNumberSelector = true,
  showScheduleSelector = true,
  onChange,
  onApplyToAll,
  qaType,
}: CallTransferFieldsProps) {
  // With the qaType "call-transfer", part('schedule') gives "call-transfer-schedule". Without a
  // qaType it stays undefined, so no half-made name such as "undefined-schedule" is passed on.
  const part = (name: string) => qaType && `${qaType}-${name}`;
  // Takes the field first and its value later, so each control gets a handler with one argument.
  // The new record is built from the values of this render: change('schedule')(value) replaces
  // schedule and carries the other fields over as they were.
  const change = (name: keyof CallTransferValues) => (value: string) =>
    onChange({ ...values, [name]: value });
  return (
    <>
      {showClientNumberSelector && (
        <Choice
          label={__('Choose which number your clients use')}
          options={clientNumberOptions}
          value={values.clientNumberType}
          onChange={change('clientNumberType')}
          qaType={part('client-number-type')}
        />
      )}
      {isExistingActive && (
        <NumberField
          name="existingPhoneNumber"
          label={__('Your existing business number')}
          description={__(
            'The number clients currently call you on. You’ll forward this to your DI Vezavoriz through your phone provider.',
          )}
          value={values.existingPhoneNumber}
          error={errors?.existingPhoneNumber}
          onChange={change('existingPhoneNumber')}
        />
      )}
      {showScheduleSelector && (
        <Choice
          label={__('When clients want to speak to your team')}
          options={scheduleOptions}
          value={values.schedule}
          onChange={change('schedule')}
          qaType={part('schedule')}
        />
      )}
      {isTransferActive && (
        <NumberField
          name="transferPhoneNumber"
          label={__('Number to transfer calls to')}
          description={__(
            'Where the AI sends calls when a client needs to speak to your team. Can’t be the same as your existing number.',
          )}
          value={values.transferPhoneNumber}
          isError={hasSameNumberError}
          error={errors?.transferPhoneNumber}
          onChange={change('transferPhoneNumber')}
        />
      )}
      {onApplyToAll && (
        <div>
          <Link text={__('Apply to all locations')} onAction={onApplyToAll} qaType={part('apply-to-all')} />
        </div>
      )}
    </>
  );
}

interface CallTransferLocationCardProps extends CallTransferFieldsProps {
  /**
   * Also the base of the body's id, so a page can't hold two cards for the same location without
   * the ids clashing.
   */
  locationId: string;
  locationName: string;
  locationAddress?: string;
  /**
   * The parent holds this state. The card only reports a click through onToggle and stays as it is
   * until isExpanded changes.
   */
  isExpanded: boolean;
  isLast?: boolean;
  onToggle: () => void;
}

/** How one location's calls reach its team. */
export function CallTransferLocationCard({
  locationId,
  locationName,
  locationAddress,
  isExpanded,
  isLast = false,
  onToggle,
  ...fieldsOf
}: CallTransferLocationCardProps) {
  // Read from the rest instead of being taken out above, so that the spread below still hands it
  // to the fields.
  const { qaType } = fieldsOf;
  // The id sits on the div around Collapsible, which is rendered in both states, so aria-controls
  // has an element to point at while the card is closed too.
  const bodyId = `${locationId}-call-transfer-body`;
  return (
    <div className={card({ isLast })} data-qa={qaType}>
      <button
        type="button"
        className={head}
        aria-expanded={isExpanded}
        aria-controls={bodyId}
        data-qa={qaType && `${qaType}-header`}
        onClick={onToggle}
      >
        <LocationAvatarById size="m" locationId={locationId} />
        <span className={names}>
          <Text as="span" font="body-m-semibold" overflow="ellipsis" css={{ display: 'block' }}>
            {locationName}
          </Text>
          {locationAddress && (
            <Text
              as="span"
              font="body-s-regular"
              color="neutralFaded"
              overflow="ellipsis"
              css={{ display: 'block' }}
            >
              {locationAddress}
            </Text>
          )}
        </span>
        <span className={chevron({ isExpanded })}>
          <ChevronDownIcon />
        </span>
      </button>
      <div id={bodyId}>
        <Collapsible isExpanded={isExpanded} css={fields}>
          <CallTransferFields {...fieldsOf} />
        </Collapsible>
      </div>
    </div>
  );
}
