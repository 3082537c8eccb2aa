/*
 * Reads the NF525 software version and a location's tax archives, and fetches a download link for
 * a single archive. The two reads start on render and turn missing data into `null` or an empty
 * list, so callers needn't handle `undefined`. The link is requested only when `download` is
 * called, and then it either opens in a new tab or stays in state for a second click.
 */
import { useState } from 'react';
import { useQuery } from 'urql';
import { useGatewayMutation, useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/settings/texts.ts';
import {
  settings_generateNf525TaxArchiveDownloadUrl,
  settings_nf525SoftwareVersion,
  settings_nf525TaxArchives,
} from './fiscalRecords.graphql.ts';

export function useNf525SoftwareVersion() {
  const [{ data, fetching, error }] = useGatewayQuery({
    query: settings_nf525SoftwareVersion,
    variables: {},
  });
  return { version: data?.nf525SoftwareVersion ?? null, isLoading: fetching, hasError: Boolean(error) };
}

export function useNf525TaxArchives(locationId?: string) {
  const [{ data, fetching, error }, readAgain] = useQuery({
    query: settings_nf525TaxArchives,
    variables: { locationId: locationId ?? '' },
    pause: !locationId,
  });
  // The old error is hidden during a fetch, so a retry shows as loading and not as failed.
  return {
    taxArchives: data?.nf525TaxArchives ?? [],
    isLoading: fetching,
    error: fetching ? undefined : error,
    // `network-only` skips urql's cache, which could otherwise answer without asking the server.
    retry: () => readAgain({ requestPolicy: 'network-only' }),
  };
}

/**
 * In milliseconds, for browsers without `navigator.userActivation`: an answer after 400 ms still
 * opens the window, one after 1400 ms becomes `readyUrl`.
 */
const CLICK_LASTS = 1000;

/** The browser opens a window only shortly after a click. */
const mayOpenWindow = (clickedAt: number) =>
  'userActivation' in navigator
    ? navigator.userActivation.isActive
    : performance.now() - clickedAt < CLICK_LASTS;

/** Opens an archive. If the answer came too late for that, it returns the link as `readyUrl`. */
export function useNf525TaxArchiveDownload() {
  const [isDownloading, setIsDownloading] = useState(false);
  const [readyUrl, setReadyUrl] = useState<string>();
  const [, generate] = useGatewayMutation(settings_generateNf525TaxArchiveDownloadUrl);

  async function download(id: string) {
    // Taken before the request, because the time spent waiting for the answer is what counts.
    const clickedAt = performance.now();
    setReadyUrl(undefined);
    setIsDownloading(true);
    const { data, error } = await generate({ input: { id } });
    setIsDownloading(false);
    const url = data?.generateNf525TaxArchiveDownloadUrl.url;
    // An answer without a link counts as a failure too.
    if (error || !url) {
      toastService.addErrorToast(__('Download failed. Please try again.'));
      return false;
    }
    // With `noopener`, `window.open` returns `null` even on success, so a blocked window couldn't
    // be noticed afterwards.
    if (mayOpenWindow(clickedAt)) window.open(url, '_blank', 'noopener,noreferrer');
    else setReadyUrl(url);
    return true;
  }
  return { download, isDownloading, readyUrl };
}
