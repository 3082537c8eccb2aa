/**
 * Defines the surveys that can be asked, keyed by the id under which they are requested and
 * answers are stored. graphql.ts numbers questions, options and rows by their position here, so
 * their order matters as much as their wording. The English texts are what it hands to say for
 * translation, so a changed label no longer matches its line in words.ts.
 */
interface Question {
  kind: 'SINGLE' | 'MULTIPLE' | 'TEXT' | 'MATRIX';
  label: string;
  description?: string;
  hasCustomOption?: boolean;
  /**
   * For a MATRIX these are the scale and the rows are what is judged: the one below has 4 options
   * for 3 rows. A TEXT question needs neither.
   */
  options?: readonly string[];
  rows?: readonly string[];
}

/**
 * A refusal keeps the survey off the active list and becomes the error code when it is opened.
 */
interface Survey {
  /** Why it can't be answered any more. */
  refusal?: 'SURVEY_EXPIRED' | 'SURVEY_REVOKED' | 'PROVIDER_DETAILS_UNAVAILABLE';
  title: string;
  description: string;
  questions: readonly Question[];
}

/**
 * The blank texts are never shown, since openSurvey throws the refusal before it reads them.
 */
const over = (refusal: Survey['refusal']): Survey => ({ refusal, title: '', description: '', questions: [] });

/** What the platform asks salons. The last three show what happens to a link that is late. */
export const SURVEYS: Readonly<Record<string, Survey>> = {
  'quorvel-payments': {
    title: 'How are payments working for you?',
    description: 'Five short questions. Your answers help us decide what to improve next.',
    questions: [
      {
        kind: 'SINGLE',
        label: 'How do most of your clients pay?',
        hasCustomOption: true,
        options: ['By card', 'In cash', 'With a payment link', 'Other'],
      },
      {
        kind: 'MULTIPLE',
        label: 'What would save you time at checkout?',
        description: 'Choose all that apply.',
        hasCustomOption: true,
        options: ['Fewer steps', 'Tips on the terminal', 'Receipts by text message'],
      },
      {
        kind: 'MATRIX',
        label: 'How happy are you with these?',
        options: ['Not at all', 'Not very', 'Fairly', 'Very'],
        rows: ['Speed of payouts', 'Fees', 'Help when something goes wrong'],
      },
      {
        kind: 'SINGLE',
        label: 'Would you recommend our card payments?',
        options: ['Yes', 'Maybe', 'No'],
      },
      { kind: 'TEXT', label: 'Is there anything else we should know?' },
    ],
  },
  'opening-hours-2025': over('SURVEY_EXPIRED'),
  'new-terminals': over('SURVEY_REVOKED'),
  'business-loans': over('PROVIDER_DETAILS_UNAVAILABLE'),
};
