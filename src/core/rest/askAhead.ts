// Requests what every signed-in page needs first, while the code that reads it is still being evaluated. Each answer is
// used once, and unused ones are dropped when the page has what it needs.
const answers = new Map<string, Promise<Response>>();
let isOver = false;

/** A query is identified by its name and variables: its text may be written in more than one way. */
function questionOf(url: string, { body }: RequestInit = {}) {
  if (typeof body !== 'string') return url;
  const { operationName, variables } = JSON.parse(body) as { operationName: string; variables: unknown };
  return `${url} ${operationName} ${JSON.stringify(variables)}`;
}

export function askAhead(url: string, init: RequestInit) {
  if (isOver) return;
  const answer = fetch(url, init);
  answer.catch(() => {});
  answers.set(questionOf(url, init), answer);
}

export function stopAskingAhead() {
  isOver = true;
  answers.clear();
}

/** A `fetch` that takes the answer of an early request, if there is one. */
export async function fetchOnce(url: string, init?: RequestInit): Promise<Response> {
  if (!answers.size) return fetch(url, init);
  const question = questionOf(url, init);
  const answer = answers.get(question);
  answers.delete(question);
  return (await answer?.catch(() => undefined)) ?? fetch(url, init);
}
