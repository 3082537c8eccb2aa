/*
 * Lists the integration issues in one error banner, each on its own line behind a dot, with room
 * for an optional action from the caller.
 */
import type { ReactNode } from 'react';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { useEInvoicingIntegrationState } from '#src/settings/shared/eInvoicing.ts';
import { __ } from '#src/settings/texts.ts';

/** The reason why the tax office has refused; shows nothing while all is well. */
export function EInvoicingConnectionFailedNotice({ suffix }: { suffix?: ReactNode }) {
  const { integrationIssues } = useEInvoicingIntegrationState();
  // The suffix disappears together with the banner, so a caller can pass a retry button without
  // checking for issues itself.
  if (!integrationIssues.length) return null;
  return (
    <Banner
      variant="error"
      hasIcon={false}
      title={__('Connection failed')}
      description={integrationIssues.map((issue, index) => (
        <span key={index} style={{ display: 'block' }}>
          {`${DotCharacter.trim()} ${issue}`}
        </span>
      ))}
    >
      {suffix}
    </Banner>
  );
}
