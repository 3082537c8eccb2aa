// Which modules travel together. A module goes with those that the same views need; crumbs join a larger file
// as long as no view gets much that it doesn't use. The gallery has no say in it.
export interface Graph {
  getModuleInfo: (id: string) => {
    code: string | null;
    importedIds: readonly string[];
    dynamicallyImportedIds: readonly string[];
  } | null;
}

/** In characters of source; about a fifth of it is sent. */
const CRUMB = 12_000;
const MOST_UNUSED = 40_000;

const isGallery = (id: string) => /\.gallery\.tsx$|[\\/]shell[\\/](gallery|demo)[\\/]/.test(id);

interface Chunk {
  /** One bit for each view that loads it. */
  views: bigint;
  modules: string[];
  size: number;
}

function reach(roots: string[], next: (id: string) => readonly string[]): Set<string> {
  const found = new Set(roots);
  // A set that grows while it is walked is walked to its end.
  for (const id of found) for (const other of next(id)) found.add(other);
  return found;
}

const holds = (all: bigint, some: bigint) => (all & some) === some;
const bitsOf = (views: bigint) =>
  [...views.toString(2)].toReversed().flatMap((bit, index) => (bit === '1' ? index : []));

interface Roots {
  entry: string;
  /** All that is there before the sign-in. */
  start: string;
  /** The areas' modules and the frame: what every signed-in person needs. */
  main: string;
  /** The page on which the day begins. It comes in two files: its own code, and the parts that others use too. */
  home: string;
  /** The views that a signed-out visitor sees first. They get nothing that they don't use. */
  door: string[];
}

/** The chunk's name for each module that has one; the others stay with the view that needs them. */
export function planChunks(graph: Graph, { entry, start, main, home, door }: Roots): Map<string, string> {
  const imports = (id: string) => graph.getModuleInfo(id)?.importedIds ?? [];
  const loads = (id: string) => graph.getModuleInfo(id)?.dynamicallyImportedIds ?? [];
  const names = new Map<string, string>();
  const atTheDoor = reach(door, imports);
  // The parts among them serve many views behind the door, too.
  for (const id of atTheDoor) names.set(id, /[\\/]src[\\/]accounts[\\/]/.test(id) ? 'door' : 'door-parts');
  for (const id of reach([main], imports)) names.set(id, atTheDoor.has(id) ? 'start' : 'frame');
  for (const id of reach([start], imports)) names.set(id, 'start');
  for (const id of reach([entry], imports)) names.set(id, 'language');

  const everything = reach([entry], (id) => [...imports(id), ...loads(id)]);
  const inGallery = reach([...everything].filter(isGallery), imports);
  const product = reach([entry], (id) => [...imports(id), ...loads(id).filter((view) => !isGallery(view))]);
  const views = [...new Set([...product].flatMap(loads))].filter((id) => !isGallery(id) && !names.has(id));
  const viewsOf = new Map<string, bigint>();
  for (const [index, view] of views.entries()) {
    for (const id of reach([view], (from) => imports(from).filter((to) => !names.has(to))))
      viewsOf.set(id, (viewsOf.get(id) ?? 0n) | (1n << BigInt(index)));
  }

  const homeFolder = home.replace(/(?<=[\\/]src[\\/][^\\/]+[\\/]).*/, '');
  for (const id of reach([home], (from) => imports(from).filter((to) => !names.has(to)))) {
    const isOwn = bitsOf(viewsOf.get(id) ?? 0n).every((view) => views[view]!.startsWith(homeFolder));
    names.set(id, isOwn ? 'home' : 'home-parts');
    viewsOf.delete(id);
  }

  const shared = [...viewsOf.keys()].filter((id) => bitsOf(viewsOf.get(id)!).length > 1 || inGallery.has(id));
  const chunks = [...Map.groupBy(shared, (id) => viewsOf.get(id)!)].map(([users, modules]) => ({
    views: users,
    modules,
    size: modules.reduce((sum, id) => sum + (graph.getModuleInfo(id)?.code?.length ?? 0), 0),
  }));
  for (const [index, { modules }] of joinCrumbs(chunks, imports).entries())
    for (const id of modules) names.set(id, `shared-${index}`);
  for (const root of [entry, start, main, ...door]) names.delete(root);
  return names;
}

function joinCrumbs(chunks: Chunk[], imports: (id: string) => readonly string[]): Chunk[] {
  const kept: Chunk[] = [];
  const homes = new Map<string, Chunk>();
  const unused: number[] = [];
  // What a chunk imports has at least its views, and so has found its place before it.
  const ranked = chunks
    .map((chunk) => ({ chunk, rank: bitsOf(chunk.views).length }))
    .sort((a, b) => b.rank - a.rank);
  for (const { chunk } of ranked) {
    const needed = [...new Set(chunk.modules.flatMap(imports).flatMap((id) => homes.get(id) ?? []))];
    const others = (host: Chunk) => bitsOf(host.views & ~chunk.views);
    const takesIt = (host: Chunk) =>
      holds(host.views, chunk.views) &&
      needed.every(({ views }) => holds(views, host.views)) &&
      others(host).every((view) => (unused[view] ?? 0) + chunk.size <= MOST_UNUSED);
    const host = chunk.size < CRUMB ? kept.findLast(takesIt) : undefined;
    if (host) {
      for (const view of others(host)) unused[view] = (unused[view] ?? 0) + chunk.size;
      host.modules.push(...chunk.modules);
    } else kept.push(chunk);
    for (const id of chunk.modules) homes.set(id, host ?? chunk);
  }
  return kept;
}
