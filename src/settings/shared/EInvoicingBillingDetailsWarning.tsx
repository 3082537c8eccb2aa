/*
 * Warns that billing details can't simply be changed here while e-invoicing uses them, and says
 * where to go instead. The integration's state decides between a link to its page and a link to
 * support.
 */
import { INTEGRATION_ID } from '#src/core/wire.ts';
import { supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import type { CalloutProps } from '#src/design-system/callout/Callout.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { __, html__ } from '#src/settings/texts.ts';
import { isEInvoicingActive, useEInvoicingIntegrationState } from './eInvoicing.ts';

interface EInvoicingBillingDetailsWarningProps extends Pick<CalloutProps, 'unsafeStyle'> {
  /** The form is a step of the e-invoicing set-up itself. */
  eInvoicingMode?: boolean;
}

/** Shown above billing details that also go to the tax office. */
export function EInvoicingBillingDetailsWarning({
  unsafeStyle,
  eInvoicingMode = false,
}: EInvoicingBillingDetailsWarningProps) {
  const { status, integrationIssues } = useEInvoicingIntegrationState();
  const hasIssues = integrationIssues.length > 0;
  // Silent during the set-up, where these details are being entered on purpose, and when
  // e-invoicing is neither active nor has issues.
  if (eInvoicingMode || !(hasIssues || isEInvoicingActive(status))) return null;

  // `as const` keeps "warning" as a literal type, which the banner's `variant` needs when the
  // object is spread.
  const look = { variant: 'warning', hasIcon: false, unsafeStyle } as const;
  // Issues win over the active state: with both, the person is sent to the integration page rather
  // than to support.
  if (hasIssues)
    return (
      <Banner
        {...look}
        description={__('To update billing details while e-invoicing is active go to integrations.')}
      >
        <Link
          text={__('Check integration')}
          icon={ArrowRightIcon}
          iconPosition="right"
          linkTo={ADD_ONS_PATHS.integration(INTEGRATION_ID.E_INVOICING)}
        />
      </Banner>
    );
  return (
    <Banner
      {...look}
      description={html__('To update billing details while e-invoicing is active <a></a>', null, {
        // The tag in the sentence is empty, so the link brings its own text and the translation
        // only decides its position.
        a: () => <Link text={__('Contact support')} linkTo={supportDrawerUrl()} />,
      })}
    />
  );
}
