/*
 * Writes a small made-up source tree into a temporary folder and lets the search for blind writes
 * run over it from there. The tree holds a list field, a REST write, a GraphQL mutation and
 * components that reach them by different routes. The files must be on disk before the first
 * search, since it reads them by pattern under that folder.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { findBlindWrites } from './blindWrites.ts';

const folder = mkdtempSync(join(tmpdir(), 'blind-writes-'));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * The list field tagIds comes from wire.ts, and the operation 'patch' on client makes patchClient
 * count as a write. Name sends only a plain string, and JoinedTags reads the tags inside the very
 * function that saves them, so neither may be reported. TagsReadElsewhere reads in another
 * function, which doesn't help its onChange.
 */
const PLANTED = {
  'src/clients/wire.ts': 'export interface Client {\n  name: string;\n  tagIds: readonly string[];\n}',
  'src/clients/clientsApi.ts':
    "export const clientsApi = bind(createApiActions([[{ client: { url: 'clients', operations: [['read', { queryParams: ['include'] }], 'patch'] } }]]));",
  'src/clients/changeClient.ts':
    "import { clientsApi } from './clientsApi.ts';\nexport const changeClient = (id: string, client: object) => clientsApi.patchClient(id, client);",
  'src/clients/tags.graphql.ts': 'export const setTags = "mutation setTags" as Document;',
  'src/clients/Tags.tsx':
    "import { changeClient } from './changeClient.ts';\nexport const Tags = ({ id }) => <Picker onChange={(tagIds) => changeClient(id, { tagIds })} />;",
  'src/clients/BulkTags.tsx':
    "import { send } from './send.ts';\nimport { setTags } from './tags.graphql.ts';\nexport function BulkTags({ tags }) {\n  return <Button onAction={() => send(setTags, { tagIds: tags })} />;\n}",
  'src/clients/sendTags.ts':
    "import * as documents from './tags.graphql.ts';\nexport const sendTags = (tagIds: string[]) => send(documents.setTags, { tagIds });",
  'src/clients/TagsReadElsewhere.tsx':
    "import { sendTags } from './sendTags.ts';\nimport { readTags } from './readTags.ts';\nexport function TagsReadElsewhere({ tags }) {\n  const reload = () => readTags();\n  return <Picker onOpen={reload} onChange={(tag) => sendTags([...tags, tag])} />;\n}",
  'src/clients/Name.tsx':
    "import { changeClient } from './changeClient.ts';\nexport const Name = () => <Field onChange={(name) => changeClient('1', { name })} />;",
  'src/clients/JoinedTags.tsx':
    "import { changeClient } from './changeClient.ts';\nimport { readTags } from './readTags.ts';\nexport const JoinedTags = ({ id, tag }) => <Tag onAdd={async () => changeClient(id, { tagIds: [...(await readTags(id)), tag] })} />;",
};

test('a place that sends a whole list is found, whichever way it goes, unless it reads the list first', () => {
  for (const [file, text] of Object.entries(PLANTED)) {
    mkdirSync(dirname(join(folder, file)), { recursive: true });
    writeFileSync(join(folder, file), text);
  }
  const [bulk, tags, elsewhere] = ['BulkTags', 'Tags', 'TagsReadElsewhere'].map(
    (name) => `src/clients/${name}.tsx#${name}`,
  );
  // sendTags sends the list itself, but only .tsx files are reported, so its finding surfaces at
  // TagsReadElsewhere, which calls it.
  expect(findBlindWrites(folder).toSorted()).toEqual([bulk, tags, elsewhere]);
  // An excused place drops out alone: the other two don't use it.
  expect(findBlindWrites(folder, [bulk!])).toEqual([tags, elsewhere]);
});
