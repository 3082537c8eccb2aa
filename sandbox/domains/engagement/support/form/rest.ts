// The form that reaches the platform's specialists by mail.
import { json, noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { SupportFormField } from '#src/engagement/wire.ts';

const DESK = 'support@quorvel.example';
/**
 * These English texts are the values that the form sends, and so end up as the mail’s subject.
 * Only the labels go through say().
 */
const SUBJECTS = ['Calendar and appointments', 'Sales and payments', 'My account', 'Something else'];

/**
 * Describes the form for the page and also serves to check what comes back. A required field added
 * here is therefore demanded at once, but the mail’s text has to be extended separately.
 */
function fieldsFor({ words: { say } }: RestRequest): SupportFormField[] {
  return [
    { name: 'name', label: say('Your name'), fieldType: 'text', required: true },
    { name: 'email', label: say('Email'), fieldType: 'email', required: true },
    {
      name: 'subject',
      label: say('What’s your question about?'),
      fieldType: 'select',
      required: true,
      options: SUBJECTS.map((subject) => ({ value: subject, label: say(subject) })),
    },
    { name: 'message', label: say('How can we help?'), fieldType: 'textarea', required: true },
  ];
}

export default restDomain(
  {
    'GET /fetch-hubspot-form': (request) => {
      request.admit();
      return json({ fields: fieldsFor(request) });
    },

    'GET /user-look-up': ({ person, workspace }) =>
      json({
        name: fullNameOf(person),
        email: person.email,
        company: workspace.name,
      }),

    'POST /submit-hubspot-form': (request) => {
      const { world, workspace, body } = request;
      const { fields = {} } = Object(body) as { fields?: Record<string, unknown> };
      // An absent field and one of nothing but spaces both read as empty, and so count as missing.
      const read = (name: string) => String(fields[name] ?? '').trim();
      // Collects all that is missing before refusing, as in “Missing: email, message.”, so the
      // person can complete the form in one go.
      const missing = fieldsFor(request).filter(({ name, required }) => required && !read(name));
      if (missing.length) throw new Refusal(422, `Missing: ${missing.map(({ name }) => name).join(', ')}.`);
      // The mail is made for the English locale, whatever language the form was shown in.
      world.send({ localeCode: 'en' }, () => ({
        kind: 'email',
        to: DESK,
        subject: read('subject'),
        text: `${read('name')} of ${workspace.name}, ${read('email')}:\n${read('message')}`,
      }));
      return noContent();
    },
  },
  '/services/premium-support',
);
