/*
 * Lists the people chosen for payment with their open amount and payment method, and lets the
 * method be changed. The step keeps no state of its own. Its button navigates to a modal for one
 * employee, whose single route is mounted below the list, and the modal's answer goes up through
 * onChange. The parent then passes down a new record of methods.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { labelOfPayMethod } from '#src/team/pay-methods/payMethods.ts';
import { SelectPaymentMethodModal } from '#src/team/pay-methods/SelectPaymentMethodModal.tsx';
import { __ } from '#src/team/texts.ts';
import { openTotalOf } from './payRunItems.ts';
import { PayRunPerson } from './PayRunPerson.tsx';
import type { PayMethodChoice } from './payRunSteps.ts';
import type { PayRunStepProps } from './SummaryStep.tsx';

const list = css({ display: 'grid' });
const row = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '200',
  minHeight: '800',
  paddingBlock: '100',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
/**
 * Doesn't shrink, so on a narrow screen the name gives way and not the amount or the button.
 */
const end = css({ display: 'flex', alignItems: 'center', gap: '150', flex: 'none' });

interface ReviewStepProps extends PayRunStepProps {
  /**
   * Keyed by employee id, not by item id, with the defaults already merged in.
   */
  methods: Record<string, PayMethodChoice>;
  /**
   * Receives the whole choice for one person, which replaces the earlier one.
   */
  onChange: (choice: PayMethodChoice) => void;
}

/** Shows how each person will be paid. */
export function ReviewStep({ chosen, kinds, waiting, methods, onChange }: ReviewStepProps) {
  const { money } = useBusinessFormats();
  const wayOf = (employeeId: string) => labelOfPayMethod(methods[employeeId]?.paymentMethod ?? '');
  // This step can be reached with nobody chosen, because SummaryStep also lets the user go on when
  // somebody's open total is below zero. The list is then empty and the subtitle says so.
  return (
    <WizardStepFrame
      title={__('How do you want to pay your team?')}
      subtitle={chosen.length ? undefined : __('There’s no one to pay.')}
      waiting={waiting}
    >
      <ul className={list}>
        {chosen.map((item) => (
          <li key={item.id} className={row}>
            <PayRunPerson item={item} description={wayOf(item.employeeId)} />
            <div className={end}>
              <Text font="body-s-semibold" tabularDigits>
                {money(openTotalOf(item, kinds))}
              </Text>
              <Button
                variant="secondary"
                size="s"
                aria-label={__('Change how %{name} is paid', { name: item.employeeName })}
                onAction={() => SelectPaymentMethodModal.navigateTo([item.employeeId])}
              >
                {__('Change')}
              </Button>
            </div>
          </li>
        ))}
      </ul>
      <SelectPaymentMethodModal.Route
        isForOnePayRun
        chosen={(employeeId) => methods[employeeId]?.paymentMethod}
        onSelectPaymentMethod={(employeeId, paymentMethod, setDefault) =>
          onChange({ employeeId, paymentMethod, setDefault })
        }
      />
    </WizardStepFrame>
  );
}
