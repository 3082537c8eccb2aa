// Rules of our own for the lint run. Their planted cases stand in lintRules.test.ts.

interface Node {
  type: string;
  argument: Node;
}
interface Context {
  report: (finding: { node: Node; message: string }) => void;
}

const PLAIN =
  'Write the properties one by one. A spread is for what comes from elsewhere, and it lets misspelt names pass.';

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
  },
};
