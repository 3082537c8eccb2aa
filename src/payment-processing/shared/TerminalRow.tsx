/*
 * Shows a card terminal as a row that can be pressed to choose it. A terminal that is offline
 * stays visible but disabled, with "Offline" in place of its serial number. The picture is
 * exported as well, for use without the row.
 */
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { TERMINAL_MODEL } from '#src/payment-processing/wire.ts';

/**
 * The middle column may shrink to zero, so a long label is cut off with an ellipsis and doesn't
 * push the arrow out of the row.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: '200',
  width: 'fullWidth',
  padding: '150',
});
// The device is black, so it needs a light background in both themes.
const frame = css({ padding: '75', borderRadius: 'm', background: '[#f2f2f2]' });

/**
 * Only the models in TERMINAL_MODEL have a picture of their own. If "ABC" were one, its file would
 * be terminal-abc.svg; an unlisted model gets the plain terminal.svg instead of a broken image.
 */
const hasOwnPicture = (model: string) => Object.values<string>(TERMINAL_MODEL).includes(model);

export const TerminalModelImage = ({ model }: { model: string }) => (
  <img
    className={frame}
    width={64}
    height={64}
    alt={__('Terminal model image')}
    src={`/illustrations/terminal${hasOwnPicture(model) ? `-${model.toLowerCase()}` : ''}.svg`}
  />
);

export interface ChoosableTerminal {
  id: string;
  label: string;
  model: string;
  serialNumber: string;
  online: boolean;
}

interface RowProps {
  terminal: ChoosableTerminal;
  /**
   * Receives the whole terminal, not just its id.
   */
  onSelect: (terminal: ChoosableTerminal) => unknown;
}

export function TerminalRow({ terminal, onSelect }: RowProps) {
  const { label, model, serialNumber, online } = terminal;
  return (
    <SelectableCard aria-label={label} isDisabled={!online} onAction={() => onSelect(terminal)}>
      <div className={row}>
        <TerminalModelImage model={model} />
        <div>
          <Text font="body-s-semibold" overflow="ellipsis">
            {label}
          </Text>
          <Text font="body-xs-regular" color="neutralFaded">
            {online ? serialNumber : __('Offline')}
          </Text>
        </div>
        <ChevronRightIcon color="neutralFaded" />
      </div>
    </SelectableCard>
  );
}
