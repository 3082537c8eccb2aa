import { importAll } from './findFiles.ts';

/** Each file of `model/` adds its own tables, indexes and lists to this type. */
export interface Tables {}

const models = await importAll<{ createTables?: () => object }>('model/*.ts');

export function gatherTables(): Tables {
  const tables: Record<string, unknown> = {};
  for (const [name, table] of models.flatMap((model) => Object.entries(model.createTables?.() ?? {}))) {
    if (name in tables) throw new Error(`Two models bring "${name}".`);
    tables[name] = table;
  }
  return tables as unknown as Tables;
}
