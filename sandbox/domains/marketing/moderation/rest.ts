/*
 * Checks a text before it's published: the refused passages found in it become issues, and a
 * single one turns the status from approved to rejected.
 */
import { json } from '#sandbox/http/answers.ts';
import { attributesOf } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { CONTENT_STATUS } from '#src/communication/wire.ts';
import { refusedPassages } from './judge.ts';

export default restDomain({
  'POST /moderation/check-content': (visit) => {
    visit.admit();
    const { content } = attributesOf<{ content: string }>(visit.body);
    // Missing content is checked as an empty text, which has no issues and is approved.
    const issues = refusedPassages(String(content ?? '')).map((text) => ({
      text,
      reason: 'We can’t publish this kind of offer.',
    }));
    return json({ data: { status: issues.length ? CONTENT_STATUS.REJECT : CONTENT_STATUS.APPROVE, issues } });
  },
});
