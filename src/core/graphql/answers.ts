interface Answer<Data> {
  data?: Data;
  error?: Error;
}

/** What was answered. Throws the answer's error, or one with this message when it is empty. */
export function dataOf<Data>({ data, error }: Answer<Data>, whenEmpty = 'The answer was empty') {
  if (error || !data) throw error ?? new Error(whenEmpty);
  return data;
}

/** An answer as a promise that fails like any other request. */
export const orFail = async <Data>(answer: PromiseLike<Answer<Data>>) => dataOf(await answer);

export const nodesOf = <Node>(connection: { edges: readonly { node: Node }[] } | null | undefined) =>
  connection?.edges.map(({ node }) => node) ?? [];
