/*
 * Loads the survey named in the address and decides which of its views to show. Without data that
 * is a spinner or a message about the failure; with data it is the introduction or, once the
 * address has moved on to the questions path, the questions themselves. The address alone tells
 * whether the survey has been begun, so a reload stays with the questions.
 */
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import type { EmptyStateSubject } from '#src/design-system/empty-state/emptyStateIcons.ts';
import { surveyQuestionsPath } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { SurveyQuestions } from './SurveyQuestions.tsx';
import { getSurveyErrorCode, isSurveyCompletedError, type SurveyErrorCode } from './surveyErrors.ts';
import { surveys_survey } from './surveys.graphql.ts';

interface Message {
  about: EmptyStateSubject;
  header: string;
  description: string;
}

/**
 * The Record type demands a message for every error code, so a new code doesn't compile without
 * one. The entries are functions so that the texts are translated when shown.
 */
const FAILURES: Record<SurveyErrorCode, () => Message> = {
  SURVEY_NOT_FOUND: () => ({
    about: 'notFound',
    header: __('This survey doesn’t exist'),
    description: __('The link may be incomplete. Open it again from the message you received.'),
  }),
  SURVEY_EXPIRED: () => ({
    about: 'waiting',
    header: __('This survey has ended'),
    description: __('Thanks for your interest. We’ll ask for your opinion again later.'),
  }),
  SURVEY_REVOKED: () => ({
    about: 'waiting',
    header: __('This survey is closed'),
    description: __('We have what we need for now. Thank you for your time.'),
  }),
  SURVEY_DISMISSED: () => ({
    about: 'done',
    header: __('You declined this survey'),
    description: __('That’s fine. We won’t ask you about it again.'),
  }),
  PROVIDER_DETAILS_UNAVAILABLE: () => ({
    about: 'places',
    header: __('Your business details are missing'),
    description: __('Add your business details in the settings, then open the survey link again.'),
  }),
  SURVEY_UNAVAILABLE: () => ({
    about: 'failed',
    header: __('The survey couldn’t be loaded'),
    description: __('Check your connection and try again.'),
  }),
};

/**
 * Kept apart from the failures because it is recognised by a check of its own, not by a code.
 */
const ALREADY_ANSWERED = (): Message => ({
  about: 'done',
  header: __('You’ve already answered this survey'),
  description: __('Thank you. We’ve received your answers.'),
});

/** A survey of the platform: what it is about, then its questions. */
export default function SurveyPage() {
  const { slug = '' } = useRouteParams();
  const questionsPath = surveyQuestionsPath(slug);
  // The added slashes make the comparison stop at whole segments: a questions path "/a/b" matches
  // "/a/b" and "/a/b/2", but not "/a/bc".
  const isBegun = useLocationValue(({ pathname }) => `${pathname}/`.startsWith(`${questionsPath}/`));
  const { data, error, retry } = useNewestQuery(surveys_survey, { id: slug });

  // Data comes first: if there is a survey, an error beside it isn't shown.
  if (!data) {
    const code = getSurveyErrorCode(error);
    // No code is taken to mean that the answer is still on its way.
    if (!code) return <PageSpinner />;
    const home = { text: __('Go to Quorvel'), linkTo: '/' };
    const again = { text: __('Retry'), onAction: () => retry() };
    // An answered survey wins over the entry for its code. This is reached only if
    // getSurveyErrorCode returned a code for the error as well.
    const message = isSurveyCompletedError(error) ? ALREADY_ANSWERED() : FAILURES[code]();
    // The subject also picks the button: only "failed", used by SURVEY_UNAVAILABLE, offers a
    // retry, and the other messages link to the start page. Changing a message's subject can
    // therefore change its action.
    return <PageMessage {...message} action={message.about === 'failed' ? again : home} />;
  }

  const { survey } = data;
  // The questions get the survey loaded here and needn't ask for it again.
  if (isBegun) return <SurveyQuestions survey={survey} />;
  return (
    <PageMessage about="reviews" header={survey.title} description={survey.description}>
      <Button linkTo={questionsPath}>{__('Start')}</Button>
    </PageMessage>
  );
}
