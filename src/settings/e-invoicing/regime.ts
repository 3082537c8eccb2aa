import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { settings } from '#src/core/startup/settings.ts';
import { E_INVOICING_COUNTRIES } from '#src/settings/wire.ts';

const isListed = (countryCode: string): countryCode is keyof typeof E_INVOICING_COUNTRIES =>
  Object.hasOwn(E_INVOICING_COUNTRIES, countryCode);

/** The name of the system that a country uses for e-invoices. Calling it for a country without one is an error. */
export function E_INVOICING_REGIME(countryCode: string | undefined): string {
  if (!countryCode) throw new Error('Country code is required');
  if (!isListed(countryCode)) throw new Error('Invalid country code');
  return E_INVOICING_COUNTRIES[countryCode];
}

/** The name of this business's e-invoicing system, if there is one. */
export function useEInvoicingProviderName() {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  return { provider: isListed(countryCode) ? E_INVOICING_REGIME(countryCode) : undefined };
}

export const E_INVOICING_STEP = {
  BILLING_INFORMATION: 'billing-information',
  GET_OTP: 'get-otp',
  ADD_OTP: 'add-otp',
  INVOPOP_ONBOARDING_OVERVIEW: 'invopop-onboarding-overview',
  E_INVOICING_BILLING_DETAILS: 'e-invoicing-billing-details',
  VERI_FACTU_CONNECTION_OVERLAY: 'veri-factu-connection-overlay',
} as const;
export type EInvoicingStep = (typeof E_INVOICING_STEP)[keyof typeof E_INVOICING_STEP];

export const E_INVOICING_MODAL_ID = {
  ADD_OTP: 'add-otp',
  EDIT_BILLING_INFO: 'edit-billing-info',
} as const;

/** Where a Saudi business gets its one-time password. */
export const ZATCA_PORTAL_URL = settings.ZATCA_PORTAL_URL;

/** Somebody whose connection was refused needs no introduction again. */
export const RETRY_FLOW = 'retry-simplified';

const S = E_INVOICING_STEP;
const STEPS: Record<string, Record<string, readonly EInvoicingStep[]>> = {
  SA: { default: [S.BILLING_INFORMATION, S.GET_OTP, S.ADD_OTP] },
  ES: {
    default: [S.INVOPOP_ONBOARDING_OVERVIEW, S.E_INVOICING_BILLING_DETAILS, S.VERI_FACTU_CONNECTION_OVERLAY],
    [RETRY_FLOW]: [S.E_INVOICING_BILLING_DETAILS, S.VERI_FACTU_CONNECTION_OVERLAY],
  },
};

/** The steps of the set-up. A country without a flow of that name has its usual one. */
export function eInvoicingStepsFor(countryCode = '', flow = 'default'): readonly EInvoicingStep[] {
  const flows = STEPS[countryCode] ?? {};
  return flows[flow] ?? flows.default ?? [];
}

export const useEInvoicingSteps = (flow?: string) =>
  eInvoicingStepsFor(useSelector(providerSelectors.getProviderCountryCode), flow);
