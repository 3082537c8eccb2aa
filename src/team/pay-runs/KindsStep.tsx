/*
 * Renders the wizard step in which the pay period and the kinds of pay are picked. It keeps no
 * state of its own: a period goes out through choose as its start date, kinds go out through
 * onChange, and the parent hands the new values back as props. The next button is disabled while
 * no kind is selected or while waiting is set.
 */
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { __ } from '#src/team/texts.ts';
import { COMPENSATION_TYPES, type CompensationType } from '#src/team/wire.ts';
import type { PayRunPeriodChoice } from './PayRunPeriodFilter.tsx';
import { compensationTypeLabels, formatPayrunPeriod } from './payWords.ts';

interface KindsStepProps extends Pick<PayRunPeriodChoice, 'periods' | 'period' | 'choose' | 'waiting'> {
  kinds: readonly CompensationType[];
  /**
   * Receives the whole new selection, not the one kind that changed. It is filtered from
   * COMPENSATION_TYPES, so it keeps that list's order however the boxes were ticked: with a list
   * of A, B, C, ticking C and then A gives A, C.
   */
  onChange: (kinds: readonly CompensationType[]) => void;
}

/** Chooses the period and the kinds of pay. */
export function KindsStep({ periods, period, choose, waiting, kinds, onChange }: KindsStepProps) {
  const labels = compensationTypeLabels();
  // Looked up by the same type as labels, so a kind added to COMPENSATION_TYPES needs a text here
  // too.
  const descriptions = {
    WAGES: __('Hours from completed timesheets'),
    COMMISSIONS: __('What your team earns from sales'),
    TIPS: __('Tips clients gave your team'),
  };
  return (
    <WizardStepFrame
      title={__('What do you want to pay out?')}
      subtitle={__('Anything you leave out can be paid later.')}
      nextButton={{ isDisabled: !kinds.length || Boolean(waiting) }}
      waiting={waiting}
    >
      <Select
        label={__('Pay period')}
        value={period?.startDate ?? ''}
        onChange={({ target }) => choose(target.value)}
      >
        {periods.map(({ startDate, endDate }) => (
          <Select.Option key={startDate} value={startDate}>
            {formatPayrunPeriod(startDate, endDate)}
          </Select.Option>
        ))}
      </Select>
      <ChoiceListCheckbox
        name="compensation-types"
        label={__('Types of pay')}
        value={[...kinds]}
        onChange={(all) => onChange(COMPENSATION_TYPES.filter((type) => all.includes(type)))}
      >
        {COMPENSATION_TYPES.map((type) => (
          <ChoiceListCheckbox.Item
            key={type}
            id={`kind-${type}`}
            value={type}
            label={labels[type]}
            description={descriptions[type]}
          />
        ))}
      </ChoiceListCheckbox>
    </WizardStepFrame>
  );
}
