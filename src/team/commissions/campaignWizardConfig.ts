/*
 * Names the wizard's modes and steps, and shares one wizard's settings with the components inside
 * it through a React context. Whoever renders the wizard passes the settings to the provider, and
 * the components below read them with the hook.
 */
import { createContext, type ReactNode, use } from 'react';
import type { ValueOf } from '#src/core/wire.ts';
import type { StartLimits } from './commissionForm.ts';

export const CAMPAIGN_WIZARD_MODES = {
  ADD: 'new',
  EDIT: 'modify',
  DUPLICATE: 'duplicate',
  VIEW: 'summary',
} as const;
export type CampaignWizardMode = ValueOf<typeof CAMPAIGN_WIZARD_MODES>;

export const CAMPAIGN_WIZARD_STEPS = {
  CHOOSE_TYPE: 'choose-type',
  SET_UP_COMMISSION: 'set-up-commission',
  EFFECTIVE_DATE: 'effective-date',
  VIEW_SUMMARY: 'view-summary',
} as const;

interface WizardPerson {
  id: string;
  name: string;
}

interface CampaignWizardConfig {
  config: { people: readonly WizardPerson[]; limits: StartLimits };
  mode: CampaignWizardMode;
  requestClose: () => void;
  /** Over the first step. */
  calloutBanner?: ReactNode;
  isReadOnly: boolean;
}

/**
 * Null stands for "no provider above", which the hook turns into an error at once instead of
 * letting a component run without settings.
 */
const CampaignWizardConfigContext = createContext<CampaignWizardConfig | null>(null);
/**
 * React 19 accepts the context itself as the provider element, so this is only a second name for
 * it.
 */
export const CampaignWizardConfigProvider = CampaignWizardConfigContext;

export function useCampaignWizardConfig(): CampaignWizardConfig {
  const config = use(CampaignWizardConfigContext);
  if (!config) throw new Error('useCampaignWizardConfig must be used within CampaignWizardConfigProvider');
  return config;
}
