// The same days in several worlds, in which only the client's secrets differ, or only the stranger is missing.
import { Random } from '#sandbox/world/Random.ts';
import { HABITS } from './habits.ts';
import { SECRETS, writeHerDown } from './herSecrets.ts';
import { ABOUT_HIM, bookAtDesk, EVERY_DAY, HIS_MOVES, MOVES, type Scene } from './moves.ts';
import { openSalon } from './openSalon.ts';
import { linksIn } from './pages.ts';
import { changesIn, standingOf } from './standing.ts';
import { Stranger } from './Stranger.ts';

export interface Plan {
  /** He knows her first name and number. */
  herName: boolean;
  /** He was forwarded the mail about a visit of hers, and reads her address there. */
  isForwarded: boolean;
  /** The salon doesn't know her yet, so he can be first to type her number. */
  isNew: boolean;
  habits: string[];
  secrets: string[];
  moves: { name: string; seed: number }[];
}

/** Shows still whether she has been here before. Whoever mends that empties this list. */
const LEAKS: readonly string[] = ['deposits from new clients'];

/** Left out where it would show anyway. */
const OPEN: Record<'isForwarded' | 'isNew', readonly string[]> = {
  // The mail is in her language, and the page behind its link says that there are files. A code opens them.
  isForwarded: ['her language', 'a shared file'],
  // His address is on her record, so the salon writes to him as it does to her.
  isNew: ['her language'],
};

export function planOf(seed: number): Plan {
  const random = new Random(seed);
  const some = (names: object) =>
    Object.keys(names).filter((name) => random.chance(0.4) && !LEAKS.includes(name));
  const isNew = seed % 3 === 0;
  const isForwarded = !isNew && seed % 4 !== 1;
  const open = [...(isForwarded ? OPEN.isForwarded : []), ...(isNew ? OPEN.isNew : [])];
  const others = random.chance(0.5) ? ABOUT_HIM : EVERY_DAY;
  const moves = Array.from({ length: 24 }, () => {
    const group = random.pick([HIS_MOVES, HIS_MOVES, HIS_MOVES, EVERY_DAY, others]);
    const names = [...Object.keys(group), ...(group === HIS_MOVES ? OFTEN : [])];
    return { name: random.pick(names), seed: random.below(1e9) };
  });
  const meeting = ['he books', 'she becomes a client at the desk'].map((name) => ({ name, seed }));
  return {
    isNew,
    isForwarded,
    herName: isNew || seed % 4 !== 0,
    habits: some(HABITS),
    secrets: some(SECRETS).filter((name) => !open.includes(name)),
    moves: isNew
      ? moves
          .toSpliced(1 + random.below(5), 0, ...meeting)
          // Whoever comes to a visit has proven that the address is theirs with which it was booked.
          .filter(({ name }) => name !== 'she comes to his visit')
      : moves,
  };
}
const OFTEN = [
  'he books',
  'he opens a page',
  'he opens a page',
  'he opens a page',
  'he sends a form',
  'he sends a form',
  'he sends a form',
];

/** The ids and keys that somebody reads, by the order in which he first reads them. */
function numbering(worldName: string) {
  const numbers = new Map<string, string>();
  const numberOf = (key: string) => {
    if (!/\d/.test(key)) return key;
    if (!numbers.has(key)) numbers.set(key, `#${numbers.size}`);
    return numbers.get(key)!;
  };
  return (text: string) =>
    text
      .replaceAll(/<style>[\s\S]*?<\/style>/g, '')
      .replaceAll(worldName, 'world')
      .replaceAll(/[\w-]{20,}|\b\d{6,}\b/g, numberOf);
}

