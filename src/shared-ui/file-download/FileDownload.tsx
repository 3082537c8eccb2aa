import type { ReactNode } from 'react';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { sleep } from '#src/core/browser/timers.ts';

export interface ExportResult {
  status: string;
  /** The address of the finished file. */
  url?: string | null;
}

/** An export that the server prepares in the background. */
export interface ExportConfig<Format> {
  /** Identifies the export: the same one can't run twice at a time. */
  type: string;
  /** Returns the export's id. */
  start: (format: Format) => Promise<string>;
  status: (id: string) => Promise<ExportResult>;
  /** Saves the finished file. */
  complete: (result: ExportResult) => unknown;
  error: (error: unknown) => void;
}

const PAUSE = 2000;
const LONGEST_WAIT = 30 * 60_000;

async function waitForFile<Format>({ status }: ExportConfig<Format>, id: string): Promise<ExportResult> {
  const latest = Date.now() + LONGEST_WAIT;
  while (Date.now() < latest) {
    const result = await dropAfterReset(status(id));
    if (result.status === 'COMPLETED') return result;
    if (result.status === 'FAILED') break;
    await dropAfterReset(sleep(PAUSE));
  }
  throw new Error(`The export ${id} came to nothing`);
}

// Kept outside the view: people who leave the page and return still see that the export is running.
const runningExports = createResettableStore(
  (): { types: readonly string[] } => ({ types: [] }),
  ({ get, set }) => ({
    async run<Format>(config: ExportConfig<Format>, format: Format) {
      const { type } = config;
      if (get().types.includes(type)) return;
      set({ types: [...get().types, type] });
      try {
        const id = await dropAfterReset(config.start(format));
        await config.complete(await waitForFile(config, id));
      } catch (error) {
        config.error(error);
      }
      set({ types: get().types.filter((other) => other !== type) });
    },
  }),
);

interface DownloadControls<Format> {
  /** Settles once the file is ready or has failed; can be used as a button's action. */
  startDownload: (format: Format) => Promise<void>;
  isDownloading: boolean;
}

interface FileDownloadProps<Format> {
  config: ExportConfig<Format>;
  children: (controls: DownloadControls<Format>) => ReactNode;
}

/** Gives its child, such as a menu or a button, the function that exports and saves a file. */
export function FileDownload<Format = string>({ config, children }: FileDownloadProps<Format>) {
  const isDownloading = runningExports(({ types }) => types.includes(config.type));
  return children({ startDownload: (format) => runningExports.run(config, format), isDownloading });
}
