/*
 * Returns one fixed page under /help for the root and for paths of one or two segments. The
 * parameters are never read, so each address gives the same HTML.
 */
import { page } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

const article = () =>
  page(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Help center</title>
<h1>Help center</h1>
<p>This is where the articles would be. To change the demo salon itself, open <a href="/__sandbox/">the sandbox</a>.</p>`);

/** Stands in for the help centre, whichever article is requested. */
export default restDomain(
  { 'GET /': article, 'GET /:article': article, 'GET /:subject/:article': article },
  '/help',
);
