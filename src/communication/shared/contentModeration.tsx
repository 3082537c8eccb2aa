/*
 * Asks a moderation endpoint whether a form's texts may be published, and turns a refusal into an
 * error that the form can show. The hook keeps one check per `apiUrl`. For each text the check
 * looks for a stored answer, then for a request under way, and only then sends one itself. Answers
 * are stored by type and content, not by field, so two fields with the same text and type can
 * share one. A refusal leaves as `ContentModerationError`, while a failed request is reported and
 * lets the text through.
 */
import { type ReactNode, useMemo } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { parseJsonApiResponse } from '#src/core/rest/plainRequests.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { CONTENT_STATUS, type ContentStatus } from '#src/communication/wire.ts';
import { __, html__ } from '#src/communication/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';

/**
 * In milliseconds. When it runs out, the request is aborted and the text passes like after any
 * other failure. A check that has first waited for another one can take 2000 + 6000 = 8000 ms.
 */
const ANSWER_TIMEOUT = 6000;
/** How long a second check waits for the answer of the first. */
const PATIENCE = 2000;

export interface ContentModerationResult {
  status: ContentStatus;
  issues: readonly { text: string; reason: string }[];
}

const passages = css({
  color: 'foreground.danger',
  '& ul': { paddingInlineStart: '200', listStyle: 'disc' },
});
const guidelines = (text: ReactNode) => (
  <Link text={text} linkTo={HELP_CENTER_LINKS.CONTENT_GUIDELINES} isExternal />
);

/** The platform refuses to publish a text. `errors` goes to the form that contains the text. */
export class ContentModerationError extends Error {
  readonly field: string;
  readonly result: ContentModerationResult;

  constructor(field: string, result: ContentModerationResult) {
    super(`ContentModerationError, status: ${result.status}`);
    this.name = 'ContentModerationError';
    this.field = field;
    this.result = result;
  }

  /**
   * Built anew on each read. One issue is quoted inside the sentence; otherwise the texts follow
   * as a list. The `reason` of an issue isn't shown.
   */
  get errorNode() {
    const { issues } = this.result;
    if (issues.length === 1)
      return html__(
        'Please remove “%{content}”, as it doesn’t comply with our <a>content guidelines</a>',
        { content: issues[0]!.text },
        { a: guidelines },
      );
    return (
      <span className={passages}>
        {__('Please remove the following, as it doesn’t comply with our ')}
        {guidelines(__('content guidelines'))}
        <ul>
          {issues.map(({ text }) => (
            <li key={text}>“{text}”</li>
          ))}
        </ul>
      </span>
    );
  }

  /**
   * For the field `subject` this gives `{ subject: errorNode }`.
   */
  get errors() {
    return { [this.field]: this.errorNode };
  }
}

interface Content {
  content: string;
  /** What kind of text it is. */
  type: string;
}

const isResult = (data: unknown): data is ContentModerationResult => {
  // `Object(data)` turns null or undefined into an empty object, so that destructuring can't throw
  // and such an answer is merely refused.
  const { status, issues } = Object(data) as Partial<ContentModerationResult>;
  return (
    Object.values<unknown>(CONTENT_STATUS).includes(status) &&
    Array.isArray(issues) &&
    issues.every((issue) => typeof issue?.text === 'string' && typeof issue.reason === 'string')
  );
};

async function ask(apiUrl: string, attributes: Content) {
  const { headers, ...options } = getFetchDefaults();
  headers.set('Content-Type', 'application/vnd.api+json');
  const response = await fetch(withCurrentWorkspace(`${apiUrl}/moderation/check-content`), {
    ...options,
    headers,
    method: 'POST',
    body: JSON.stringify({ data: { type: 'moderation-check-content-request', attributes } }),
    signal: AbortSignal.timeout(ANSWER_TIMEOUT),
  });
  const { data } = await parseJsonApiResponse<{ data: unknown }>(response);
  if (!isResult(data)) throw new Error('The moderation gave no answer that can be read.');
  return data;
}

/** Checks the texts of one form. Only a clear "no" stops them: after any other failure, the text passes. */
export function createContentCheck(apiUrl: string) {
  // Holds approvals and refusals alike, but no failures: a text whose request failed is asked
  // about again.
  const known = new Map<string, ContentModerationResult>();
  const running = new Map<string, Promise<ContentModerationResult>>();

  async function findOut(key: string, text: Content) {
    const answer = known.get(key);
    if (answer) return answer;
    const underWay = running.get(key);
    if (underWay) {
      // Resolves with undefined, which is how the code below tells a timeout from an answer. If
      // the first request fails while this check waits, the race rejects, and the second text
      // passes without a request of its own.
      const tooLong = new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE));
      const result = await Promise.race([underWay, tooLong]);
      if (result) return result;
      if (running.get(key) === underWay) running.delete(key);
    }
    const asked = ask(apiUrl, text);
    running.set(key, asked);
    try {
      const result = await asked;
      known.set(key, result);
      return result;
    } finally {
      // A later check may have put its own request under this key. Say the first starts at 0 ms
      // and a second check at 500 ms: at 2500 ms the second asks for itself, and when the first
      // ends at 3000 ms, the entry must stay.
      if (running.get(key) === asked) running.delete(key);
    }
  }

  return async (field: string, text: Content, { throwOnError = true } = {}) => {
    if (!text.content) return;
    let result: ContentModerationResult;
    try {
      result = await findOut(`${text.type}/${text.content}`, text);
    } catch (error) {
      console.error(error);
      reportError(error);
      return;
    }
    // Has to stand after the `try`, or the `catch` would report the refusal and let the text pass.
    // With `throwOnError` off a refusal is silent, but it is stored, so a later call with the
    // default throws without a new request.
    if (result.status === CONTENT_STATUS.REJECT && throwOnError)
      throw new ContentModerationError(field, result);
  };
}

interface CheckOptions {
  isEnabled: boolean;
  apiUrl: string | undefined;
}

/** Lets a form ask, before it saves a text, whether the platform publishes it. */
export function useContentModerationCheck({ isEnabled, apiUrl = '' }: CheckOptions) {
  // A new `apiUrl` starts with no stored answers.
  const check = useMemo(() => createContentCheck(apiUrl), [apiUrl]);
  const checkContent = useStableCallback(async (...question: Parameters<typeof check>) => {
    if (isEnabled) await check(...question);
  });
  return { checkContent };
}
