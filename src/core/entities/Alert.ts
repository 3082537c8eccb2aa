import { ApiModel } from '#src/core/store/ApiModel.ts';

/** News of the platform for every business. */
export interface Alert {
  id: string;
  title: string;
  description: string;
  /** Anywhere, or a page of the application. */
  link: string | null;
  buttonLabel: string | null;
  imageCdnUrl: string | null;
  openNewWindow: boolean;
  createdAt: string;
  readAt: string | null;
}

/** How many of them nobody has read: the first row counts. */
export interface AlertContext {
  id: string;
  count: number;
}

export const Alert = new ApiModel<Alert>({ modelName: 'Alert', jsonApiType: 'alerts' });
export const AlertContext = new ApiModel<AlertContext>({
  modelName: 'AlertContext',
  jsonApiType: 'alert-contexts',
});
