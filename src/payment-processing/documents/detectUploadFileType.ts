/**
 * Recognizes the accepted upload types by their leading bytes; the same table supplies the list of
 * types for the file picker.
 */
const SIGNATURES = {
  'image/png': [137, 80, 78, 71],
  'image/jpeg': [255, 216, 255],
  'application/pdf': [37, 80, 68, 70],
} as const;
type UploadFileType = keyof typeof SIGNATURES;
export const UPLOAD_FILE_TYPES = Object.keys(SIGNATURES) as UploadFileType[];

/** What a file really is, whatever its name says. */
export async function detectUploadFileType(file: Blob): Promise<UploadFileType | undefined> {
  // Four bytes cover the longest signature. In a shorter file the missing places are undefined and
  // match nothing.
  const start = new Uint8Array(await file.slice(0, 4).arrayBuffer());
  return UPLOAD_FILE_TYPES.find((type) => SIGNATURES[type].every((byte, place) => start[place] === byte));
}
