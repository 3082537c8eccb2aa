import { Refusal } from '#sandbox/http/answers.ts';

/** What somebody sent by hand. A misspelt member would silently change nothing, or too much. */
export function readCommand(body: unknown, members: string): object {
  const command = Object(body ?? {}) as object;
  const strange = Object.keys(command).find((key) => !members.split(' ').includes(key));
  if (strange === undefined) return command;
  throw new Refusal(400, `“${strange}” isn’t recognized. Use only these: ${members}.`);
}

/** Moments and durations are written by hand, too. */
export function readTime<Time>(type: { from(text: string): Time }, text: string): Time {
  try {
    return type.from(text);
  } catch {
    throw new Refusal(400, `“${text}” isn’t valid. Write 2026-03-19T11:38:00Z, or PT2H for two hours.`);
  }
}
