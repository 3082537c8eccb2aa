const MOST = 16;

/** An older browser doesn't know the property for whole emoji. */
function createPattern() {
  try {
    return new RegExp(String.raw`\p{RGI_Emoji}`, 'gv');
  } catch {
    return undefined;
  }
}
const emoji = createPattern();

/** Whether a text is made of 1 to 16 emoji and nothing else but blanks. */
export function isEmojiOnlyMessage(text: string | undefined) {
  const trimmed = text?.trim();
  if (!emoji || !trimmed) return false;
  let count = 0;
  let end = 0;
  for (const { 0: sequence, index } of trimmed.matchAll(emoji)) {
    count += 1;
    if (count > MOST || trimmed.slice(end, index).trim()) return false;
    end = index + sequence.length;
  }
  return count > 0 && !trimmed.slice(end).trim();
}
