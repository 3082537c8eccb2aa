/*
 * Shows the upload components in live and fixed examples. `Uploading` keeps the accepted files in
 * state and gives each a row whose progress is driven by a timer. `Reporting` prints what the
 * callbacks of its uploader received. The other examples are fixed states, rows and tiles. No file
 * is sent or opened: only its name and size are used.
 */
import { useEffect, useRef, useState } from 'react';
import { FileUploadIcon } from '#src/design-icons/FileUploadIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FileUploader } from './FileUploader.tsx';
import { FileUploaderImage } from './FileUploaderImage.tsx';
import { FileUploaderItem } from './FileUploaderItem.tsx';

/**
 * The minimum of 0 lets the column get narrower than its content, so a long file name is shortened
 * instead of widening the grid.
 */
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  maxWidth: '[560px]',
});
const nothing = () => {};
/**
 * Decimal megabytes, matching the division by 1000 in the rows. A file of exactly this size is
 * accepted.
 */
const MAX_BYTES = 5_000_000;

/** Simulates an upload: it takes two seconds, and an empty file fails half way. */
function Upload({ file, onRemove }: { file: File; onRemove: () => void }) {
  const [percentage, setPercentage] = useState(0);
  // For an empty file this turns true at the fifth tick, when the percentage reaches 50.
  // `isLoading` then turns false, and the effect's cleanup stops the timer.
  const hasFailed = file.size === 0 && percentage >= 50;
  const isLoading = percentage < 100 && !hasFailed;
  useEffect(() => {
    // The effect depends on `isLoading` alone, so one interval serves the whole upload: ten ticks
    // of 200 ms, 10 percent each. The updater function is needed because the interval would
    // otherwise keep adding to the percentage of the render that started it.
    if (!isLoading) return undefined;
    const timer = setInterval(() => setPercentage((done) => done + 10), 200);
    return () => clearInterval(timer);
  }, [isLoading]);

  return (
    <FileUploaderItem
      fileName={file.name}
      description={`${Math.ceil(file.size / 1000)} kB`}
      isLoading={percentage < 100}
      loadingPercentage={percentage}
      error={hasFailed && 'The file is empty'}
      actionSlot={<FileUploaderItem.CloseButton tooltip={`Remove ${file.name}`} onAction={onRemove} />}
    />
  );
}

function Uploading() {
  const inputRef = useRef<HTMLInputElement>(null);
  const [files, setFiles] = useState<File[]>([]);
  const [refusal, setRefusal] = useState('');

  function take(chosen: File[]) {
    // Only the first file that is too large is named in the message, but the filter below leaves
    // out each of them and still adds the rest of the selection.
    const tooLarge = chosen.find(({ size }) => size > MAX_BYTES);
    // The name is also the React key of the row, so a file whose name is already listed is
    // skipped.
    const isNew = ({ name }: File) => !files.some((file) => file.name === name);
    // A selection without a file that is too large clears the message of the one before.
    setRefusal(tooLarge ? `${tooLarge.name} is larger than 5 MB` : '');
    setFiles([...files, ...chosen.filter((file) => file.size <= MAX_BYTES && isNew(file))]);
    // This doesn't empty `chosen`, because `FileUploader` passes an array copied from the input's
    // file list.
    inputRef.current!.value = '';
  }

  return (
    <div className={column}>
      <FileUploader
        multiple
        aria-label="Client files"
        icon={FileUploadIcon}
        title="Drag files here"
        titleOnHover="Drop to upload"
        description="or choose them from your device"
        details="Up to 5 MB each. An empty file fails."
        error={refusal}
        inputRef={inputRef}
        onChange={take}
      />
      {files.map((file) => (
        <Upload
          key={file.name}
          file={file}
          onRemove={() => setFiles(files.filter((other) => other !== file))}
        />
      ))}
    </div>
  );
}

function Reporting({ enableDropFullscreen }: { enableDropFullscreen?: boolean }) {
  const [reports, setReports] = useState<string[]>([]);
  // The updater function keeps earlier reports even if two arrive before the next render.
  const report = (text: string) => setReports((earlier) => [...earlier, text]);
  return (
    <div className={column}>
      <FileUploader
        size="m"
        accept=".csv"
        aria-label={enableDropFullscreen ? 'Price list' : 'Client list'}
        title={enableDropFullscreen ? 'Drop it anywhere' : 'Import clients'}
        description="One CSV file"
        enableDropFullscreen={enableDropFullscreen}
        action={
          <Button variant="secondary" onAction={() => report('template')}>
            Template
          </Button>
        }
        onChange={(files) => report(files.map(({ name }) => name).join(' + '))}
      />
      <Text as="output">Reported: {reports.join('; ') || 'nothing'}</Text>
    </div>
  );
}

const remove = <FileUploaderItem.CloseButton tooltip="Remove" />;
const PICTURE = '/gradients/oceanGarden-light.svg';

export default {
  Uploading,
  'With an action': () => <Reporting />,
  'Drop anywhere': () => <Reporting enableDropFullscreen />,
  States: () => (
    <div className={column}>
      <FileUploader size="m" title="Uploading" isLoading loadingPercentage={60} onChange={nothing} />
      <FileUploader size="m" title="Add a photo" error="Use a JPG or PNG file" onChange={nothing} />
      <FileUploader size="m" title="Add a logo" description="JPG or PNG" isDisabled onChange={nothing} />
    </div>
  ),
  // The rows try the limits of the layout: a name of 124 characters that has to be shortened, one
  // line against two, and an error in place of the description.
  Rows: () => (
    <div className={column}>
      <FileUploaderItem fileName={`${'Consultation'.repeat(10)}.pdf`} actionSlot={remove} />
      <FileUploaderItem
        fileName="Patch test.pdf"
        description="240 kB"
        actionSlot={<FileUploaderItem.DotsThreeButton tooltip="Actions" />}
      />
      <FileUploaderItem fileName="Before.jpg" description="1.2 MB" isLoading loadingPercentage={40} />
      <FileUploaderItem fileName="After.heic" error="This type of file can't be opened" actionSlot={remove} />
      <FileUploaderItem fileName="Consent.pdf" description="88 kB" isDisabled />
    </div>
  ),
  // Only the first two tiles have a picture. The others need none, because loading, an error or
  // being disabled puts an icon in its place.
  Images: () => (
    <Flex gap="200" wrap="wrap">
      <FileUploaderImage src={PICTURE} alt="Balayage" actionSlot={remove} />
      <FileUploaderImage src={PICTURE} alt="Gloss" actionPosition="edge" actionSlot={remove} />
      <FileUploaderImage alt="Fringe" isLoading loadingPercentage={40} />
      <FileUploaderImage alt="Bob" error />
      <FileUploaderImage alt="Fade" isDisabled />
    </Flex>
  ),
};
