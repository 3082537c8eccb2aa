/*
 * Asks for a reason and then disables the whole add-on. Pressing the button without a reason sends
 * nothing and brings up the error on the choice list; choosing one clears the error but sends
 * nothing until the button is pressed again. A successful request leads to another page, a failed
 * one leaves the user here with the choice intact.
 */
import { useState } from 'react';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { IntegrationDisableScreen } from '#src/settings/shared/IntegrationDisableScreen.tsx';
import { GTO_SLUG } from './gtoConnections.ts';
import { gtoDisableIntegration } from './mallGto.graphql.ts';
import { GTO_DISABLE_REASONS, type GtoDisableReason } from './wire.ts';

/**
 * The texts are functions so that they are looked up when the list is drawn, not when the module
 * loads. The `Record` type makes the compiler ask for a text whenever a reason is added.
 */
const REASONS: Record<GtoDisableReason, () => string> = {
  LEFT_MALL: () => __('We’ve left the mall'),
  REPORTS_ELSEWHERE: () => __('We report our sales another way'),
  DOES_NOT_WORK: () => __('It doesn’t work the way we need it to'),
  OTHER: () => __('Another reason'),
};

/** Ends all connections, and asks why. */
export default function GtoDisableScreen() {
  const [reason, setReason] = useState<GtoDisableReason>();
  const [hasAsked, setHasAsked] = useState(false);
  async function turnOff() {
    // Must come before the early return, since the error message is shown only once this is set.
    setHasAsked(true);
    if (!reason) return;
    try {
      await writeReporting(gtoDisableIntegration, { reason });
    } catch (error) {
      // Returning here keeps a failed request from reaching the redirect below.
      return reportAndToastError(error);
    }
    redirectTo(ADD_ONS_PATHS.afterDisable(GTO_SLUG));
  }
  return (
    <IntegrationDisableScreen
      integration={GTO_SLUG}
      onCtaClick={turnOff}
      content={
        <ChoiceListRadio
          label={__('Why are you disabling this add-on?')}
          value={reason}
          onChange={setReason}
          error={hasAsked && !reason ? __('Choose a reason') : undefined}
        >
          {GTO_DISABLE_REASONS.map((id) => (
            <ChoiceListRadio.Item key={id} value={id} label={REASONS[id]()} />
          ))}
        </ChoiceListRadio>
      }
    />
  );
}
