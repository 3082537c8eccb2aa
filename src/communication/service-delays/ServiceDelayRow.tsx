/*
 * Shows one service with a box to select it, its name and delay in words, a switch and, while it
 * is on, the input for its time. Row and switch each read their own slice of the shared state
 * through `useServiceDelays` and change it through the context's actions. A change thus goes to
 * the shared state and comes back from there, without passing between the two components.
 */
import { memo } from 'react';
import { __ } from '#src/communication/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { DelayInput } from './DelayInput.tsx';
import { formatServiceDelay } from './serviceDelay.ts';
import { useServiceDelays, useServiceDelaysContext } from './ServiceDelaysContext.ts';

// On a phone the time stands below the name.
const row = css({
  display: 'grid',
  gridTemplateColumns: '[auto minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '[8px 12px]',
  paddingBlock: '150',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
  tablet: { gridTemplateColumns: '[auto minmax(0, 1fr) 208px auto]', minHeight: '[65px]' },
});
/**
 * On a phone this is the second line, from the name's column to the end; from tablet width it is
 * the third of four columns.
 */
const time = css({ gridColumn: '2 / -1', gridRow: 2, tablet: { gridColumn: 3, gridRow: 1 } });
/**
 * The column is fixed, so the switch stays at the end of the row even when no time is drawn beside
 * it.
 */
const end = css({ gridColumn: 3, gridRow: 1, tablet: { gridColumn: 4 } });

function ServiceDelayStatusSwitch({ serviceId, disabled }: { serviceId: string; disabled?: boolean }) {
  const { setItemsDelay, removeItemsDelay, getItemDefaultValue, getItemDefaultUnit } =
    useServiceDelaysContext();
  // Can be missing here, and then counts as off.
  const delay = useServiceDelays(({ delays }) => delays[serviceId]);
  const isOn = Boolean(delay?.enabled);
  function change() {
    if (isOn) return removeItemsDelay([serviceId]);
    // Switching on takes up the value and unit that the entry still has. `??` turns to the
    // defaults for `null` or a missing entry, but would keep a 0.
    return setItemsDelay(
      [serviceId],
      delay?.delayValue ?? getItemDefaultValue(),
      delay?.delayUnit ?? getItemDefaultUnit(),
    );
  }
  return (
    <Switch
      isLabelHidden
      label={__('Status')}
      name={`service-delay-status-${serviceId}`}
      isSelected={isOn}
      isDisabled={disabled}
      onChange={change}
    />
  );
}

/** One service. A change of its time redraws nothing else. */
export const ServiceDelayRow = memo(function ServiceDelayRow({ id, name }: { id: string; name: string }) {
  const { setItemsDelay, select } = useServiceDelaysContext();
  // The row relies on an entry in `delays` for its `id`; without one, taking the fields out of it
  // below would throw.
  const delay = useServiceDelays(({ delays }) => delays[id])!;
  // Picks a boolean instead of the list: it stays the same when other services are selected, while
  // the list itself would differ.
  const isSelected = useServiceDelays(({ selected }) => selected.includes(id));
  // `enabled` and `delayValue` are independent. A service that is on with a value of `null` reads
  // "No reminder", yet keeps its input, so that a number can be entered.
  const { enabled, delayValue, delayUnit } = delay;
  return (
    <fieldset className={row} aria-label={name} data-qa="service-delay">
      <Checkbox
        isLabelHidden
        label={__('Select %{name}', { name })}
        isChecked={isSelected}
        onChange={() => select([id], !isSelected)}
      />
      <div>
        <Text font="body-s-medium" overflow="ellipsis" title={name}>
          {name}
        </Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {enabled && delayValue !== null ? formatServiceDelay(delayUnit, delayValue) : __('No reminder')}
        </Text>
      </div>
      {enabled && (
        <div className={time}>
          <DelayInput
            name={name}
            value={delayValue}
            unit={delayUnit}
            onChange={(value, unit) => setItemsDelay([id], value, unit)}
          />
        </div>
      )}
      <div className={end}>
        <ServiceDelayStatusSwitch serviceId={id} />
      </div>
    </fieldset>
  );
});
