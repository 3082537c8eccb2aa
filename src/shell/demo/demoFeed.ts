/*
 * Reads and writes the demo feed's entries through API actions bound to the store. Resources from
 * the server become Entry objects, and readEntries puts them ahead of a fixed set of older ones.
 * For an entry with files, uploadFile has to run first, because sendEntry refers to the files by
 * the ids it returns. Both writing functions take an Answers value that can delay them or make
 * them fail.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { uploadWithRequestBuilder } from '#src/shared-ui/files/uploadWithRequestBuilder.ts';

export interface Entry {
  id: string;
  text: string;
  files: { id: string; name: string; url: string }[];
  important?: string;
}

/** How the example's requests are answered. */
export type Answers = 'normal' | 'slow' | 'failing';

/**
 * The list operation is renamed to listEntries. The create operations have no such name and are
 * called as createGalleryEntry and createGalleryUpload.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          galleryEntry: {
            url: 'gallery-entries',
            operations: [['list', { actionName: 'listEntries' }], 'create'],
          },
          galleryUpload: { url: 'gallery-uploads', operations: ['create'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'gallery-api',
  ),
);

/**
 * Takes the first images each time, so pictures(3) repeats three ids of pictures(5). File ids are
 * therefore unique only within an entry.
 */
const pictures = (count: number) =>
  Object.entries(GRADIENT_IMAGES.light)
    .slice(0, count)
    .map(([name, url]) => ({ id: name, name: `${name}.png`, url }));
const document = (name: string) => ({ id: name, name, url: '' });

const OLDER: Entry[] = [
  { id: 'five', text: 'Ideas for the wedding in June.', files: pictures(5) },
  {
    id: 'three',
    text: 'Toner 9.1 with 6 vol for 12 minutes.\nWants to stay cool, never golden.',
    important: 'Allergic to latex',
    files: pictures(3),
  },
  {
    id: 'papers',
    text: 'From her former salon.',
    files: ['consultation-form-march-26.pdf', 'visits.csv', 'formulas.xlsx', 'letter.docx'].map(document),
  },
];

/**
 * Awaited before the request, so "failing" throws without anything being sent, and "slow" adds two
 * seconds and then carries on as normal.
 */
async function heed(answers: Answers) {
  if (answers === 'slow') await new Promise((resolve) => setTimeout(resolve, 2000));
  if (answers === 'failing') throw new Error('The switch says "failing".');
}

interface EntryResource {
  id: string;
  attributes: Omit<Entry, 'id'>;
}
/**
 * The id comes last so that an id among the attributes can't replace the resource's own.
 */
const toEntry = ({ id, attributes }: EntryResource): Entry => ({ ...attributes, id });

/** Newest first. */
export async function readEntries(): Promise<Entry[]> {
  const { data } = (await api.listEntries<{ data: EntryResource[] }>()).body;
  // Reversing puts the newest first only if the server lists its entries from oldest to newest.
  return [...data.map(toEntry).toReversed(), ...OLDER];
}

export async function sendEntry(answers: Answers, text: string, fileIds: string[]) {
  await heed(answers);
  const { body } = await api.createGalleryEntry<{ data: EntryResource }>({
    data: { type: 'gallery-entries', attributes: { text, fileIds } },
  });
  return toEntry(body.data);
}

/** Returns the id by which an entry refers to the file. */
export async function uploadFile(answers: Answers, file: File) {
  await heed(answers);
  const payload = { data: { type: 'gallery-uploads', attributes: { filename: file.name } } };
  const [uploaded] = await uploadWithRequestBuilder(
    () => ({ payload, action: api.createGalleryUpload }),
    [file],
  );
  // Only the id is handed on, so the object URL is released here. Otherwise the browser would hold
  // the file in memory until the page is closed.
  URL.revokeObjectURL(uploaded!.url ?? '');
  return uploaded!.id;
}
