// Decides which modules are put into one file.
//
// What a first visit needs is in a few files with a name: "language", "libraries", "start" and "door" before the
// sign-in, "frame" and "home" after it; a browser compiles them in parallel. Everything else is grouped by use. Modules
// that the same views need make one chunk, and two chunks are joined if that saves more in requests than it costs in
// code that a view loads without needing it. The views that people open all day count for more. So a new area needs no
// line here: its code is grouped automatically.
//
// Chunks never import each other in a ring. The gallery doesn't influence any of this.
export interface Graph {
  getModuleInfo: (id: string) => {
    code: string | null;
    importedIds: readonly string[];
    dynamicallyImportedIds: readonly string[];
  } | null;
}

export interface Roots {
  entry: string;
  /** The module behind everything before the sign-in. */
  start: string;
  /** The areas' modules and the frame: what every signed-in person needs. */
  main: string;
  /** Views that are in the frame of every page: their code is loaded with it. */
  inFrame: string[];
  /** The page on which the day begins, then what reads ahead for it. Both come in two files: their own code, and the
   * parts that others use too. */
  home: string[];
  /** The views that a signed-out visitor sees first. */
  door: string[];
  /** The views that people open all day. */
  often: string[];
}

/**
 * What one more request costs a view, as a share of its own code. So a small view gets little code that it doesn't
 * use.
 */
const REQUEST = 0.13;
/** A view that people open all day counts as much as this many others. */
const OFTEN = 60;
/** How much more a feature's own code counts when other views load it for nothing. */
const FOREIGN = 7;
/** Smaller views count as this large, in characters of source. About a fifth of it is sent. */
const LIGHT = 50_000;

interface Chunk {
  /** Only the files of a first visit have a name, and no other chunk joins them. */
  name?: string;
  modules: string[];
  size: number;
  /** How much of it is features' own code. */
  own: number;
  /** All that load it. */
  views: Set<string>;
  /** The chunks that it imports. */
  needs: Set<Chunk>;
}

const FEATURE = /[\\/]src[\\/](?!core|localisation|design-|shared-ui)[\w-]+[\\/](?!shared)[\w-]+[\\/]/;
/** Dragging is large, and most visits to a view that has it do without: it counts as a feature's own code. */
const SELDOM = /[\\/]@dnd-kit[\\/]/;
const isLibrary = (id: string) => /[\\/]node_modules[\\/]/.test(id);
const isGallery = (id: string) => /\.gallery\.tsx$|[\\/]shell[\\/](gallery|demo)[\\/]/.test(id);

function reach<Item>(roots: Iterable<Item>, next: (item: Item) => Iterable<Item>): Set<Item> {
  const found = new Set(roots);
  // A set that grows while it is walked is walked to its end.
  for (const item of found) for (const other of next(item)) found.add(other);
  return found;
}

