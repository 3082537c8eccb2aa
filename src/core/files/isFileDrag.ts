const FILE_TYPES = new Set(['Files', 'application/x-moz-file']);

/** Whether files are being dragged, rather than text or a part of the page. */
export const isFileDrag = ({ dataTransfer }: { dataTransfer?: Pick<DataTransfer, 'types'> | null }) =>
  dataTransfer?.types.some((type) => FILE_TYPES.has(type)) ?? false;
