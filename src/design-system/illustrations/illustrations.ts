import type { ThemedIllustration } from './themedIllustration.ts';

const themed = (name: string): ThemedIllustration => ({
  light: `/illustrations/${name}-light.svg`,
  dark: `/illustrations/${name}-dark.svg`,
});

// For banners and for the pages before sign-in, 56 px square.
export const calendarIllustration = themed('calendar');
export const chatIllustration = themed('chat');
export const coinsIllustration = themed('coins');
export const giftIllustration = themed('gift');
export const disconnectedIllustration = themed('disconnected');

const spreadsheet = themed('file-spreadsheet');

/** By file name extension, 24 px square. */
export const FILE_TYPE_ILLUSTRATIONS = {
  pdf: themed('file-pdf'),
  csv: themed('file-csv'),
  xls: spreadsheet,
  xlsx: spreadsheet,
};
