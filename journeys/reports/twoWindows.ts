import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

export default {
  editors: [],
  others: {
    updateConnectionDisplayName: 'one name; who changes it later is asked',
    updateConnectionPublicKey: 'a new key, which nobody sees before',
    updateCustomReportConfig: 'the columns that were pressed, joined with those of the newest report',
  },
} satisfies SharedEditors;
