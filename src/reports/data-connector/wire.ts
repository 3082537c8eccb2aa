/** Whether a tool gets in with a connection's details. */
export const DATA_CONNECTION_STATUS = { ENABLED: 'ENABLED', DISABLED: 'DISABLED' } as const;
export type DataConnectionStatus = keyof typeof DATA_CONNECTION_STATUS;

/** In place of a tool's id: one that the business has named itself. */
export const CUSTOM_TOOL = 'CUSTOM';

const PEM_BEGIN = /-----BEGIN [\w ]+-----/;
const PEM_END = /-----END [\w ]+-----/;
const PRIVATE_KEY = /-----BEGIN [\w ]*PRIVATE KEY[\w ]*-----/;

/** Whatever stands round it. */
export const isPemBlock = (text: string) => PEM_BEGIN.test(text) && PEM_END.test(text);

export const isPrivateKey = (text: string) => PRIVATE_KEY.test(text);
