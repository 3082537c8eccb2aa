/*
 * Leads a new business through its setup, one step at a time. The list of steps is worked out anew
 * from a flag and the answers so far, and the first one not yet done is the current step. An
 * answer goes to the step's handler in TAKE, which checks or applies it and returns what to merge
 * into the stored flow. A handler that throws leaves the flow unchanged, so the step stays open.
 */
import { hasOpenGuides } from '#sandbox/engines/platform/guides.ts';
import { readLocation } from './locationDetails.ts';
import { openLocation } from './openLocation.ts';
import { followPlace } from './taxesThere.ts';
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { LOCATION_TYPES, type OnboardingAnswers, type OnboardingStepType } from '#src/engagement/wire.ts';
import { freeSlug } from './publicAddresses.ts';
import type { OnboardingFlow } from '#sandbox/model/accountSetup.ts';

/** These can be answered later, or never. */
const OPTIONAL: readonly OnboardingStepType[] = ['PREVIOUS_SOFTWARE', 'RECOMMENDATION_SOURCE'];

/** With subscriptions it matters first what kind of place the business has. */
function stepsOf({ world }: Visit, { answers }: OnboardingFlow): OnboardingStepType[] {
  // Until the type is answered, a physical place is assumed. If a later answer changes this, the
  // other address step takes its place and counts as not done, even if the first was.
  const hasPlace = answers.locationTypes?.includes('physical') ?? true;
  const address: OnboardingStepType[] = world.flags.get('VESKAR_SUBSCRIPTIONS')
    ? ['LOCATION_TYPE', hasPlace ? 'LOCATION_VENUE_ADDRESS' : 'LOCATION_ADDRESS']
    : ['LOCATION_ADDRESS'];
  return ['BUSINESS_NAME', 'LOCATION_SERVICE_TYPES', 'TEAM_SIZE', ...address, ...OPTIONAL];
}

export function flowResource(visit: Visit, flow: OnboardingFlow) {
  const steps = stepsOf(visit, flow);
  // Steps in `done` that are no longer in the list don't count. Once just optional steps are left,
  // or none, the mandatory ones are complete.
  const left = steps.filter((step) => !flow.done.includes(step));
  return resource('onboarding-flows', {
    id: flow.id,
    steps,
    currentStepType: left[0] ?? null,
    stepsLeft: left.length,
    allMandatoryStepsCompleted: left.every((step) => OPTIONAL.includes(step)),
    answers: flow.answers,
    hasOpenGuides: hasOpenGuides(visit),
  });
}

type Take = (visit: Visit, sent: OnboardingAnswers, flow: OnboardingFlow) => Partial<OnboardingFlow>;

/** The first answer opens the location, a later one moves it: there is never a second. */
const takeAddress: Take = (visit, { addressDetails, providesServicesAtLocation }, flow) => {
  const { tables, workspace } = visit;
  const known = tables.locations.get(flow.locationId);
  const { partnerServiceTypes, customPredefinedOtherBusinessTypeId, customPredefinedOtherBusinessTypeName } =
    flow.answers;
  // The name is passed only for a new location, so that a later answer doesn't overwrite it.
  // Service types were answered in an earlier step and reach the location here.
  const values = readLocation(
    visit,
    {
      ...(!known && { name: workspace.name }),
      addressDetails,
      providesServicesAtLocation,
      ...(partnerServiceTypes && {
        partnerServiceTypes,
        customPredefinedOtherBusinessTypeId,
        customPredefinedOtherBusinessTypeName,
      }),
    },
    known,
  );
  const { id } = known ? tables.locations.change(known.id, values) : openLocation(visit, values);
  if (known) followPlace(tables, known, tables.locations.need(id));
  return { locationId: id, answers: { addressDetails, providesServicesAtLocation } };
};

/**
 * A field that wasn't sent is kept as undefined and so clears its earlier answer when takeStep
 * merges the two.
 */
const keep =
  (...fields: (keyof OnboardingAnswers)[]): Take =>
  (_, sent) => ({
    answers: Object.fromEntries(fields.map((field) => [field, sent[field]])),
  });

const TAKE: Partial<Record<OnboardingStepType, Take>> = {
  BUSINESS_NAME({ world, tables, workspace }, sent) {
    const businessName = readText(sent.businessName ?? '', 'businessName', 100);
    if (!businessName) throw refusedField('businessName', 'blank');
    const { id } = workspace;
    // Once there is a location, clients may know the address.
    const slug = tables.locationsOf(id).length
      ? workspace.slug
      : freeSlug(tables, { id, name: businessName });
    tables.businesses.change(id, { name: businessName, slug });
    world.publish({ table: 'businesses', businessId: id, ids: [id] });
    return { answers: { businessName } };
  },
  LOCATION_SERVICE_TYPES: (visit, sent) => {
    // The result is dropped: the flow keeps the answers as sent, and takeAddress reads them again
    // for the location.
    readLocation(visit, { name: 'any', partnerServiceTypes: sent.partnerServiceTypes });
    return keep(
      'partnerServiceTypes',
      'customPredefinedOtherBusinessTypeId',
      'customPredefinedOtherBusinessTypeName',
    )(visit, sent, null!);
  },
  TEAM_SIZE: keep('teamSize'),
  LOCATION_TYPE(_, { locationTypes = [] }) {
    // The length is checked separately because `every` accepts an empty list.
    if (!locationTypes.length || !locationTypes.every((type) => LOCATION_TYPES.includes(type)))
      throw refusedField('locationTypes');
    return { answers: { locationTypes } };
  },
  LOCATION_ADDRESS: takeAddress,
  LOCATION_VENUE_ADDRESS: takeAddress,
  PREVIOUS_SOFTWARE: keep('previousSoftware'),
  RECOMMENDATION_SOURCE: keep('recommendationSource', 'recommendationSourceOther'),
};

export function takeStep(
  visit: Visit,
  flow: OnboardingFlow,
  step: OnboardingStepType,
  sent: OnboardingAnswers,
) {
  // A step that isn't in this flow's current list is refused, even though TAKE has a handler for
  // it.
  const take = stepsOf(visit, flow).includes(step) ? TAKE[step] : undefined;
  if (!take) throw refusedField('stepType');
  const { answers, ...changes } = take(visit, sent, flow);
  return visit.tables.onboardingFlows.change(flow.id, {
    ...changes,
    done: [...new Set([...flow.done, step])],
    answers: { ...flow.answers, ...answers },
  });
}
