import type { Business } from '#sandbox/model/business.ts';
import { importAll } from '#sandbox/world/findFiles.ts';
import type { World } from '#sandbox/world/World.ts';

/** The usual state of an area's flags: the default export of its `flags.ts`. A country's code turns one on only there. */
export type Flags = Record<string, boolean | string>;

const modules = await importAll<{ default: Flags }>('domains/**/flags.ts');
const USUAL = modules.flatMap((module) => Object.entries(module.default));

/** Every flag's state for a business in this country. `chosen` contains those that somebody set by hand. */
export const flagStates = (countryCode: string | null, chosen: ReadonlyMap<string, boolean>) =>
  new Map([
    ...USUAL.map(([name, state]) => [name, state === true || state === countryCode] as const),
    ...chosen,
  ]);

export const isFlagOn = (
  { flags }: Pick<World, 'flags'>,
  { countryCode }: Pick<Business, 'countryCode'>,
  flag: string,
) => flagStates(countryCode, flags).get(flag) ?? false;