async function live(plan: Plan, { hasSecrets }: { hasSecrets: boolean }) {
  const salon = openSalon('2026-03-19T11:38:00Z');
  const { world } = salon;
  const secrets = hasSecrets ? plan.secrets : [];
  const isSecretEmail = hasSecrets && !plan.isForwarded && !plan.isNew;
  const herEmail = isSecretEmail ? 'secret@mail.example' : 'hannah@mail.example';
  const links: string[] = [];
  await salon.atDesk(() => {
    for (const habit of plan.habits) HABITS[habit]!(salon);
    if (plan.isNew) return;
    const client = writeHerDown(salon, herEmail);
    if (plan.isForwarded) {
      // No secret makes this one cheaper: the mail says what it costs.
      bookAtDesk(salon, client, 'Blow-dry', '2026-04-17', '13:00');
      links.push(...linksIn(world.outbox.findLast(({ to }) => to === herEmail)!.text));
    }
    for (const secret of secrets) SECRETS[secret]!(salon, client.id);
  });
  const stranger = new Stranger(salon, {
    herName: plan.herName,
    herEmail: plan.isForwarded ? herEmail : undefined,
    links,
  });
  const scene: Scene = { salon, stranger, herBrowser: salon.openBrowser(), herEmail, secrets };
  const withNumbers = numbering(world.name);
  const seen: string[][] = [];
  const steps: string[] = [];
  for (const { name, seed } of plan.moves) {
    const did = await MOVES[name]!(scene, new Random(seed));
    stranger.readMessages();
    steps.push(did ? `${name}: ${did}` : name);
    seen.push(stranger.seen.splice(0).map(withNumbers));
  }
  world.clock.stop();
  return { seen, steps, standing: standingOf(salon) };
}

interface Leak {
  /** The move after which it shows. */
  at: number;
  steps: string[];
  lines: string[];
}

const linesOf = (seen: readonly string[] = []) => seen.join('\n').replaceAll('><', '>\n<').split('\n');

/** Whatever he sees is the same, whether she has secrets or not; and without him, she and her salon have the same. */
export async function findLeak(plan: Plan): Promise<Leak | undefined> {
  const withSecrets = await live(plan, { hasSecrets: true });
  const { steps, seen } = withSecrets;
  const plain = await live(plan, { hasSecrets: false });
  const at = seen.findIndex((pages, index) => pages.join('\n') !== plain.seen[index]!.join('\n'));
  if (at >= 0) {
    const [his, other] = [linesOf(seen[at]), linesOf(plain.seen[at])];
    const learned = his.filter((line) => !other.includes(line)).map((line) => `+ ${line}`);
    const missed = other.filter((line) => !his.includes(line)).map((line) => `- ${line}`);
    return { at, steps, lines: [...missed, ...learned] };
  }
  if (plan.isNew || plan.moves.some(({ name }) => name in ABOUT_HIM)) return undefined;
  const moves = plan.moves.filter(({ name }) => !(name in HIS_MOVES));
  const withoutHim = await live({ ...plan, moves }, { hasSecrets: true });
  const lines = changesIn(withoutHim.standing, withSecrets.standing);
  return lines.length ? { at: plan.moves.length, steps, lines } : undefined;
}

/** Leaves out whatever it leaks without. */
export async function shorten(plan: Plan, leak: Leak) {
  let [shortest, found] = [plan, leak];
  async function attempt(shorter: Plan) {
    const next = await findLeak(shorter).catch(() => undefined);
    if (!next) return;
    shortest = { ...shorter, moves: shorter.moves.slice(0, next.at + 1) };
    found = next;
  }
  await attempt({ ...plan, moves: plan.moves.slice(0, leak.at + 1) });
  for (const kind of ['secrets', 'habits'] as const)
    for (const name of plan[kind])
      await attempt({ ...shortest, [kind]: shortest[kind].filter((one) => one !== name) });
  for (let size = shortest.moves.length >> 1; size; size >>= 1)
    for (let index = shortest.moves.length - size; index >= 0; index -= size)
      await attempt({ ...shortest, moves: shortest.moves.toSpliced(index, size) });
  const { moves, ...rest } = shortest;
  return [JSON.stringify(rest), ...found.steps.slice(0, moves.length), ...found.lines]
    .map((line) => line.slice(0, 300))
    .join('\n');
}
