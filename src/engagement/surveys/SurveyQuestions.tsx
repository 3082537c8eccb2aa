/*
 * Leads a person through a survey in a wizard, one question a step, with a thank-you step at the
 * end. The answers live in one map by question id, which starts from what the server returned and
 * changes with each edit. Going on from an earlier question saves the map in the background,
 * whereas the last question waits for the final send. The thank-you step is reached from there
 * only if that send resolves to true.
 */
import { useState } from 'react';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { surveys_surveyQuery } from '#src/core/graphql/types.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { takeBackErrorToast } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { surveyQuestionsPath } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { QuestionFields, type SurveyQuestion } from './QuestionFields.tsx';
import { normaliseSurveyAnswer, type SurveyAnswer } from './surveyAnswers.ts';
import { isSurveyCompletedError } from './surveyErrors.ts';
import { surveys_answerSurvey, surveys_survey } from './surveys.graphql.ts';

type Answers = Readonly<Record<string, SurveyAnswer>>;

/**
 * A question without a stored answer gets an empty object, so each question of the survey has an
 * entry: an answer of null for "q1" becomes `{ q1: {} }`.
 */
const answersSoFar = (questions: readonly SurveyQuestion[]): Answers =>
  Object.fromEntries(questions.map(({ id, answer }) => [id, normaliseSurveyAnswer(answer) ?? {}]));

const leave = () => redirectTo('/');

/**
 * The failure toast and its withdrawal after a later success both take their text from here, so
 * the two can't drift apart.
 */
const notSent = () => __('Your answers couldn’t be sent. They’re still here, so please try again.');

/** Resolves to whether the survey has ended. Until then, the answers stay in the form. */
function useSendAnswers(id: string) {
  // Once a survey is complete, asking for it fails with SURVEY_COMPLETED. The error, not the data,
  // is therefore the sign that an earlier send got through, and the query has to be made anew for
  // it to count.
  const hasArrived = async () => isSurveyCompletedError((await queryAnew(surveys_survey, { id })).error);
  const withKey = useIdempotencyKey<Answers>(hasArrived);
  return async (answers: Answers) => {
    try {
      const { error } = await withKey(answers, (idempotencyKey) =>
        mainGraphqlClient.mutation(surveys_answerSurvey, {
          input: { id, answers, isComplete: true, idempotencyKey },
        }),
      );
      // A survey that is already complete counts as sent. Other errors arrive in the result and
      // are thrown here, so that they take the same way through the catch block as those that
      // `withKey` throws.
      if (error && !isSurveyCompletedError(error)) throw error;
    } catch (error) {
      // The answers reached the server with an earlier attempt, so the person goes on to the
      // thanks instead of being told to try again.
      if (error instanceof EarlierWriteArrivedError) return true;
      reportAndToastError(error, notSent());
      return false;
    }
    takeBackErrorToast(notSent());
    return true;
  };
}

interface SurveyQuestionsProps {
  survey: surveys_surveyQuery['survey'];
}

/** A question a page. The server keeps what has been said, so anybody may stop and go on later. */
export function SurveyQuestions({ survey: { id, title, questions } }: SurveyQuestionsProps) {
  // The initialiser runs on the first render alone, so a `survey` that arrives again later doesn't
  // overwrite what has been typed.
  const [answers, setAnswers] = useState(() => answersSoFar(questions));
  const send = useSendAnswers(id);

  // Returns true without waiting, so a slow or failed save holds nobody up. Each call sends the
  // whole map, not just the current question, so the next one also carries what a failed save has
  // missed.
  function keep() {
    const input = { id, answers, isComplete: false };
    void mainGraphqlClient.mutation(surveys_answerSurvey, { input }).toPromise();
    return true;
  }

  return (
    <WizardModal
      title={title}
      basePath={surveyQuestionsPath(id)}
      onClose={leave}
      steps={[
        ...questions.map((question, index) => ({
          id: question.id,
          content: (
            <QuestionStep
              question={question}
              answer={answers[question.id] ?? {}}
              isLast={index === questions.length - 1}
              onChange={(answer) => setAnswers((known) => ({ ...known, [question.id]: answer }))}
              onSubmit={() => (index === questions.length - 1 ? send(answers) : keep())}
            />
          ),
        })),
        {
          id: 'thanks',
          isResult: true,
          content: (
            <WizardStepFrame
              isSuccess
              title={__('Thank you')}
              subtitle={__('We’ve received your answers. We read every one of them.')}
            />
          ),
        },
      ]}
    />
  );
}

interface QuestionStepProps {
  question: SurveyQuestion;
  answer: SurveyAnswer;
  isLast: boolean;
  onChange: (answer: SurveyAnswer) => void;
  /** Returns whether to continue. */
  onSubmit: () => boolean | Promise<boolean>;
}

function QuestionStep({ question, answer, isLast, onChange, onSubmit }: QuestionStepProps) {
  const { goToNext } = useWizardContext();
  return (
    <WizardStepFrame
      title={question.label}
      subtitle={question.description}
      goToNextButtonLabel={isLast ? __('Send answers') : undefined}
      onSubmit={async () => {
        // `keep` gives a plain boolean and `send` a promise, and `await` takes both. With three
        // questions, the first two go on at once and the third stays open until the send has
        // succeeded; on false the step remains with its answer.
        if (await onSubmit()) goToNext();
      }}
    >
      <QuestionFields question={question} answer={answer} onChange={onChange} />
    </WizardStepFrame>
  );
}
