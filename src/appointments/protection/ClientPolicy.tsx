/*
 * Writes out a policy in the sentences meant for the client, one below the other, followed by its
 * terms and conditions if it has any.
 */
import { useFormatAmount } from '#src/appointments/shared/feeValues.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { AppliedAppointmentProtection } from './appliedProtection.ts';
import { getClientPolicyLines } from './policyLines.tsx';

const lines = css({ display: 'grid', gap: '100' });

/** The policy as the client reads it. */
export function ClientPolicy({
  protection,
  locationName,
}: {
  protection: AppliedAppointmentProtection;
  locationName: string;
}) {
  const formatAmount = useFormatAmount();
  // The terms are free text, so their line breaks are kept, long words may break, and the text
  // itself decides its direction.
  return (
    <span className={lines} data-qa="client-policy">
      {getClientPolicyLines({ ...protection, locationName, formatAmount }).map((line, place) => (
        <Text as="span" key={place}>
          {line}
        </Text>
      ))}
      {protection.termsAndConditions && (
        <Text as="span" color="neutralFaded" preWrap overflow="break" dir="auto">
          {protection.termsAndConditions}
        </Text>
      )}
    </span>
  );
}
