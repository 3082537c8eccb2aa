import { useRef } from 'react';
import { FileCsvIcon } from '#src/design-icons/FileCsvIcon.tsx';
import { FileUploader, type FileUploaderProps } from '#src/design-system/file-uploader/FileUploader.tsx';
import { __ } from '#src/shared-ui/texts.ts';

/** The drop zone for an import's file. It doesn't check the file, and a corrected one can be chosen again. */
export function CsvUploader({ onChange, ...rest }: FileUploaderProps) {
  const inputRef = useRef<HTMLInputElement>(null);
  function take(files: File[]) {
    onChange(files);
    inputRef.current!.value = '';
  }
  return (
    <FileUploader
      accept=".csv,text/csv"
      aria-label={__('CSV file')}
      icon={FileCsvIcon}
      title={__('Drag your CSV file here')}
      titleOnHover={__('Drop your file here')}
      description={__('or choose it from your device')}
      {...rest}
      inputRef={inputRef}
      onChange={take}
    />
  );
}
