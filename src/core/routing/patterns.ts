export type RouteParams = Record<string, string | undefined>;

export interface PatternMatch {
  params: RouteParams;
  /** The beginning of the path that the pattern covers. */
  covered: string;
  /** The same without optional parameters at the end: the address of the page or drawer itself. */
  base: string;
}

interface CompiledPattern {
  names: string[];
  whole: RegExp;
  beginning: RegExp;
  base: RegExp;
  anywhere: RegExp;
  literals: number;
}

const SEGMENT = /^:(\w+)(?:\((.+)\))?(\?)?$/;

// One segment of a pattern: "clients", ":id", ":id(\d+)?", ":tab(points|tiers)" or "*" for anything from here on.
function compileSegment(segment: string, names: string[]) {
  if (segment === '*') {
    names.push('rest');
    return { source: '(?:/(.*))?', isOptional: false };
  }
  const parameter = SEGMENT.exec(segment);
  if (!parameter) return { source: `/${segment.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}`, isOptional: false };
  const [, name, values, mark] = parameter;
  names.push(name!);
  return { source: `/(${values ? `(?:${values})` : '[^/]+'})`, isOptional: mark === '?' };
}

const compiled = new Map<string, CompiledPattern>();
function compile(pattern: string): CompiledPattern {
  let result = compiled.get(pattern);
  if (!result) {
    const names: string[] = [];
    const segments = pattern.split('/').filter(Boolean);
    const parts = segments.map((segment) => compileSegment(segment, names));
    const end = parts.findLastIndex(({ isOptional }) => !isOptional) + 1;
    const write = (part: (typeof parts)[number]) => (part.isOptional ? `(?:${part.source})?` : part.source);
    const base = parts.slice(0, end).map(write).join('');
    // After the last fixed word, a parameter matches only if those before it are present.
    const source = base + parts.slice(end).reduceRight((rest, part) => `(?:${part.source}${rest})?`, '');
    result = {
      names,
      whole: new RegExp(`^${source}/?$`),
      beginning: new RegExp(`^${source}(?=/|$)`),
      base: new RegExp(`^${base}(?=/|$)`),
      anywhere: new RegExp(`${source}(?=/|$)`),
      literals: segments.filter((segment) => !segment.startsWith(':') && segment !== '*').length,
    };
    compiled.set(pattern, result);
  }
  return result;
}

function decode(value: string): string {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}

function readParams({ names }: CompiledPattern, found: RegExpExecArray): RouteParams {
  const values = found.slice(1).map((value) => (value === undefined ? value : decode(value)));
  return Object.fromEntries(names.map((name, index) => [name, values[index]]));
}

function match(expression: RegExp, target: CompiledPattern, path: string): PatternMatch | null {
  const found = expression.exec(path);
  return (
    found && { params: readParams(target, found), covered: found[0], base: target.base.exec(path)?.[0] ?? '' }
  );
}

/** Matches the whole path; a trailing slash never matters. */
export function matchPattern(pattern: string, path: string): PatternMatch | null {
  const target = compile(pattern);
  return match(target.whole, target, path);
}

/** A quick first check whether the path can match the pattern, by their first letters. */
function mayBegin(pattern: string, path: string) {
  for (let at = 1; at < pattern.length && at < path.length; at++) {
    if (pattern[at] === ':' || pattern[at] === '*') return true;
    if (pattern[at] !== path[at]) return false;
  }
  return true;
}

/** Matches the beginning of the path, up to the end of a segment; a leading "*" stands for anything before. */
export function matchRoutePattern(pattern: string, path: string): PatternMatch | null {
  if (pattern[0] === '/' && !mayBegin(pattern, path)) return null;
  const target = compile(pattern);
  return match(target.beginning, target, path);
}

/** Finds the pattern in the middle of a path, where a modal's words begin. */
export function findPattern(pattern: string, path: string) {
  const target = compile(pattern);
  const found = target.anywhere.exec(path);
  return (
    found && { params: readParams(target, found), start: found.index, end: found.index + found[0].length }
  );
}

/** More literal segments win, then fewer parameters. */
export function comparePatterns(a: string, b: string): number {
  const [first, second] = [compile(a), compile(b)];
  return second.literals - first.literals || first.names.length - second.names.length;
}

/** Fills a pattern. Values are encoded; an optional parameter without one disappears with its slash. */
export function fillPattern(
  pattern: string,
  values: Record<string, string | number | null | undefined> = {},
): string {
  return pattern.replace(/\/:(\w+)(?:\([^/]*\))?(\?)?/g, (segment, name: string, isOptional?: string) => {
    const value = values[name];
    if (value === undefined || value === null || value === '') return isOptional ? '' : segment;
    return `/${encodeURIComponent(value)}`;
  });
}
