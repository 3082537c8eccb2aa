/*
 * Lets somebody with the right to notifications read and set, service by service, the time after
 * which clients are called back. Both resolvers demand that right first and end in the same list,
 * built afresh from the tables, so a change is answered with what is stored after it. The delays
 * sent are all checked before the first is written: one refusal stores none of them.
 */
import { delayOf } from '#sandbox/engines/reminders/serviceDelays.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Service } from '#sandbox/model/catalog.ts';
import { SERVICE_DELAY_LIMITS as LIMITS, type ServiceDelayFields } from '#src/communication/wire.ts';

function delaysOnWire({ tables, workspace }: Visit) {
  const groupOf = ({ groupId }: Service) => tables.serviceGroups.need(groupId);
  // Groups come first, then the place within the group: the last service of the first group still
  // precedes the first service of the second.
  return tables
    .servicesOf(workspace.id)
    .filter(({ archived }) => !archived)
    .toSorted((a, b) => groupOf(a).sortingId - groupOf(b).sortingId || a.sortingId - b.sortingId)
    .map((service) => {
      const { id: categoryId, name: categoryName } = groupOf(service);
      const { id: serviceId, name } = service;
      return { serviceId, name, categoryId, categoryName, ...delayOf(tables, serviceId) };
    });
}

type Sent = ServiceDelayFields & { serviceId: string };

export default {
  Query: {
    AutomatedNotifications_serviceDelays: (_, _args, visit) => {
      visit.demand('NOTIFICATIONS');
      return delaysOnWire(visit);
    },
  },

  Mutation: {
    AutomatedNotifications_setServiceDelays: (_, { input }: { input: { delays: Sent[] } }, visit) => {
      const { tables, workspace, own, demand } = visit;
      demand('NOTIFICATIONS');
      const delays = input.delays.map(({ serviceId, ...delay }) => {
        const { id } = own(tables.services, serviceId);
        // The lower limit is the same for all units; the upper one depends on the unit that was
        // sent.
        if (delay.delayValue < LIMITS.LEAST || delay.delayValue > LIMITS[delay.delayUnit])
          throw new Refusal(422, `${delay.delayValue} ${delay.delayUnit} isn’t a valid return time.`);
        // A delay takes the id of its service, so that id alone finds it.
        return { id, businessId: workspace.id, ...delay };
      });
      for (const delay of delays) tables.serviceDelays.add(delay);
      return delaysOnWire(visit);
    },
  },
} satisfies Resolvers;
