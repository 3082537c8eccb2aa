import { Refusal } from '#sandbox/http/answers.ts';

type Bounds = readonly [value: number | null | undefined, least: number, most: number];

function mistakeOf(check: Bounds | string) {
  if (typeof check === 'string') return { code: check, options: [] };
  const [value, least, most] = check;
  if (value === null || value === undefined) return undefined;
  if (value < least) return { code: 'GREATER_THAN_OR_EQUAL_TO', options: [{ value: String(least) }] };
  return value > most ? { code: 'LESS_THAN_OR_EQUAL_TO', options: [{ value: String(most) }] } : undefined;
}

/**
 * Refuses an input whose numbers are out of bounds and names each field. A check that is a string is itself the error
 * code.
 */
export function refuseFields(checks: Record<string, Bounds | string>) {
  const fields = Object.entries(checks).flatMap(([name, check]) => {
    const mistake = mistakeOf(check);
    return mistake ? { path: ['input', name], ...mistake } : [];
  });
  if (fields.length)
    throw new Refusal(422, 'Some fields couldn’t be saved.', { code: 'INVALID_INPUT', details: { fields } });
}
