/*
 * Reads and changes the knowledge base through GraphQL. Questions and files come together in one
 * query, which the hook and the modal's fresh read share, while each change is a mutation of its
 * own. Files take a longer way: their bytes go to a presigned address and not through GraphQL.
 */
import { RECEPTIONIST_LIMITS } from '#src/communication/wire.ts';
import { type PresignedForm, uploadToPresignedUrl } from '#src/core/files/uploadWithPresign.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { ReceptionistKnowledgeFragment } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import {
  receptionist_addFile,
  receptionist_deleteFile,
  receptionist_deleteQuestion,
  receptionist_knowledgeBase,
  receptionist_prepareFile,
  receptionist_saveQuestion,
} from './knowledgeBase.graphql.ts';

export type KnowledgeQuestion = ReceptionistKnowledgeFragment['questions'][number];
export type KnowledgeBaseFile = ReceptionistKnowledgeFragment['files'][number];

/** Suggestions to begin with. They are the salon's words to its clients, so they aren't translated. */
export const SUGGESTED_FAQ_QUESTIONS = [
  'What are your prices?',
  'Do you accept walk-ins?',
  'What payment methods do you accept?',
  'Do you offer group bookings?',
  'What is your cancellation policy?',
  'Do you offer gift cards?',
  'What products do you use?',
  'Do you have parking available?',
] as const;

/**
 * Rejects when the read fails, so callers get the knowledge or an error.
 */
export const readKnowledgeBase = async () => (await readOrThrow(receptionist_knowledgeBase, {})).knowledge;

export function useKnowledgeBase() {
  return useNewestRead('knowledge', readKnowledgeBase);
}

/**
 * One mutation adds and changes: without an id the question is new.
 */
export const saveQuestion = async (input: { id?: string; question: string; answer: string }) =>
  dataOf(await mainGraphqlClient.mutation(receptionist_saveQuestion, { input }));
export const deleteQuestion = async (id: string) =>
  dataOf(await mainGraphqlClient.mutation(receptionist_deleteQuestion, { input: { id } }));
export const deleteFile = async (id: string) =>
  dataOf(await mainGraphqlClient.mutation(receptionist_deleteFile, { input: { id } }));

/**
 * The type must match an entry exactly, and a file of exactly the largest size is still accepted.
 */
export const isFileWelcome = ({ type, size }: Pick<File, 'type' | 'size'>) =>
  (RECEPTIONIST_LIMITS.FILE_TYPES as readonly string[]).includes(type) &&
  size <= RECEPTIONIST_LIMITS.FILE_SIZE;

/**
 * Three steps in a fixed order: announce the file to get an id and a form, upload the bytes with
 * that form, then add the upload by its id.
 */
export async function addFile(file: File) {
  const { name, type, size } = file;
  const { id, form } = dataOf(
    await mainGraphqlClient.mutation(receptionist_prepareFile, { input: { name, type, size } }),
  ).file;
  // Must be awaited: if the upload fails, the error leaves here and the file is never added.
  await uploadToPresignedUrl(file, form as PresignedForm);
  return dataOf(await mainGraphqlClient.mutation(receptionist_addFile, { input: { uploadId: id } }));
}
