/*
 * Serves a placeholder page for a terms path, titled after the document asked for.
 */
import { page } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

const TITLES: Readonly<Partial<Record<string, string>>> = {
  'privacy-policy': 'Privacy Policy',
  'terms-service': 'Terms of Service',
};

/** Stands in for the site with the terms, whichever are asked for. */
export default restDomain(
  {
    'GET /:terms': ({ params }) => {
      // A name that isn't listed, such as "cookies", gets the title "Terms", so the path itself
      // isn't written into the page.
      const title = TITLES[params.terms!] ?? 'Terms';
      return page(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<h1>${title}</h1>
<p>This is where the text would be. Nothing you agree to in the sandbox is binding.</p>`);
    },
  },
  '/terms',
);
