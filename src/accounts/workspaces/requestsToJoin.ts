/**
 * Answers whether a list of join requests holds one that is pending or invited; null entries don't
 * match, and a missing list counts as holding none.
 */
type Request = { status: string } | null | undefined;

export const isPendingOrInvitedRequest = (request: Request) =>
  request?.status === 'PENDING' || request?.status === 'INVITED';

export const findInvitedRequest = <One extends Request>(requests?: readonly One[] | null) =>
  requests?.find((request) => request?.status === 'INVITED');

export const hasInvitedRequest = (requests?: readonly Request[] | null) =>
  Boolean(findInvitedRequest(requests));

export const hasPendingOrInvitedRequest = (requests?: readonly Request[] | null) =>
  requests?.some(isPendingOrInvitedRequest) ?? false;
