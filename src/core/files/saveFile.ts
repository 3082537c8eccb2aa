/** Hands a file to the browser's downloads. */
export function saveFile(content: Blob, fileName: string) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = fileName;
  link.click();
  // The browser starts reading only after this task.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