/** The chunk's name for each module of the product. */
export function planChunks(graph: Graph, roots: Roots): Map<string, string> {
  const imports = (id: string) => graph.getModuleInfo(id)?.importedIds ?? [];
  const loads = (id: string) =>
    (graph.getModuleInfo(id)?.dynamicallyImportedIds ?? []).filter((view) => !isGallery(view));

  const product = reach([roots.entry], (id) => [...imports(id), ...loads(id)]);
  const views = new Set([...product].flatMap(loads));
  const viewsOf = new Map([...product].map((id) => [id, new Set<string>()]));
  for (const view of views) for (const id of reach([view], imports)) viewsOf.get(id)!.add(view);

  const [entry, start, home] = [[roots.entry], [roots.start], roots.home].map((files) =>
    reach(files, imports),
  ) as [Set<string>, Set<string>, Set<string>];
  const main = reach([roots.main, ...roots.inFrame], imports);
  const door = reach(roots.door, imports);
  const homeFolder = roots.home[0]!.replace(/(?<=[\\/]src[\\/][^\\/]+[\\/]).*/, '');
  function firstFile(id: string) {
    if (entry.has(id)) return 'language';
    if (start.has(id) || (door.has(id) && main.has(id))) return isLibrary(id) ? 'libraries' : 'start';
    if (main.has(id)) return 'frame';
    // Modules that belong to no area also serve many views after the sign-in.
    if (door.has(id)) return /[\\/]src[\\/]accounts[\\/]/.test(id) ? 'door' : 'door-parts';
    if (home.has(id))
      return [...viewsOf.get(id)!].every((view) => view.startsWith(homeFolder)) ? 'home' : 'home-parts';
    return undefined;
  }

  const sizeOf = (modules: string[]) =>
    modules.reduce((sum, id) => sum + (graph.getModuleInfo(id)?.code?.length ?? 0), 0);
  const groups = Map.groupBy(product, (id) => firstFile(id) ?? [...viewsOf.get(id)!].join());
  const chunks = [...groups].map(([key, modules]): Chunk => ({
    name: firstFile(modules[0]!),
    modules,
    size: sizeOf(modules),
    own: sizeOf(modules.filter((id) => FEATURE.test(id) || SELDOM.test(id))),
    views: ['language', 'libraries', 'start'].includes(key)
      ? views
      : new Set(modules.flatMap((id) => [...viewsOf.get(id)!])),
    needs: new Set(),
  }));
  const weights = new Map(
    [...views].map((view) => {
      const own = chunks.filter((chunk) => chunk.views !== views && chunk.views.has(view));
      const times = roots.often.includes(view) ? OFTEN : 1;
      return [
        view,
        {
          times,
          size: Math.max(
            LIGHT,
            own.reduce((sum, { size }) => sum + size, 0),
          ),
        },
      ];
    }),
  );

  // Code that only one view needs gets no name: with one, the bundler would add a second file. Code that the gallery
  // uses, too, gets one, because the gallery's views would split the file.
  const all = (id: string) => graph.getModuleInfo(id)?.dynamicallyImportedIds ?? [];
  const shown = reach([...product].flatMap(all).filter(isGallery), (id) => [
    ...imports(id),
    ...all(id).filter((view) => !views.has(view)),
  ]);
  const isWhole = ({ name, views: { size }, modules }: Chunk) =>
    !name && size === 1 && !modules.some((id) => shown.has(id));

  const names = new Map<string, string>();
  for (const chunk of joinChunks(chunks, imports, weights))
    if (!isWhole(chunk))
      for (const id of chunk.modules) names.set(id, chunk.name ?? nameAfter(chunk.modules[0]!));
  return names;
}

const nameAfter = (id: string) =>
  id.replaceAll(/.*[\\/](src|node_modules)[\\/]|\.\w+$/g, '').replaceAll(/\W+/g, '-');

const withNeeds = (chunks: Iterable<Chunk>) => reach(chunks, ({ needs }) => needs);

function joinChunks(
  chunks: Chunk[],
  imports: (id: string) => readonly string[],
  weights: ReadonlyMap<string, { times: number; size: number }>,
): Chunk[] {
  const kept = chunks.filter(({ name }) => name);
  const places = new Map(chunks.flatMap((chunk) => chunk.modules.map((id) => [id, chunk])));
  function findNeeds(chunk: Chunk) {
    const needs = new Set(chunk.modules.flatMap(imports).map((id) => places.get(id)!));
    needs.delete(chunk);
    return needs;
  }
  for (const chunk of kept) chunk.needs = findNeeds(chunk);

  /** What all views together save when the two travel as one; nothing where that would close a ring. */
  function savingOf(chunk: Chunk, host: Chunk, atLeast: number) {
    let saving = 0;
    for (const view of chunk.views) if (host.views.has(view)) saving += REQUEST * weights.get(view)!.times;
    if (saving <= atLeast) return 0;

    const all = [...new Set([...chunk.views, ...host.views])];
    const payFor = (part: Chunk) => {
      for (const { times, size } of all
        .filter((view) => !part.views.has(view))
        .map((view) => weights.get(view)!))
        saving -= (times * (part.size + FOREIGN * part.own)) / size;
    };
    payFor(chunk);
    payFor(host);
    if (saving <= atLeast) return 0;

    if (withNeeds([...chunk.needs].filter((other) => other !== host)).has(host)) return 0;
    for (const other of withNeeds([chunk, host])) if (other !== chunk && other !== host) payFor(other);
    return saving;
  }

  // A chunk that another one imports has at least as many views, so it has already been placed.
  for (const chunk of chunks.filter(({ name }) => !name).toSorted((a, b) => b.views.size - a.views.size)) {
    chunk.needs = findNeeds(chunk);
    let place = chunk;
    let most = 0;
    for (const host of kept) {
      const saving = host.name ? 0 : savingOf(chunk, host, most);
      if (saving > most) [place, most] = [host, saving];
    }
    if (place === chunk) kept.push(chunk);
    else {
      place.modules.push(...chunk.modules);
      place.size += chunk.size;
      place.own += chunk.own;
      place.views = new Set([...place.views, ...chunk.views]);
      for (const other of chunk.needs) if (other !== place) place.needs.add(other);
      for (const id of chunk.modules) places.set(id, place);
    }
    for (const other of withNeeds([place])) other.views = new Set([...other.views, ...place.views]);
  }
  return kept;
}
