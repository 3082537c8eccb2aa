/*
 * Runs the wizard that a business goes through before locations leave the marketplace. Wizard
 * holds the plan of steps and the answers in its state, works out which locations are meant, and
 * shares all this with the steps through RetentionContext. The steps call back to change the plan,
 * to move on or to finish. Each move changes the address, and WizardModal gets the steps of the
 * current plan with a flag for whether each is ready. Nothing is sent before finish, which stores
 * the outcome only after the request has succeeded.
 */
import { useMemo, useState } from 'react';
import { flushSync } from 'react-dom';
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { ONLINE_BOOKING_PATHS, onlineLocationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import type { RetentionAnswers, RetentionOutcome } from '#src/marketing/wire.ts';
import { LOCATION_SETUP_PATHS } from '#src/settings/paths.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { MarketplaceRetentionNewClientFeePromotion } from './retention.graphql.ts';
import { RetentionContext, type RetentionWizardStore } from './RetentionContext.ts';
import { endRetention } from './retentionOutcome.ts';
import { RETENTION_WIZARD_STEPS as STEPS, type RetentionStep } from './retentionPlan.ts';
import {
  ContactFormStep,
  DiscountOfferStep,
  FeesExplainedStep,
  ReasonStep,
  ScheduleCallStep,
  StatisticsStep,
  SuccessStep,
} from './retentionSteps.tsx';
import { RetentionAnimationStep } from './RetentionAnimationStep.tsx';

const BASE = LOCATION_SETUP_PATHS.MARKETPLACE_RETENTION;

const VIEWS: Record<RetentionStep, () => React.ReactNode> = {
  REASON: ReasonStep,
  MARKETPLACE_FEES_EXPLAINED: FeesExplainedStep,
  STATISTICS: StatisticsStep,
  ANIMATION: RetentionAnimationStep,
  DISCOUNT_OFFER: DiscountOfferStep,
  SCHEDULE_CALL: ScheduleCallStep,
  CONTACT_FORM: ContactFormStep,
  SUCCESS: SuccessStep,
};

/**
 * Holds until a reason is given; ReasonStep then replaces all that comes after REASON.
 */
const BEGINNING: RetentionWizardStore = { flowPlan: ['REASON', 'STATISTICS', 'SUCCESS'], note: '' };

/** The answers aren't stored: a reload starts again, and nothing has changed. */
const isReady = (step: RetentionStep, { reason, outcome }: RetentionWizardStore) => {
  // At first only REASON is ready. A reason makes the steps between ready too. An outcome leaves
  // SUCCESS as the only one, so the answers can't be given again after the end.
  if (step === 'REASON') return outcome === undefined;
  return step === 'SUCCESS' ? outcome !== undefined : reason !== undefined && outcome === undefined;
};

function Wizard() {
  // Several ids with commas between them; without any, all that are online.
  const wanted = useAddressParam('location')?.split(',');
  const reachable = useReachableLocations();
  const online = reachable.filter(({ isOnline }) => isOnline);
  // The ids sent by finish, kept from then on. Undefined until then.
  const [leaving, setLeaving] = useState<readonly string[]>();
  const [wizardStore, setStore] = useState(BEGINNING);
  const all = useSelector(locationSelectors.getExistingLocationList);
  // Ids in the address count only if they are reachable and online: with "3,8" and only 3 online,
  // the result is ['3']. Once finish has run, its own list wins.
  const ids =
    leaving ?? (wanted ? online.filter(({ id }) => wanted.includes(id)) : online).map(({ id }) => id);
  // Taken from the full list and not from the online ones, so that SuccessStep can still name
  // locations that have just gone offline.
  const locations = all.filter(({ id }) => ids.includes(id));
  const offer = useNewestQuery(MarketplaceRetentionNewClientFeePromotion, {});
  const withKey = useIdempotencyKey<RetentionAnswers>(() => false);

  // With a single location in the address, closing leads to that location's page, otherwise to the
  // overview.
  const close = () =>
    navigateBack(wanted?.length === 1 ? onlineLocationPath(wanted[0]!) : ONLINE_BOOKING_PATHS.ROOT, {
      strict: true,
    });
  // The next address needs the plan that includes it.
  const setWizardStore = useStableCallback((changes: Partial<RetentionWizardStore>) =>
    flushSync(() => setStore((store) => ({ ...store, ...changes }))),
  );
  // The query has to stay: without its location key, the wizard would turn to all locations that
  // are online.
  const goTo = useStableCallback((step: RetentionStep) =>
    navigateTo(BASE + STEPS[step], { keepQueryParams: true }),
  );
  const replaceBy = useStableCallback((step: RetentionStep) =>
    redirectTo(BASE + STEPS[step], { keepQueryParams: true }),
  );
  // Keeps the ids, sends the answers, stores the outcome and opens the last step, in this order.
  // If the request fails, the last two don't happen and the error goes to the caller. The ids stay
  // kept, so another try sends the same ones.
  const finish = useStableCallback(
    async (outcome: RetentionOutcome, more: { note?: string; phoneNumber?: string } = {}) => {
      const { reason, note } = wizardStore;
      // The reason is there because the steps that call finish aren't ready without one. What a
      // step passes in more comes last, so the note from the contact form replaces the stored one.
      const answers: RetentionAnswers = { reason: reason!, note, locationIds: ids, outcome, ...more };
      // Once these locations are offline, the list of those that may go offline no longer contains them.
      setLeaving(ids);
      await withKey(answers, (idempotencyKey) => endRetention({ ...answers, idempotencyKey }));
      // Has to come before the move, since SUCCESS isn't ready without an outcome.
      setWizardStore({ outcome });
      replaceBy('SUCCESS');
    },
  );
  const retention = useMemo(
    () => ({
      wizardStore,
      setWizardStore,
      goTo,
      replaceBy,
      finish,
      locations,
      offer: offer.data?.newClientFeePromotion ?? null,
    }),
    [wizardStore, setWizardStore, goTo, replaceBy, finish, locations, offer.data],
  );

  // While the full list is empty, nothing is said about missing locations and the wizard goes on
  // waiting.
  const isNone = all.length > 0 && locations.length === 0;
  // The steps wait for the offer too. If they opened earlier, it would look like null, and
  // ReasonStep would plan a call instead of a lower fee.
  const isThere = locations.length > 0 && offer.data !== undefined;
  return (
    <RetentionContext value={retention}>
      <WizardModal
        title={__('Leave the marketplace')}
        basePath={BASE}
        keptQueryKeys={['location']}
        onClose={close}
        waiting={
          !isThere && {
            error: isNone || offer.error,
            retry: offer.retry,
            failure: isNone ? (
              <EmptyState
                isWhole
                about="notFound"
                header={__('None of these locations is online')}
                action={{ text: __('Marketplace profile'), linkTo: ONLINE_BOOKING_PATHS.ROOT }}
              />
            ) : undefined,
          }
        }
        steps={
          isThere
            ? wizardStore.flowPlan.map((step) => {
                // The order of the plan is the order of the steps, and steps outside it have no
                // page here.
                const View = VIEWS[step];
                return {
                  id: step,
                  url: STEPS[step],
                  content: <View />,
                  isReady: isReady(step, wizardStore),
                  isResult: step === 'SUCCESS',
                  isAside: step === 'ANIMATION',
                };
              })
            : []
        }
      />
    </RetentionContext>
  );
}

/** Asks why, tells what the marketplace has brought, and offers help, before a location goes offline. */
export default function RetentionWizard() {
  // Wizard is a component of its own so that its hooks and queries start only when the gate
  // renders it.
  return (
    <PermissionGate keys="online_booking" withPlaceholder>
      <Wizard />
    </PermissionGate>
  );
}
