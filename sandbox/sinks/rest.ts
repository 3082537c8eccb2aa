import { noContent } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

/** What the page tells about itself stays in the request log. */
export default restDomain({ 'POST /monitoring': noContent, 'POST /analytics': noContent }, '');
