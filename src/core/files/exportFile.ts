import { writeBlobAndOpenFile } from '#src/core/phone/phoneFiles.ts';

const twoDigits = (figure: number) => String(figure).padStart(2, '0');

/** The device's local time: "2026-12-19-4-05-09-pm". */
function timeStamp(now = new Date()) {
  const hours = now.getHours();
  const day = [now.getFullYear(), twoDigits(now.getMonth() + 1), twoDigits(now.getDate())];
  const time = [hours % 12 || 12, twoDigits(now.getMinutes()), twoDigits(now.getSeconds())];
  return [...day, ...time, hours < 12 ? 'am' : 'pm'].join('-');
}

/** Saves a file that the page has created: to the browser's downloads, or opened on the phone. */
export const exportFile = (
  content: BlobPart,
  { fileName, contentType }: { fileName?: string; contentType: string },
) => writeBlobAndOpenFile(fileName || `exported_file_${timeStamp()}`, content, contentType);
