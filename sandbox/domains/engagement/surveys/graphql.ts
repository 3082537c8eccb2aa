/*
 * Lists, opens, dismisses and answers surveys for the person who is visiting. Both mutations go
 * through openSurvey first, which throws when the survey is unknown, withdrawn or already closed
 * by this person, and only then does keep write their row in surveyResponses. The survey they
 * return was built before that write, so it carries the answers from before the request.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { SurveyResponse } from './model.ts';
import { SURVEYS } from './surveys.ts';

const refused = (code: string) => new Refusal(422, 'This survey can’t be answered.', { code });
/**
 * The person is part of the key, so two people never share a row: survey quorvel-payments and
 * person 7 give quorvel-payments:7.
 */
const responseId = ({ person }: Visit, survey: string) => `${survey}:${person.id}`;

function keep(visit: Visit, survey: string, changes: Partial<SurveyResponse>) {
  const { surveyResponses } = visit.tables;
  const id = responseId(visit, survey);
  // Later spreads win. Dismissing passes only a state, so answers stored earlier survive; answers
  // that are passed replace the whole record and are not merged question by question.
  surveyResponses.add({ answers: {}, state: 'begun', ...surveyResponses.get(id), ...changes, id });
}

function openSurvey(visit: Visit, id: string) {
  visit.admit();
  // The id comes from the request. A plain lookup would find inherited names such as constructor,
  // whereas this ends in SURVEY_NOT_FOUND.
  const survey = Object.hasOwn(SURVEYS, id) ? SURVEYS[id] : undefined;
  if (!survey) throw refused('SURVEY_NOT_FOUND');
  const response = visit.tables.surveyResponses.get(responseId(visit, id));
  // The person's own state is checked before the survey's refusal, so it decides the code when
  // both apply. A response that is only begun passes and can be continued.
  if (response?.state === 'completed') throw refused('SURVEY_COMPLETED');
  if (response?.state === 'dismissed') throw refused('SURVEY_DISMISSED');
  if (survey.refusal) throw refused(survey.refusal);

  const { say } = visit.words;
  // Ids are positions counted from 1, and answers are looked up by the same number. Reordering
  // questions in SURVEYS would therefore attach stored answers to the wrong ones.
  const named = (labels: readonly string[] = []) =>
    labels.map((label, index) => ({ id: String(index + 1), label: say(label) }));
  return {
    id,
    title: say(survey.title),
    description: say(survey.description),
    questions: survey.questions.map((question, index) => ({
      id: String(index + 1),
      kind: question.kind,
      label: say(question.label),
      description: question.description ? say(question.description) : null,
      hasCustomOption: question.hasCustomOption ?? false,
      options: named(question.options),
      rows: named(question.rows),
      answer: response?.answers[index + 1] ?? null,
    })),
  };
}

export default {
  Query: {
    Survey_activeSurveys(_, _args, visit) {
      if (!visit.may('POINT_OF_SALE_SETTINGS')) return [];
      const isOpen = (id: string) => !visit.tables.surveyResponses.get(responseId(visit, id));
      // The filter has to come before the map, because openSurvey throws for a withdrawn survey
      // and would fail the whole list. Any stored response hides a survey here, even one only
      // begun, which can still be opened by its id.
      return Object.keys(SURVEYS)
        .filter((id) => !SURVEYS[id]!.refusal && isOpen(id))
        .map((id) => openSurvey(visit, id));
    },
    Survey_survey: (_, { id }: { id: string }, visit) => openSurvey(visit, id),
  },
  Mutation: {
    Survey_dismissSurvey(_, { input }: { input: { id: string } }, visit) {
      const survey = openSurvey(visit, input.id);
      keep(visit, input.id, { state: 'dismissed' });
      return survey;
    },
    Survey_answerSurvey(
      _,
      { input }: { input: { id: string; answers: SurveyResponse['answers']; isComplete: boolean } },
      visit,
    ) {
      const survey = openSurvey(visit, input.id);
      // An incomplete answer stays begun and may be sent again; a complete one makes the next
      // openSurvey throw SURVEY_COMPLETED.
      keep(visit, input.id, { answers: input.answers, state: input.isComplete ? 'completed' : 'begun' });
      return survey;
    },
  },
} satisfies Resolvers;
