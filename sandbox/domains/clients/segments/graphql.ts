/*
 * Resolves the GraphQL queries and mutations for client segments, which are groups of rules that
 * decide who belongs. A custom segment takes its rules as sent, while a ready-made one has them
 * worked out from a few settings. Previews and mutations read their input through the same
 * functions, ending in `checked`, so a preview refuses the same rules as a save. Segments hold no
 * list of members: sizes and a client's segments are worked out from the groups when asked for.
 */
import { describeSegment } from '#sandbox/engines/clientSegments/describe.ts';
import { memberTest, sizeOf } from '#sandbox/engines/clientSegments/members.ts';
import { conditionIdsOf, type Metric, METRIC_GROUPS } from '#sandbox/engines/clientSegments/metrics.ts';
import { PREDEFINED } from '#sandbox/engines/clientSegments/predefined.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { ClientSegment, SegmentRule } from '#sandbox/model/clientSegments.ts';
import {
  type PredefinedSegmentType,
  SEGMENT_BADGE_NAME_MAX_LENGTH,
  SEGMENT_NAME_MAX_LENGTH,
  type SegmentSettings,
} from '#src/clients/wire.ts';

interface Tuning {
  input: { predefinedType: PredefinedSegmentType; settings: Partial<SegmentSettings> };
}

interface Groups {
  ruleGroups: { rules: SegmentRule[] }[];
}

interface Custom extends Groups {
  name: string;
  badgeName?: string | null;
  badgeColor?: string | null;
}

const mayEdit = ({ demand }: Visit) => demand('CLIENT_SEGMENTS');

/** Filters and badges name segments, too. */
const mayRead = ({ demand }: Visit) =>
  demand(
    'CLIENT_SEGMENTS',
    'CUSTOMERS',
    'CAN_SEE_CUSTOMER_DETAILS',
    'OWN_CALENDAR',
    'ALL_CALENDARS',
    'MARKETING',
  );

/**
 * Demands the permission to edit even for queries, so callers needn't do it themselves. The
 * settings are the ones saved in this workspace's segment, including earlier changes.
 */
function predefinedOf(visit: Visit, type: PredefinedSegmentType) {
  mayEdit(visit);
  const segment = visit.tables
    .clientSegmentsOf(visit.workspace.id)
    .find(({ predefined }) => predefined?.type === type);
  if (!segment?.predefined) throw new Refusal(404, 'This segment doesn’t exist.');
  return { id: segment.id, settings: segment.predefined.settings };
}

function checked(visit: Visit, groups: ClientSegment['groups']) {
  mayEdit(visit);
  if (!groups.length) throw new Refusal(422, 'Add at least one rule.');
  // The returned test is dropped; the call matters only for the rules it refuses by throwing.
  memberTest(visit, groups);
  return groups;
}

/**
 * Groups arrive as objects with `rules` but are stored as bare lists of rules. The `ruleGroups`
 * resolver below wraps them again for the answer.
 */
const readGroups = (visit: Visit, { ruleGroups }: Groups) =>
  checked(
    visit,
    ruleGroups.map(({ rules }) => rules),
  );

/** The segment with the sent settings, without saving them. */
function tuned(visit: Visit, { predefinedType: type, settings: sent }: Tuning['input']) {
  const { id, settings: saved } = predefinedOf(visit, type);
  // Null counts as not sent, so the saved value stays, whereas 0 or false replaces it. Saved
  // settings of 30 and 5, sent as 60 and null, become 60 and 5.
  const settings = {
    ...saved,
    ...Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== null)),
  };
  // The settings and the groups made from them are returned together, so that saving this object
  // keeps them in step. Sizes and membership are read from the groups alone, so new settings
  // without new groups would change nothing there.
  return { id, predefined: { type, settings }, groups: checked(visit, [PREDEFINED[type].rules(settings)]) };
}

function readCustom(visit: Visit, input: Custom, id?: string) {
  const groups = readGroups(visit, input);
  // Trimming comes before the checks, so a name of spaces counts as empty and a blank badge name
  // becomes null, which means no badge.
  const [name, badgeName] = [input.name.trim(), input.badgeName?.trim() || null];
  if (
    !name ||
    name.length > SEGMENT_NAME_MAX_LENGTH ||
    (badgeName?.length ?? 0) > SEGMENT_BADGE_NAME_MAX_LENGTH
  )
    throw new Refusal(422, `Enter a name of up to ${SEGMENT_NAME_MAX_LENGTH} characters.`);
  // A segment may keep its own name when it is edited, so it is left out of the comparison. For a
  // new segment the id is undefined and nothing is left out. Ready-made segments are compared too,
  // by their stored name.
  const others = visit.tables.clientSegmentsOf(visit.workspace.id).filter((other) => other.id !== id);
  if (others.some((other) => other.name.toLowerCase() === name.toLowerCase()))
    throw new Refusal(422, 'A segment with this name already exists.', { code: 'DUPLICATE_NAME' });
  // Without a badge name the colour is dropped as well, so no colour is stored for a badge that
  // doesn't exist.
  return { name, groups, badgeName, badgeColor: badgeName && (input.badgeColor ?? null) };
}

