/** Whether the browser can draw the file, whatever its name and type say. */
export const isPicture = (file: Blob): Promise<boolean> =>
  createImageBitmap(file).then(
    (bitmap) => {
      bitmap.close();
      return true;
    },
    () => false,
  );
