interface Answer<Data> {
  data?: Data;
  error?: Error;
}

/** The answer's data. Throws the answer's error or, if the answer is empty, an error with this message. */
export function dataOf<Data>({ data, error }: Answer<Data>, whenEmpty = 'The answer was empty') {
  if (error || !data) throw error ?? new Error(whenEmpty);
  return data;
}

/** Turns an answer into a promise that rejects like any other request. */
export const orFail = async <Data>(answer: PromiseLike<Answer<Data>>) => dataOf(await answer);

export const nodesOf = <Node>(connection: { edges: readonly { node: Node }[] } | null | undefined) =>
  connection?.edges.map(({ node }) => node) ?? [];
