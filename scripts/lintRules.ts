// Our own rules for the lint run. Their test cases are in borders.test.ts.

interface Node {
  type: string;
  argument: Node;
  parent: Node;
  arguments?: Node[];
  callee?: Node;
  object?: Node;
  optional?: boolean;
}
interface Context {
  report: (finding: { node: Node; message: string }) => void;
}

const PLAIN =
  'Write the properties one by one. A spread is for what comes from elsewhere, and it lets misspelt names pass.';

const CERTAIN =
  'Await it first, in a line of its own. Where there is nothing to call, what stands between the brackets is never run.';

/** Whether an optional link earlier in the call chain may skip this call. */
const mayBeSkipped = ({ optional, callee, object }: Node): boolean =>
  Boolean(optional) || [callee, object].some((before) => before && mayBeSkipped(before));

/** Whether it is an argument of a call that may be skipped. */
function isLeftToChance(node: Node): boolean {
  const { parent } = node;
  if (!parent || /Function|Program/.test(parent.type)) return false;
  return (parent.arguments?.includes(node) && mayBeSkipped(parent)) || isLeftToChance(parent);
}

export default {
  meta: { name: 'quorvel' },
  rules: {
    'plain-properties': {
      create(context: Context) {
        const refuseLiteral = (node: Node) => {
          if (node.argument.type === 'ObjectExpression') context.report({ node, message: PLAIN });
        };
        return { JSXSpreadAttribute: refuseLiteral, 'ObjectExpression > SpreadElement': refuseLiteral };
      },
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
