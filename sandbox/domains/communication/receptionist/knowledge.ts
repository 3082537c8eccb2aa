// What a business has taught its receptionists.
import { inspectFile } from '#sandbox/domains/communication/conversations/attachments.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { presign, uploadedFile } from '#sandbox/storage/storage.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import { RECEPTIONIST_LIMITS, UPLOAD_REFUSAL } from '#src/communication/wire.ts';

/**
 * Given to both presign and uploadedFile, so the two have to go on using the same word.
 */
const PURPOSE = 'knowledge';
const { FILE_SIZE, FILE_TYPES, QUESTION_LENGTH, ANSWER_LENGTH } = RECEPTIONIST_LIMITS;

export const knowledgeBaseOf = ({ tables, workspace }: Visit) => ({
  questions: tables.knowledgeQuestionsOf(workspace.id),
  files: tables.knowledgeFilesOf(workspace.id),
});

export function publishKnowledge({ world, workspace }: Visit, id: string) {
  world.publish({ table: 'knowledgeQuestions', businessId: workspace.id, ids: [id] });
}

/**
 * The texts are trimmed before they are measured, so spaces alone count as empty and a text of
 * exactly the allowed length passes. A null, missing or empty id makes a new row.
 */
export function saveQuestion(visit: Visit, input: { id?: string | null; question: string; answer: string }) {
  const { tables, workspace, own } = visit;
  const [question, answer] = [input.question.trim(), input.answer.trim()];
  const isRight = question && answer && question.length <= QUESTION_LENGTH && answer.length <= ANSWER_LENGTH;
  if (!isRight) throw new Refusal(422, 'Enter a question and an answer.', { code: 'INVALID' });
  const id = input.id
    ? own(tables.knowledgeQuestions, input.id).id
    : tables.knowledgeQuestions.newId(workspace.id);
  // One that is changed keeps its place.
  if (input.id) tables.knowledgeQuestions.change(id, { question, answer });
  else tables.knowledgeQuestions.add({ id, businessId: workspace.id, question, answer });
  publishKnowledge(visit, id);
}

/**
 * The type is judged first: a file that is both of an unknown type and too large is refused with
 * the TYPE code. A size of exactly FILE_SIZE passes.
 */
function demandWelcome(type: string, size: number) {
  const isKnown = (FILE_TYPES as readonly string[]).includes(type);
  if (isKnown && size <= FILE_SIZE) return;
  const code = isKnown ? UPLOAD_REFUSAL.SIZE : UPLOAD_REFUSAL.TYPE;
  throw new Refusal(422, 'Choose a PDF, CSV or text file of up to 10 MB.', { code });
}

/**
 * Judges what the client says about a file before it is uploaded. addFile judges again, by what
 * inspectFile finds in the upload.
 */
export function prepareFile(visit: Visit, { type, size }: { type: string; size: number }) {
  demandWelcome(type, size);
  const { id, ...form } = presign(visit, FILE_SIZE, PURPOSE);
  return { id, form };
}

export function addFile(visit: Visit, uploadId: string) {
  const { world, tables, workspace } = visit;
  const { id, name, ...file } = uploadedFile(visit, uploadId, PURPOSE);
  const { type, size } = inspectFile(file);
  demandWelcome(type, size);
  // Taken from the end of the name, not from the inspected type: "Prices.CSV" is stored as "csv",
  // and a name without an ending as "txt".
  const [, fileType = 'txt'] = /\.(\w+)$/.exec(name) ?? [];
  // The row takes over the upload's id, by which `written` later looks up the bytes.
  tables.knowledgeFiles.add({
    id,
    businessId: workspace.id,
    fileName: name,
    fileType: fileType.toLowerCase(),
    uploadedAt: todayIn(world, workspace.timeZone).toString(),
  });
  publishKnowledge(visit, id);
}