const allOf = (rules: readonly SegmentRule[] = []) => ({ combinator: 'AND', rules });

export default {
  Query: {
    Customers_segmentDefinitions: (_, { type, ...paging }: Paging & { type?: string }, visit) => {
      mayRead(visit);
      const all = visit.tables.clientSegmentsOf(visit.workspace.id);
      // Without a type everything is listed. "CUSTOM" keeps the segments whose `predefined` is
      // null, and any other type keeps the ready-made ones.
      return connection(
        all.filter(({ predefined }) => !type || (type === 'CUSTOM') === !predefined),
        paging,
      );
    },
    Customers_segmentDefinition: (_, { id }: { id: string }, visit) => {
      mayRead(visit);
      // An unknown id gives undefined here instead of a refusal.
      return visit.tables.clientSegmentsOf(visit.workspace.id).find((segment) => segment.id === id);
    },
    Customers_segmentMetricGroups: (_, _args, visit) => {
      mayEdit(visit);
      return METRIC_GROUPS;
    },
    Customers_predefinedSegmentDefaults: (
      _,
      { predefinedType }: { predefinedType: PredefinedSegmentType },
      visit,
    ) => ({
      __typename: PREDEFINED[predefinedType].typename,
      ...predefinedOf(visit, predefinedType).settings,
    }),
    Customers_predefinedSegmentDefinitionRulesPreview: (_, { input }: Tuning, visit) =>
      allOf(tuned(visit, input).groups[0]),
    Customers_predefinedSegmentDefinitionSizePreview: (_, { input }: Tuning, visit) => ({
      size: sizeOf(visit, tuned(visit, input).groups),
    }),
    Customers_customSegmentDefinitionSizePreview: (_, input: Groups, visit) => ({
      size: sizeOf(visit, readGroups(visit, input)),
    }),
  },

  Mutation: {
    Customers_updatePredefinedSegmentDefinition: (_, { input }: Tuning, visit) => {
      // `changes` carries the id as well as the new settings and groups, so the lookup isn't
      // repeated for the save.
      const changes = tuned(visit, input);
      return { segmentDefinition: visit.tables.clientSegments.change(changes.id, changes) };
    },
    Customers_createCustomSegmentDefinition: (_, { input }: { input: Custom }, visit) => {
      const { tables, workspace } = visit;
      const details = readCustom(visit, input);
      const id = tables.clientSegments.newId(workspace.id);
      const own = { id, businessId: workspace.id, predefined: null };
      return { segmentDefinition: tables.clientSegments.add({ ...own, ...details }) };
    },
    Customers_updateCustomSegmentDefinition: (_, { input }: { input: Custom & { id: string } }, visit) => {
      const { tables, own } = visit;
      const details = readCustom(visit, input, input.id);
      // The rules and names are checked first, so their mistakes are reported before this one.
      // Replacing the groups of a ready-made segment would part them from its settings.
      if (own(tables.clientSegments, input.id).predefined)
        throw new Refusal(422, 'You can’t add rules to a ready-made segment. Change its settings instead.');
      return { segmentDefinition: tables.clientSegments.change(input.id, details) };
    },
  },

  Customers_SegmentDefinition: {
    // A ready-made name is looked up in the visitor's language, while a custom name is somebody's
    // own text and is shown as typed.
    name: ({ name, predefined }: ClientSegment, _args, { words }) => (predefined ? words.say(name) : name),
    description: (segment: ClientSegment, _args, visit) => describeSegment(visit, segment),
    predefinedType: ({ predefined }: ClientSegment) => predefined?.type,
    size: ({ groups }: ClientSegment, _args, visit) => sizeOf(visit, groups),
    ruleGroups: ({ groups }: ClientSegment) => groups.map(allOf),
  },
  Customers_SegmentRule: {
    value: ({ value }: SegmentRule) => value,
    value2: ({ value2 }: SegmentRule) => value2,
    values: ({ values }: SegmentRule) => values ?? [],
  },
  Customers_SegmentMetric: {
    conditionIds: conditionIdsOf,
    entityType: ({ entityType }: Metric) => entityType,
    // A metric without a function for its options gets an empty list. An image carries only its
    // type, with a null URL.
    options: ({ options }: Metric, _args, { tables, workspace }) =>
      options?.(tables, workspace.id).map(({ id, name, imageType: type }) => ({
        id,
        name,
        image: type && { type, url: null },
      })) ?? [],
  },
  Customers_Customer: {
    // Each segment of the client's business is tested against this client on request, so an edited
    // rule shows at once and no membership has to be updated.
    segments: (client: Client, _args, visit) => ({
      edges: visit.tables
        .clientSegmentsOf(client.businessId)
        .filter(({ groups }) => memberTest(visit, groups)(client))
        .map((definition) => ({ node: { definition } })),
    }),
  },
} satisfies Resolvers;
