import type { Appointment, ClientLink } from '#sandbox/model/appointments.ts';

/** The links to a visit. An older one may have gone to several addresses. */
export const linksOfVisit = ({ clientLinks, clientPage }: Appointment): ClientLink[] =>
  clientLinks ?? clientPage?.sentTo.map((sentTo) => ({ key: clientPage.key, sentTo })) ?? [];
