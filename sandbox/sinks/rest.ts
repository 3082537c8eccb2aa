import { noContent } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

/** What the page reports about itself is only kept in the request log. */
export default restDomain({ 'POST /monitoring': noContent, 'POST /analytics': noContent }, '');
