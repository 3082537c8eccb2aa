import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { AccountingService } from './accountingServices.ts';
import type { toAccountingSettings } from './accountingSettings.ts';

export interface SentAccounting {
  integrationId: string;
  settings: ReturnType<typeof toAccountingSettings>;
  idempotencyKey?: string;
}

/** Until the set-up has ended, the settings are only stored: nothing is created or sent yet. */
export const updateAccounting = ({ updateIntegration }: AccountingService, input: SentAccounting) =>
  orFail(mainGraphqlClient.mutation(updateIntegration, { input }).toPromise());

export const completeAccounting = ({ completeOnboarding }: AccountingService, input: SentAccounting) =>
  orFail(mainGraphqlClient.mutation(completeOnboarding, { input }).toPromise());
