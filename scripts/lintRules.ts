// Our own rules for the lint run. Their test cases are in borders.test.ts.

interface Node {
  type: string;
  argument: Node;
  parent: Node;
  arguments?: Node[];
  callee?: Node;
  object?: Node;
  optional?: boolean;
  id?: Node;
  init?: Node | null;
  properties?: Node[];
  key?: Node;
  value?: Node;
  right?: Node;
  elements?: Node[];
  name?: string;
  source?: { value: string };
}
interface Context {
  report: (finding: { node: Node; message: string }) => void;
}

const PLAIN =
  'Write the properties one by one. A spread is for what comes from elsewhere, and it lets misspelt names pass.';

const CERTAIN =
  'Await it first, in a line of its own. Where there is nothing to call, what stands between the brackets is never run.';

const FAILED_LIST =
  'If this can’t be loaded, it looks empty. Take the `error` as well, and say so with "Retry" (`ReloadFailure`).';

const HIDDEN_IMPORT =
  'Import the type by name, at the top of the file: who may import what is only checked there.';

/** `const { data: people = [] } = usePeople()`, without the error. */
function looksEmptyWhenFailed({ id, init }: Node): boolean {
  // Only a plain call counts, with a name such as `usePeople`: `user()` lacks the capital, and the
  // callee of `api.usePeople()` is a member expression without a `name`.
  const isRead = init?.type === 'CallExpression' && /^use[A-Z]/.test(init.callee?.name ?? '');
  if (!isRead || id?.type !== 'ObjectPattern') return false;
  const parts = id.properties ?? [];
  // In `data: people = []` the value is a pattern whose `right` is the default. Without a default
  // there is no `right`, and `= [1]` has elements, so neither is a match.
  const isEmptyList = ({ key, value }: Node) =>
    /^(data|lastData)$/.test(key?.name ?? '') &&
    value?.right?.type === 'ArrayExpression' &&
    !value.right.elements?.length;
  // A rest element counts as taking the error, because `...others` may carry it along.
  return (
    parts.some(isEmptyList) && !parts.some(({ type, key }) => type === 'RestElement' || key?.name === 'error')
  );
}

/** Whether an optional link earlier in the call chain may skip this call. */
const mayBeSkipped = ({ optional, callee, object }: Node): boolean =>
  Boolean(optional) || [callee, object].some((before) => before && mayBeSkipped(before));

/** Whether it is an argument of a call that may be skipped. */
function isLeftToChance(node: Node): boolean {
  const { parent } = node;
  // The climb ends at the nearest function: its body runs when it is called, whatever the chain
  // around it does.
  if (!parent || /Function|Program/.test(parent.type)) return false;
  // In `a?.b(await c())` the call isn't optional itself, but its callee is, so the await is
  // reported. If this call is certain, the climb goes on, since a call further out may still be
  // skipped.
  return (parent.arguments?.includes(node) && mayBeSkipped(parent)) || isLeftToChance(parent);
}

export default {
  meta: { name: 'quorvel' },
  rules: {
    'plain-properties': {
      create(context: Context) {
        // Only a literal written on the spot is refused: `{...{ a: 1 }}` is reported, `{...props}`
        // is not.
        const refuseLiteral = (node: Node) => {
          if (node.argument.type === 'ObjectExpression') context.report({ node, message: PLAIN });
        };
        // The selector asks for an object literal as the parent, because spreads in arrays and in
        // arguments are SpreadElements, too.
        return { JSXSpreadAttribute: refuseLiteral, 'ObjectExpression > SpreadElement': refuseLiteral };
      },
    },
    'failed-list': {
      create: (context: Context) => ({
        VariableDeclarator(node: Node) {
          if (looksEmptyWhenFailed(node)) context.report({ node, message: FAILED_LIST });
        },
      }),
    },
    'named-types': {
      create: (context: Context) => ({
        TSImportType(node: Node) {
          // Reports `#src/a.ts` and `../a.ts`, but neither `./a.ts` nor the name of a package.
          if (/^#|\.\.\//.test(node.source?.value ?? '')) context.report({ node, message: HIDDEN_IMPORT });
        },
      }),
    },
    'certain-await': {
      create: (context: Context) => ({
        AwaitExpression(node: Node) {
          if (isLeftToChance(node)) context.report({ node, message: CERTAIN });
        },
      }),
    },
  },
};
