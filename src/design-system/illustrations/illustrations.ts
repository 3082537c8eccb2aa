import type { ThemedIllustration } from './themedIllustration.ts';

const themed = (name: string): ThemedIllustration => ({
  light: `/illustrations/${name}-light.svg`,
  dark: `/illustrations/${name}-dark.svg`,
});

// For pages with nothing to show, 56 px square.
export const noResultsIllustration = themed('no-results');
export const documentsIllustration = themed('documents');
export const teamIllustration = themed('team');
export const calendarIllustration = themed('calendar');
export const coinsIllustration = themed('coins');
export const chatIllustration = themed('chat');
export const shieldIllustration = themed('shield');
export const troubleIllustration = themed('trouble');
export const activityIllustration = themed('activity');
export const salesIllustration = themed('sales');
export const giftIllustration = themed('gift');
export const knowledgeIllustration = themed('knowledge');
export const callsIllustration = themed('calls');
export const disconnectedIllustration = themed('disconnected');

const spreadsheet = themed('file-spreadsheet');

/** By file name extension, 24 px square. */
export const FILE_TYPE_ILLUSTRATIONS = {
  pdf: themed('file-pdf'),
  csv: themed('file-csv'),
  xls: spreadsheet,
  xlsx: spreadsheet,
};
