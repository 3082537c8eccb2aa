/*
 * Compares `applyDocuments` with plain nested maps, for a whole document and then for small
 * updates. `whole` and `changed` make the input, `insert` and `merge` are the plain side, and
 * `race` alternates both sides and returns a median for each. The updates need full tables on both
 * sides, so these are filled before the second race.
 */
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { applyDocuments, orm } from '#src/core/store/orm.ts';
import { tableOf, type OrmState } from '#src/core/store/OrmState.ts';

// What the entity tables cost over plain maps, which only keep the parsed objects.

const RECORDS = 10_000;
const CHANGED = 100;
const ROUNDS = 200;
const TYPES = ['employees', 'locations', 'bookings', 'customers', 'services'];
const models = TYPES.map(
  (type) => new ApiModel({ modelName: `Bench-${type}`, jsonApiType: `bench-${type}` }),
);

/**
 * From type to id to resource.
 */
type PlainMaps = Map<string, Map<string, JsonApiResource>>;

// Parsed again each time, as answers are, so that nothing can be reused from an object seen before.
const parse = (data: JsonApiResource[]) =>
  JSON.parse(JSON.stringify({ data })) as { data: JsonApiResource[] };

/**
 * Depends on nothing but its arguments: index 7 always gives type `bench-bookings` and id 1007.
 * The version appears only in `updatedAt`, so a changed record differs from the first one in that
 * single attribute.
 */
const record = (index: number, version: number): JsonApiResource => ({
  type: `bench-${TYPES[index % TYPES.length]}`,
  id: String(1000 + index),
  attributes: {
    name: `Name ${index}`,
    firstName: `First ${index}`,
    lastName: `Last ${index}`,
    email: `person-${index}@example.com`,
    mobileNumber: `+44 7700 ${900000 + index}`,
    price: index * 1.5,
    isActive: index % 2 === 0,
    createdAt: '2026-01-01T09:00:00Z',
    updatedAt: `2026-01-01T09:00:00.${version}Z`,
    sortingId: index,
    deletedAt: null,
    avatar: { thumbUrl: `/thumb/${index}`, mediumUrl: `/medium/${index}` },
  },
  relationships: {
    provider: { data: { type: 'providers', id: '5' } },
    locations: {
      data: [
        { type: 'locations', id: '1' },
        { type: 'locations', id: '2' },
      ],
    },
  },
});

const whole = () => parse(Array.from({ length: RECORDS }, (_, index) => record(index, 0)));
/**
 * Picks 100 different records: the steps of 101 reach at most 9,999, so none repeats within a
 * round. Round 1 takes 977, 1078 and so on. `round + 1` keeps the version from being 0, the one
 * that `whole` uses.
 */
const changed = (round: number) =>
  parse(
    Array.from({ length: CHANGED }, (_, index) => record((round * 977 + index * 101) % RECORDS, round + 1)),
  );

/**
 * Makes a map for each type first; a resource of another type would throw.
 */
function insert({ data }: { data: JsonApiResource[] }): PlainMaps {
  const maps: PlainMaps = new Map(TYPES.map((type) => [`bench-${type}`, new Map()]));
  for (const resource of data) maps.get(resource.type)!.set(resource.id, resource);
  return maps;
}

/**
 * Changes the known objects in place, so each record must have been inserted before.
 * `Object.assign` is shallow: a nested value such as `avatar` is replaced as a whole.
 */
function merge(maps: PlainMaps, { data }: { data: JsonApiResource[] }) {
  for (const { type, id, attributes, relationships } of data) {
    const known = maps.get(type)!.get(id)!;
    Object.assign(known.attributes!, attributes);
    Object.assign(known.relationships!, relationships);
  }
}

/** The median time of a run in milliseconds. The two sides alternate, so that both run on an equally busy machine. */
function race<Input>(make: (round: number) => Input, rounds: number, ...sides: ((input: Input) => void)[]) {
  const times = sides.map((): number[] => []);
  for (let round = 0; round < rounds; round++) {
    for (const [side, run] of sides.entries()) {
      // Made before the clock starts, and separately for each side, so that parsing isn't measured
      // and the sides share no objects.
      const input = make(round);
      const start = performance.now();
      run(input);
      times[side]!.push(performance.now() - start);
    }
  }
  // With an even number of rounds this is the upper of the two middle values: of 200 times, the
  // one at index 100.
  return times.map((list) => list.toSorted((a, b) => a - b)[Math.floor(list.length / 2)]!);
}

export default function entities() {
  orm.register(...models);
  const empty: OrmState = {};

  const [insertion = 0, application = 0] = race(
    whole,
    ROUNDS / 4,
    (document) => insert(document),
    (document) => applyDocuments(empty, [document]),
  );

  const maps = insert(whole());
  let state = applyDocuments(empty, [whole()]);
  // Whatever a first read of a table costs falls outside the clock.
  for (const model of models) tableOf(state, model).all();
  // Both sides carry their changes from round to round: `merge` within the same maps, the other by
  // replacing `state` with each result.
  const [merging = 0, updating = 0] = race(
    changed,
    ROUNDS,
    (document) => merge(maps, document),
    (document) => (state = applyDocuments(state, [document])),
  );

  return Promise.resolve([
    {
      what: `entities: a document of ${RECORDS} records`,
      value: application,
      baseline: insertion,
      limit: 3,
      unit: 'ms',
    },
    {
      what: `entities: ${CHANGED} of them changed`,
      value: updating * 1000,
      baseline: merging * 1000,
      limit: 3,
      unit: 'µs',
    },
  ]);
}
