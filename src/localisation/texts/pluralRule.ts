/**
 * Parses a plural rule by recursive descent into nested functions, so the text is read once and a
 * count then just runs through them. The inner functions share the token list and a position that
 * moves forward: a conditional is made of binary expressions, these of unary ones, and a bracket
 * starts a conditional again.
 */
type Rule = (count: number) => number;

interface Operator {
  strength: number;
  apply: (left: number, right: number) => number;
}

/**
 * A higher strength binds tighter. Comparisons give 1 or 0, which serve as truth and as form
 * index: "n != 1" is 0 for 1 and 1 for 3.
 */
const OPERATORS: Record<string, Operator> = {
  '||': { strength: 1, apply: (a, b) => Number(a || b ? 1 : 0) },
  '&&': { strength: 2, apply: (a, b) => Number(a && b ? 1 : 0) },
  '==': { strength: 3, apply: (a, b) => Number(a === b) },
  '!=': { strength: 3, apply: (a, b) => Number(a !== b) },
  '<': { strength: 4, apply: (a, b) => Number(a < b) },
  '<=': { strength: 4, apply: (a, b) => Number(a <= b) },
  '>': { strength: 4, apply: (a, b) => Number(a > b) },
  '>=': { strength: 4, apply: (a, b) => Number(a >= b) },
  '+': { strength: 5, apply: (a, b) => a + b },
  '-': { strength: 5, apply: (a, b) => a - b },
  '*': { strength: 6, apply: (a, b) => a * b },
  '/': { strength: 6, apply: (a, b) => a / b },
  '%': { strength: 6, apply: (a, b) => a % b },
};

/** Converts a gettext header such as "nplurals=2; plural=(n != 1);" to a function from count to plural form. */
export function parsePluralRule(header: string): Rule {
  const expression = /\bplural=([^;]*)/.exec(header)?.[1] ?? '';
  // Two-character operators come before the single character, or "<=" would fall apart. A header
  // without a rule gives no tokens, and the first take throws.
  const tokens = expression.match(/\d+|[<>=!]=|&&|\|\||\S/g) ?? [];
  let position = 0;

  function take(expected?: string): string {
    const token = tokens[position++];
    if (token === undefined || (expected && token !== expected)) {
      throw new SyntaxError(`Plural rule "${header}": "${token ?? 'its end'}" stands in the wrong place.`);
    }
    return token;
  }

  function conditional(): Rule {
    const test = binary(1);
    if (tokens[position] !== '?') return test;
    take('?');
    const then = conditional();
    take(':');
    const otherwise = conditional();
    return (count) => (test(count) ? then(count) : otherwise(count));
  }

  function binary(weakest: number): Rule {
    let rule = unary();
    for (;;) {
      const operator = OPERATORS[tokens[position] ?? ''];
      if (!operator || operator.strength < weakest) return rule;
      position++;
      // The new function needs this copy: rule is reassigned, so reading it later would make the
      // function call itself without end.
      const left = rule;
      // One more than its own strength makes equal operators group from the left: "n - 2 - 1" is
      // (n - 2) - 1.
      const right = binary(operator.strength + 1);
      rule = (count) => operator.apply(left(count), right(count));
    }
  }

  function unary(): Rule {
    const token = take();
    if (token === 'n') return (count) => count;
    if (/^\d+$/.test(token)) return () => Number(token);
    if (token === '!') {
      const inner = unary();
      return (count) => Number(!inner(count));
    }
    // Steps back so that take can check the token and name it in the error.
    position--;
    take('(');
    const inner = conditional();
    take(')');
    return inner;
  }

  const rule = conditional();
  // No token can equal this text, so a leftover token throws.
  if (position < tokens.length) take('its end');
  return rule;
}
