/*
 * Sends the request that connects a business to the tax office, translates a refusal into form
 * errors, and holds the navigation into and out of the set-up wizard. A form calls the function
 * from useOnboardEInvoicing and hands whatever it throws to onboardingErrors.
 */
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { INTEGRATION_ID } from '#src/core/wire.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { readEInvoicingStatus } from '#src/settings/shared/eInvoicing.ts';
import { __ } from '#src/settings/texts.ts';
import { E_INVOICING_STATUS, WRONG_ONE_TIME_PASSWORD } from '#src/settings/wire.ts';
import { settings_onboardEInvoicing } from './eInvoicing.graphql.ts';
import { RETRY_FLOW } from './regime.ts';

const SLUG = INTEGRATION_ID.E_INVOICING;
const PAGE = ADD_ONS_PATHS.integration(SLUG);

export const E_INVOICING_SETUP_PATH = ADD_ONS_PATHS.setup(SLUG);
/** The flow stays in the address, so that it outlives a reload. */
export const openRetryWizard = () => navigateTo(`${E_INVOICING_SETUP_PATH}?wz-flow=${RETRY_FLOW}`);
export const leaveEInvoicingWizard = () => navigateBack(PAGE, { strict: true });
export const finishEInvoicingWizard = () => navigateTo(ADD_ONS_PATHS.afterWizard(SLUG));

export interface Onboarding {
  /** Only in Saudi Arabia. */
  oneTimePassword?: string;
}

/**
 * Reads the status anew on every call. An unknown status counts as not under way.
 */
const isUnderWay = async () => (await readEInvoicingStatus()) === E_INVOICING_STATUS.PENDING;

/** Returns the function that asks the tax office to accept this business's invoices. */
export function useOnboardEInvoicing() {
  // The key is tied to the given input, and isUnderWay lets the hook find out whether an earlier
  // request is still pending.
  const withKey = useIdempotencyKey<Onboarding>(isUnderWay);
  // A failure has to reject, because OneTimePasswordForm shows its errors from a catch block.
  return (given: Onboarding) =>
    withKey(given, (idempotencyKey) =>
      orFail(
        mainGraphqlClient
          .mutation(settings_onboardEInvoicing, { input: { ...given, idempotencyKey } })
          .toPromise(),
      ),
    );
}

interface Refused {
  graphQLErrors?: readonly { extensions?: { errors?: unknown } }[];
}

/** A form's errors after a refusal: a wrong password is shown at its field. */
export function onboardingErrors(failure: unknown) {
  // Only the first GraphQL error is considered. If its extensions carry errors, those are mapped;
  // a failure without them, such as a lost connection, is passed on whole.
  const refusal = (failure as Refused).graphQLErrors?.[0]?.extensions;
  return mapApiErrorsToFormErrors(refusal?.errors ? refusal : failure, {
    fields: [
      {
        field: 'oneTimePassword',
        code: WRONG_ONE_TIME_PASSWORD,
        message: __('This password is incorrect or has expired. Get a new one and try again.'),
      },
    ],
  });
}
