import { importAll } from './findFiles.ts';

/** Each file of `model/`, and the `model.ts` of an area, adds its tables, indexes and lists to this type. */
export interface Tables {}

export const MODELS = '{model/*,domains/**/model}.ts';

const models = await importAll<{ createTables?: () => object }>(MODELS);

export function gatherTables(): Tables {
  const tables: Record<string, unknown> = {};
  for (const [name, table] of models.flatMap((model) => Object.entries(model.createTables?.() ?? {}))) {
    if (name in tables) throw new Error(`Two models define “${name}”.`);
    tables[name] = table;
  }
  return tables as unknown as Tables;
}
