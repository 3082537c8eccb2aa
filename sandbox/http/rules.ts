/** What shall happen to the next requests that match. */
export interface Rule {
  method?: string;
  /** A part of the address, query included. */
  address?: string;
  /** The name of a GraphQL operation. */
  operation?: string;
  /** How many requests the rule catches; 1 unless said. */
  times?: number;
  /** Milliseconds before the request is dealt with. */
  delay?: number;
  /** With one of these the rule answers. Without them the request is dealt with as usual. */
  status?: number;
  body?: unknown;
  /** Added to the answer, whether the rule gives it or not. */
  headers?: Record<string, string>;
  /** The request takes effect at once; milliseconds until its answer leaves. */
  late?: number;
  /** The request takes effect at once; its answer waits until the gate of this name has been opened. */
  gate?: string;
  /** The request arrives twice, and the second answer is the one that gets back. */
  twice?: boolean;
  /** The request takes effect, its answer never arrives. */
  lost?: boolean;
}

/** This header marks a failure that somebody has ordered with a rule. */
export const ORDERED = 'sandbox-rule';

export function takeRule(
  rules: Rule[],
  asked: Pick<Rule, 'method' | 'operation'> & { address: string },
): Rule | undefined {
  const rule = rules.find(
    ({ method = asked.method, address = '', operation = asked.operation }) =>
      method === asked.method && asked.address.includes(address) && operation === asked.operation,
  );
  if (!rule) return undefined;
  rule.times = (rule.times ?? 1) - 1;
  if (rule.times < 1) rules.splice(rules.indexOf(rule), 1);
  return rule;
}
