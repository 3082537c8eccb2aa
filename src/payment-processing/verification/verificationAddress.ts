// The address of a verification: its owner is in the path, its account and workspace are in the query.
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';

const PERSON_KEY = 'person';

export const usePersonId = () => useAddressParam(PERSON_KEY) ?? undefined;

interface KycRoute {
  rootLegalEntityId: string;
  financeAccountId?: string;
  merchantId?: string;
}

export function useKycRoute(): KycRoute {
  const { rootLegalEntityId = '' } = useRouteParams();
  return {
    rootLegalEntityId,
    financeAccountId: useAddressParam('financeAccountId') ?? undefined,
    merchantId: useAddressParam('merchantId') ?? undefined,
  };
}

export function buildKycPath(pathTemplate: string, { rootLegalEntityId, ...query }: KycRoute): string {
  const known = Object.entries(query).filter((entry): entry is [string, string] => Boolean(entry[1]));
  const [path = '', own] = fillPattern(pathTemplate, { rootLegalEntityId }).split('?');
  const search = new URLSearchParams([...new URLSearchParams(own), ...known]).toString();
  return path + (search && `?${search}`);
}

/** A step as a template, with the person that it is about. */
const stepTemplate = (url: string, personId?: string | null) =>
  CARD_PROCESSING_PATHS.VERIFICATION.replace(':step?', url) +
  (personId ? `?${PERSON_KEY}=${encodeURIComponent(personId)}` : '');

export const verificationStepPath = (route: KycRoute, url: string, personId?: string | null) =>
  buildKycPath(stepTemplate(url, personId), route);

interface KycNavigation {
  pathTemplate: string;
  state?: object;
  rootLegalEntityId?: string;
}

/** Moves within the verification; what the location remembers goes along. */
export function useKycNavigate() {
  const route = useKycRoute();
  return ({ pathTemplate, state, rootLegalEntityId = route.rootLegalEntityId }: KycNavigation) =>
    navigateTo(buildKycPath(pathTemplate, { ...route, rootLegalEntityId }), {
      userState: { ...(currentHistory().location.state as object | undefined), ...state },
    });
}

/** The account and workspace for a request. */
export function useKycRequestContext() {
  const { financeAccountId, merchantId } = useKycRoute();
  return { ...(financeAccountId && { financeAccountId }), ...(merchantId && { __pid: merchantId }) };
}

/** The page where it was begun and to which it returns. For merchants that is their agreement. */
export function useVerificationOrigin(): string {
  const { merchantId } = useKycRoute();
  const agreementId = useSelector(employeeSelectors.getCurrentEmployee)?.ownAgreement?.id;
  if (!merchantId) return CARD_PROCESSING_PATHS.ROOT;
  return agreementId ? fillPattern(TEAM_PATHS.AGREEMENT, { agreementId }) : '/';
}
