import { __ } from '#src/payment-processing/texts.ts';
import { KycSectionFields } from './VerificationFormStep.tsx';
import { VerificationScreen } from './VerificationScreen.tsx';

export const FinancialReportStep = () => (
  <VerificationScreen
    name="financial-report"
    title={__('Add financial information for the last 12 months')}
    subtitle={__('Use your most recent 12 months of financial data')}
  >
    <KycSectionFields section="FINANCIAL_REPORT" qaType="FINANCIAL_REPORT_SECTION" />
  </VerificationScreen>
);

export const LegalProceedingsStep = () => (
  <VerificationScreen
    name="legal-proceedings"
    title={__('Are there any ongoing legal proceedings?')}
    subtitle={__('Lawsuits, insolvency or investigations involving the business or the people who run it.')}
  >
    <KycSectionFields section="LEGAL_PROCEEDINGS" />
  </VerificationScreen>
);
