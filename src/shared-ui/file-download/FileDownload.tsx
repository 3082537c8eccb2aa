import type { ReactNode } from 'react';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { sleep } from '#src/core/browser/timers.ts';

export interface ExportResult {
  status: string;
  /** Where the finished file lies. */
  url?: string | null;
}

/** A file that the server makes in its own time. */
export interface ExportConfig<Format> {
  /** Names the export: the same one is made once at a time. */
  type: string;
  /** Gives the export's id. */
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

// Outside the view: who leaves the page and comes back still sees that the file is on its way.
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
  /** Settles once the file is there or has failed; serves as the action of a button. */
  startDownload: (format: Format) => Promise<void>;
  isDownloading: boolean;
}

interface FileDownloadProps<Format> {
  config: ExportConfig<Format>;
  children: (controls: DownloadControls<Format>) => ReactNode;
}

/** Lends a menu or a button what it needs to have a file made and saved. */
export function FileDownload<Format = string>({ config, children }: FileDownloadProps<Format>) {
  const isDownloading = runningExports(({ types }) => types.includes(config.type));
  return children({ startDownload: (format) => runningExports.run(config, format), isDownloading });
}
